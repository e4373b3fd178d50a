/*
 * Checks the crossing points of segments, circles and lines on small figures that can be worked
 * out by hand, including touching and missing ones.
 */
namespace Strivane.Carrom.Tests;

public class AIUtilityTests
{
    /// <summary>
    /// In order: overlapping on one line, which counts as no crossing; a plain cross; a shared end,
    /// which counts; and a line that would meet the other at (3, 3), beyond its own end. A miss
    /// leaves (0, 0).
    /// </summary>
    [Theory]
    [InlineData(0, 0, 2, 0, 1, 0, 3, 0, false, 0, 0)]
    [InlineData(0, 0, 2, 2, 0, 2, 2, 0, true, 1, 1)]
    [InlineData(0, 0, 1, 1, 1, 1, 2, 0, true, 1, 1)]
    [InlineData(0, 0, 1, 1, 3, 0, 3, 9, false, 0, 0)]
    public void Segments_cross(
        float x1, float y1, float x2, float y2, float x3, float y3, float x4, float y4, bool isCrossing, float x, float y)
    {
        Assert.Equal(isCrossing, AIUtility.LineSegmentsIntersection(new(x1, y1), new(x2, y2), new(x3, y3), new(x4, y4), out var crossing));
        Assert.Equal(new Vec2(x, y), crossing);
    }

    /// <summary>
    /// In order: touching, one inside the other, crossing twice, apart. In the third, x = (1.5² + 1
    /// - 1) / (2 * 1.5) = 0.75 and y = ±√(1 - 0.75²); the lower point is the one returned.
    /// </summary>
    [Theory]
    [InlineData(2, 1, 1, 1, 0)]
    [InlineData(0.5f, 0.4f, 0, 0, 0)]
    [InlineData(1.5f, 1, 2, 0.75f, -0.66143f)]
    [InlineData(2.1f, 1, 0, 0, 0)]
    public void Circles_cross(float distance, float radius, int count, float x, float y)
    {
        Assert.Equal(count, AIUtility.CircleAndCircleInterSection(default, 1, new(distance, 0), radius, out var crossing));
        Assert.True(Vec2.Distance(new(x, y), crossing) < 0.0001f, $"{crossing}");
    }

    [Fact]
    public void Touching_circles_give_a_real_point()
    {
        // Rounding leaves many touching circles a hair apart.
        for (var angle = 0f; angle < 6; angle += 0.01f)
        {
            var (sin, cos) = MathF.SinCos(angle);
            // The radii add up to the distance, 0.607, so a square root's argument may round to
            // just below zero and give NaN. The count is left unchecked, as rounding may change
            // it.
            AIUtility.CircleAndCircleInterSection(default, 0.3497f, new(0.607f * cos, 0.607f * sin), 0.2573f, out var crossing);
            Assert.True(crossing.isFinite);
        }
    }

    /// <summary>
    /// At height 0 the line cuts twice and the crossing nearer its start is returned; at 1 it only
    /// touches.
    /// </summary>
    [Theory]
    [InlineData(0, 2, -1, 0)]
    [InlineData(1, 0, 0, 1)]
    [InlineData(2, 0, 0, 0)]
    public void Line_meets_circle(float height, int count, float x, float y)
    {
        Assert.Equal(count, AIUtility.LineAndCircleInterSection(default, 1, new(-3, height), new(3, height), out var crossing));
        Assert.Equal(new Vec2(x, y), crossing);
    }
}
