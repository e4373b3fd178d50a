/*
 * Moves a slanted band of light across the node by running way from 0 to 1, then pauses and
 * repeats. OnShow resets way and starts the loop; OnHide stops the tweens.
 */
using SkiaSharp;

namespace Strivane.Kit;

/// <summary>A streak of light that now and then sweeps over its parent, to say that something waits there.</summary>
public sealed class Shine(float radius = 30, int leastPause = 2) : Node("Shine")
{
    const float SweepTime = 1.4f, Band = 150, Lean = -0.35f;
    const int MostPause = 4;

    static readonly Fill light = Fill.Across(SKColors.White.Fade(0), SKColors.White.Fade(0.34f), SKColors.White.Fade(0));

    float way;

    protected override void OnShow()
    {
        Change(ref way, 0);
        Run(AnimateRollingShine());
    }

    protected override void OnHide() => StopTweens();

    protected override void Draw(Painter painter)
    {
        if (way is <= 0 or >= 1) return;
        using var inside = painter.Clip(new(0, 0, Width, Height), radius);
        painter.Canvas.Skew(Lean, 0);
        // The skew shifts the lower edge left by 0.35 of the height. At 400 by 100 the band's left
        // side runs from -150 to 435, which is 400 at the bottom: just outside.
        painter.Box(SKRect.Create(way * (Width + Band - Lean * Height) - Band, 0, Band, Height), 0, light);
    }

    IEnumerable<Wait> AnimateRollingShine()
    {
        while (true)
        {
            Count(0, 1, SweepTime, to => Change(ref way, to), Ease.InSine);
            // Count doesn't hold up the loop, so the wait includes the sweep. Next leaves out its
            // upper bound, hence the 1 added.
            yield return Wait.Seconds(SweepTime + App.Random.Next(leastPause, MostPause + 1));
        }
    }
}
