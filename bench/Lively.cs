using System.Diagnostics;
using Strivane.Game;

namespace Strivane.Bench;

/// <summary>
/// The moments in which most moves, from their first frame on, played and painted at 3840 x 2160. Of each frame the best of three
/// runs counts, so that other work on the machine isn't measured, and of those the 95th percentile. Each run begins without bitmaps.
/// </summary>
public sealed class Lively : Benchmark
{
    const int Width = 3840, Height = 2160, Runs = 3, Before = 10;

    /// <summary>
    /// A preview, the seconds until shortly before the moment, the node with which the moment comes, and how long it lasts.
    /// </summary>
    sealed record Moment(string Name, string Preview, float After, string Node, float Seconds)
    {
        /// <summary>What the player does: at first, and in each frame with the share of the time that has passed.</summary>
        public Action<TestStage> Begin { get; init; } = static _ => { };
        public Action<TestStage, float> Move { get; init; } = static (_, _) => { };
    }

    static readonly Moment[] moments =
    [
        new("chest", "chest-open", 0.1f, "CardShowcase", 5),
        new("board", "team-match-for-mate", 2, "BoardTurning/Wood", 2),
        new("victory", "result-won", 4.5f, "Firework", 3),
        new("found", "first-versus", 0.1f, "Versus/Column/Vs", 3),
        new("wheel", "wheel", 1, "Wheel", 4) { Begin = Spin },
        new("list", "equipment", 1, "WindowStrikers/ScrollView", 4) { Move = Scroll },
    ];

    public override string Name => "lively";

    public override IEnumerable<(string, double, string)> Run()
    {
        foreach (var moment in moments)
        {
            var runs = Enumerable.Range(0, Runs).Select(_ => Play(moment)).ToArray();
            var best = runs[0].Select((_, frame) => runs.Min(run => run[frame])).Order().ToArray();
            yield return ($"{Name}-{moment.Name}", best[best.Length * 95 / 100], "ms");
        }
    }

    static double[] Play(Moment moment)
    {
        Picture.ForgetBitmaps();
        var preview = Gallery.Previews.Single(preview => preview.Name == moment.Preview) with { After = moment.After };
        using var stage = preview.Play(Width / (float)Height);
        using var renderer = new Renderer(stage.App, Width, Height);
        for (var i = 0; i < Before; i++) Paint(stage, renderer);
        stage.App.Do(() => moment.Begin(stage));
        var times = new double[(int)(moment.Seconds / TestStage.FrameTime)];
        var frame = 0;
        while (frame < times.Length)
        {
            stage.App.Do(() => moment.Move(stage, frame / (float)times.Length));
            var time = Paint(stage, renderer);
            if (frame > 0 || stage.Shown(moment.Node) != null) times[frame++] = time;
            else if (stage.App.Time > moment.After + 5) throw new InvalidOperationException($"{moment.Name} didn't come");
        }
        return times;
    }

    static double Paint(TestStage stage, Renderer renderer)
    {
        var begin = Stopwatch.GetTimestamp();
        stage.Step();
        renderer.Draw();
        var time = Stopwatch.GetElapsedTime(begin).TotalMilliseconds;
        renderer.Tidy();
        return time;
    }

    static void Spin(TestStage stage)
    {
        var wheel = stage.Find<WheelView>(stage.See("Wheel").Path);
        wheel.Run(wheel.RotateWheel(3));
    }

    /// <summary>To the end and back, so that cards are made and used again all the time.</summary>
    static void Scroll(TestStage stage, float share)
    {
        var grid = (ScrollView)stage.See("WindowStrikers/ScrollView");
        grid.Offset = grid.Furthest * MathF.Sin(MathF.PI * share);
    }
}
