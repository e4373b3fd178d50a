using System.Numerics;
using System.Runtime.Intrinsics;

namespace Strivane.Carrom;

/// <summary>Moves the bodies in steps of 0.02 s, from one contact to the next, the earliest first.</summary>
/// <remarks>
/// Each operation on a 32-bit float is rounded on its own, in the order written: from equal starts every machine gets equal bits.
/// Eight floats at once are rounded like each alone.
/// </remarks>
public sealed class CustomPhysics
{
    public const float FixedTimeStamp = 0.02f;
    const int MaxCollisions = 20;

    // What may touch within the time left is estimated first, and only that is computed exactly.
    // The estimate allows this much, which is more than rounding could ever hide.
    const float Margin = 0.001f;

    readonly Motion motion;
    Entity[] bodies = [];
    float time;

    internal CustomPhysics(Motion motion) => this.motion = motion;

    /// <summary>The frame's inner edges; none before a board is loaded.</summary>
    public Walls? walls { get; private set; }

    /// <summary>How far the frame time has come into the next step, 0 to 1.</summary>
    public float stepFraction => time / FixedTimeStamp;

    internal void RegisterEntity(Entity[] entities)
    {
        walls = entities.OfType<Board>().FirstOrDefault() is { } board ? new(board) : null;
        bodies = entities;
    }

    internal void UpdatePhysics(float frameTime)
    {
        for (time += frameTime; time >= FixedTimeStamp; time -= FixedTimeStamp)
            AdvanceSim(FixedTimeStamp);
    }

    void AdvanceSim(float dt)
    {
        motion.x.CopyTo(motion.previousX);
        motion.y.CopyTo(motion.previousY);
        var elapsed = 0f;
        for (var contacts = 0; contacts < MaxCollisions; contacts++)
        {
            var (t, first, second, wall) = FindEarliestCollision(dt - elapsed);
            if (first == null || !(elapsed + t < dt)) break;
            AdvanceBallPositions(t);
            if (second == null)
            {
                DoElasticCollisionWithWall(first, wall);
                first.OnCustomCollision(walls!.refEntity);
            }
            else if (second.isTrigger) first.OnCustomCollisionTriggerEnter(second);
            else
            {
                DoElasticCollisionTwoBalls(first, second);
                first.OnCustomCollision(second);
                second.OnCustomCollision(first);
            }
            elapsed += t;
        }
        AdvanceBallPositions(dt - elapsed);
    }

    /// <summary>Of equal times a pair comes before a wall, and lower ids before higher ones.</summary>
    (float time, Entity? first, Entity? second, Walls.Wall wall) FindEarliestCollision(float left)
    {
        (float time, Entity? first, Entity? second, Walls.Wall wall) best = (float.PositiveInfinity, null, null, Walls.Wall.NONE);
        var bestPair = int.MaxValue;
        var moving = 0u;
        for (var row = 0; row < bodies.Length; row += 8)
            moving |= Moving(row) << row;

        // Each pair once: a moving body with all that rest, and with the moving ones after it.
        for (var todo = moving; todo != 0; todo &= todo - 1)
        {
            var id = BitOperations.TrailingZeroCount(todo);
            var partners = ~moving | ~1u << id;
            for (var row = 0; row < bodies.Length; row += 8)
                for (var near = MayTouch(id, row, left) & partners >> row; near != 0; near &= near - 1)
                {
                    var other = row + BitOperations.TrailingZeroCount(near);
                    var a = bodies[Math.Min(id, other)];
                    var b = bodies[Math.Max(id, other)];
                    if (b.isTrigger && a.speed > a.phyProperties.powerLimitForFall) continue;
                    var t = CustomCollision.TimeUntilTouch(b.ipos - a.ipos, b.v - a.v, a.radius + b.radius);
                    var pair = a.id * Motion.MaxBodies + b.id;
                    if (t >= 0 && (t < best.time || (t == best.time && pair < bestPair)))
                    {
                        best = (t, a, b, Walls.Wall.NONE);
                        bestPair = pair;
                    }
                }
        }
        if (walls == null) return best;
        for (var row = 0; row < bodies.Length; row += 8)
            for (var near = MayReachWall(row, left) & moving >> row; near != 0; near &= near - 1)
            {
                var ball = bodies[row + BitOperations.TrailingZeroCount(near)];
                var isStiff = ball.phyProperties.wallStiffnessAngle > 0;
                var t = CustomCollision.TimeUntilWall(ball.ipos, ball.v, ball.radius, walls, out var wall, isStiff);
                if (t < best.time) best = (t, ball, null, wall);
            }
        return best;
    }

    /// <summary>Of the eight bodies from this row on, a bit for each that moves.</summary>
    uint Moving(int row)
    {
        var rests = Vector256.Equals(Vector256.Create(motion.vx, row), Vector256<float>.Zero)
            & Vector256.Equals(Vector256.Create(motion.vy, row), Vector256<float>.Zero);
        return Vector256.AndNot(Vector256.Create(motion.active, row).AsSingle(), rests).ExtractMostSignificantBits();
    }

    /// <summary>Of the eight bodies from this row on, a bit for each that the given one may touch within the time left.</summary>
    uint MayTouch(int id, int row, float left)
    {
        var x = Vector256.Create(motion.x, row) - Vector256.Create(motion.x[id]);
        var y = Vector256.Create(motion.y, row) - Vector256.Create(motion.y[id]);
        var vx = Vector256.Create(motion.vx, row) - Vector256.Create(motion.vx[id]);
        var vy = Vector256.Create(motion.vy, row) - Vector256.Create(motion.vy[id]);
        var reach = Vector256.Create(motion.radius, row) + Vector256.Create(motion.radius[id]);
        var approach = x * vx + y * vy;
        var gap = x * x + y * y - reach * reach;
        var near = Vector256.LessThanOrEqual(approach, Vector256<float>.Zero)
            & Vector256.LessThan(gap + approach * (2 * left), Vector256.Create(Margin))
            & Vector256.Create(motion.active, row).AsSingle();
        return near.ExtractMostSignificantBits();
    }

