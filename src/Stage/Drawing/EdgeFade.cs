using SkiaSharp;

namespace Strivane.Stage;

/// <summary>Over how many units the children of a node fade out towards its edges.</summary>
public readonly record struct EdgeFade(float Left, float Top, float Right, float Bottom)
{
    /// <summary>Takes away what a layer shows near the edges of a rectangle; all in pixels.</summary>
    internal void Cut(SKCanvas canvas, SKRect rect)
    {
        Cut(canvas, rect with { Right = rect.Left + Left }, new(rect.Left, 0), new(rect.Left + Left, 0));
        Cut(canvas, rect with { Bottom = rect.Top + Top }, new(0, rect.Top), new(0, rect.Top + Top));
        Cut(canvas, rect with { Left = rect.Right - Right }, new(rect.Right, 0), new(rect.Right - Right, 0));
        Cut(canvas, rect with { Top = rect.Bottom - Bottom }, new(0, rect.Bottom), new(0, rect.Bottom - Bottom));
    }

    static void Cut(SKCanvas canvas, SKRect strip, SKPoint nothing, SKPoint whole)
    {
        if (strip.Width <= 0 || strip.Height <= 0) return;
        using var shader = SKShader.CreateLinearGradient(nothing, whole, [SKColors.Transparent, SKColors.Black], SKShaderTileMode.Clamp);
        using var paint = new SKPaint { Shader = shader, BlendMode = SKBlendMode.DstIn };
        canvas.DrawRect(strip, paint);
    }
}
