using SkiaSharp;

namespace Strivane.Kit;

/// <summary>A round picture that answers a tap, such as a player's.</summary>
public class PortraitButton(string name) : Button(name)
{
    protected virtual float Size => Width;

    protected override Contour Contour => new(SKRect.Create((Width - Size) / 2, (Height - Size) / 2, Size, Size), Size / 2);
}
