using System.Diagnostics;
using Strivane.Game;
using Strivane.Game.Modes.Offline;

namespace Strivane.Bench;

/// <summary>
/// The first second of a break on the match's own screen at 1080 x 1920 and at 1920 x 1080, played and painted: all pieces move.
/// </summary>
public sealed class MatchFrame : Benchmark
{
    const int WarmUp = 5, Breaks = 100, Frames = 60, Round = 5;

    public override string Name => "match-frame";

    public override IEnumerable<(string, double, string)> Run() => [.. Run(Name, 1080, 1920), .. Run(Name + "-wide", 1920, 1080)];

    static IEnumerable<(string, double, string)> Run(string name, int width, int height)
    {
        using var stage = new TestStage(app =>
        {
            GameServices.Start(app);
            app.Log.On = false;
            GameManager.Instance.gameType = GameType.blackAndWhite;
        }, width, height);
        using var renderer = new Renderer(stage.App, width, height);
        var times = new List<double>((WarmUp + Breaks) * Frames);
        var allocated = 0L;
        for (var shot = 0; shot < WarmUp + Breaks; shot++)
        {
            if (shot == WarmUp)
            {
                times.Clear();
                allocated = 0;
            }
            Break(stage);
            renderer.Draw();
            allocated -= GC.GetTotalAllocatedBytes(precise: true);
            for (var frame = 0; frame < Frames; frame++)
            {
                var begin = Stopwatch.GetTimestamp();
                stage.Step();
                renderer.Draw();
                times.Add(Stopwatch.GetElapsedTime(begin).TotalMilliseconds);
            }
            allocated += GC.GetTotalAllocatedBytes(precise: true);
        }
        // The median of the least disturbed round: other work on the machine isn't measured.
        yield return (name, times.Chunk(Frames * Round).Min(round => round.Order().ElementAt(round.Length / 2)), "ms");
        yield return (name + "-allocated", allocated / (double)times.Count, "bytes");
    }

    static void Break(TestStage stage)
    {
        stage.App.Scenes.Load("LocalModeScene");
        stage.Step(2);
        var match = stage.App.Do(static () => LocalVsGameStateMain.Instance!.Match);
        match.FixFormation();
        stage.Until(() => match.CanShoot);
        stage.App.Do(() => match.Shoot(new(0.5f, 30)));
    }
}
