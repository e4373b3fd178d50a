namespace Strivane.Carrom;

/// <summary>Foretells contacts: when two moving circles touch, when one reaches a wall, and what a circle meets on its way.</summary>
public static class CustomCollision
{
    // A body that rests against the frame may lie beyond it by rounding.
    const float Rounding = 0.0001f;

    /// <summary>
    /// Seconds until two circles touch; overlapping ones that approach touch now. Not a number, or negative, if they never do.
    /// </summary>
    /// <remarks>With a unit vector for the velocity the answer is a distance.</remarks>
    /// <param name="apart">From the first centre to the second.</param>
    /// <param name="velocity">Of the second as seen from the first.</param>
    /// <param name="reach">Sum of the radii.</param>
    public static float TimeUntilTouch(Vec2 apart, Vec2 velocity, float reach)
    {
        var a = velocity.sqrMagnitude;
        if (a == 0) return float.NaN;
        var b = Vec2.Dot(apart, velocity) * 2;
        var c = apart.sqrMagnitude - reach * reach;
        return (-b - MathF.Sqrt(b * b + a * -4 * Math.Max(c, 0))) / (a * 2);
    }

    /// <summary>
    /// Seconds until a circle reaches a wall, infinite if it never does. Beyond a wall it is stopped only by a stiff one.
    /// </summary>
    /// <remarks>With a unit vector for the velocity the answer is a distance.</remarks>
    public static float TimeUntilWall(Vec2 position, Vec2 velocity, float radius, Walls walls, out Walls.Wall wall, bool isStiff = false)
    {
        var best = float.PositiveInfinity;
        var nearest = Walls.Wall.NONE;
        if (velocity.x < 0)
            Consider(radius - position.x + walls.x1, velocity.x, position.x - radius < walls.x1, Walls.Wall.X1);
        if (velocity.y < 0)
            Consider(radius - position.y + walls.y1, velocity.y, position.y - radius < walls.y1, Walls.Wall.Y1);
        if (velocity.x > 0)
            Consider(walls.x2 - radius - position.x, velocity.x, position.x + radius > walls.x2, Walls.Wall.X2);
        if (velocity.y > 0)
            Consider(walls.y2 - radius - position.y, velocity.y, position.y + radius > walls.y2, Walls.Wall.Y2);
        wall = nearest;
        return best;

        void Consider(float way, float speed, bool isBeyond, Walls.Wall candidate)
        {
            var t = isStiff && isBeyond ? 0 : way / speed;
            if (t < 0 && Math.Abs(way) < Rounding) t = 0;
            if (t >= 0 && t < best)
            {
                best = t;
                nearest = candidate;
            }
        }
    }

    /// <summary>
    /// The target nearest by its centre that a circle touches on its way, or already overlaps ahead; the first of equally near ones.
    /// </summary>
    public static bool CircleCast(
        Vec2 castPos, float circleRadius, Vec2 sourceDirection, float targetRadius,
        ReadOnlySpan<Vec2> targetPositions, out Vec2 intersectingPosition)
    {
        intersectingPosition = default;
        var nearest = float.PositiveInfinity;
        foreach (var target in targetPositions)
        {
            var apart = target - castPos;
            if (apart.sqrMagnitude < nearest && TimeUntilTouch(apart, -sourceDirection, circleRadius + targetRadius) >= 0)
            {
                intersectingPosition = target;
                nearest = apart.sqrMagnitude;
            }
        }
        return float.IsFinite(nearest);
    }
}
