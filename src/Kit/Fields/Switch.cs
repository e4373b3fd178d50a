/*
 * Draws a toggle whose knob stands at 0 for off and 1 for on. A change of state recolours it at
 * once, while the knob slides over if the switch is visible and jumps if not.
 */
using SkiaSharp;

namespace Strivane.Kit;

/// <summary>On or off, with a knob that slides.</summary>
public sealed class Switch : Toggle
{
    float knob;
    Tween? sliding;

    public Switch(string name = "Switch", bool on = false) : base(name)
    {
        Place = Place.At(0, 0, 112, 60);
        Set(on, quietly: true);
        knob = on ? 1 : 0;
    }

    protected override Contour Contour => new(new(0, 0, Width, Height), Height / 2);

    protected override SKRect Reach => Palette.Low.Around(base.Reach);

    protected override void OnStateChanged()
    {
        // An earlier slide would go on writing to the knob; the new one starts from wherever that
        // had got to.
        sliding?.Stop();
        if (Visible) sliding = Count(knob, On ? 1 : 0, 0.16f, Slide);
        else Slide(On ? 1 : 0);
    }

    protected override void Draw(Painter painter)
    {
        var box = new SKRect(0, 0, Width, Height);
        painter.Box(box, Height / 2, On ? Palette.TealFace : Palette.Well);
        if (!On) painter.Frame(box, Height / 2, 2, Palette.WellLine.Fade(0.5f));
        // At 112 by 60 the middle goes from 30 to 82, so the disc keeps 6 from either end.
        var middle = new SKPoint(Height / 2 + knob * (Width - Height), Height / 2);
        var disc = SKRect.Create(middle.X - 24, middle.Y - 24, 48, 48);
        painter.Shadow(disc, 24, Palette.Low);
        painter.Box(disc, 24, On ? Palette.Knob : Palette.GhostLine);
    }

    void Slide(float to)
    {
        knob = to;
        Redraw();
    }
}
