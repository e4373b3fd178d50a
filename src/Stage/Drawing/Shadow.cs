using System.Collections.Concurrent;
using SkiaSharp;

namespace Strivane.Stage;

/// <summary>A soft shadow below a rounded box: how far it is moved, how blurred, and its colour. Never changes; share it.</summary>
public sealed class Shadow(float x, float y, float blur, SKColor color)
{
    // Blurred once for each radius and resolution, and stretched between its corners for boxes of any size.
    readonly ConcurrentDictionary<(int Radius, int Blur), Stretched> kept = new();

    internal readonly record struct Stretched(SKImage Image, SKLattice Whole, SKLattice Hollow);

    public float X => x;
    public float Y => y;

    /// <summary>How far the blur can be seen.</summary>
    public float Spread => blur * 2.5f;

    /// <summary>What a box and its shadow cover.</summary>
    public SKRect Around(SKRect box) => SKRect.Union(box, new(box.Left + x - Spread, box.Top + y - Spread, box.Right + x + Spread, box.Bottom + y + Spread));

    internal Stretched For(float radius, float scale) =>
        kept.GetOrAdd(((int)MathF.Round(radius * scale), (int)MathF.Round(Spread * scale)), Make);

    Stretched Make((int Radius, int Spread) size)
    {
        var corner = size.Radius + 2 * size.Spread;
        var side = 2 * corner + 1;
        using var surface = SKSurface.Create(new SKImageInfo(side, side, SKColorType.Bgra8888, SKAlphaType.Premul));
        using var blur = size.Spread > 0 ? SKMaskFilter.CreateBlur(SKBlurStyle.Normal, size.Spread / 2.5f) : null;
        using var paint = new SKPaint { Color = color, IsAntialias = true, MaskFilter = blur };
        surface.Canvas.DrawRoundRect(size.Spread, size.Spread, side - 2 * size.Spread, side - 2 * size.Spread, size.Radius, size.Radius, paint);
        int[] cuts = [corner, corner + 1];
        var parts = new SKLatticeRectType[9];
        parts[4] = SKLatticeRectType.Transparent;
        return new(surface.Snapshot(), new() { XDivs = cuts, YDivs = cuts }, new() { XDivs = cuts, YDivs = cuts, RectTypes = parts, Colors = new SKColor[9] });
    }
}