    /// <summary>Of the eight bodies from this row on, a bit for each that may reach a wall within the time left.</summary>
    uint MayReachWall(int row, float left)
    {
        var radius = Vector256.Create(motion.radius, row) + Vector256.Create(Margin);
        var x = Vector256.Create(motion.x, row) + Vector256.Create(motion.vx, row) * left;
        var y = Vector256.Create(motion.y, row) + Vector256.Create(motion.vy, row) * left;
        var near = Vector256.LessThan(x - radius, Vector256.Create(walls!.x1))
            | Vector256.GreaterThan(x + radius, Vector256.Create(walls.x2))
            | Vector256.LessThan(y - radius, Vector256.Create(walls.y1))
            | Vector256.GreaterThan(y + radius, Vector256.Create(walls.y2));
        return near.ExtractMostSignificantBits();
    }

    /// <summary>
    /// Moves every body and slows it down: by its share of the speed, but at least by its minimum, however short the time.
    /// </summary>
    void AdvanceBallPositions(float t)
    {
        for (var row = 0; row < bodies.Length; row += 8)
        {
            var active = Vector256.Create(motion.active, row).AsSingle();
            var vx = Vector256.Create(motion.vx, row) & active;
            var vy = Vector256.Create(motion.vy, row) & active;
            if (Vector256.EqualsAll(vx, Vector256<float>.Zero) && Vector256.EqualsAll(vy, Vector256<float>.Zero))
                continue;
            (Vector256.Create(motion.x, row) + vx * t).CopyTo(motion.x, row);
            (Vector256.Create(motion.y, row) + vy * t).CopyTo(motion.y, row);

            var speed = Vector256.Sqrt(vx * vx + vy * vy);
            var least = Vector256.Create(motion.minFriction, row);
            var loss = speed * t * Vector256.Create(motion.maxFriction, row);
            var most = Vector256.ConditionalSelect(Vector256.GreaterThan(loss, speed), speed, loss);
            loss = Vector256.ConditionalSelect(Vector256.LessThan(loss, least), least, most);
            var moves = Vector256.GreaterThan(speed, loss) & Vector256.GreaterThan(speed, Vector256.Create(0.00001f));
            var rest = speed - loss;
            Vector256.ConditionalSelect(active, rest * (vx / speed) & moves, Vector256.Create(motion.vx, row)).CopyTo(motion.vx, row);
            Vector256.ConditionalSelect(active, rest * (vy / speed) & moves, Vector256.Create(motion.vy, row)).CopyTo(motion.vy, row);
        }
    }

    static void DoElasticCollisionTwoBalls(Entity a, Entity b)
    {
        var ma = a.phyProperties.mass;
        var mb = b.phyProperties.mass;
        if (ma == 0 && mb == 0) return;
        var n = (b.ipos - a.ipos).normalized;
        var va = a.v;
        var vb = b.v;
        var ua = n.x * va.x + n.y * va.y;
        var wa = n.x * va.y - va.x * n.y;
        var ub = n.x * vb.x + n.y * vb.y;
        var wb = n.x * vb.y - vb.x * n.y;
        var ua2 = (ua * (ma - mb) + ub * (mb * 2)) / (ma + mb);
        var ub2 = (ub * (mb - ma) + ua * (ma * 2)) / (ma + mb);
        a.setVXY(wa * -n.y + n.x * ua2, n.x * wa + n.y * ua2);
        b.setVXY(wb * -n.y + n.x * ub2, n.x * wb + n.y * ub2);
        Spin(a, va);
        Spin(b, vb);
    }

    static void DoElasticCollisionWithWall(Entity ball, Walls.Wall wall)
    {
        var old = ball.v;
        var properties = ball.phyProperties;
        var isSideWall = wall is Walls.Wall.X1 or Walls.Wall.X2;
        var v = wall switch
        {
            Walls.Wall.X1 => new Vec2(Math.Abs(old.x), old.y),
            Walls.Wall.Y1 => new Vec2(old.x, Math.Abs(old.y)),
            Walls.Wall.X2 => new Vec2(-Math.Abs(old.x), old.y),
            _ => new Vec2(old.x, -Math.Abs(old.y)),
        };
        if (properties.wallStiffnessAngle > 0 && (!isSideWall || properties.allowStiffenessForSideWall))
        {
            var along = isSideWall ? new Vec2(0, FixedMath.Sign(v.y)) : new Vec2(FixedMath.Sign(v.x), 0);
            if (Vec2.Angle(v, along) < properties.wallStiffnessAngle)
            {
                ball.engine.logContact?.Invoke($"{ball.tag} slides along the wall {wall}");
                v = isSideWall ? new(0, v.y) : new(v.x, 0);
            }
        }
        ball.setVXY(v.x, v.y);
        Spin(ball, old);
    }

    /// <summary>
    /// The more a hit turned the body, the faster its picture spins: speed times the sine of the angle between old and new way.
    /// </summary>
    static void Spin(Entity ball, Vec2 old)
    {
        var before = old.magnitude;
        ball.torque = before == 0 ? 0 : Math.Abs(old.x * ball.vy - old.y * ball.vx) / before * ball.phyProperties.torqueMultiplier;
    }
}
