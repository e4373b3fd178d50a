/*
 * Draws a rounded well and over it a fill in proportion to Share, which is held between 0 and 1;
 * FillTo runs a tween that sets Share step by step.
 */
using SkiaSharp;

namespace Strivane.Kit;

/// <summary>How far something has come, from 0 to 1.</summary>
public sealed class ProgressBar(string name = "Progress") : Node(name)
{
    Tween? filling;

    public float Share { get; set => Change(ref field, Math.Clamp(value, 0, 1)); }

    /// <summary>A thin bar without a rim: the fill takes its whole height.</summary>
    public bool Slim { get; init; }

    public Tween FillTo(float share, float seconds = 0.5f)
    {
        // A fill still running would go on writing Share against the new one.
        filling?.Stop();
        return filling = Count(Share, share, seconds, value => Share = value);
    }

    protected override void Draw(Painter painter)
    {
        painter.Box(new(0, 0, Width, Height), Height / 2, Palette.Well);
        if (Slim)
        {
            painter.Box(new(0, 0, Math.Max(Height, Share * Width), Share > 0 ? Height : 0), Height / 2, Palette.Progress);
            return;
        }
        var height = Height - 6;
        var width = Share * (Width - 6);
        if (width < 1) return;
        using var inside = painter.Clip(SKRect.Create(3, 3, Width - 6, height), height / 2);
        // A fill narrower than its height starts further left to keep its round end, and the clip
        // hides the rest: at height 24 and width 10 it spans -11 to 13, of which 3 to 13 shows.
        painter.Box(new(3 + Math.Min(0, width - height), 3, 3 + width, 3 + height), height / 2, Palette.Progress);
        painter.Box(new(10, 5, 3 + width - 7, 5 + 0.28f * height), 0.14f * height, SKColors.White.Fade(0.35f));
    }
}
