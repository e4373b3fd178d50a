namespace Strivane.Kit;

/// <summary>
/// The canvas of a wide window: so many units at least, each larger than one of the column that a narrow window shows.
/// Pages and matches are composed on it.
/// </summary>
public static class WideCanvas
{
    public const float Width = 2048, Height = 1200;

    /// <summary>How much larger a unit is than one of the column, on a canvas of that size; 1 where the column stays.</summary>
    public static float Growth(float width, float height) => Math.Max(1, Math.Min(width / Width, height / Height));
}
