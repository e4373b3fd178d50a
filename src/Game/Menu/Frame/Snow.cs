using SkiaSharp;

namespace Strivane.Game;

/// <summary>Winter in the courtyard: a drift along the tab bar, and falling flakes where the machine can spare them.</summary>
public sealed class Snow : Node
{
    const float Heap = 150;

    public Snow(bool falls) : base("Snow")
    {
        if (!falls) return;
        var flakes = new ParticleStyle("sparkle") { Life = (9, 12), Size = (16, 34), Speed = (110, 190), Direction = (250, 290) };
        Add(new Particles("Flakes", flakes) { Rate = 8, Place = Place.TopWide(20, 20) });
    }

    protected override void Draw(Painter painter)
    {
        for (var i = 0; i * Heap < Width; i++)
        {
            var high = 14 + i * 7 % 3 * 8;
            var wide = Math.Min(1.3f * Heap, Width - i * Heap);
            painter.Box(SKRect.Create(i * Heap, Height - TabBar.Room - high, wide, 80), 40, Palette.Ivory);
        }
    }
}
