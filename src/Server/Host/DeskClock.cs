using System.Diagnostics;

namespace Strivane.Server;

/// <summary>
/// The time at the desk. It follows the machine's clock ahead, as after a sleep, but never back: while that is behind, because
/// somebody has set it, time passes here as before.
/// </summary>
/// <param name="machine">The clock that can be set.</param>
/// <param name="uptime">The time that has passed since any moment; nobody can set it.</param>
sealed class DeskClock(Func<DateTime> machine, Func<TimeSpan> uptime)
{
    DateTime last = DateTime.MinValue;
    TimeSpan lastUptime;

    public DeskClock() : this(static () => DateTime.UtcNow, static () => Stopwatch.GetElapsedTime(0)) { }

    public DateTime Now
    {
        get
        {
            // In this order: what passes between the two is never counted twice.
            var shown = machine();
            var up = uptime();
            var next = last + (up - lastUptime);
            lastUptime = up;
            return last = shown > next ? shown : next;
        }
    }
}
