using System.Runtime.InteropServices;
using SkiaSharp;

namespace Strivane.Stage;

/// <summary>A picture at one size in pixels.</summary>
sealed class Bitmap
{
    static long uses;

    /// <summary>The <see cref="LastUse"/> of the bitmap that was used last.</summary>
    public static long Uses => uses;

    public SKSizeI Size { get; }
    public SKImage Image { get; }

    /// <summary>For painting shapes with the picture.</summary>
    public SKShader Shader { get; }
    public long Bytes { get; }
    public bool IsOpaque { get; }

    /// <summary>Grows with each use of any bitmap.</summary>
    public long LastUse { get; private set; }

    /// <summary>Somebody has asked for it since it was made.</summary>
    public bool WasShown { get; private set; }

    public Bitmap(SKBitmap pixels)
    {
        var bytes = pixels.ByteCount;
        Size = new(pixels.Width, pixels.Height);
        Bytes = bytes;
        // Without transparent pixels it's copied instead of blended.
        using var map = pixels.PeekPixels();
        IsOpaque = HasNoGap(pixels);
        using var known = map.WithAlphaType(IsOpaque ? SKAlphaType.Opaque : SKAlphaType.Premul);
        Image = SKImage.FromPixels(known, (_, _) =>
        {
            pixels.Dispose();
            GC.RemoveMemoryPressure(bytes);
        });
        GC.AddMemoryPressure(bytes);
        Shader = Image.ToShader(SKShaderTileMode.Clamp, SKShaderTileMode.Clamp, new SKSamplingOptions(SKFilterMode.Linear));
        LastUse = ++uses;
    }

    public Bitmap Use()
    {
        LastUse = ++uses;
        WasShown = true; // lost counts do no harm
        return this;
    }

    static bool HasNoGap(SKBitmap pixels)
    {
        foreach (var pixel in MemoryMarshal.Cast<byte, uint>(pixels.GetPixelSpan()))
            if (pixel < 0xff000000) return false;
        return true;
    }
}
