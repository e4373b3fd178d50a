/*
 * Copies the bodies of a board when it is constructed and plays them to rest on its own, without
 * changing the board. Play repeats Step; Step asks Earliest for the next contact, moves all balls
 * there with Advance, and settles it with Hit, HitWall or by taking the ball off. Results are
 * compared to the bit, so the order of float operations and of the balls is part of the contract:
 * a rearranged formula may round differently.
 */
namespace Strivane.Carrom.Tests;

/// <summary>
/// A shot computed the slow and obvious way, every pair at every contact: what the board's quick physics must equal to the bit.
/// </summary>
sealed class PlainPhysics(Engine board)
{
    sealed class Ball
    {
        public required Entity Body;
        public float X, Y, VX, VY, R;
        public bool Active = true, Pocket;
        public float Speed => MathF.Sqrt(VX * VX + VY * VY);
    }

    /// <summary>
    /// The order of the list matters: of contacts at the same time the first pair wins, and a
    /// pocket catches only balls that stand before it, as Earliest skips pairs that begin with a
    /// pocket.
    /// </summary>
    readonly Ball[] balls = [.. from body in board.entityManager.listEntity
                                where body is not Carrom.Board
                                select new Ball
                                {
                                    Body = body,
                                    X = body.x,
                                    Y = body.y,
                                    VX = body.vx,
                                    VY = body.vy,
                                    R = body.radius,
                                    Pocket = body is Pocket,
                                }];

    /// <summary>
    /// Needs friction that takes some speed in each step; otherwise a ball that misses the pockets
    /// would keep the loop going for ever. The results follow the order of the entity list, pockets
    /// included.
    /// </summary>
    public IEnumerable<(bool onBoard, Vec2 place)> Play()
    {
        while (balls.Any(ball => ball.Active && ball.Speed > 0))
            Step(0.02f);
        return balls.Select(ball => (ball.Active, new Vec2(ball.X, ball.Y)));
    }

    void Step(float dt)
    {
        var elapsed = 0f;
        // After 20 contacts the rest of the step passes without looking for more.
        for (var n = 0; n < 20; n++)
        {
            var (time, a, b, wall) = Earliest();
            // A contact exactly at the end of the step is left for the next one.
            if (a == null || !(elapsed + time < dt)) break;
            Advance(time);
            if (b == null) HitWall(a, wall);
            else if (b.Pocket) a.Active = false;
            else Hit(a, b);
            elapsed += time;
        }
        // Friction is taken in each Advance, so its minimum counts per call and not per time: a
        // step with one contact takes it twice.
        Advance(dt - elapsed);
    }

    (float, Ball?, Ball?, int) Earliest()
    {
        (float time, Ball?, Ball?, int) best = (float.MaxValue, null, null, 0);
        for (var i = 0; i < balls.Length - 1; i++)
            for (var j = i + 1; j < balls.Length; j++)
            {
                var a = balls[i];
                var b = balls[j];
                if (a.Pocket || !a.Active || !b.Active || (b.Pocket && a.Speed > a.Body.phyProperties.powerLimitForFall))
                    continue;
                var dvx = b.VX - a.VX;
                var dvy = b.VY - a.VY;
                var dx = b.X - a.X;
                var dy = b.Y - a.Y;
                var A = dvx * dvx + dvy * dvy;
                var B = (dx * dvx + dy * dvy) * 2;
                // The centres are as far apart as the radii together when A*t*t + B*t + C = 0, and
                // the smaller root is the first touch. With C held at 0, an overlapping pair that
                // closes in (B < 0) meets at t = 0, while one that parts gets a negative t and is
                // passed over. A pair that misses gives NaN, which fails the comparisons below.
                var C = dx * dx + dy * dy - (a.R + b.R) * (a.R + b.R);
                var t = (-B - MathF.Sqrt(B * B + A * -4 * MathF.Max(C, 0))) / (A * 2);
                if (A != 0 && t >= 0 && t < best.time) best = (t, a, b, 0);
            }
        foreach (var ball in balls.Where(ball => ball.Active && !ball.Pocket))
        {
            // Signed ways to the left, lower, right and upper wall. Even numbers are walls met
            // along x, and those above 1 are met only by a positive velocity.
            var way = new[] { ball.R - ball.X - 5.25f, ball.R - ball.Y - 5.25f, 5.25f - ball.R - ball.X, 5.25f - ball.R - ball.Y };
            for (var wall = 0; wall < 4; wall++)
            {
                var v = wall % 2 == 0 ? ball.VX : ball.VY;
                if (v == 0 || v > 0 != wall > 1) continue;
                var t = way[wall] / v;
                if (t < 0) t = 0; // walls are stiff here
                if (t < best.time) best = (t, ball, null, wall);
            }
        }
        return best;
    }

