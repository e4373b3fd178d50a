using SkiaSharp;

namespace Strivane.Stage;

public static class Colors
{
    extension(SKColor color)
    {
        /// <summary>The same colour at a part of its opacity.</summary>
        public SKColor Fade(float part) => color.WithAlpha((byte)MathF.Round(color.Alpha * Math.Clamp(part, 0, 1)));

        /// <summary>The colour at a part of the way to another one.</summary>
        public SKColor Mix(SKColor other, float part)
        {
            return new(
                Way(color.Red, other.Red), Way(color.Green, other.Green),
                Way(color.Blue, other.Blue), Way(color.Alpha, other.Alpha));

            byte Way(byte from, byte to) => (byte)MathF.Round(from + (to - from) * Math.Clamp(part, 0, 1));
        }
    }
}
