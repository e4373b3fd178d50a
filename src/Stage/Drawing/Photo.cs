using SkiaSharp;

namespace Strivane.Stage;

/// <summary>
/// A picture file from outside. Its pixels are never kept: a small file can hold a great many. They are decoded when a bitmap is drawn
/// from them, and those bitmaps have a bound of their own.
/// </summary>
sealed class Photo
{
    /// <summary>The longest side in pixels that a screen shows of one.</summary>
    const int MostShown = 2048;

    /// <summary>Bytes that the files of all photos may take.</summary>
    const long Room = 64 << 20;

    static readonly Lock decodingOne = new();
    static long taken;

    readonly byte[] file;

    Photo(byte[] file, SKSizeI size)
    {
        this.file = file;
        Size = size;
        Interlocked.Add(ref taken, file.Length);
    }

    ~Photo() => Interlocked.Add(ref taken, -file.Length);

    public SKSizeI Size { get; }

    /// <summary>Null if the bytes are no PNG, JPEG or WebP picture, not a whole one, or too much.</summary>
    public static Photo? Read(byte[] file)
    {
        if (Volatile.Read(ref taken) + file.Length > Room) return null;
        using var pixels = Decode(file, shown: MostShown);
        return pixels == null ? null : new(file, Fit(pixels.Width, pixels.Height, MostShown));
    }

    /// <summary>The pixels for a bitmap of that size: as few as the file's format can spare.</summary>
    public SKImage Decode(SKSizeI shown)
    {
        using var pixels = Decode(file, Math.Max(shown.Width, shown.Height));
        pixels!.SetImmutable(); // else its copy would be drawn
        return SKImage.FromBitmap(pixels);
    }

    static SKBitmap? Decode(byte[] file, int shown)
    {
        using var data = SKData.CreateCopy(file);
        using var codec = SKCodec.Create(data);
        if (codec is null || Math.Max(codec.Info.Width, codec.Info.Height) is not (<= Picture.MostSide and var side)) return null;
        var size = shown < side ? codec.GetScaledDimensions((float)shown / side) : codec.Info.Size;
        lock (decodingOne)
        {
            var pixels = new SKBitmap(new SKImageInfo(size.Width, size.Height, SKColorType.Bgra8888, SKAlphaType.Premul));
            if (codec.GetPixels(pixels.Info, pixels.GetPixels()) == SKCodecResult.Success) return pixels;
            pixels.Dispose();
            return null;
        }
    }

    static SKSizeI Fit(int width, int height, int most)
    {
        var scale = Math.Min(1, (float)most / Math.Max(width, height));
        return new((int)MathF.Ceiling(width * scale), (int)MathF.Ceiling(height * scale));
    }
}
