namespace Strivane.Server;

/// <summary>Lets a thing be done so many times at once, and after that once in so many seconds.</summary>
public sealed record Pace(int AtOnce, double Seconds)
{
    /// <summary>
    /// Who does it keeps one moment, which each time moves on by the seconds. This is the next one; null if he is too fast.
    /// </summary>
    public DateTime? Next(DateTime moment, DateTime now)
    {
        var longest = TimeSpan.FromSeconds(AtOnce * Seconds);
        var from = Clocks.Due(moment, now, longest);
        var next = (from > now ? from : now).AddSeconds(Seconds);
        return next <= now + longest ? next : null;
    }
}
