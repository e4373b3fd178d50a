using SkiaSharp;

namespace Strivane.Kit;

/// <summary>Rays of light from the middle, behind what is to be celebrated.</summary>
public sealed class Beams() : Node("Rays")
{
    const int Step = 20, HalfWidth = 4, Rings = 30;

    /// <summary>
    /// From the middle outwards, each in a colour of its own and with a radius of up to 1.
    /// They look like a gradient, whose colours have no finer steps either, and take a seventh of its time.
    /// </summary>
    static readonly (SKPath Shape, SKColor Color)[] rings =
    [
        .. from span in Palette.Rays.Zip(Palette.Rays.Skip(1))
           let width = (span.Second.At - span.First.At) / Rings
           from ring in Enumerable.Range(0, Rings)
           let inner = span.First.At + ring * width
           select (Between(inner, inner + width), span.First.Color.Mix(span.Second.Color, (ring + 0.5f) / Rings)),
    ];

    /// <summary>The part of the radius beyond which they have faded out.</summary>
    static readonly float lit = Palette.Rays[^1].At;

    Picture? kept;

    protected override void Draw(Painter painter) =>
        painter.Lasting(SKRect.Inflate(Reach, Width * (lit - 1) / 2, Height * (lit - 1) / 2), ref kept, DrawRings);

    void DrawRings(Painter painter)
    {
        painter.Canvas.Save();
        painter.Canvas.Translate(Width / 2, Height / 2);
        painter.Canvas.Scale(Width / 2, Height / 2);
        foreach (var (shape, color) in rings) painter.Shape(shape, color);
        painter.Canvas.Restore();
    }

    static SKPath Between(float inner, float outer)
    {
        using var builder = new SKPathBuilder();
        for (var angle = 10; angle < 370; angle += Step)
            builder.AddPoly(
                [At(angle - HalfWidth, inner), At(angle - HalfWidth, outer), At(angle + HalfWidth, outer), At(angle + HalfWidth, inner)],
                close: true);
        return builder.Detach();
    }

    static SKPoint At(float degrees, float radius)
    {
        var (sin, cos) = MathF.SinCos(degrees * (MathF.PI / 180));
        return new(radius * cos, radius * sin);
    }
}
