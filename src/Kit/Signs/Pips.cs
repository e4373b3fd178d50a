using SkiaSharp;

namespace Strivane.Kit;

/// <summary>A small whole number as lit pips in a row.</summary>
public sealed class Pips(string name, int value, int most = 8) : Node(name)
{
    const float Step = 40, Gap = 6;

    public int Value { get; set => Change(ref field, value); } = value;

    /// <summary>The pips from <see cref="Value"/> up to this number blink: they are within reach.</summary>
    public int Coming { get; set => Change(ref field, value); }

    /// <summary>How strong something that blinks is at a moment.</summary>
    public static float Blink(double time) => 0.7f + 0.3f * (float)Math.Sin(5 * time);

    protected override void OnFrame(float time)
    {
        if (Coming > Value) Redraw();
    }

    protected override void Draw(Painter painter)
    {
        for (var i = 0; i < most; i++)
        {
            var pip = SKRect.Create(i * Step, (Height - 16) / 2, Step - Gap, 16);
            painter.Box(pip, 8, i < Value ? Palette.Pip : Palette.PipOff);
            if (i >= Value && i < Coming) painter.Box(pip, 8, Palette.AmberLine.Fade(Blink(App.Time)));
        }
    }
}
