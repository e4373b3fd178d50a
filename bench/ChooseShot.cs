using System.Diagnostics;
using Strivane.Carrom;

namespace Strivane.Bench;

/// <summary>The computer's choice of a shot on a full board: the starting formation, and pucks strewn at random.</summary>
public sealed class ChooseShot : Benchmark
{
    const int Boards = 500, Rounds = 5;

    public override string Name => "choose-shot";

    public override IEnumerable<(string, double, string)> Run()
    {
        var random = new RandomSource(1);
        var formation = 0.0;
        var strewn = 0.0;
        var slowest = 0.0;
        for (var board = 0; board < Boards; board++)
        {
            var engine = Engine.Load(new());
            var ai = new AI(engine, new(engine), 0, AiLevel.VeryHard, new(), new(), random);
            formation += Measure(ai) / Boards;
            Strew(engine, random);
            var time = Measure(ai);
            strewn += time / Boards;
            slowest = Math.Max(slowest, time);
        }
        yield return (Name, strewn, "ms");
        yield return (Name + "-formation", formation, "ms");
        yield return (Name + "-slowest", slowest, "ms");
    }

    // The best of some rounds: the machine's own hiccups don't count.
    static double Measure(AI ai)
    {
        var best = double.MaxValue;
        for (var round = 0; round < Rounds; round++)
        {
            var start = Stopwatch.GetTimestamp();
            ai.GetShot();
            best = Math.Min(best, Stopwatch.GetElapsedTime(start).TotalMilliseconds);
        }
        return best;
    }

    static void Strew(Engine engine, RandomSource random)
    {
        const float reach = BoardMeasures.InnerSide / 2 - BoardMeasures.PuckRadius;
        var placed = new List<Vec2>();
        foreach (var puck in engine.entityManager.listEntity.OfType<Coin>())
        {
            Vec2 spot;
            do
                spot = new(random.Range(-reach, reach), random.Range(-reach, reach));
            while (placed.Exists(other => Vec2.Distance(other, spot) < 2 * BoardMeasures.PuckRadius));
            placed.Add(spot);
            puck.setXY(spot.x, spot.y);
        }
    }
}
