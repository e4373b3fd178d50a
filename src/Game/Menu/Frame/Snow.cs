using SkiaSharp;

namespace Strivane.Game;

/// <summary>
/// Winter in the courtyard: a drift along the tab bar, or at the foot of a wide window, and falling flakes where the machine can
/// spare them.
/// </summary>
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
        var growth = WideCanvas.Growth(Width, Height);
        var floor = growth > 1 ? Height : Height - TabBar.Room;
        var heap = growth * Heap;
        for (var i = 0; i * heap < Width; i++)
        {
            var high = growth * (14 + i * 7 % 3 * 8);
            var wide = Math.Min(1.3f * heap, Width - i * heap);
            painter.Box(SKRect.Create(i * heap, floor - high, wide, growth * 80), growth * 40, Palette.Ivory);
        }
    }
}
