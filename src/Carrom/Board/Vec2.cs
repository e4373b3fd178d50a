namespace Strivane.Carrom;

/// <summary>A point or direction on the board: x to the right, y away from the first seat.</summary>
/// <remarks>Each operation is rounded on its own, in the order written, so that every machine gets the same bits.</remarks>
public readonly record struct Vec2(float x, float y)
{
    public static Vec2 zero => default;

    public float sqrMagnitude => x * x + y * y;
    public float magnitude => MathF.Sqrt(x * x + y * y);
    public bool isFinite => float.IsFinite(x) && float.IsFinite(y);

    /// <summary>The unit vector; zero for a vector too short to have a direction.</summary>
    public Vec2 normalized => magnitude is > 0.00001f and var length ? new(x / length, y / length) : default;

    public override string ToString() => FormattableString.Invariant($"({x}, {y})");

    public static Vec2 operator +(Vec2 a, Vec2 b) => new(a.x + b.x, a.y + b.y);
    public static Vec2 operator -(Vec2 a, Vec2 b) => new(a.x - b.x, a.y - b.y);
    public static Vec2 operator -(Vec2 a) => new(-a.x, -a.y);
    public static Vec2 operator *(Vec2 a, float factor) => new(a.x * factor, a.y * factor);
    public static Vec2 operator *(float factor, Vec2 a) => new(a.x * factor, a.y * factor);

    public static float Dot(Vec2 a, Vec2 b) => a.x * b.x + a.y * b.y;

    public static float Distance(Vec2 a, Vec2 b) => (a - b).magnitude;

    /// <summary>The point between a (at 0) and b (at 1); the factor is not clamped.</summary>
    public static Vec2 Lerp(Vec2 a, Vec2 b, float factor) => a + (b - a) * factor;

    /// <summary>The point one step from here towards the target, and not beyond it; a negative step leads away.</summary>
    public Vec2 MoveTowards(Vec2 target, float step)
    {
        var way = target - this;
        var distance = way.magnitude;
        return distance <= step || distance == 0 ? target : new(x + way.x / distance * step, y + way.y / distance * step);
    }

    /// <summary>The angle between two directions in degrees, 0 to 180.</summary>
    public static float Angle(Vec2 a, Vec2 b)
    {
        var lengths = MathF.Sqrt(a.sqrMagnitude * b.sqrMagnitude);
        return lengths < 1e-15f ? 0 : (float)FixedMath.Acos(Math.Clamp(Dot(a, b) / lengths, -1f, 1f)) * 57.29578f;
    }
}
