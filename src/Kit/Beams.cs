using SkiaSharp;

namespace Strivane.Kit;

/// <summary>Rays of light from the middle, behind what is to be celebrated.</summary>
public sealed class Beams() : Node("Rays")
{
    const int Step = 20, HalfWidth = 4;

    /// <summary>The part of the radius beyond which <see cref="Palette.Rays"/> has faded out.</summary>
    const float Lit = 0.68f;

    Picture? kept;

    protected override void Draw(Painter painter) =>
        painter.Lasting(SKRect.Inflate(Reach, Width * (Lit - 1) / 2, Height * (Lit - 1) / 2), ref kept, DrawRays);

    void DrawRays(Painter painter)
    {
        using var builder = new SKPathBuilder();
        var middle = new SKPoint(Width / 2, Height / 2);
        for (var angle = 10; angle < 370; angle += Step)
        {
            builder.AddPoly([middle, At(angle - HalfWidth), At(angle + HalfWidth)], close: true);
        }
        using var path = builder.Detach();
        painter.Shape(path, Palette.Rays);

        SKPoint At(float degrees)
        {
            var (sin, cos) = MathF.SinCos(degrees * (MathF.PI / 180));
            return new(middle.X * (1 + cos), middle.Y * (1 + sin));
        }
    }
}
