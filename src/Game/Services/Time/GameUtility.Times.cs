namespace Strivane.Game;

// Epoch numbers, and Indian Standard Time, in which the server's dates are given.
public partial class GameUtility
{
    const long EndOfTime = 32_503_680_000_000; // the year 3000
    static readonly TimeSpan UtcToIstDifference = TimeSpan.FromMinutes(330);

    internal static DateTime UtcNow => App.Current.Now.ToUniversalTime();

    /// <summary>The machine's local time of an instant in milliseconds since 1970.</summary>
    public static DateTime FromEpochTime(long milliseconds) => UtcOf(milliseconds).ToLocalTime();

    /// <summary>The instant itself. One that comes from outside may lie beyond all time, and is held to this millennium.</summary>
    public static DateTime UtcOf(long milliseconds) => DateTime.UnixEpoch.AddMilliseconds(Math.Clamp(milliseconds, 0, EndOfTime));

    /// <summary>Milliseconds since 1970, as if the time were UTC.</summary>
    public static long ToEpochTime(DateTime time) => (long)(time - DateTime.UnixEpoch).TotalMilliseconds;

    public static DateTime ConvertUTCtoIST(DateTime time) => time + UtcToIstDifference;
    public static DateTime ConvertISTtoUTC(DateTime time) => time - UtcToIstDifference;

    /// <summary>Whole seconds since 1970, as if the time were UTC.</summary>
    public static long UTCDateTimeToTimestamp(DateTime time) => (long)(time - DateTime.UnixEpoch).TotalSeconds;

    /// <summary>Reads 10 characters as seconds and 13 as milliseconds since 1970; any other number gives 1970.</summary>
    public static DateTime UTCTimestampToUTCDateTime(long timestamp)
    {
        switch (timestamp.ToString().Length)
        {
            case 10: return DateTime.UnixEpoch.AddSeconds(timestamp);
            case 13: return DateTime.UnixEpoch.AddMilliseconds(timestamp);
            default:
                // 0 is a moment that was never set
                if (timestamp != 0) App.Current.Log.Error("UTCTimestampToUTCDateTime Check Time Format");
                return DateTime.UnixEpoch;
        }
    }

    /// <summary>Where a ban that ends at an epoch number stands.</summary>
    public static BanTimeStatus IsValidBan(long time, ReportType reportType)
    {
        if (time < 1)
        {
            App.Current.Log.Info($"IsValidBan time is zero, reportType {reportType}");
            return BanTimeStatus.None;
        }
        var end = UTCTimestampToUTCDateTime(time);
        var left = end - UtcNow;
        App.Current.Log.Info($"reportType {reportType} endTime {ConvertUTCtoIST(end)} Minute {left.TotalMinutes}");
        return left > TimeSpan.Zero ? BanTimeStatus.Running : BanTimeStatus.Expaired;
    }
}
