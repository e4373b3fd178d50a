using SkiaSharp;

namespace Strivane.Stage;

public static class Colors
{
    extension(SKColor color)
    {
        /// <summary>The same colour at a part of its opacity.</summary>
        public SKColor Fade(float part) => color.WithAlpha((byte)MathF.Round(color.Alpha * Math.Clamp(part, 0, 1)));
    }
}
