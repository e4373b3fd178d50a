using System.Diagnostics;

namespace Strivane.Bench;

/// <summary>From the start of the program to the first frame of the menu; the median of some starts.</summary>
public sealed class FirstFrame : Benchmark
{
    const int Starts = 15;

    public override string Name => "first-frame";

    public override IEnumerable<(string, double, string)> Run()
    {
        using var window = new Windowed();
        Windowed.End(window.Play());
        var times = new double[Starts];
        for (var i = 0; i < Starts; i++)
        {
            var begin = Stopwatch.GetTimestamp();
            var game = window.Play();
            times[i] = Stopwatch.GetElapsedTime(begin).TotalMilliseconds;
            Windowed.End(game);
        }
        Array.Sort(times);
        yield return (Name, times[Starts / 2], "ms");
    }
}
