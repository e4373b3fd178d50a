namespace Strivane.Game.Modes.Legacy;

/// <summary>The dot that turns with the help scene's dial, and has to meet the green one.</summary>
public sealed class BoardArrowRedDot
{
    /// <summary>Degrees from each other at which the two touch.</summary>
    const float Reach = 12;

    float angle;

    /// <summary>Whether it meets the green dot on the shortest way there: a quick finger passes it within a frame.</summary>
    public bool TurnTo(int degrees)
    {
        var from = MathF.IEEERemainder(angle - LessonDial.Quarter, 360);
        var to = from + MathF.IEEERemainder(degrees - angle, 360);
        angle = degrees;
        return Math.Min(from, to) <= Reach && Math.Max(from, to) >= -Reach;
    }
}
