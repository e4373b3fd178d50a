/*
 * Paints the track over the full width, then the filled part, then the knob, so that each covers
 * the one before; the place comes from the inherited KnobX.
 */
using SkiaSharp;

namespace Strivane.Kit;

/// <summary>A slider for a setting: a track that fills up to its knob.</summary>
public sealed class ValueSlider : Slider
{
    const float Knob = 48, Track = 16;

    public ValueSlider(string name) : base(name) => Inset = Knob / 2;

    protected override SKRect Reach => Palette.Low.Around(base.Reach);

    protected override void OnStateChanged() => Redraw();

    protected override void Draw(Painter painter)
    {
        var x = KnobX;
        var y = Height / 2;
        painter.Box(new(0, y - Track / 2, Width, y + Track / 2), Track / 2, Palette.Well);
        // Ends at the knob's middle, where the disc, 24 to either side, hides the fill's rounded
        // end.
        painter.Box(new(0, y - Track / 2, x, y + Track / 2), Track / 2, Palette.Progress);
        var knob = SKRect.Create(x - Knob / 2, y - Knob / 2, Knob, Knob);
        painter.Shadow(knob, Knob / 2, Palette.Low);
        painter.Box(knob, Knob / 2, Interactable ? Palette.Knob : Palette.GhostLine);
    }
}
