namespace Strivane.Server;

/// <summary>Stored moments, and how the game's countdowns take them.</summary>
static class Clocks
{
    /// <summary>
    /// A moment that was stored to be waited for. One further ahead than anybody is ever made to wait was noted while the machine's
    /// clock was wrong: it counts as past.
    /// </summary>
    public static DateTime Due(DateTime stored, DateTime now, TimeSpan longest) => stored - now > longest ? now : stored;

    /// <summary>Whether what there is once a day was had today. The day may have changed back with the clock, but only by one.</summary>
    public static bool IsHad(DateOnly last, DateOnly today) => last >= today && last <= today.AddDays(1);

    /// <summary>Rounded up, so that no countdown ends before its time; 0 once it has come.</summary>
    public static int MillisecondsUntil(DateTime moment, DateTime now) =>
        (int)Math.Clamp(Math.Ceiling((moment - now).TotalMilliseconds), 0, int.MaxValue);
}
