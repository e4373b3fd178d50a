using System.Numerics;
using SkiaSharp;

namespace Strivane.Kit;

/// <summary>
/// Moves the striker along its base line: a well with ticks straight below the board's, and the player's striker as the knob.
/// </summary>
public sealed class PlacementSlider : Slider
{
    const float Knob = 108, Side = 66, Asleep = 0.38f;
    const int Ticks = 17;

    /// <summary>Made once: a piece that runs close by has the slider painted in each frame.</summary>
    static readonly Fill Tick = Palette.Tick;

    public PlacementSlider(string name, Picture striker) : base(name)
    {
        Striker = striker;
        Inset = Side;
        Place = Place.At(0, 0, 702, 72);
    }

    public Picture Striker { get; set => Change(ref field, value); }

    /// <summary>Moves the knob a little to the right, or to the left; finely, by a pixel of the mouse.</summary>
    public void Step(int way, bool isFine)
    {
        const float stepShare = 1 / 40f;
        var pixel = App.Input.Pixel / Bounds.Width;
        Value += way * (isFine ? pixel : Math.Max(pixel, stepShare)) * (Most - Least);
    }

    /// <summary>The knob.</summary>
    protected override Contour Contour => new(SKRect.Create(KnobX - Knob / 2, (Height - Knob) / 2, Knob, Knob), Knob / 2);

    /// <summary>The keys move the striker without choosing its slider first.</summary>
    protected override bool IsStop => false;

    protected override SKRect Reach => SKRect.Inflate(base.Reach, 20, 40);

    protected override float Hold => Knob / 2;

    /// <summary>The knob is higher than the well, and can be taken everywhere.</summary>
    protected override bool Covers(Vector2 point) => Math.Abs(point.X) <= Width / 2 && Math.Abs(point.Y) <= Knob / 2;

    protected override void OnStateChanged() => Redraw();

    protected override void Draw(Painter painter)
    {
        var box = new SKRect(0, 0, Width, Height);
        var alpha = painter.Alpha;
        painter.Box(box, Height / 2, Palette.Well);
        // The well stays opaque, for it may lie on the board's frame.
        if (!Interactable) painter.Alpha *= Asleep;
        painter.Frame(box, Height / 2, 2, Palette.WellLine.Fade(0.55f));
        var step = (Width - 2 * Side) / (Ticks - 1);
        for (var i = 0; i < Ticks; i++)
        {
            var half = i % 4 == 0 ? 18 : 12;
            painter.Box(SKRect.Create(Side + i * step - 1.5f, Height / 2 - half, 3, 2 * half), 1.5f, Tick);
        }
        painter.Alpha = alpha;
        if (!Interactable) return;
        painter.Picture("puck-shadow", SKRect.Create(KnobX - 62, Height / 2 - 58, 136, 136));
        painter.Picture(Striker, SKRect.Create(KnobX - Knob / 2, Height / 2 - Knob / 2, Knob, Knob));
    }
}
