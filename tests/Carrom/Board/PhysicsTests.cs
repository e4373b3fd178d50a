/*
 * Checks friction, contacts, pockets, walls and the spending of frame time against numbers that
 * can be worked out on paper. A test of a single step gives a puck its velocity, calls Shoot(0, 0)
 * to start the physics with a resting striker, and then updates by 0.02 seconds, the length of one
 * step. Boards.With has set friction and the loss at walls to zero, so only what a test turns on
 * changes a speed. The last two tests call the geometry directly, without an engine.
 */
namespace Strivane.Carrom.Tests;

/// <summary>Single steps, worked out by hand.</summary>
public class PhysicsTests
{
    /// <summary>
    /// The loss is speed * 0.02 * friction, but at least the minimum: 10 loses 0.28, while 1
    /// without friction loses 0.08. At 0.05 the minimum is more than the speed, so the puck stops
    /// and doesn't turn back.
    /// </summary>
    [Theory]
    [InlineData(10, 1.4f, 0.08f, 9.72f)]
    [InlineData(0.05f, 1.4f, 0.08f, 0)]
    [InlineData(1, 0, 0.08f, 0.92f)]
    public void Friction_takes_its_share_but_at_least_its_minimum(float speed, float friction, float least, float left)
    {
        var engine = Boards.With(physics =>
        {
            physics.coins.friction = friction;
            physics.coins.mFriction = least;
        }, (CarromItemTag.W, 0, 0));
        var puck = engine.entityManager.GetEntity(0);
        puck.setVXY(0, speed);
        engine.Shoot(0, 0);
        engine.Update(0.02f);
        // The puck moves with the speed it had before friction: 10 gives 0.2 units.
        Assert.Equal(new Vec2(0, speed * 0.02f), puck.ipos);
        Assert.Equal(left, puck.speed, 0.00001f);
    }

    [Fact]
    public void Heavy_striker_drives_a_light_puck_on()
    {
        var engine = Boards.With((CarromItemTag.W, 0, 0));
        engine.Shoot(0, 17);
        engine.UpdateUntil(() => engine.entityManager.GetEntity(0).speed > 0);
        // An elastic hit with masses 20 and 14: the puck gets 2 * 20 / 34 of the striker's speed,
        // which is 20, and the striker keeps 6 / 34 of it, which is 3.
        Assert.Equal(17 * 40 / 34f, engine.entityManager.GetEntity(0).vy, 0.0001f);
        Assert.Equal(17 * 6 / 34f, engine.turnHandler.currentStriker.vy, 0.0001f);
    }

    /// <summary>
    /// The limit itself still counts as slow enough.
    /// </summary>
    [Theory]
    [InlineData(20, true)]
    [InlineData(21, false)]
    public void Pocket_catches_only_what_is_slow_enough(float speed, bool isCaught)
    {
        var engine = Boards.With((CarromItemTag.W, 4.2f, 4.8f));
        var puck = engine.entityManager.GetEntity(0);
        puck.setVXY(speed, 0);
        engine.Shoot(0, 0);
        engine.Update(0.02f);
        Assert.Equal(!isCaught, puck.isActive);
    }

    [Theory]
    [InlineData(5, false, 20, 1, 20, 0)] // 3 degrees: slides along the upper wall
    [InlineData(0, false, 20, 1, 20, -1)]
    [InlineData(5, false, 1, 20, -1, 20)] // a side wall isn't stiff...
    [InlineData(5, true, 1, 20, 0, 20)] // ...unless it is asked for
    public void Shallow_rebound_sticks_to_a_stiff_wall(float stiffness, bool sideWalls, float vx, float vy, float afterX, float afterY)
    {
        // The larger part of the velocity chooses the wall: with vx larger the puck starts just
        // below the upper wall, otherwise just beside the right one, so that it meets the wall
        // within the single step.
        var engine = Boards.With(physics =>
        {
            physics.coins.wsAngle = stiffness;
            physics.coins.wsAngleSideWall = sideWalls;
        },
            (CarromItemTag.W, vx > vy ? 0 : 4.99f, vx > vy ? 4.99f : 0));
        var puck = engine.entityManager.GetEntity(0);
        puck.setVXY(vx, vy);
        engine.Shoot(0, 0);
        engine.Update(0.02f);
        Assert.Equal(afterX, puck.vx, 0.0001f);
        Assert.Equal(afterY, puck.vy, 0.0001f);
    }

    [Theory]
    [InlineData(0.00001f, 0, true)] // by rounding only
    [InlineData(0.1f, 0, false)]
    [InlineData(0.1f, 5, true)]
    public void Body_beyond_a_wall_is_returned_by_a_stiff_one(float beyond, float stiffness, bool isReturned)
    {
        // The puck's centre can go as far as 5.25 less its radius; it starts past that by the
        // given amount, still moving outwards.
        var x = 5.25f - BoardMeasures.PuckRadius + beyond;
        var engine = Boards.With(physics => physics.coins.wsAngle = stiffness, (CarromItemTag.W, x, 0));
        engine.entityManager.GetEntity(0).setVXY(3, 0);
        engine.Shoot(0, 0);
        engine.Update(0.02f);
        Assert.Equal(isReturned ? -3 : 3, engine.entityManager.GetEntity(0).vx);
    }

    [Fact]
    public void Frame_time_is_spent_in_whole_steps_and_drawn_between_them()
    {
        var engine = Boards.With((CarromItemTag.W, 0, 0));
        var puck = engine.entityManager.GetEntity(0);
        puck.setVXY(1, 0);
        engine.Shoot(0, 0);
        // 0.015 is less than a step, so nothing moves yet. With 0.035 more there are 0.05 seconds:
        // two steps bring x to 0.04, and the 0.01 left over is half a step, so the puck is drawn
        // halfway between 0.02 and 0.04.
        engine.Update(0.015f);
        Assert.Equal(0, puck.x);
        engine.Update(0.035f);
        Assert.Equal(0.04f, puck.x, 0.000001f);
        Assert.Equal(0.03f, puck.drawn.x, 0.000001f);
    }

    [Fact]
    public void Circle_cast_meets_the_target_that_is_nearest_by_its_centre()
    {
        // The second is touched first, but its centre lies farther.
        Vec2[] targets = [new(0, -1), new(1, 2.2f), new(0, 2.3f), new(3, 3)];
        // From the start, the centres ahead lie 2.3 and about 2.42 away. The one at (0, -1) is
        // nearer than both but lies behind.
        Assert.True(CustomCollision.CircleCast(default, 0.5f, new(0, 1), 0.6f, targets, out var met));
        Assert.Equal(new Vec2(0, 2.3f), met);
        // The search must leave the caller's array in its order.
        Assert.Equal(new Vec2(0, -1), targets[0]);
        // A cast without a direction meets nothing, but one that starts in overlap does: below,
        // the centres are 0.3 apart and the radii add up to 1.1.
        Assert.False(CustomCollision.CircleCast(default, 0.5f, default, 0.6f, targets, out _));
        Assert.True(CustomCollision.CircleCast(new(0, 2), 0.5f, new(0, 1), 0.6f, targets, out met));
        Assert.Equal(new Vec2(0, 2.3f), met);
    }

    [Fact]
    public void Angle_needs_no_system_library()
    {
        for (var degrees = 0; degrees <= 180; degrees++)
            Assert.Equal(Math.Acos(Math.Cos(degrees * Math.PI / 180)), FixedMath.Acos(Math.Cos(degrees * Math.PI / 180)), 1e-14);
        Assert.Equal(90, Vec2.Angle(new(2, 0), new(0, -3)), 0.0001f);
    }
}
