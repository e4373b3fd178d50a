using SkiaSharp;

namespace Strivane.Stage;

/// <summary>A picture of the game or a downloaded one, kept as bitmaps in the sizes in which it has been shown at rest.</summary>
public sealed class Picture
{
    internal const int MostSide = 4096;
    readonly SKPicture? drawing;
    readonly SKImage? photo;
    readonly Photo? photoFile;
    readonly Picture? original; // of a mirror image
    readonly List<Bitmap> kept = [];
    readonly Lock drawingOne = new();
    Picture? mirrored;

    public Picture(SKPicture drawing)
    {
        this.drawing = drawing;
        Width = drawing.CullRect.Width;
        Height = drawing.CullRect.Height;
    }

    public Picture(SKImage photo)
    {
        this.photo = photo;
        Width = photo.Width;
        Height = photo.Height;
    }

    Picture(Photo file)
    {
        photoFile = file;
        Width = file.Size.Width;
        Height = file.Size.Height;
    }

    Picture(Picture original)
    {
        this.original = original;
        Width = original.Width;
        Height = original.Height;
    }

    public float Width { get; }
    public float Height { get; }

    /// <summary>It has no edges, so that few pixels show all of it.</summary>
    internal bool IsSoft { get; init; }

    /// <summary>The file of one from outside, no larger than it can be shown.</summary>
    public byte[]? File => photoFile?.File;

    /// <summary>The sizes in pixels in which it is kept now.</summary>
    public SKSizeI[] KeptSizes => Array.ConvertAll(Bitmaps, static bitmap => bitmap.Size);

    /// <summary>The picture with left and right exchanged.</summary>
    internal Picture Mirrored => LazyInitializer.EnsureInitialized(ref mirrored, () => new(this));

    internal bool WasMirrored => mirrored != null;

    /// <summary>The picture assets/pictures/NAME.svg, or one of another folder, such as "flags/in".</summary>
    public static Picture Get(string name) => Find(name) ?? throw new KeyNotFoundException($"There is no picture {name}");

    public static implicit operator Picture(string name) => Get(name);

    /// <summary>A built-in picture, else one that the running App has downloaded under this name.</summary>
    public static Picture? Find(string name) => PicturePack.BesideProgram.Find(name) ?? App.Running?.Downloaded.GetValueOrDefault(name);

    /// <summary>A PNG, JPEG or WebP picture; null when the bytes are none, or one of unreasonable size.</summary>
    public static Picture? Read(byte[] bytes) => Photo.Read(bytes) is { } file ? new(file) : null;

    /// <summary>Has all pictures forget their bitmaps, which are drawn again when they are needed. For runs that measure memory.</summary>
    public static void ForgetBitmaps() => BitmapShelf.KeepLatest(0);

    /// <summary>The bitmap kept for exactly this size.</summary>
    internal Bitmap? Exact(SKSizeI size)
    {
        lock (kept)
            foreach (var bitmap in kept)
                if (bitmap.Size == size) return bitmap.Use();
        return null;
    }

    /// <summary>The smallest kept bitmap that is large enough, else the largest; none when that is much too small.</summary>
    internal Bitmap? Nearest(SKSizeI size)
    {
        Bitmap? best = null;
        lock (kept)
            foreach (var bitmap in kept)
                if (best is null || IsNearer(bitmap.Size.Width, best.Size.Width, size.Width)) best = bitmap;
        return best?.Size.Width > size.Width * 0.7f ? best.Use() : null;
    }

    static bool IsNearer(int width, int best, int wanted) => best < wanted ? width > best : width >= wanted && width < best;

    /// <summary>Whether no pixel lets anything through, as far as it has been drawn.</summary>
    internal bool IsOpaque { get { lock (kept) return kept.Count > 0 && kept.TrueForAll(static bitmap => bitmap.IsOpaque); } }

    internal Bitmap[] Bitmaps { get { lock (kept) return [.. kept]; } }

    /// <summary>
    /// Draws the picture at a size and keeps it; big ones on several threads. Who wants one that is being drawn waits for it.
    /// </summary>
    internal Bitmap Keep(SKSizeI size)
    {
        lock (drawingOne) return Exact(size) ?? Add(size);
    }

    /// <summary>Takes the pixels of that size from a file, if it has them whole and they aren't here yet.</summary>
    internal void Keep(SKSizeI size, string file)
    {
        lock (drawingOne)
        {
            using var source = System.IO.File.OpenHandle(file);
            if (Array.Exists(Bitmaps, bitmap => bitmap.Size == size)) return;
            if (RandomAccess.GetLength(source) != 4L * size.Width * size.Height) return;
            var bitmap = Blank(size);
            RandomAccess.Read(source, bitmap.GetPixelSpan(), 0);
            Add(bitmap);
        }
    }

    static SKBitmap Blank(SKSizeI size) => new(new SKImageInfo(size.Width, size.Height, SKColorType.Bgra8888, SKAlphaType.Premul));

    Bitmap Add(SKSizeI size)
    {
        Skia.Prepare();
        var unmirrored = original?.Keep(size);
        using var decoded = photoFile?.Decode();
        var bitmap = Blank(size);
        var strips = Math.Clamp(size.Width * size.Height / 100_000, 1, 8);
        Parallel.For(0, strips, strip =>
        {
            using var surface = SKSurface.Create(bitmap.Info, bitmap.GetPixels(), bitmap.RowBytes);
            surface.Canvas.ClipRect(new(0, size.Height * strip / strips, size.Width, size.Height * (strip + 1) / strips));
            surface.Canvas.Clear(); // empty as it is: memory that is written before it's read costs the system half as much
            if (unmirrored is null) Draw(surface.Canvas, size, decoded ?? photo);
            else DrawMirrored(surface.Canvas, unmirrored);
        });
        return Add(bitmap);
    }

    Bitmap Add(SKBitmap bitmap)
    {
        var added = new Bitmap(bitmap);
        lock (kept) kept.Add(added);
        BitmapShelf.Add(this, added);
        return added;
    }

    void Draw(SKCanvas canvas, SKSizeI size, SKImage? pixels)
    {
        canvas.Scale(size.Width / Width, size.Height / Height);
        if (drawing is not null) canvas.DrawPicture(drawing, -drawing.CullRect.Left, -drawing.CullRect.Top);
        else canvas.DrawImage(pixels, new SKRect(0, 0, Width, Height), new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
    }

    static void DrawMirrored(SKCanvas canvas, Bitmap bitmap)
    {
        canvas.Scale(-1, 1, bitmap.Size.Width / 2f, 0);
        canvas.DrawImage(bitmap.Image, 0, 0, new SKSamplingOptions(SKFilterMode.Nearest));
    }

    internal void Forget(Bitmap bitmap)
    {
        lock (kept) kept.Remove(bitmap);
    }
}
