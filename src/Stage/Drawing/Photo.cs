using SkiaSharp;

namespace Strivane.Stage;

/// <summary>
/// A picture file from outside. Its pixels are never kept, for a small file can hold a great many: they are decoded when a bitmap is
/// drawn from them, and those bitmaps have a bound of their own.
/// </summary>
sealed class Photo
{
    /// <summary>The longest side in pixels: no screen is composed any wider.</summary>
    const int MostShown = (int)App.ColumnWidth;
    const int Quality = 90;

    /// <summary>Bytes that the files of all photos may take.</summary>
    const long Room = 64 << 20;

    static readonly Lock readingOne = new();
    static long taken;

    Photo(byte[] file, SKSizeI size)
    {
        File = file;
        Size = size;
        Interlocked.Add(ref taken, file.Length);
    }

    ~Photo() => Interlocked.Add(ref taken, -File.Length);

    public byte[] File { get; }
    public SKSizeI Size { get; }

    /// <summary>Null if the bytes are no PNG, JPEG or WebP picture, not a whole one, or too much. A large one is made smaller.</summary>
    public static Photo? Read(byte[] file)
    {
        if (Volatile.Read(ref taken) + file.Length > Room) return null;
        lock (readingOne)
        {
            using var codec = SKCodec.Create(new MemoryStream(file));
            if (codec is null) return null;
            var longest = Math.Max(codec.Info.Width, codec.Info.Height);
            if (longest > Picture.MostSide) return null;
            var scale = Math.Min(1, (float)MostShown / longest);
            using var pixels = Decode(codec, codec.GetScaledDimensions(scale));
            if (pixels == null) return null;
            if (scale == 1) return new(file, codec.Info.Size);
            return Reduced(pixels, (int)(codec.Info.Width * scale), (int)(codec.Info.Height * scale));
        }
    }

    public SKImage Decode()
    {
        using var codec = SKCodec.Create(new MemoryStream(File));
        using var pixels = Decode(codec, codec.Info.Size)!;
        pixels.SetImmutable(); // else its copy would be drawn
        return SKImage.FromBitmap(pixels);
    }

    static SKBitmap? Decode(SKCodec codec, SKSizeI size)
    {
        var pixels = new SKBitmap(new SKImageInfo(size.Width, size.Height, SKColorType.Bgra8888, SKAlphaType.Premul));
        if (codec.GetPixels(pixels.Info, pixels.GetPixels()) == SKCodecResult.Success) return pixels;
        pixels.Dispose();
        return null;
    }

    static Photo Reduced(SKBitmap pixels, int width, int height)
    {
        var size = new SKSizeI(Math.Max(1, width), Math.Max(1, height));
        using var small = pixels.Resize(size, new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
        using var encoded = small.Encode(SKEncodedImageFormat.Webp, Quality);
        return new(encoded.ToArray(), size);
    }
}
