using System.Diagnostics;
using Strivane.Game;
using Strivane.Stage;

namespace Strivane.Bench;

/// <summary>The menu with all its tiles, painted anew at 1080 x 1920.</summary>
public sealed class MenuFrame : Benchmark
{
    public override string Name => "menu-frame";

    public override IEnumerable<(string, double, string)> Run()
    {
        using var stage = Gallery.Previews.Single(static preview => preview.Name == "menu-full").Play();
        using var renderer = new Renderer(stage.App, 1080, 1920);
        var frames = new double[300];
        for (var i = 0; i < frames.Length; i++)
        {
            stage.Step();
            renderer.Redraw();
            var begin = Stopwatch.GetTimestamp();
            renderer.Draw();
            frames[i] = Stopwatch.GetElapsedTime(begin).TotalMilliseconds;
        }
        Array.Sort(frames);
        yield return (Name, frames[frames.Length / 2], "ms");
    }
}
