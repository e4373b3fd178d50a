using SkiaSharp;

namespace Strivane.Stage;

// Pictures are drawn from bitmaps: one of their very size on whole pixels at rest, the nearest one on the way.
public sealed partial class Painter
{
    const int LargestGliding = 200;

    /// <summary>The pixels of a side that show all of a gradient as long as it changes.</summary>
    const int MostSoft = 512;

    static readonly SKSamplingOptions Sharp = new(SKFilterMode.Nearest);
    static readonly SKSamplingOptions Smooth = new(SKFilterMode.Linear);
    static readonly SKSamplingOptions Smaller = new(SKFilterMode.Linear, SKMipmapMode.Linear);

    readonly Dictionary<SKColor, SKColorFilter> tints = [];
    readonly List<MissingBitmap> missing;

    /// <summary>A picture, in a rounded box if a radius is given. A tint colours what is white.</summary>
    /// <param name="hole">The radius of a round middle that is left out.</param>
    public void Picture(Picture picture, SKRect rect, float radius = 0, SKColor? tint = null, float hole = 0)
    {
        if (rect.Width <= 0 || rect.Height <= 0) return;
        var matrix = Canvas.TotalMatrix;
        var across = MathF.Sqrt(matrix.ScaleX * matrix.ScaleX + matrix.SkewY * matrix.SkewY);
        var along = MathF.Sqrt(matrix.ScaleY * matrix.ScaleY + matrix.SkewX * matrix.SkewX);
        var most = picture.IsSoft && !Still ? MostSoft : Stage.Picture.MostSide;
        var wanted = Pixels(rect, across, along, most);
        var bitmap = BitmapFor(picture, wanted, Pixels(rect, resting * Zoom, resting * Zoom, most));
        if (bitmap == null) return;

        var color = tint ?? SKColors.White;
        Colored(SKColors.White.WithAlpha(color.Alpha));
        if (color.WithAlpha(255) != SKColors.White) paint.ColorFilter = Tint(color.WithAlpha(255));
        var size = bitmap.Size;
        var glides = Gliding && size.Width < LargestGliding;
        var capped = Math.Max(size.Width, size.Height) == most; // it has to be stretched to its rectangle
        var whole = !glides && !capped && size == wanted && matrix is { SkewX: 0, SkewY: 0, ScaleX: > 0, ScaleY: > 0 };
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
        if (radius > 0) Rounded(bitmap, rect, radius, hole);
        else
        {
            var stretched = size.Width * 0.6f > wanted.Width ? Smaller : Smooth;
            Canvas.DrawImage(bitmap.Image, 0, 0, whole ? Sharp : stretched, paint);
        }
        Canvas.Restore();
        paint.ColorFilter = null;
    }

    /// <summary>
    /// A square picture that gives way to itself, turned by some quarters, while the node turns as well. Large pictures are slow
    /// to draw askew: so the two are mixed upright, and only the mixture is turned.
    /// </summary>
    /// <param name="quarters">By how many the other one is turned, clockwise.</param>
    /// <param name="share">How much is seen of the other one.</param>
    /// <param name="mixture">The node keeps it from one frame to the next.</param>
    public void Mixed(Picture picture, SKRect rect, int quarters, float share, ref SKBitmap? mixture)
    {
        var size = Pixels(rect, resting * Zoom, resting * Zoom, Stage.Picture.MostSide);
        if (picture.Nearest(size) is not { } bitmap)
        {
            missing.Add(new(picture, size));
            return;
        }
        size = bitmap.Size;
        if (mixture == null || mixture.Info.Size != size)
            mixture = new(new SKImageInfo(size.Width, size.Height, SKColorType.Bgra8888, SKAlphaType.Premul));
        var mixed = mixture;
        const int strips = 16;
        Parallel.For(0, strips, strip =>
        {
            using var surface = SKSurface.Create(mixed.Info, mixed.GetPixels(), mixed.RowBytes);
            using var other = new SKPaint { Color = SKColors.White.WithAlpha((byte)MathF.Round(255 * share)) };
            surface.Canvas.ClipRect(new(0, size.Height * strip / strips, size.Width, size.Height * (strip + 1) / strips));
            surface.Canvas.Clear();
            surface.Canvas.DrawImage(bitmap.Image, 0, 0, Sharp);
            surface.Canvas.RotateDegrees(90 * quarters, size.Width / 2f, size.Height / 2f);
            surface.Canvas.DrawImage(bitmap.Image, 0, 0, Sharp, other);
        });
        using var image = SKImage.FromPixels(mixed.Info, mixed.GetPixels(), mixed.RowBytes);
        Canvas.Save();
        Canvas.Translate(rect.Left, rect.Top);
        Canvas.Scale(rect.Width / size.Width, rect.Height / size.Height);
        Canvas.DrawImage(image, 0, 0, Smooth, Colored(SKColors.White));
        Canvas.Restore();
    }

