using System.Numerics;
using Material.Icons;
using SkiaSharp;

namespace Strivane.Game.Modes.Practice;

/// <summary>A puck above the table. In the hand it has a ring: green where it can lie; red, with a cross, where it can't.</summary>
sealed class DragSprite : Node
{
    const float Lift = 1.3f, LiftTime = 0.1f;

    readonly Image shadow;
    readonly Box warnImage;
    readonly float size;

    public DragSprite(string picture, float size) : base("DragSprite")
    {
        this.size = size;
        Layer = 3;
        TakesTouches = false;
        Place = Place.At(0, 0, 1.9f * size, 1.9f * size);
        Add(shadow = new Image("Shadow") { Picture = "puck-shadow" });
        shadow.Place = Place.At(0.06f * size, -0.12f * size, 1.25f * size, 1.25f * size);
        Add(new Image("Puck") { Picture = picture, Place = Place.At(0, 0, size, size) });
        Add(warnImage = new Box("Warn") { Active = false, Fill = Palette.Ivory, Radius = 15 });
        warnImage.Place = Place.At(0.68f * size, 0.68f * size, 30, 30);
        warnImage.Add(new Icon("Cross", MaterialIconKind.CloseThick) { Color = Palette.Ruby, Place = Place.At(0, 0, 22, 22) });
    }

    /// <summary>Whether it can lie here. Null, which shows no ring, if nobody asks.</summary>
    public bool? Fits
    {
        get;
        set
        {
            Change(ref field, value);
            warnImage.Active = value == false;
        }
    }

    public void Stand(Vector2 canvas)
    {
        X = Parent!.ToLocal(canvas).X;
        Y = Parent.ToLocal(canvas).Y;
    }

    public void Rise()
    {
        ScaleTo(Lift, LiftTime);
        shadow.MoveTo(0.16f * size, -0.26f * size, LiftTime);
    }

    /// <summary>Comes down on a point of the canvas, and is gone.</summary>
    public void Land(Vector2 canvas, float scale, float seconds, Action? then = null)
    {
        var to = Parent!.ToLocal(canvas);
        Fits = null;
        ScaleTo(scale, seconds);
        shadow.MoveTo(0.06f * size, -0.12f * size, seconds);
        MoveTo(to.X, to.Y, seconds, Ease.OutCubic).Then(() =>
        {
            then?.Invoke();
            Destroy();
        });
    }

    protected override void Draw(Painter painter)
    {
        if (Fits is not { } fits) return;
        var middle = new SKPoint(Width / 2, Height / 2);
        painter.Disc(middle, Width / 2, fits ? Palette.Teal.Fade(0.22f) : Palette.Ruby.Fade(0.5f));
        painter.Ring(middle, Width / 2, 3, fits ? Palette.TealLine : Palette.RubyLine);
    }
}
