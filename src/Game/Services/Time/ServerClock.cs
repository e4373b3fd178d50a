using System.Globalization;

namespace Strivane.Game;

/// <summary>A server's clock in Indian Standard Time: set once in a run, and carried on by this machine.</summary>
public sealed class ServerClock
{
    TimeSpan ahead; // of this machine's UTC
    DateTime? stoppedAt;

    public bool IsSet { get; private set; }

    /// <summary>Until the clock is set, the machine's own local time.</summary>
    public DateTime Now => !IsSet ? App.Current.Now : stoppedAt ?? GameUtility.UtcNow + ahead;

    /// <summary>Takes the server's UTC time; only the first call counts. A text that is no time means this machine's.</summary>
    public bool Set(string time)
    {
        if (IsSet) return false;
        const DateTimeStyles utc = DateTimeStyles.AssumeUniversal | DateTimeStyles.AdjustToUniversal;
        if (!DateTime.TryParse(time, CultureInfo.InvariantCulture, utc, out var server))
        {
            App.Current.Log.Warn($"This is no server time: \"{time}\"");
            server = GameUtility.UtcNow;
        }
        ahead = GameUtility.ConvertUTCtoIST(server) - GameUtility.UtcNow;
        return IsSet = true;
    }

    /// <summary>Stops the clock for the rest of the run.</summary>
    public void Stop()
    {
        if (IsSet) stoppedAt ??= Now;
    }
}
