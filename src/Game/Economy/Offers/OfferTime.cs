using System.Globalization;

namespace Strivane.Game;

/// <summary>The server's clock by which offers begin and end, in Indian Standard Time.</summary>
public static class OfferTime
{
    /// <summary>Until the server has told its time, it stands still at this machine's time of the first reading.</summary>
    public static DateTime Now => Clock.IsSet ? Clock.Now : GameUtility.Instance.OfferClockAtRest ??= App.Current.Now;

    /// <summary>The same moment in UTC; until the server has told its time, this machine's.</summary>
    public static DateTime UtcNow => Clock.IsSet ? GameUtility.ConvertISTtoUTC(Clock.Now) : GameUtility.UtcNow;

    static ServerClock Clock => GameUtility.Instance.OfferClock;

    /// <summary>Only the first call of a run counts.</summary>
    public static void SetServerTime(string time) => App.Current.Log.Info(Clock.Set(time)
        ? $"OfferTime Start Server Time {Now.ToString(CultureInfo.InvariantCulture)}"
        : "OfferTime Start Server Time Already started");

    /// <summary>Stops the clock, if it runs.</summary>
    public static void Destroy()
    {
        if (App.Current.Find<GameUtility>()?.OfferClock is not { IsSet: true } clock) return;
        App.Current.Log.Info("Destroy OfferTime");
        clock.Stop();
    }

    /// <summary>False at the very start and end too, and if a text is no time.</summary>
    internal static bool IsBetween(string start, string end)
    {
        var now = Now;
        return Read(start) < now && now < Read(end);
    }

    internal static DateTime? Read(string time) => DateTime.TryParse(time, CultureInfo.InvariantCulture, out var read) ? read : null;
}
