using System.Numerics;
using SkiaSharp;

namespace Strivane.Stage;

/// <summary>How a picture takes a rectangle of another shape. Mirrored: as high as the rectangle, in copies side by side.</summary>
public enum Fit { Inside, Cover, Stretch, Mirrored }

/// <summary>From where a picture is uncovered as its <see cref="Image.Amount"/> grows.</summary>
public enum Uncover { FromLeft, FromRight, FromTop, FromBottom, Clockwise, Anticlockwise }

/// <summary>Shows a picture: <c>new Image { Picture = "coin" }</c>.</summary>
public class Image(string name = "") : Node(name)
{
    public Picture? Picture { get; set => Change(ref field, value); }
    public Fit Fit { get; set => Change(ref field, value); }

    /// <summary>Colours what is white in the picture; its opacity counts too.</summary>
    public SKColor Tint { get; set => Change(ref field, value); } = SKColors.White;

    /// <summary>Rounds the picture's corners; half its width makes a circle.</summary>
    public float Radius { get; set => Change(ref field, value); }

    /// <summary>A ring has nothing in its middle, as far as this from it: with a radius, only the ring itself is drawn.</summary>
    public float Hole { get; set => Change(ref field, value); }

    /// <summary>
    /// The point of the picture, from (0, 0) at its upper left to (1, 1), that <see cref="Fit.Cover"/> keeps in the middle if it can.
    /// </summary>
    public Vector2 Focus { get; set => Change(ref field, value); } = new(0.5f);

    /// <summary>How much of the picture is seen, from 0 to 1.</summary>
    public float Amount { get; set => Change(ref field, Math.Clamp(value, 0, 1)); } = 1;
    public Uncover Uncover { get; set => Change(ref field, value); }

    protected override bool IsSolid =>
        Picture is { IsOpaque: true } && Fit == Fit.Mirrored && Tint.Alpha == 255 && Radius == 0 && Amount == 1;

    protected override void Draw(Painter painter)
    {
        if (Picture is null || Amount == 0) return;
        var box = new SKRect(0, 0, Width, Height);
        if (Amount < 1) ClipTo(painter.Canvas, box);
        if (Fit == Fit.Mirrored)
        {
            using (painter.Clip(box, Radius)) painter.SideBySide(Picture, box, Tint);
            return;
        }
        var whole = Fit == Fit.Stretch ? box : Fitted(Picture, box);
        if (Fit != Fit.Cover || whole == box) painter.Picture(Picture, whole, Radius, Tint, Hole);
        else
            using (painter.Clip(box, Radius)) painter.Picture(Picture, whole, 0, Tint);
    }

    SKRect Fitted(Picture picture, SKRect box)
    {
        var across = box.Width / picture.Width;
        var along = box.Height / picture.Height;
        var scale = Fit == Fit.Cover ? Math.Max(across, along) : Math.Min(across, along);
        var width = picture.Width * scale;
        var height = picture.Height * scale;
        return SKRect.Create(Start(box.Width, width, Focus.X), Start(box.Height, height, Focus.Y), width, height);

        // What is smaller than the box stands in its middle, what is larger covers it.
        static float Start(float room, float length, float focus) =>
            length <= room ? (room - length) / 2 : Math.Clamp(room / 2 - focus * length, room - length, 0);
    }

    void ClipTo(SKCanvas canvas, SKRect box)
    {
        if (Uncover >= Uncover.Clockwise)
        {
            using var wedge = new SKPathBuilder();
            wedge.MoveTo(box.MidX, box.MidY);
            wedge.ArcTo(SKRect.Inflate(box, box.Width, box.Height), -90, 360 * Amount * (Uncover == Uncover.Clockwise ? 1 : -1), false);
            wedge.Close();
            using var path = wedge.Detach();
            canvas.ClipPath(path, antialias: true);
            return;
        }
        canvas.ClipRect(Uncover switch
        {
            Uncover.FromRight => box with { Left = box.Width * (1 - Amount) },
            Uncover.FromTop => box with { Bottom = box.Height * Amount },
            Uncover.FromBottom => box with { Top = box.Height * (1 - Amount) },
            _ => box with { Right = box.Width * Amount },
        }, antialias: true);
    }
}
