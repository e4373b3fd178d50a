using System.Diagnostics;
using Strivane.Game;

namespace Strivane.Bench;

/// <summary>The menu with all its tiles, and the full grid of strikers while it scrolls, painted anew at 1920 x 1080.</summary>
public sealed class MenuFrame : Benchmark
{
    public override string Name => "menu-frame";

    public override IEnumerable<(string, double, string)> Run()
    {
        yield return (Name, Median("menu", static (_, _) => { }), "ms");
        yield return ($"{Name}-equipment", Median("equipment", Scroll), "ms");
    }

    /// <summary>To the end and back, so that cards are made and used again all the time.</summary>
    static void Scroll(TestStage stage, double share)
    {
        var grid = (ScrollView)stage.See("WindowStrikers/ScrollView");
        stage.App.Do(() => grid.Offset = grid.Furthest * (float)Math.Sin(Math.PI * share));
    }

    static double Median(string screen, Action<TestStage, double> move)
    {
        using var stage = Gallery.Previews.Single(preview => preview.Name == screen).Play(16 / 9f);
        using var renderer = new Renderer(stage.App, 1920, 1080);
        var frames = new double[300];
        for (var i = 0; i < frames.Length; i++)
        {
            var begin = Stopwatch.GetTimestamp();
            move(stage, i / (double)frames.Length);
            stage.Step();
            renderer.Redraw();
            renderer.Draw();
            frames[i] = Stopwatch.GetElapsedTime(begin).TotalMilliseconds;
        }
        Array.Sort(frames);
        return frames[frames.Length / 2];
    }
}
