using System.Diagnostics;
using Strivane.Carrom;
using Strivane.Game;
using Strivane.Stage;

namespace Strivane.Bench;

/// <summary>Frames of the breaking formation at 1080 x 1920, drawn as the window would show them: all pieces move.</summary>
public sealed class BoardFrame : Benchmark
{
    const int Breaks = 100, Frames = 60, Round = 5;

    public override string Name => "board-frame";

    public override IEnumerable<(string, double, string)> Run()
    {
        Engine engine = null!;
        using var stage = new TestStage(app =>
        {
            GameServices.Start(app);
            app.Log.On = false;
            engine = Engine.Load(new());
            app.Root.Add(new Background());
            app.Root.Add(new Player(engine));
            app.Root.Add(new BoardView(engine) { Place = Place.Top(0, -782, BoardView.Side, BoardView.Side) }).Trail.Show();
        });
        using var renderer = new Renderer(stage.App, 1080, 1920);
        var start = engine.entityManager.listEntity.Select(body => body.ipos).ToArray();
        var times = new List<double>(Breaks * Frames);
        var allocated = 0L;
        for (var shot = -5; shot < Breaks; shot++)
        {
            stage.App.Do(() => Break(engine, start, shot * 0.1f));
            for (var frame = 0; frame < Frames; frame++)
            {
                var (begin, before) = (Stopwatch.GetTimestamp(), GC.GetAllocatedBytesForCurrentThread());
                stage.App.Step(TestStage.FrameTime);
                renderer.Draw();
                stage.App.EndFrame();
                if (shot < 0) continue;
                allocated += GC.GetAllocatedBytesForCurrentThread() - before;
                times.Add(Stopwatch.GetElapsedTime(begin).TotalMilliseconds);
            }
            while (engine.GetCurrentState() == EngineState.InPhysicsLoop) stage.Step();
        }
        // The median of the least disturbed round: other work on the machine isn't measured.
        yield return (Name, times.Chunk(Frames * Round).Min(round => round.Order().ElementAt(round.Length / 2)), "ms");
        yield return (Name + "-allocated", allocated / (double)times.Count, "bytes/frame");
    }

    static void Break(Engine engine, Vec2[] start, float aside)
    {
        for (var i = 0; i < start.Length; i++)
        {
            var body = engine.entityManager.GetEntity(i);
            body.setXY(start[i].x, start[i].y);
            body.isActive = body.isShown = true;
        }
        engine.SetTurn(0);
        engine.TriggerStriker(aside, 30);
    }

    sealed class Player(Engine engine) : Node
    {
        protected override void OnFrame(float time) => engine.Update(time);
    }
}
