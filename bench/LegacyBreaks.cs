using System.Diagnostics;
using Strivane.Carrom;
using Strivane.Carrom.Legacy;

namespace Strivane.Bench;

/// <summary>Full-power breaks on the older match's rigid bodies: all must come to rest, and nothing may pass through anything.</summary>
public sealed class LegacyBreaks : Benchmark
{
    const int Breaks = 10_000;

    public override string Name => "legacy-breaks";

    public override IEnumerable<(string, double, string)> Run()
    {
        var physics = ChallengeLevelPhysics.BuiltIn().physicsContainer[0];
        var random = new RandomSource(1);
        var begin = Stopwatch.GetTimestamp();
        var breaks = Enumerable.Range(0, Breaks).Select(_ => WatchedBreak.Play(physics, random)).ToArray();
        var took = Stopwatch.GetElapsedTime(begin);
        yield return (Name, breaks.Count(played => played.Rests), $"of {Breaks} at rest");
        yield return (Name + "-through", breaks.Count(played => played.WentThrough), "breaks");
        yield return (Name + "-median", breaks.Select(played => played.Seconds).Order().ElementAt(Breaks / 2), "s");
        yield return (Name + "-longest", breaks.Max(played => played.Seconds), "s");
        yield return (Name + "-pocketed", breaks.Average(played => played.Pocketed), "pucks/break");
        yield return (Name + "-time", took.TotalMilliseconds / Breaks, "ms/break");
    }
}
