/*
 * Puts one icon on a filled circle: the corner radius is half the size given, and Color reaches
 * through to the icon, not the ground.
 */
namespace Strivane.Kit;

/// <summary>A sign on a round ground.</summary>
public sealed class Disc : Box
{
    readonly Icon icon;

    public Disc(string name, Sign sign, float size, float iconSize, Fill? fill = null) : base(name)
    {
        Fill = fill ?? Palette.TealFace;
        Radius = size / 2;
        Place = Place.At(0, 0, size, size);
        Add(icon = new Icon("Icon", sign) { Color = Palette.Ivory, Place = Place.At(0, 0, iconSize, iconSize) });
    }

    public SkiaSharp.SKColor Color { get => icon.Color; set => icon.Color = value; }
}
