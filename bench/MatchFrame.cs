using System.Diagnostics;
using Strivane.Stage;

namespace Strivane.Bench;

/// <summary>A frame of a match in full motion at 1080 x 1920, played and painted.</summary>
public sealed class MatchFrame : Benchmark
{
    public override string Name => "match-frame";

    public override IEnumerable<(string, double, string)> Run()
    {
        using var stage = new TestStage(app => app.Root.Add(new MatchScene()));
        using var renderer = new Renderer(stage.App, 1080, 1920);
        var frames = new double[600];
        var allocated = 0L;
        for (var i = 0; i < frames.Length; i++)
        {
            if (i == frames.Length / 2) allocated = GC.GetTotalAllocatedBytes(precise: true);
            var begin = Stopwatch.GetTimestamp();
            stage.Step();
            renderer.Draw();
            frames[i] = Stopwatch.GetElapsedTime(begin).TotalMilliseconds;
        }
        allocated = GC.GetTotalAllocatedBytes(precise: true) - allocated;
        Array.Sort(frames);
        yield return (Name, frames[frames.Length / 2], "ms");
        yield return (Name + "-allocated", allocated / (frames.Length / 2.0), "bytes");
    }
}