    /// <summary>
    /// What is slow to draw and only ever stretches with its rectangle: at rest it becomes a picture, which the node keeps.
    /// </summary>
    public void Lasting(SKRect rect, ref Picture? kept, Action<Painter> draw)
    {
        if (Still && rect is { Width: > 0, Height: > 0 })
        {
            Picture(kept ??= new(Record(rect, draw)), rect);
            return;
        }
        Blurred = true;
        draw(this);
    }

    static SKPicture Record(SKRect rect, Action<Painter> draw)
    {
        using var recorder = new SKPictureRecorder();
        draw(new([]) { Canvas = recorder.BeginRecording(rect), Alpha = 1 });
        return recorder.EndRecording();
    }

    /// <summary>
    /// Copies of a picture from the middle of a rectangle to both its ends, every other one mirrored so that no seam shows.
    /// </summary>
    internal void SideBySide(Picture picture, SKRect rect, SKColor tint)
    {
        // On whole pixels: else two neighbours are rounded apart.
        var scale = Canvas.TotalMatrix.ScaleX;
        var shift = Canvas.TotalMatrix.TransX;
        if (scale <= 0) return;
        var width = Math.Max(1, MathF.Ceiling(rect.Height * picture.Width / picture.Height * scale - 0.01f)) / scale;
        var left = (MathF.Round((rect.MidX - width / 2) * scale + shift) - shift) / scale;
        var beside = (int)MathF.Ceiling((rect.Width / width - 1) / 2 - 0.0001f);
        for (var i = -beside; i <= beside; i++)
            Picture(i % 2 == 0 ? picture : picture.Mirrored, SKRect.Create(left + i * width, rect.Top, width, rect.Height), 0, tint);
    }

    /// <summary>Fills a rounded box with a bitmap, whose pixels the canvas is scaled to.</summary>
    void Rounded(Bitmap bitmap, SKRect rect, float radius, float hole)
    {
        var size = bitmap.Size;
        var box = new SKRect(0, 0, size.Width, size.Height);
        radius = Rounding(rect, radius);
        outer.SetRect(box, radius * size.Width / rect.Width, radius * size.Height / rect.Height);
        paint.Shader = bitmap.Shader;
        if (hole > 0)
        {
            inner.SetOval(SKRect.Inflate(box, (hole / rect.Width - 0.5f) * size.Width, (hole / rect.Height - 0.5f) * size.Height));
            Canvas.DrawRoundRectDifference(outer, inner, paint);
        }
        else Canvas.DrawRoundRect(outer, paint);
        paint.Shader = null;
    }

    Bitmap? BitmapFor(Picture picture, SKSizeI wanted, SKSizeI rested)
    {
        if (picture.Exact(wanted) is { } exact) return exact;
        if (!Still && (Moving || wanted != rested) && picture.Nearest(wanted) is { } near) return near;
        missing.Add(new(picture, Still || picture.Exact(rested) is not null ? wanted : rested));
        return null;
    }

    static SKSizeI Pixels(SKRect rect, float scaleX, float scaleY, int most) =>
        new(Math.Clamp((int)MathF.Round(rect.Width * scaleX), 1, most),
            Math.Clamp((int)MathF.Round(rect.Height * scaleY), 1, most));

    SKColorFilter Tint(SKColor color)
    {
        if (tints.TryGetValue(color, out var tint)) return tint;
        if (tints.Count > 100) tints.Clear();
        return tints[color] = SKColorFilter.CreateBlendMode(color, SKBlendMode.Modulate);
    }
}