    void Advance(float t)
    {
        foreach (var ball in balls.Where(ball => ball.Active && !ball.Pocket))
        {
            ball.X += ball.VX * t;
            ball.Y += ball.VY * t;
            var s = ball.Speed;
            var friction = ball.Body.phyProperties;
            var loss = s * t * friction.maxFriction;
            // The minimum may exceed the speed; then s > loss fails below and the ball stops.
            if (loss < friction.minFriction) loss = friction.minFriction;
            else if (loss > s) loss = s;
            (ball.VX, ball.VY) = s > loss && s > 0.00001f ? ((s - loss) * (ball.VX / s), (s - loss) * (ball.VY / s)) : (0, 0);
        }
    }

    /// <summary>
    /// Only the parts of the velocities along the line of centres (ua, ub) are exchanged; those
    /// across it (wa, wb) stay. With equal masses, 3 against 0 becomes 0 against 3. If the centres
    /// coincide, the line is (0, 0) and both balls stop.
    /// </summary>
    static void Hit(Ball a, Ball b)
    {
        var ma = a.Body.phyProperties.mass;
        var mb = b.Body.phyProperties.mass;
        var nx = b.X - a.X;
        var ny = b.Y - a.Y;
        var distance = MathF.Sqrt(nx * nx + ny * ny);
        (nx, ny) = distance > 0.00001f ? (nx / distance, ny / distance) : (0, 0);
        var ua = nx * a.VX + ny * a.VY;
        var wa = nx * a.VY - a.VX * ny;
        var ub = nx * b.VX + ny * b.VY;
        var wb = nx * b.VY - b.VX * ny;
        var afterA = (ua * (ma - mb) + ub * (mb * 2)) / (ma + mb);
        var afterB = (ub * (mb - ma) + ua * (ma * 2)) / (ma + mb);
        a.VX = wa * -ny + nx * afterA;
        a.VY = nx * wa + ny * afterA;
        b.VX = wb * -ny + nx * afterB;
        b.VY = nx * wb + ny * afterB;
    }

    static void HitWall(Ball ball, int wall)
    {
        // The sign is set, not flipped, so a ball leaves inwards whatever its velocity was.
        if (wall % 2 == 0) ball.VX = wall == 0 ? MathF.Abs(ball.VX) : -MathF.Abs(ball.VX);
        else
        {
            ball.VY = wall == 1 ? MathF.Abs(ball.VY) : -MathF.Abs(ball.VY);
            // Measured from the wall, and only at the lower and upper ones: (20, 1) gives about
            // 2.9 degrees, so with a stiffness of 5 the ball slides along.
            var angle = MathF.Atan2(MathF.Abs(ball.VY), MathF.Abs(ball.VX)) * 180 / MathF.PI;
            if (angle < ball.Body.phyProperties.wallStiffnessAngle) ball.VY = 0;
        }
        // Only a coin loses a tenth of its speed at a wall, 5 becoming 4.5. The share is fixed
        // here, so the board compared must use the same.
        if (ball.Body is not Coin) return;
        var s = ball.Speed;
        var (nx, ny) = s > 0.00001f ? (ball.VX / s, ball.VY / s) : (0, 0);
        ball.VX = nx * s * (1 - 0.1f);
        ball.VY = ny * s * (1 - 0.1f);
    }
}
