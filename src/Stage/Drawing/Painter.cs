using System.Collections.Concurrent;
using Material.Icons;
using SkiaSharp;

namespace Strivane.Stage;

/// <summary>What a node draws with, in its own units: from its upper left corner, y down.</summary>
public sealed partial class Painter
{
    static readonly ConcurrentDictionary<MaterialIconKind, SKPath> Icons = new();

    readonly SKPaint paint = new() { IsAntialias = true };
    readonly SKRoundRect outer = new();
    float resting;

    /// <param name="missing">Takes the pictures that have no bitmap yet; they aren't drawn.</param>
    internal Painter(List<MissingBitmap> missing) => this.missing = missing;

    /// <summary>For whatever the painter has no word for. Obey <see cref="Alpha"/> with it.</summary>
    public SKCanvas Canvas { get; private set; } = null!;

    /// <summary>How opaque the node is, with all above it; everything that the painter draws obeys it.</summary>
    public float Alpha { get; set; }

    /// <summary>The node's size or where it stands in the window has changed since the last frame.</summary>
    internal bool Moving { get; set; }

    /// <summary>How much a moving node will be enlarged once it rests: a bitmap made on the way then serves at rest too.</summary>
    internal float Zoom { get; set; } = 1;

    /// <summary>The node moves by itself, not with what it lies on: small pictures then glide between the pixels.</summary>
    internal bool Gliding { get; set; }

    /// <summary>The node shows what it did in the last frame, though it may fade: it's worth bitmaps of its own size.</summary>
    internal bool Still { get; set; }

    /// <summary>Something was drawn less sharp than it can be at rest.</summary>
    internal bool Blurred { get; set; }

    /// <param name="canvas">What to draw on.</param>
    /// <param name="scale">Pixels to a unit where nothing is scaled.</param>
    internal void Begin(SKCanvas canvas, float scale)
    {
        Canvas = canvas;
        resting = scale;
    }

    /// <summary>A text with the upper left corner of its box at x, y.</summary>
    public void Text(TextBlock text, float x, float y, SKColor color) => text.Draw(Canvas, x, y, Colored(color));

    /// <summary>One of the Material icons.</summary>
    public void Icon(MaterialIconKind icon, SKRect rect, SKColor color)
    {
        Canvas.Save();
        Canvas.Translate(rect.Left, rect.Top);
        Canvas.Scale(rect.Width / 24, rect.Height / 24);
        Canvas.DrawPath(PathOf(icon), Colored(color));
        Canvas.Restore();
    }

    /// <summary>Loads icons and letters, whose first use would hold a frame up. For a worker.</summary>
    public static void Prepare()
    {
        PathOf(MaterialIconKind.Cog);
        _ = new TextBlock("Aa", new(30) { Marks = true });
    }

    static SKPath PathOf(MaterialIconKind icon) => Icons.GetOrAdd(icon, static icon => SKPath.ParseSvgPathData(IconPack.Outline(icon))!);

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
        paint.IsStroke = true;
        paint.StrokeWidth = width;
        paint.StrokeCap = SKStrokeCap.Round;
        Canvas.DrawArc(SKRect.Inflate(rect, -width / 2, -width / 2), start - 90, sweep, false, paint);
        paint.IsStroke = false;
    }

    public void Disc(SKPoint middle, float radius, Fill fill) =>
        Box(new(middle.X - radius, middle.Y - radius, middle.X + radius, middle.Y + radius), radius, fill);

    /// <summary>A line inside the edge of a disc.</summary>
    public void Ring(SKPoint middle, float radius, float width, Fill fill) =>
        Frame(new(middle.X - radius, middle.Y - radius, middle.X + radius, middle.Y + radius), radius, width, fill);

    /// <summary>Keeps what is drawn next inside a rounded box, until the answer is disposed.</summary>
    public SKAutoCanvasRestore Clip(SKRect rect, float radius)
    {
        var restore = new SKAutoCanvasRestore(Canvas);
        outer.SetRect(rect, radius, radius);
        Canvas.ClipRoundRect(outer, antialias: true);
        return restore;
    }

    SKPaint Colored(SKColor color)
    {
        paint.Color = color.Fade(Alpha);
        return paint;
    }
}
