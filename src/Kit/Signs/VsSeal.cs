/*
 * Shows a seal with the same word on it twice, in a shade and in ivory, 0.016 of the size apart.
 */
namespace Strivane.Kit;

/// <summary>The ruby seal between two who meet.</summary>
public sealed class VsSeal : Image
{
    public VsSeal(float x, float y, float size) : base("Vs")
    {
        Picture = "seal-ruby";
        // The point given is the middle: x 500 with size 100 puts the left edge at 450.
        Place = Place.Box(x - size / 2, y - size / 2, size, size);
        var style = Letter.Score.Centered.At(0.4f * size);
        Add(new Label("Shade", "vs") { Style = style, Color = Palette.RibbonShade, Place = Place.At(0, 0.024f * size, size, size) });
        Add(new Label("Text", "vs") { Style = style, Color = Palette.Ivory, Place = Place.At(0, 0.04f * size, size, size) });
    }
}
