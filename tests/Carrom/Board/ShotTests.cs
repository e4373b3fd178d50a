/*
 * Plays whole shots on a loaded engine and checks where they end. The first test sets up one shot
 * twice, runs the engines at different frame times, and compares both with a separate slow
 * simulation, bit for bit. The second measures how far the striker travels. Shoot prepares and
 * triggers a shot, and Finish updates the engine until it leaves the physics loop.
 */
namespace Strivane.Carrom.Tests;

/// <summary>Whole shots: the same from the same start, whoever computes them.</summary>
public class ShotTests
{
    [Fact]
    public void Five_hundred_breaks_end_alike_at_any_frame_rate_and_the_slow_way() => Parallel.For(0, 10, part =>
    {
        // Each part seeds its own source, so parallel parts share no random state and a failing
        // shot comes back on the next run.
        var random = new RandomSource((ulong)part);
        for (var shot = 0; shot < 50; shot++)
        {
            var spot = random.Value();
            var aim = new Vec2(random.Range(-1f, 1f), random.Range(-1f, 1f));
            var steady = Shoot(spot, aim);
            var uneven = Shoot(spot, aim);
            // The plain simulation takes its start from steady, so this must come before Finish
            // moves that engine's pieces.
            var plain = new PlainPhysics(steady).Play();
            Finish(steady, () => 0.02f);
            Finish(uneven, () => random.Range(0.001f, 0.07f));

            var ends = plain.Zip(steady.entityManager.listEntity, uneven.entityManager.listEntity).ToList();
            Assert.All(ends, end => Assert.Equal((end.First.onBoard, end.First.onBoard), (end.Second.isShown, end.Third.isShown)));
            Assert.All(ends.Where(end => end.First.onBoard), end =>
            {
                // Bits are stricter than float equality, which takes 0 and -0 as the same.
                Assert.Equal(Bits(end.First.place), Bits(end.Second.ipos));
                Assert.Equal(Bits(end.First.place), Bits(end.Third.ipos));
            });
        }
    });

    [Theory]
    [InlineData(29.4f, 3.5f)]
    [InlineData(31.5f, 3.9f)]
    public void A_full_shot_runs_nearly_four_lengths_of_the_board(float power, float lengths)
    {
        var engine = Engine.Load(new());
        var striker = engine.turnHandler.currentStriker;
        engine.SetTurn(0);
        engine.SetStrikerPosBasedOnBounds(0); // past the pucks
        engine.TriggerStriker(new(0, power));
        var way = 0f;
        while (engine.GetCurrentState() == EngineState.InPhysicsLoop)
        {
            var before = striker.ipos;
            engine.Update(CustomPhysics.FixedTimeStamp);
            // Summing step by step counts the legs after a rebound; start to end alone would lose
            // them.
            way += Vec2.Distance(before, striker.ipos);
        }
        Assert.Equal(lengths, way / BoardMeasures.InnerSide, 0.1f);
    }

    static Engine Shoot(float spot, Vec2 aim)
    {
        var engine = Engine.Load(new());
        engine.SetTurn(0);
        engine.SetStrikerPosBasedOnBounds(spot);
        engine.TriggerStriker((aim - engine.turnHandler.currentStriker.ipos).normalized * engine.carromCustomPhyConfig.striker.mPower);
        return engine;
    }

    static void Finish(Engine engine, Func<float> frameTime)
    {
        // The limit turns an endless shot into a failure: 2,000 frames of 0.02 are 40 seconds of
        // play.
        for (var frames = 0; engine.GetCurrentState() == EngineState.InPhysicsLoop; frames++)
        {
            Assert.True(frames < 2_000, "the shot never ends");
            engine.Update(frameTime());
        }
    }

    static (int, int) Bits(Vec2 place) => (BitConverter.SingleToInt32Bits(place.x), BitConverter.SingleToInt32Bits(place.y));
}
