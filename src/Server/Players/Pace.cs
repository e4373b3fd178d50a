namespace Strivane.Server;

/// <summary>Lets a thing be done so many times at once, and after that once in so many seconds.</summary>
public sealed record Pace(int AtOnce, double Seconds)
{
    /// <summary>
    /// Who does it keeps one moment, which each time moves on by the seconds. This is the next one; null if he is too fast.
    /// </summary>
    public DateTime? Next(DateTime moment, DateTime now)
    {
        var next = (moment > now ? moment : now).AddSeconds(Seconds);
        return next <= now.AddSeconds(AtOnce * Seconds) ? next : null;
    }
}
