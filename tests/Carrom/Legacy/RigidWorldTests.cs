/*
 * Checks the rigid body physics, from whole breaks to single queries. Most tests put a few pucks
 * on a BareBoard, set something moving, and let PlayOut step the world until all is still, then
 * look at what was pocketed. The full breaks are left to WatchedBreak, and the last test questions
 * a RigidWorld directly without stepping it.
 */
using System.Numerics;
using Strivane.Carrom.Legacy;

namespace Strivane.Carrom.Tests;

public class RigidWorldTests
{
    readonly PhysicsContainer physics = ChallengeLevelPhysics.BuiltIn().physicsContainer[0];

    static GameResourcesData White(int id, float x, float z) => new() { type = "W", id = id, x = x, z = z, isActive = 1 };

    static void PlayOut(BareBoard board)
    {
        for (var steps = 0; board.IsMoving; steps++)
        {
            Assert.True(steps < 20_000, "The shot doesn't end.");
            board.World.Step();
        }
    }

    [Fact]
    public void FullBreaksEndAtRestAndNothingPassesThroughAnything()
    {
        var random = new RandomSource(7);
        // One source runs through all 40 breaks, so each starts differently, yet the series is the
        // same on each run.
        for (var i = 0; i < 40; i++)
            Assert.True(WatchedBreak.Play(physics, random) is { Rests: true, WentThrough: false, Seconds: > 1 and < 6 });
    }

    [Theory]
    [InlineData(400)]
    [InlineData(1000)]
    public void AStraightShotPocketsItsPuckHoweverFast(float force)
    {
        var board = new BareBoard(physics, [White(1, 3, 3)]);
        // The yaw of 45 degrees leads from (1, 1) along the diagonal through the puck at (3, 3) to
        // the corner.
        board.Shoot(BoardFrame.At(1, 1), 45, force);
        PlayOut(board);
        // Only the first place is checked, as the striker may follow the puck in.
        Assert.Same(board.Pucks[1], board.Pocketed[0]);
        Assert.Equal(BoardFrame.At(4.8f, 4.8f), board.Pucks[1].position);
    }

    [Theory]
    [InlineData(0.2f, true)]
    [InlineData(0.05f, false)]
    public void ACornerDrawsInWhatCreepsPastIt(float speed, bool falls)
    {
        var board = new BareBoard(physics, [White(1, 4.35f, 4.8f)]);
        // The puck starts 0.45 to the side of (4.8, 4.8) and moves past it, not towards it. At 0.2
        // it is drawn in; at 0.05 it comes to rest outside.
        board.Pucks[1].velocity = new(0, 0, speed);
        PlayOut(board);
        Assert.Equal(falls, board.Pocketed.Count == 1);
    }

    [Fact]
    public void AShotEndsEvenWithATableOfZeros()
    {
        var board = new BareBoard(new(), Formations.NinePuck);
        board.Shoot(board.Striker.position, 3, 1000);
        // Read before any step, so this is the launch speed: even a force of 1000 gives no more
        // than 20.
        Assert.InRange(board.Striker.velocity.Length(), 19.9f, 20);
        PlayOut(board);
    }

    [Fact]
    public void QueriesSeeTriggersButNotWhatIsDisabledOrOverlapsAtTheStart()
    {
        var world = new RigidWorld(physics);
        var start = world.AddPuck(Tags.White, default);
        var near = world.AddPuck(Tags.Black, new(1, 0, 1));
        var far = world.AddPuck(Tags.Queen, new(2, 0, 2));
        // The sphere starts on top of the first puck, which must not be reported. The direction
        // isn't of unit length, but length and distance are in world units.
        CastHit? Cast(float length = 99) => world.SphereCast(default, 0.25f, new(1, 0, 1), BodyLayers.InGame, length);

        near.isTrigger = true;
        Assert.Same(near, Cast()?.body);
        // The centres are √2 apart and touch at 0.25 + 0.25, so the way is about 0.914; hence a
        // cast of 0.9 finds nothing.
        Assert.Equal(MathF.Sqrt(2) - 0.5f, Cast()!.Value.distance, 0.001f);
        Assert.True(Vector3.Distance(Vector3.Normalize(new(-1, 0, -1)), Cast()!.Value.normal) < 0.001f);
        Assert.Null(Cast(0.9f));
        near.enabled = false;
        Assert.Same(far, Cast()?.body);
        world.Remove(far);
        Assert.Equal(Tags.Net, Cast()?.body.tag);
        // Both pucks' centres are 0.707 from this one, within 0.5 + 0.25, but the nearer is
        // disabled and so left out.
        Assert.Equal([start], world.OverlapSphere(new(0.5f, 0, 0.5f), 0.5f, BodyLayers.InGame));
    }
}
