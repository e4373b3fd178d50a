using System.Collections.Concurrent;
using SkiaSharp;

namespace Strivane.Stage;

/// <summary>A soft shadow below a rounded box: how far it is moved, how blurred, and its colour. Never changes; share it.</summary>
public sealed class Shadow(float x, float y, float blur, SKColor color)
{
    const long Room = 16_000_000;

    // Blurred once for each radius and resolution, and stretched between its corners for larger boxes;
    // those whose corners meet have their own.
    readonly ConcurrentDictionary<(int Radius, int Spread, int Width, int Height), Stretched> kept = new();
    long taken;

    internal readonly record struct Stretched(SKImage Image, SKLattice Whole, SKLattice Hollow);

    public float X => x;
    public float Y => y;

    /// <summary>How far the blur can be seen.</summary>
    public float Spread => blur * 2.5f;

    /// <summary>What a box and its shadow cover.</summary>
    public SKRect Around(SKRect box) => SKRect.Union(box, new(
        box.Left + x - Spread, box.Top + y - Spread,
        box.Right + x + Spread, box.Bottom + y + Spread));

    internal Stretched For(SKSize box, float radius, float scale)
    {
        var round = (int)MathF.Round(radius * scale);
        var spread = (int)MathF.Round(Spread * scale);
        var enough = 2 * (round + 2 * spread) + 1;
        int Side(float length) => Math.Min(enough, (int)MathF.Round(length * scale) + 2 * spread);
        return kept.GetOrAdd((round, spread, Side(box.Width), Side(box.Height)), Make);
    }

    Stretched Make((int Radius, int Spread, int Width, int Height) size)
    {
        // Each size of the window brings new ones, and those of former sizes are never asked for again.
        if (Interlocked.Add(ref taken, 4L * size.Width * size.Height) > Room)
        {
            kept.Clear();
            Volatile.Write(ref taken, 0);
        }
        using var surface = SKSurface.Create(new SKImageInfo(size.Width, size.Height, SKColorType.Bgra8888, SKAlphaType.Premul));
        using var blur = size.Spread > 0 ? SKMaskFilter.CreateBlur(SKBlurStyle.Normal, size.Spread / 2.5f) : null;
        using var paint = new SKPaint { Color = color, IsAntialias = true, MaskFilter = blur };
        var box = SKRect.Inflate(new(0, 0, size.Width, size.Height), -size.Spread, -size.Spread);
        surface.Canvas.DrawRoundRect(box, size.Radius, size.Radius, paint);

        int[] across = [size.Width / 2, size.Width / 2 + 1];
        int[] along = [size.Height / 2, size.Height / 2 + 1];
        var whole = new SKLattice { XDivs = across, YDivs = along };
        var parts = new SKLatticeRectType[9];
        parts[4] = SKLatticeRectType.Transparent;
        var hollow = new SKLattice { XDivs = across, YDivs = along, RectTypes = parts, Colors = new SKColor[9] };
        return new(surface.Snapshot(), whole, hollow);
    }
}
