using System.Collections.Concurrent;
using Material.Icons;
using SkiaSharp;

namespace Strivane.Stage;

/// <summary>What a node draws with, in its own units: from its upper left corner, y down.</summary>
public sealed class Painter
{
    const int MostBoxes = 2000, LargestGliding = 200;

    static readonly SKSamplingOptions Sharp = new(SKFilterMode.Nearest), Smooth = new(SKFilterMode.Linear), Smaller = new(SKFilterMode.Linear, SKMipmapMode.Linear);
    static readonly ConcurrentDictionary<MaterialIconKind, SKPath> Icons = new();

    readonly SKPaint paint = new() { IsAntialias = true };
    readonly SKRoundRect outer = new(), inner = new();
    readonly Dictionary<SKColor, SKColorFilter> tints = [];
    readonly Dictionary<(BoxStyle, SKSize), Picture?> boxes = [];
    readonly List<(Picture, SKSizeI)> missing;
    float resting;

    /// <param name="missing">Takes the pictures that have no bitmap yet; they aren't drawn.</param>
    internal Painter(List<(Picture, SKSizeI)> missing) => this.missing = missing;

    /// <summary>For whatever the painter has no word for. Obey <see cref="Alpha"/> with it.</summary>
    public SKCanvas Canvas { get; private set; } = null!;

    /// <summary>How opaque the node is, with all above it; everything that the painter draws obeys it.</summary>
    public float Alpha { get; set; }

    /// <summary>The node's size or where it stands in the window has changed since the last frame.</summary>
    internal bool Moving { get; set; }

    /// <summary>The node moves by itself, not with what it lies on: small pictures then glide between the pixels.</summary>
    internal bool Gliding { get; set; }

    /// <summary>The node looks as it did in the last frame: it's worth bitmaps of its own size.</summary>
    internal bool Still { get; set; }

    /// <summary>Something was drawn less sharp than it can be at rest.</summary>
    internal bool Blurred { get; set; }

    /// <param name="canvas">What to draw on.</param>
    /// <param name="scale">Pixels to a unit where nothing is scaled.</param>
    internal void Begin(SKCanvas canvas, float scale) => (Canvas, resting) = (canvas, scale);

