using SkiaSharp;

namespace Strivane.Game.Modes.Tutorial;

/// <summary>
/// Marks the tutorial's shot on the board: where to pull to, and the puck's way. The pocket lights up while the aim is good.
/// </summary>
public sealed class LessonGuide(BoardView board) : Node("Guide")
{
    const float Spacing = 0.25f;

    /// <summary>A shot that is released now pockets the puck.</summary>
    public bool IsLit { get; private set => Change(ref field, value); }

    protected override SKRect Reach => SKRect.Inflate(base.Reach, 0, 80);

    protected override void OnWake() => board.Aim.onValueChange.Add(this, OnAim);

    protected override void Draw(Painter painter)
    {
        var pocket = board.ToDrawing(LessonShot.Pocket);
        var grip = board.ToDrawing(LessonShot.Grip);
        Fill ink = IsLit ? Palette.TealLine : Palette.Ivory;
        Dots(painter, LessonShot.Puck, LessonShot.Pocket, ink);
        Dots(painter, LessonShot.Striker, LessonShot.Grip, ink);
        if (IsLit) painter.Disc(pocket, 96, BoardInk.GoalGlow);
        painter.Ring(pocket, IsLit ? 56 : 50, IsLit ? 10 : 5, ink);
        painter.Disc(grip, 24, BoardInk.Ghost);
        painter.Ring(grip, 24, 5, ink);
    }

    void OnAim(float angle, float pull) => IsLit = pull >= GameManager.Instance.strikerPhysics.MinDistanceFromStrikerRequired
        && LessonShot.Pockets(board.Aim.VelocityOf(angle, pull));

    void Dots(Painter painter, Vec2 from, Vec2 to, Fill ink)
    {
        for (var gone = 2 * Spacing; gone < Vec2.Distance(from, to) - 2 * Spacing; gone += Spacing)
        {
            var at = board.ToDrawing(from + (to - from).normalized * gone);
            painter.Disc(new(at.X + 1, at.Y + 2), 5.5f, BoardInk.DotShade);
            painter.Disc(at, 4.5f, ink);
        }
    }
}
