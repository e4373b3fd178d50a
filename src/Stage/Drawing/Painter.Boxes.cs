/*
 * Draws rounded boxes with fills, borders and shadows, from ready pictures where drawing them
 * directly is slow. Box draws plain styles at once, hands soft ones to Picture and looks up the
 * rest by style and size; for these, Keep records a picture by running DrawBox on another painter.
 * Surface and Edge change the paint and round rectangles that the painter's other methods use too,
 * so Begin, Round, the drawing call and End must follow each other with the same fill.
 */
using SkiaSharp;

namespace Strivane.Stage;

// Gradients and shadows are slow to draw: a box that keeps its size becomes a picture.
public sealed partial class Painter
{
    const int MostBoxes = 2000;

    readonly SKRoundRect inner = new();
    /// <summary>
    /// A null value marks a style and size that was met but has no picture yet.
    /// </summary>
    readonly Dictionary<(BoxStyle, SKSize), Picture?> boxes = [];

    /// <summary>A rounded box. From its second frame in the same size it's drawn from a bitmap.</summary>
    public void Box(SKRect rect, in BoxStyle style)
    {
        if (rect.Width <= 0 || rect.Height <= 0) return;
        if (style.Plain)
        {
            DrawBox(rect, style);
            return;
        }
        if (style.Soft)
        {
            Picture(style.Fill!.Picture, rect);
            return;
        }
        var key = (style, rect.Size);
        var known = boxes.TryGetValue(key, out var kept);
        if (kept is null)
        {
            if (boxes.Count > MostBoxes) ForgetBoxes();
            // At rest the picture is made at once. On the move it takes a second meeting, so a box
            // that grows from 100 to 101 to 102 leaves only nulls behind.
            var again = Still || (known && Moving);
            boxes[key] = kept = again ? Keep(style, rect.Size) : null;
        }
        if (kept is not null)
        {
            // Keep records over Around of the same size, so the picture must be laid over Around
            // too, or it would be squeezed into the bare box.
            Picture(kept, style.Around(rect));
            return;
        }
        Blurred = true;
        DrawBox(rect, style);
    }

    public void Box(SKRect rect, float radius, Fill fill) => Box(rect, new BoxStyle { Fill = fill, Radius = radius });

    /// <summary>A border inside the edge of a rounded box.</summary>
    public void Frame(SKRect rect, float radius, float width, Fill fill) =>
        Box(rect, new BoxStyle { Border = fill, BorderWidth = width, Radius = radius });

    /// <summary>The shadow of a rounded box.</summary>
    public void Shadow(SKRect rect, float radius, Shadow shadow) => Box(rect, new BoxStyle { Shadow = shadow, Radius = radius });

    /// <summary>A gradient as a picture.</summary>
    internal static Picture Soft(Fill fill)
    {
        var box = SKRect.Create(100, 100);
        return new(Record(box, painter => painter.Surface(box, 0, fill))) { IsSoft = true };
    }

    void DrawBox(SKRect rect, in BoxStyle style)
    {
        if (style.Shadow is not null) Shade(rect, style.Radius, style.Shadow, hidden: style.Fill is { Opaque: true });
        if (style.Fill is not null) Surface(rect, style.Radius, style.Fill);
        if (style.Border is not null) Edge(rect, style.Radius, style.BorderWidth, style.Border);
        if (style.EdgeLight is { } light) Edge(rect, style.Radius, 3, Fill.EdgeLight(light));
    }

    // What an opaque surface will hide of the shadow isn't drawn.
    void Shade(SKRect rect, float radius, Shadow shadow, bool hidden)
    {
        var matrix = Canvas.TotalMatrix;
        // The length of a transformed unit, which holds for turned nodes too: at scale 2 and a
        // quarter turn ScaleX is 0 and SkewY 2, which gives 2.
        var scale = MathF.Sqrt(matrix.ScaleX * matrix.ScaleX + matrix.SkewY * matrix.SkewY);
        if (scale <= 0) return;
        if (Moving) scale = resting;
        var kept = shadow.For(rect.Size, Rounding(rect, radius), scale);
        rect.Offset(shadow.X, shadow.Y);
        rect.Inflate(shadow.Spread, shadow.Spread);
        Canvas.Save();
        Canvas.Translate(rect.Left, rect.Top);
        // Undoes the scale in target: 100 units at scale 2 make a target of 200, drawn at one
        // half.
        Canvas.Scale(1 / scale);
        var target = new SKRect(0, 0, rect.Width * scale, rect.Height * scale);
        Canvas.DrawImageLattice(kept.Image, hidden ? kept.Hollow : kept.Whole, target, SKFilterMode.Linear, Colored(SKColors.White));
        Canvas.Restore();
    }

    void Edge(SKRect rect, float radius, float width, Fill fill)
    {
        if (rect.Width <= 2 * width || rect.Height <= 2 * width) return;
        radius = Rounding(rect, radius);
        Begin(fill, rect);
        // Both outlines take rect as their span, so a gradient runs over the whole box. The inner
        // radius shrinks by the width to keep the border even: 10 less 3 is 7.
        Canvas.DrawRoundRectDifference(Round(outer, rect, radius, fill, rect),
            Round(inner, SKRect.Inflate(rect, -width, -width), Math.Max(0, radius - width), fill, rect), paint);
        End(fill);
    }

    void Surface(SKRect rect, float radius, Fill fill)
    {
        Begin(fill, rect);
        Canvas.DrawRoundRect(Round(outer, rect, Rounding(rect, radius), fill, rect), paint);
        End(fill);
    }

    // Most of them were sizes on the way from one to another, seen once.
    void ForgetBoxes()
    {
        foreach (var (key, kept) in boxes)
            if (kept is null) boxes.Remove(key);
        // With 1500 pictures left all go, with 800 they stay; otherwise a nearly full table would
        // soon be swept again.
        if (boxes.Count > MostBoxes / 2) boxes.Clear();
    }

    /// <summary>
    /// Recorded at the origin with full opacity, so one picture serves every place and fade.
    /// </summary>
    static Picture Keep(BoxStyle style, SKSize size) =>
        new(Record(style.Around(SKRect.Create(size)), painter => painter.DrawBox(SKRect.Create(size), style)));

    // A gradient's shader covers the square from 0 to 1: the canvas is stretched, so that one shader serves boxes of every size.
    void Begin(Fill fill, SKRect span)
    {
        Colored(fill.Shader is null ? fill.Color : SKColors.White);
        if (fill.Shader is null) return;
        paint.Shader = fill.Shader;
        Canvas.Save();
        Canvas.Translate(span.Left, span.Top);
        Canvas.Scale(span.Width, span.Height);
    }

    void End(Fill fill)
    {
        if (fill.Shader is null) return;
        paint.Shader = null;
        Canvas.Restore();
    }

    /// <summary>
    /// With a shader, rect is expressed in parts of span. The radii are divided separately, so that
    /// stretching makes them round again: 10 in a box of 200 by 100 becomes 0.05 and 0.1.
    /// </summary>
    static SKRoundRect Round(SKRoundRect shape, SKRect rect, float radius, Fill fill, SKRect span)
    {
        if (fill.Shader is null) shape.SetRect(rect, radius, radius);
        else
            shape.SetRect(new((rect.Left - span.Left) / span.Width, (rect.Top - span.Top) / span.Height,
                (rect.Right - span.Left) / span.Width, (rect.Bottom - span.Top) / span.Height), radius / span.Width, radius / span.Height);
        return shape;
    }

    static float Rounding(SKRect rect, float radius) => Math.Min(radius, Math.Min(rect.Width, rect.Height) / 2);
}
