namespace Strivane.Carrom;

/// <summary>Moves the bodies in steps of 0.02 s, from one contact to the next, the earliest first.</summary>
/// <remarks>Each operation on a 32-bit float is rounded on its own, in the order written: from equal starts every machine gets equal bits.</remarks>
public sealed class CustomPhysics
{
    public const float FixedTimeStamp = 0.02f;
    const int MaxCollisions = 20;

    // A body that rests against the frame may lie beyond it by rounding.
    const float Rounding = 0.0001f;

    Entity[] balls = [];
    Walls? walls;
    float time;

    /// <summary>How far the frame time has come into the next step, 0 to 1.</summary>
    public float stepFraction => time / FixedTimeStamp;

    internal void RegisterEntity(Entity[] entities)
    {
        walls = entities.OfType<Board>().FirstOrDefault() is { } board ? new(board) : null;
        balls = [.. entities.Where(entity => entity is not Board)];
    }

    internal void UpdatePhysics(float frameTime)
    {
        for (time += frameTime; time >= FixedTimeStamp; time -= FixedTimeStamp)
            AdvanceSim(FixedTimeStamp);
    }

    void AdvanceSim(float dt)
    {
        foreach (var ball in balls)
            ball.previous = ball.ipos;
        var elapsed = 0f;
        for (var contacts = 0; contacts < MaxCollisions; contacts++)
        {
            var (t, first, second, wall) = FindEarliestCollision();
            if (first == null || !(elapsed + t < dt))
                break;
            AdvanceBallPositions(t);
            if (second == null)
            {
                DoElasticCollisionWithWall(first, wall);
                first.OnCustomCollision(walls!.refEntity);
            }
            else if (second.isTrigger)
                first.OnCustomCollisionTriggerEnter(second);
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
    (float time, Entity? first, Entity? second, Walls.Wall wall) FindEarliestCollision()
    {
        (float time, Entity? first, Entity? second, Walls.Wall wall) best = (float.PositiveInfinity, null, null, Walls.Wall.NONE);
        for (var i = 0; i < balls.Length - 1; i++)
        {
            var a = balls[i];
            if (a.phyProperties.isStatic || !a.isActive)
                continue;
            for (var j = i + 1; j < balls.Length; j++)
            {
                var b = balls[j];
                if (!b.isActive || (b.isTrigger && a.speed > a.phyProperties.powerLimitForFall))
                    continue;
                var t = CustomCollision.TimeUntilTouch(b.ipos - a.ipos, b.v - a.v, a.radius + b.radius);
                if (t >= 0 && t < best.time)
                    best = (t, a, b, Walls.Wall.NONE);
            }
        }
        if (walls != null)
            foreach (var ball in balls)
                if (ball.isActive && !ball.phyProperties.isStatic && FindTimeUntilBallCollidesWithWall(ball, out var wall) is var t && t < best.time)
                    best = (t, ball, null, wall);
        return best;
    }

    float FindTimeUntilBallCollidesWithWall(Entity ball, out Walls.Wall wall)
    {
        var (best, nearest, r) = (float.PositiveInfinity, Walls.Wall.NONE, ball.radius);
        var stiff = ball.phyProperties.wallStiffnessAngle > 0;
        if (ball.vx < 0)
            Consider(r - ball.x + walls!.x1, ball.vx, ball.x - r < walls.x1, Walls.Wall.X1);
        if (ball.vy < 0)
            Consider(r - ball.y + walls!.y1, ball.vy, ball.y - r < walls.y1, Walls.Wall.Y1);
        if (ball.vx > 0)
            Consider(walls!.x2 - r - ball.x, ball.vx, ball.x + r > walls.x2, Walls.Wall.X2);
        if (ball.vy > 0)
            Consider(walls!.y2 - r - ball.y, ball.vy, ball.y + r > walls.y2, Walls.Wall.Y2);
        wall = nearest;
        return best;

        void Consider(float way, float velocity, bool isBeyond, Walls.Wall wall)
        {
            var t = stiff && isBeyond ? 0 : way / velocity;
            if (t < 0 && Math.Abs(way) < Rounding)
                t = 0;
            if (t >= 0 && t < best)
                (best, nearest) = (t, wall);
        }
    }

    void AdvanceBallPositions(float t)
    {
        foreach (var ball in balls)
            if (ball.isActive && !ball.phyProperties.isStatic)
            {
                ball.x += ball.vx * t;
                ball.y += ball.vy * t;
                SlowDown(ball, t);
            }
    }

    static void SlowDown(Entity ball, float t)
    {
        var speed = ball.speed;
        var friction = ball.phyProperties;
        var loss = speed * t * friction.maxFriction;
        loss = loss < friction.minFriction ? friction.minFriction : loss > speed ? speed : loss;
        if (speed > loss)
        {
            var (direction, rest) = (ball.v.normalized, speed - loss);
            (ball.vx, ball.vy) = (rest * direction.x, rest * direction.y);
        }
        else
            (ball.vx, ball.vy) = (0, 0);
    }

    static void DoElasticCollisionTwoBalls(Entity a, Entity b)
    {
        var (ma, mb) = (a.phyProperties.mass, b.phyProperties.mass);
        if (ma == 0 && mb == 0)
            return;
        var n = (b.ipos - a.ipos).normalized;
        var (va, vb) = (a.v, b.v);
        var (ua, wa) = (n.x * va.x + n.y * va.y, n.x * va.y - va.x * n.y);
        var (ub, wb) = (n.x * vb.x + n.y * vb.y, n.x * vb.y - vb.x * n.y);
        var ua2 = (ua * (ma - mb) + ub * (mb * 2)) / (ma + mb);
        var ub2 = (ub * (mb - ma) + ua * (ma * 2)) / (ma + mb);
        (a.vx, a.vy) = (wa * -n.y + n.x * ua2, n.x * wa + n.y * ua2);
        (b.vx, b.vy) = (wb * -n.y + n.x * ub2, n.x * wb + n.y * ub2);
        Spin(a, va);
        Spin(b, vb);
    }

    static void DoElasticCollisionWithWall(Entity ball, Walls.Wall wall)
    {
        var old = ball.v;
        var stiffness = ball.phyProperties.wallStiffnessAngle;
        if (wall is Walls.Wall.X1 or Walls.Wall.X2)
        {
            ball.vx = wall == Walls.Wall.X1 ? Math.Abs(old.x) : -Math.Abs(old.x);
            if (stiffness > 0 && ball.phyProperties.allowStiffenessForSideWall && Vec2.Angle(ball.v, new(0, old.y < 0 ? -1 : 1)) < stiffness)
                ball.vx = 0;
        }
        else
        {
            ball.vy = wall == Walls.Wall.Y1 ? Math.Abs(old.y) : -Math.Abs(old.y);
            if (stiffness > 0 && Vec2.Angle(ball.v, new(old.x < 0 ? -1 : 1, 0)) < stiffness)
                ball.vy = 0;
        }
        Spin(ball, old);
    }

    /// <summary>The more a hit turned the body, the faster its picture spins: speed times the sine of the angle between old and new way.</summary>
    static void Spin(Entity ball, Vec2 old)
    {
        var before = old.magnitude;
        ball.torque = before == 0 ? 0 : Math.Abs(old.x * ball.vy - old.y * ball.vx) / before * ball.phyProperties.torqueMultiplier;
    }
}
