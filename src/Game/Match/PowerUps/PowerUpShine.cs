using SkiaSharp;

namespace Strivane.Game;

/// <summary>A light that passes over a button now and then, to remind of it.</summary>
public sealed class PowerUpShine : Node
{
    const float Interval = 6, Time = 0.6f, Breadth = 70;

    readonly float delay;
    float passed;

    public PowerUpShine(float delay) : base("Shine")
    {
        this.delay = delay;
        Active = false;
    }

    protected override void OnShow() => Run(Shine());

    protected override void Draw(Painter painter)
    {
        if (passed is <= 0 or >= 1) return;
        using var clip = painter.Clip(new SKRect(0, 0, Width, Height - 9), 36);
        var x = -2 * Breadth + passed * (Width + 4 * Breadth);
        painter.Line(new(x + 40, -30), new(x - 40, Height + 30), Breadth, Palette.Ivory.Fade(0.1f));
        painter.Line(new(x + 40, -30), new(x - 40, Height + 30), Breadth / 2.5f, Palette.Ivory.Fade(0.14f));
    }

    IEnumerable<Wait> Shine()
    {
        for (var wait = 1 + delay; ; wait = Interval)
        {
            yield return Wait.Seconds(wait);
            Count(0, 1, Time, at => Change(ref passed, at), Ease.InOutSine);
        }
    }
}
