using System.Diagnostics;
using Strivane.Carrom;

namespace Strivane.Bench;

/// <summary>Full-power shots into the starting formation, each played until all pieces rest, on one core.</summary>
public sealed class BreakShot : Benchmark
{
    const int Shots = 2_000, Rounds = 20;

    readonly Engine engine = Engine.Load(new());
    readonly RandomSource random = new(1);
    readonly Vec2[] start;
    int steps;

    public BreakShot() => start = [.. engine.entityManager.listEntity.Select(body => body.ipos)];

    public override string Name => "break-shot";

    public override IEnumerable<(string, double, string)> Run()
    {
        Play(Shots * 5);
        steps = 0;
        var best = double.MaxValue;
        var allocated = GC.GetAllocatedBytesForCurrentThread();
        for (var round = 0; round < Rounds; round++)
        {
            var begin = Stopwatch.GetTimestamp();
            Play(Shots);
            best = Math.Min(best, Stopwatch.GetElapsedTime(begin).TotalSeconds);
        }
        allocated = GC.GetAllocatedBytesForCurrentThread() - allocated;
        yield return (Name, Shots / best, "shots/s");
        yield return (Name + "-steps", steps / (double)(Shots * Rounds), "steps/shot");
        yield return (Name + "-allocated", allocated / (double)steps, "bytes/step");
    }

    void Play(int shots)
    {
        for (var shot = 0; shot < shots; shot++)
        {
            for (var i = 0; i < start.Length; i++)
            {
                var body = engine.entityManager.GetEntity(i);
                body.setXY(start[i].x, start[i].y);
                body.isActive = body.isShown = true;
            }
            engine.SetTurn(0);
            engine.SetStrikerPosBasedOnBounds(random.Value());
            var aim = (new Vec2(random.Range(-0.5f, 0.5f), 0) - engine.turnHandler.currentStriker.ipos).normalized;
            engine.TriggerStriker(aim * engine.carromCustomPhyConfig.striker.mPower);
            for (; engine.GetCurrentState() == EngineState.InPhysicsLoop; steps++)
                engine.Update(CustomPhysics.FixedTimeStamp);
        }
    }
}
