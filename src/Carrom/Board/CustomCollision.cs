namespace Strivane.Carrom;

/// <summary>Foretells contacts: when two moving circles touch, when one reaches a wall, and what a circle meets on its way.</summary>
public static class CustomCollision
{
    /// <summary>Seconds until two circles touch; overlapping ones that approach touch now. Not a number, or negative, if they never do.</summary>
    /// <param name="apart">From the first centre to the second.</param>
    /// <param name="velocity">Of the second as seen from the first.</param>
    /// <param name="reach">Sum of the radii.</param>
    public static float TimeUntilTouch(Vec2 apart, Vec2 velocity, float reach)
    {
        var a = velocity.sqrMagnitude;
        if (a == 0)
            return float.NaN;
        var b = Vec2.Dot(apart, velocity) * 2;
        var c = apart.sqrMagnitude - reach * reach;
        return (-b - MathF.Sqrt(b * b + a * -4 * Math.Max(c, 0))) / (a * 2);
    }

    /// <summary>The target nearest by its centre that a circle touches on its way, or already overlaps ahead. Sorts the targets by distance.</summary>
    public static bool CircleCast(Vec2 castPos, float circleRadius, Vec2 sourceDirection, float targetRadius, Span<Vec2> targetPositions, out Vec2 intersectingPosition)
    {
        SoritingCircleCast(targetPositions, castPos);
        foreach (var target in targetPositions)
            if (TimeUntilTouch(target - castPos, -sourceDirection, circleRadius + targetRadius) >= 0)
            {
                intersectingPosition = target;
                return true;
            }
        intersectingPosition = default;
        return false;
    }

    /// <summary>Sorts points by their distance from one; equally distant ones keep their order.</summary>
    public static void SoritingCircleCast(Span<Vec2> array, Vec2 srcPos)
    {
        for (var i = 1; i < array.Length; i++)
        {
            var (point, distance) = (array[i], Vec2.Distance(array[i], srcPos));
            var j = i;
            for (; j > 0 && Vec2.Distance(array[j - 1], srcPos) > distance; j--)
                array[j] = array[j - 1];
            array[j] = point;
        }
    }
}
