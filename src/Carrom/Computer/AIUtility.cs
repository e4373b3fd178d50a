namespace Strivane.Carrom;

/// <summary>Plane geometry for planning a shot and for drawing where it leads.</summary>
public static class AIUtility
{
    public static Vec2 CalculateValocity(Vec2 argStart, Vec2 argEnd, float intensity) => (argEnd - argStart).normalized * intensity;

    /// <summary>The direction in degrees: 0 along +y, 90 along +x.</summary>
    public static float CalculateAngle(Vec2 argStart, Vec2 argEnd) =>
        MathF.Atan2(argEnd.x - argStart.x, argEnd.y - argStart.y) * 57.29578f;

    /// <summary>The direction in degrees anticlockwise from +x, 0 to 360.</summary>
    public static float AngleOf(Vec2 direction) => (MathF.Atan2(direction.y, direction.x) * 57.29578f + 360) % 360;

    /// <summary>Whether two segments cross, ends included; parallel ones never do.</summary>
    public static bool LineSegmentsIntersection(Vec2 p1, Vec2 p2, Vec2 p3, Vec2 p4, out Vec2 intersection)
    {
        intersection = default;
        var r = p2 - p1;
        var s = p4 - p3;
        var q = p3 - p1;
        var den = r.x * s.y - r.y * s.x;
        if (den == 0) return false;
        var u = (r.y * q.x - r.x * q.y) / den;
        var t = (q.x * s.y - q.y * s.x) / den;
        if (u is not (>= 0 and <= 1) || t is not (>= 0 and <= 1)) return false;
        intersection = p1 + r * t;
        return true;
    }

    /// <summary>How many points two circles share: 0 (apart, or one inside the other), 1 (touching from outside) or 2.</summary>
    public static int CircleAndCircleInterSection(Vec2 circle1Center, float circle1Radius, Vec2 circle2Center, float circle2Radius)
    {
        var d = Vec2.Distance(circle1Center, circle2Center);
        var sum = circle1Radius + circle2Radius;
        if (d > sum || d < MathF.Abs(circle1Radius - circle2Radius) || (d == 0 && circle1Radius == circle2Radius))
            return 0;
        return d == sum ? 1 : 2;
    }

    /// <summary>The same, with the shared point on the right-hand side of the way from the first centre to the second.</summary>
    public static int CircleAndCircleInterSection(
        Vec2 circle1Center, float circle1Radius, Vec2 circle2Center, float circle2Radius, out Vec2 argIntersection)
    {
        argIntersection = default;
        var count = CircleAndCircleInterSection(circle1Center, circle1Radius, circle2Center, circle2Radius);
        if (count == 0) return 0;
        var dx = (double)circle2Center.x - circle1Center.x;
        var dy = (double)circle2Center.y - circle1Center.y;
        var d = Math.Sqrt(dx * dx + dy * dy);
        var r1 = (double)circle1Radius;
        var a = (d * d + r1 * r1 - (double)circle2Radius * circle2Radius) / (2 * d);
        // Rounding can leave touching circles just short of each other.
        var h = Math.Sqrt(Math.Max(0, r1 * r1 - a * a));
        argIntersection = new((float)(circle1Center.x + a * dx / d + h * dy / d), (float)(circle1Center.y + a * dy / d - h * dx / d));
        return count;
    }

    /// <summary>
    /// Where the endless line through two points first crosses a circle: 2, or 0 when it misses. A tangent also answers 0, but sets
    /// the point.
    /// </summary>
    public static int LineAndCircleInterSection(Vec2 circleCenter, float circleRadius, Vec2 point1, Vec2 point2, out Vec2 argIntersection)
    {
        argIntersection = default;
        var d = point2 - point1;
        var a = d.sqrMagnitude;
        var b = 2 * Vec2.Dot(point1 - circleCenter, d);
        var disc = b * b - 4 * a * ((point1 - circleCenter).sqrMagnitude - circleRadius * circleRadius);
        if (a <= 1e-7f || disc <= -1e-7f) return 0;
        var isTangent = disc < 1e-7f;
        argIntersection = point1 + d * ((-b - (isTangent ? 0 : MathF.Sqrt(disc))) / (2 * a));
        return isTangent ? 0 : 2;
    }
}
