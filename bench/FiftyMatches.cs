using System.Diagnostics;
using System.Numerics;
using Strivane.Carrom;
using Strivane.Game;
using Strivane.Game.Modes.Offline;

namespace Strivane.Bench;

/// <summary>
/// Fifty whole matches against the computer on the real screen, one after another: what a frame takes, and whether memory grows.
/// </summary>
public sealed class FiftyMatches : Benchmark
{
    const int Matches = 50, WarmUp = 20, DrawnOf = 100;
    const float Pull = 240, Still = 2;

    readonly List<double> times = [];
    double idle;

    public override string Name => "fifty-matches";

    public override IEnumerable<(string, double, string)> Run()
    {
        using var stage = new TestStage(app =>
        {
            GameServices.StartPastSignIn(app);
            app.Log.On = false;
        });
        using var renderer = new Renderer(stage.App, 1080, 1920);
        var before = 0L;
        for (var match = 0; match < Matches; match++)
        {
            if (match == WarmUp) before = Memory(stage.App);
            stage.App.Do(() =>
            {
                GameManager.Instance.gameType = match % 2 == 0 ? GameType.freeStyle : GameType.blackAndWhite;
                stage.App.Scenes.Load("GameScene");
            });
            stage.Step(2);
            Play(stage, renderer, stage.App.Do(() => LocalVsGameStateMain.Instance!));
        }
        var grown = Memory(stage.App) - before;
        times.Sort();
        yield return (Name + "-grown", grown / 1024.0, $"kB in the last {Matches - WarmUp}");
        yield return (Name + "-frame", times[times.Count / 2], "ms while pieces roll");
        yield return (Name + "-slow", times[times.Count * 99 / 100], "ms (1 in 100 is slower)");
        yield return (Name + "-idle", idle, "% of a core while a player thinks");
    }

    /// <summary>What the game holds, but for its reports: those are kept for the whole run on purpose.</summary>
    static long Memory(App app)
    {
        app.Do(static () => AnalyticsLogCapture.logs.Clear());
        (app.Get<FirebaseManager>().Service as LocalAnalytics)?.Events.Clear();
        return GC.GetTotalMemory(forceFullCollection: true);
    }

    void Play(TestStage stage, Renderer renderer, LocalVsGameStateMain scene)
    {
        var match = scene.Match;
        var middle = stage.Middle(scene.Board);
        stage.Drag(middle, middle + new Vector2(Pull, 0));
        stage.Until(() => match.CanShoot || match.Turn == 1);
        idle = Wait(stage, renderer);
        for (var frame = 0; match.Phase != MatchPhase.Over; frame++)
        {
            if (match.CanShoot) Shoot(stage, scene);
            var begin = Stopwatch.GetTimestamp();
            stage.Step();
            if (frame % DrawnOf > 1) continue;
            renderer.Draw();
            // Of two drawn frames only the second is measured: the first also draws what has moved in all those left out.
            if (frame % DrawnOf == 1 && match.Phase == MatchPhase.Rolling) times.Add(Stopwatch.GetElapsedTime(begin).TotalMilliseconds);
        }
        stage.Wait(3);
    }

    /// <summary>The work of some seconds in which nobody does anything, before the light runs over the pucks.</summary>
    static double Wait(TestStage stage, Renderer renderer)
    {
        stage.Wait(0.5f);
        renderer.Draw();
        var begin = Stopwatch.GetTimestamp();
        for (var frame = 0; frame < Still * 60; frame++)
        {
            stage.Step();
            renderer.Draw();
        }
        return 100 * Stopwatch.GetElapsedTime(begin).TotalSeconds / Still;
    }

    /// <summary>Straight at any puck.</summary>
    static void Shoot(TestStage stage, LocalVsGameStateMain scene)
    {
        var engine = scene.Match.Engine;
        var random = stage.App.Random;
        var pucks = engine.entityManager.listEntity.Where(body => body is Coin { isActive: true }).ToArray();
        var striker = stage.App.Do(() => scene.Board.GetCanvasPosition(engine.turnHandler.currentStriker));
        var puck = stage.App.Do(() => scene.Board.GetCanvasPosition(pucks[random.Next(pucks.Length)]));
        stage.Drag(striker, striker + Vector2.Normalize(striker - puck) * Pull);
    }
}