    /// <summary>A rounded box. From its second frame in the same size it's drawn from a bitmap.</summary>
    public void Box(SKRect rect, in BoxStyle style)
    {
        if (rect.Width <= 0 || rect.Height <= 0) return;
        if (style.Plain)
        {
            DrawBox(rect, style);
            return;
        }
        var key = (style, rect.Size);
        var known = boxes.TryGetValue(key, out var kept);
        if (kept is null)
        {
            if (boxes.Count > MostBoxes) ForgetBoxes();
            var again = Still || (known && Moving);
            boxes[key] = kept = again ? Keep(style, rect.Size) : null;
        }
        if (kept is not null)
        {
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

    /// <summary>A picture, in a rounded box if a radius is given. A tint colours what is white.</summary>
    public void Picture(Picture picture, SKRect rect, float radius = 0, SKColor? tint = null)
    {
        if (rect.Width <= 0 || rect.Height <= 0) return;
        var matrix = Canvas.TotalMatrix;
        var wanted = Pixels(rect, MathF.Sqrt(matrix.ScaleX * matrix.ScaleX + matrix.SkewY * matrix.SkewY), MathF.Sqrt(matrix.ScaleY * matrix.ScaleY + matrix.SkewX * matrix.SkewX));
        if (BitmapFor(picture, wanted, Pixels(rect, resting, resting)) is not { } bitmap) return;

        var color = tint ?? SKColors.White;
        Colored(SKColors.White.WithAlpha(color.Alpha));
        if (color.WithAlpha(255) != SKColors.White) paint.ColorFilter = Tint(color.WithAlpha(255));
        var size = bitmap.Size;
        var glides = Gliding && size.Width < LargestGliding;
        var whole = !glides && size == wanted && matrix is { SkewX: 0, SkewY: 0, ScaleX: > 0, ScaleY: > 0 };
        Canvas.Save();
        if (whole)
        {
            var corner = matrix.MapPoint(rect.Left, rect.Top);
            Canvas.SetMatrix(SKMatrix.CreateTranslation(MathF.Round(corner.X), MathF.Round(corner.Y)));
        }
        else
        {
            Blurred |= !Still;
            Canvas.Translate(rect.Left, rect.Top);
            Canvas.Scale(rect.Width / size.Width, rect.Height / size.Height);
        }
        if (radius > 0)
        {
            paint.Shader = bitmap.Shader;
            radius = Rounding(rect, radius);
            outer.SetRect(new(0, 0, size.Width, size.Height), radius * size.Width / rect.Width, radius * size.Height / rect.Height);
            Canvas.DrawRoundRect(outer, paint);
            paint.Shader = null;
        }
        else
            Canvas.DrawImage(bitmap.Image, 0, 0, whole ? Sharp : size.Width * 0.6f > wanted.Width ? Smaller : Smooth, paint);
        Canvas.Restore();
        paint.ColorFilter = null;
    }

    /// <summary>A text with the upper left corner of its box at x, y.</summary>
    public void Text(TextBlock text, float x, float y, SKColor color) => text.Draw(Canvas, x, y, Colored(color));

    /// <summary>One of the Material icons.</summary>
    public void Icon(MaterialIconKind icon, SKRect rect, SKColor color)
    {
        Canvas.Save();
        Canvas.Translate(rect.Left, rect.Top);
        Canvas.Scale(rect.Width / 24, rect.Height / 24);
        Canvas.DrawPath(Icons.GetOrAdd(icon, static icon => SKPath.ParseSvgPathData(MaterialIconDataProvider.GetData(icon))!), Colored(color));
        Canvas.Restore();
    }

    /// <summary>Any shape; a gradient spans its bounds.</summary>
    public void Shape(SKPath path, Fill fill)
    {
        if (fill.Shader is null)
        {
            Canvas.DrawPath(path, Colored(fill.Color));
            return;
        }
        Canvas.Save();
        Canvas.ClipPath(path, antialias: true);
        Surface(path.Bounds, 0, fill);
        Canvas.Restore();
    }

    /// <summary>A straight line with round ends; a gradient made with <see cref="Fill.Across"/> runs along it.</summary>
    public void Line(SKPoint from, SKPoint to, float width, Fill fill)
    {
        var way = to - from;
        Canvas.Save();
        Canvas.Translate(from.X, from.Y);
        Canvas.RotateRadians(MathF.Atan2(way.Y, way.X));
        Surface(new(-width / 2, -width / 2, way.Length + width / 2, width / 2), width / 2, fill);
        Canvas.Restore();
    }

    /// <summary>A part of a ring with round ends, in degrees clockwise from the top; the rectangle surrounds the whole ring.</summary>
    public void Arc(SKRect rect, float width, float start, float sweep, SKColor color)
    {
        Colored(color);
        (paint.IsStroke, paint.StrokeWidth, paint.StrokeCap) = (true, width, SKStrokeCap.Round);
        Canvas.DrawArc(SKRect.Inflate(rect, -width / 2, -width / 2), start - 90, sweep, false, paint);
        paint.IsStroke = false;
    }

    public void Disc(SKPoint middle, float radius, Fill fill) =>
        Box(new(middle.X - radius, middle.Y - radius, middle.X + radius, middle.Y + radius), radius, fill);

    /// <summary>Keeps what is drawn next inside a rounded box, until the answer is disposed.</summary>
    public SKAutoCanvasRestore Clip(SKRect rect, float radius)
    {
        var restore = new SKAutoCanvasRestore(Canvas);
        outer.SetRect(rect, radius, radius);
        Canvas.ClipRoundRect(outer, antialias: true);
        return restore;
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
        var scale = MathF.Sqrt(matrix.ScaleX * matrix.ScaleX + matrix.SkewY * matrix.SkewY);
        if (scale <= 0) return;
        if (Moving) scale = resting;
        var kept = shadow.For(Rounding(rect, radius), scale);
        rect.Offset(shadow.X, shadow.Y);
        rect.Inflate(shadow.Spread, shadow.Spread);
        Canvas.Save();
        Canvas.Translate(rect.Left, rect.Top);
        Canvas.Scale(1 / scale);
        Canvas.DrawImageLattice(kept.Image, hidden ? kept.Hollow : kept.Whole, new(0, 0, rect.Width * scale, rect.Height * scale), SKFilterMode.Linear, Colored(SKColors.White));
        Canvas.Restore();
    }

    void Edge(SKRect rect, float radius, float width, Fill fill)
    {
        if (rect.Width <= 2 * width || rect.Height <= 2 * width) return;
        radius = Rounding(rect, radius);
        Begin(fill, rect);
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
        if (boxes.Count > MostBoxes / 2) boxes.Clear();
    }

    static Picture Keep(in BoxStyle style, SKSize size)
    {
        var box = SKRect.Create(size);
        using var recorder = new SKPictureRecorder();
        new Painter([]) { Canvas = recorder.BeginRecording(style.Around(box)), Alpha = 1 }.DrawBox(box, style);
        return new(recorder.EndRecording());
    }

    SKPaint Colored(SKColor color)
    {
        paint.Color = color.Fade(Alpha);
        return paint;
    }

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

    static SKRoundRect Round(SKRoundRect shape, SKRect rect, float radius, Fill fill, SKRect span)
    {
        if (fill.Shader is null) shape.SetRect(rect, radius, radius);
        else
            shape.SetRect(new((rect.Left - span.Left) / span.Width, (rect.Top - span.Top) / span.Height,
                (rect.Right - span.Left) / span.Width, (rect.Bottom - span.Top) / span.Height), radius / span.Width, radius / span.Height);
        return shape;
    }

    static float Rounding(SKRect rect, float radius) => Math.Min(radius, Math.Min(rect.Width, rect.Height) / 2);

    Bitmap? BitmapFor(Picture picture, SKSizeI wanted, SKSizeI rested)
    {
        if (picture.Exact(wanted) is { } exact) return exact;
        if (!Still && (Moving || wanted != rested) && picture.Nearest(wanted) is { } near) return near;
        missing.Add((picture, Still || picture.Exact(rested) is not null ? wanted : rested));
        return null;
    }

    static SKSizeI Pixels(SKRect rect, float scaleX, float scaleY) =>
        new(Math.Clamp((int)MathF.Round(rect.Width * scaleX), 1, 4096), Math.Clamp((int)MathF.Round(rect.Height * scaleY), 1, 4096));

    SKColorFilter Tint(SKColor color)
    {
        if (tints.TryGetValue(color, out var tint)) return tint;
        if (tints.Count > 100) tints.Clear();
        return tints[color] = SKColorFilter.CreateBlendMode(color, SKBlendMode.Modulate);
    }
}
