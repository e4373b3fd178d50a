using SkiaSharp;

namespace Strivane.Kit;

/// <summary>The time that is left, as an arc that grows shorter: teal, then amber, at last ruby and pulsing.</summary>
public sealed class TimerRing : Node
{
    const float Amber = 0.5f, Ruby = 0.2f;

    readonly Label label;

    public TimerRing(string name = "Timer", string text = "") : base(name) =>
        Add(label = new Label("Text", text) { Style = Letter.TabChosen.Centered, Color = Palette.Ivory });

    /// <summary>What is left, from 1 to 0.</summary>
    public float Share { get; set => Change(ref field, Math.Clamp(value, 0, 1)); } = 1;

    public string Text { get => label.Text; set => label.Text = value; }

    /// <summary>The size of the text; by itself a third of the ring.</summary>
    public float? TextSize { get; init; }

    bool Pulses => Share is > 0 and <= Ruby;

    protected override void OnResize() => label.Size = TextSize ?? Math.Max(30, 0.32f * Width);

    protected override void OnFrame(float time)
    {
        if (Pulses) Redraw();
    }

    protected override void Draw(Painter painter)
    {
        var box = new SKRect(0, 0, Width, Height);
        painter.Box(box, Width / 2, Palette.Well);
        if (Share <= 0) return;
        var color = Share switch
        {
            <= Ruby => Palette.RubyLine,
            <= Amber => Palette.AmberLine,
            _ => Palette.TealLine,
        };
        if (Pulses) color = color.Fade(0.8f + 0.2f * (float)Math.Cos(App.Time * 2 * Math.PI));
        painter.Arc(SKRect.Inflate(box, -0.011f * Width, -0.011f * Width), Width > 120 ? 9 : 8, 0, 360 * Share, color);
    }
}
