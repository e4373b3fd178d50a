using System.Diagnostics;

namespace Strivane.Server;

/// <summary>
/// What one line may send: 256 messages or 256 kB a second, and eight seconds' worth at once.
/// A player's aiming takes a quarter.
/// </summary>
sealed class Allowance
{
    const int LeastCost = 1 << 10, BytesEachSecond = 256 << 10, Most = 8 * BytesEachSecond;

    double left = Most;
    long counted = Stopwatch.GetTimestamp();

    public bool Spend(int bytes)
    {
        var now = Stopwatch.GetTimestamp();
        left = Math.Min(Most, left + Stopwatch.GetElapsedTime(counted, now).TotalSeconds * BytesEachSecond) - Math.Max(LeastCost, bytes);
        counted = now;
        return left >= 0;
    }
}
