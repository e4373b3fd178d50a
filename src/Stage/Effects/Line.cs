/*
 * Turns a list of points into one mesh of triangles, with a disc at either end. Draw walks along
 * the points, mixes colour and width by the share of the length covered so far, and lays four
 * vertices across the line in the direction that Aside finds. Points have y going up, so both
 * Drawn and Reach subtract it from the height.
 */
using System.Numerics;
using SkiaSharp;

namespace Strivane.Stage;

/// <summary>
/// A line through any points, its colour and width running from the first to the last.
/// Points count from the node's lower left corner.
/// </summary>
public class Line(string name = "") : Node(name)
{
    Vector2[] points = [];

    public IReadOnlyList<Vector2> Points
    {
        get => points;
        set
        {
            points = [.. value];
            Redraw();
        }
    }

    public SKColor From { get; set => Change(ref field, value); } = SKColors.White;
    public SKColor To { get; set => Change(ref field, value); } = SKColors.White;
    public float WidthFrom { get; set => Change(ref field, value); } = 4;
    public float WidthTo { get; set => Change(ref field, value); } = 4;

    protected override SKRect Reach
    {
        get
        {
            if (points.Length == 0) return SKRect.Empty;
            var least = points.Aggregate(Vector2.Min);
            var most = points.Aggregate(Vector2.Max);
            var half = Math.Max(WidthFrom, WidthTo) / 2;
            return new(least.X - half, Height - most.Y - half, most.X + half, Height - least.Y + half);
        }
    }

    // One strip of triangles, so that no seams show where it is translucent; its outermost unit fades out, which smooths the edges.
    protected override void Draw(Painter painter)
    {
        var length = 0f;
        for (var i = 1; i < points.Length; i++) length += Vector2.Distance(points[i - 1], points[i]);
        // One point, or several in the same place, have no length: stopping here also keeps the
        // division by it below defined.
        if (length <= 0) return;
        var places = new SKPoint[4 * points.Length];
        var colors = new SKColor[places.Length];
        var at = 0f;
        for (var i = 0; i < points.Length; i++)
        {
            if (i > 0) at += Vector2.Distance(points[i - 1], points[i]);
            var share = at / length;
            var half = (WidthFrom + (WidthTo - WidthFrom) * share) / 2;
            var aside = Aside(i);
            // For a width of 4 these are -2.5, -1.5, 1.5 and 2.5: full colour between the inner
            // two, fading out towards the outer.
            ReadOnlySpan<float> edges = [-half - 0.5f, 0.5f - half, half - 0.5f, half + 0.5f];
            for (var edge = 0; edge < edges.Length; edge++)
            {
                places[4 * i + edge] = Drawn(points[i] + aside * edges[edge]);
                colors[4 * i + edge] = edge is 0 or 3 ? From.Mix(To, share).WithAlpha(0) : From.Mix(To, share).Fade(painter.Alpha);
            }
        }
        // Vertices 0 to 3 lie at one point and 4 to 7 at the next; six triangles fill the three
        // bands between them, and each further segment adds 4.
        ushort[] corners = [0, 1, 4, 1, 4, 5, 1, 2, 5, 2, 5, 6, 2, 3, 6, 3, 6, 7];
        ushort[] triangles = [.. from i in Enumerable.Range(0, points.Length - 1) from corner in corners select (ushort)(4 * i + corner)];
        using var strip = SKVertices.CreateCopy(SKVertexMode.Triangles, places, null, colors, triangles);
        using var paint = new SKPaint { Color = SKColors.White };
        painter.Canvas.DrawVertices(strip, SKBlendMode.Modulate, paint);
        painter.Disc(Drawn(points[0]), WidthFrom / 2, From.Alpha == 255 ? From : SKColors.Transparent);
        painter.Disc(Drawn(points[^1]), WidthTo / 2, To.Alpha == 255 ? To : SKColors.Transparent);
    }

    // Across the line at a point, so long that the width stays the same around a bend.
    Vector2 Aside(int point)
    {
        var before = Way(point - 1, point);
        var after = Way(point, point + 1);
        // The first and last points have a neighbour on one side only, and take its direction for
        // both.
        if (before == default) before = after;
        if (after == default) after = before;
        var middle = before + after;
        // Where the line turns back on itself the two directions nearly cancel out, and their sum
        // no longer tells a usable one.
        if (middle.LengthSquared() < 0.1f) middle = before;
        middle = Vector2.Normalize(middle);
        // At a right angle the dot product is 0.707, which lengthens the offset 1.414 times; the
        // floor of 0.5 stops sharper corners at twice the length.
        var bend = Math.Max(0.5f, Vector2.Dot(middle, before));
        return new Vector2(-middle.Y, middle.X) / bend;
    }

    Vector2 Way(int from, int to)
    {
        var way = from < 0 || to >= points.Length ? default : points[to] - points[from];
        return way == default ? default : Vector2.Normalize(way);
    }

    SKPoint Drawn(Vector2 point) => new(point.X, Height - point.Y);
}
