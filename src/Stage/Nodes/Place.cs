using System.Numerics;

namespace Strivane.Stage;

/// <summary>
/// Where a node stands in its parent. X and Y lead from the anchor, a point of the parent from (0, 0) at its lower left
/// to (1, 1) at its upper right, to the node's pivot, a point of the node counted in the same way; y grows upwards.
/// Where the anchor is a span, the size is added to that span.
/// </summary>
public readonly record struct Place(
    float X, float Y, float Width, float Height, Vector2 AnchorMin, Vector2 AnchorMax, Vector2 Pivot)
{
    static readonly Vector2 Middle = new(0.5f);

    static Place On(float anchorX, float anchorY, float x, float y, float width, float height) =>
        new(x, y, width, height, new(anchorX, anchorY), new(anchorX, anchorY), Middle);

    /// <summary>Measured from the parent's centre.</summary>
    public static Place At(float x, float y, float width, float height) => On(0.5f, 0.5f, x, y, width, height);

    public static Place Top(float x, float y, float width, float height) => On(0.5f, 1, x, y, width, height);
    public static Place Bottom(float x, float y, float width, float height) => On(0.5f, 0, x, y, width, height);
    public static Place Left(float x, float y, float width, float height) => On(0, 0.5f, x, y, width, height);
    public static Place Right(float x, float y, float width, float height) => On(1, 0.5f, x, y, width, height);
    public static Place TopLeft(float x, float y, float width, float height) => On(0, 1, x, y, width, height);
    public static Place TopRight(float x, float y, float width, float height) => On(1, 1, x, y, width, height);
    public static Place BottomLeft(float x, float y, float width, float height) => On(0, 0, x, y, width, height);
    public static Place BottomRight(float x, float y, float width, float height) => On(1, 0, x, y, width, height);

    /// <summary>A box as drawings measure it: its left and upper edge, counted from the parent's upper left corner downwards.</summary>
    public static Place Box(float left, float top, float width, float height) =>
        TopLeft(left + width / 2, -top - height / 2, width, height);

    /// <summary>The whole parent, less the margins.</summary>
    public static Place Fill(float left = 0, float top = 0, float right = 0, float bottom = 0) =>
        new((left - right) / 2, (bottom - top) / 2, -left - right, -top - bottom, Vector2.Zero, Vector2.One, Middle);

    /// <summary>The column in which screens are composed: in the middle, as high as the parent.</summary>
    public static Place Column(float width = App.ColumnWidth) => new(0, 0, width, 0, new(0.5f, 0), new(0.5f, 1), Middle);

    /// <summary>
    /// As wide as the parent, less the margins; the centre so far above the parent's upper edge: mostly a negative number.
    /// </summary>
    public static Place TopWide(float y, float height, float margin = 0) =>
        new(0, y, -2 * margin, height, new(0, 1), Vector2.One, Middle);

    /// <summary>As wide as the parent, less the margins; the centre so far above the parent's lower edge.</summary>
    public static Place BottomWide(float y, float height, float margin = 0) =>
        new(0, y, -2 * margin, height, Vector2.Zero, new(1, 0), Middle);

    /// <summary>As high as the parent, less the margins; the centre so far to the right of the parent's left edge.</summary>
    public static Place LeftHigh(float x, float width, float margin = 0) =>
        new(x, 0, width, -2 * margin, Vector2.Zero, new(0, 1), Middle);

    /// <summary>As wide as this one, but so high, and so far below the parent's upper edge.</summary>
    public Place AtTop(float top, float height) => Upright(1, -top - height / 2, height);

    /// <summary>The same, so far above the parent's lower edge.</summary>
    public Place AtFoot(float bottom, float height) => Upright(0, bottom + height / 2, height);

    /// <summary>The same, with its middle so far above the parent's.</summary>
    public Place Amid(float y, float height) => Upright(0.5f, y, height);

    /// <summary>So large, at that height in the middle of this one.</summary>
    public Place Amid(float y, float width, float height)
    {
        var middle = new Vector2((AnchorMin.X + AnchorMax.X) / 2, 0.5f);
        return this with { Y = y, Width = width, Height = height, AnchorMin = middle, AnchorMax = middle };
    }

    /// <summary>The same box, turned and scaled around another of its points.</summary>
    public Place Around(float pivotX, float pivotY) => this with
    {
        Pivot = new(pivotX, pivotY),
        X = X + (pivotX - Pivot.X) * Width,
        Y = Y + (pivotY - Pivot.Y) * Height,
    };

    Place Upright(float anchor, float y, float height) => this with
    {
        Y = y,
        Height = height,
        AnchorMin = AnchorMin with { Y = anchor },
        AnchorMax = AnchorMax with { Y = anchor },
    };
}
