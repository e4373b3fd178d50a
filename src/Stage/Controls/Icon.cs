/*
 * Paints one sign, icon or picture, across the node's whole area in Color.
 */
using SkiaSharp;

namespace Strivane.Stage;

/// <summary>Shows a sign in any colour.</summary>
public class Icon(string name = "", Sign? sign = null) : Node(name)
{
    public Sign? Sign { get; set => Change(ref field, value); } = sign;
    public SKColor Color { get; set => Change(ref field, value); } = SKColors.White;

    protected override void Draw(Painter painter)
    {
        var box = new SKRect(0, 0, Width, Height);
        // Kind wins if a sign has both; without a sign, or with neither set, nothing is painted.
        if (Sign?.Kind is { } kind) painter.Icon(kind, box, Color);
        else if (Sign?.Picture is { } picture) painter.Picture(picture, box, 0, Color);
    }
}
