using SkiaSharp;

namespace Strivane.Game;

/// <summary>The ring under the striker while it may be played.</summary>
public sealed class StrikerHighLighter : Node
{
    const float normalScale = 0.85f, pressedScale = 0.7f, Change = 0.12f, Bead = 7;
    const float Radius = 0.747f; // in world units

    readonly BoardView board;
    float facing;

    internal StrikerHighLighter(BoardView board) : base("highLighterGO")
    {
        this.board = board;
        Active = false;
    }

    public bool IsHighlighted => Visible;

    public void Show()
    {
        Active = true;
        Scale = pressedScale;
    }

    public void Hide() => Active = false;

    /// <summary>Wider while the striker is moved along its baseline.</summary>
    public void NormalScaled() => ScaleTo(normalScale, Change);
    public void PressedScaled() => ScaleTo(pressedScale, Change);

    /// <summary>Turns the ring towards a seat, given by the angle from which that seat sees the board.</summary>
    public void SetAngle(float yAngle) => facing = yAngle;

    internal void Follow(Vec2 striker)
    {
        var at = board.ToView(striker);
        var size = 2 * Radius * board.Unit;
        Place = Place.At(at.X, at.Y, size, size);
        Rotation = (board.Angle - facing) % 360;
    }

    protected override void Draw(Painter painter)
    {
        var box = new SKRect(0, 0, Width, Height);
        painter.Disc(new(box.MidX, box.MidY), Width / 2, BoardInk.Ring);
        painter.Frame(box, Width / 2, 3 / Scale, BoardInk.RingRim);
        // Two beads on the line along which the striker slides.
        painter.Disc(new(Bead, box.MidY), Bead, BoardInk.RingRim);
        painter.Disc(new(Width - Bead, box.MidY), Bead, BoardInk.RingRim);
    }
}
