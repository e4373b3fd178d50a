namespace Strivane.Server;

/// <summary>Moments as the game's countdowns take them.</summary>
static class Clocks
{
    /// <summary>Rounded up, so that no countdown ends before its time; 0 once it has come.</summary>
    public static int MillisecondsUntil(DateTime moment, DateTime now) =>
        (int)Math.Clamp(Math.Ceiling((moment - now).TotalMilliseconds), 0, int.MaxValue);
}
