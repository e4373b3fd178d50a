namespace Strivane.Game;

/// <summary>Turns the whole board on the screen, for who plays from another seat for a while. The engine's camera stays.</summary>
public sealed class BoardTurning : Node
{
    readonly BoardView board;
    readonly Image arriving;
    float from, time, duration;

    internal BoardTurning(BoardView board) : base("BoardTurning")
    {
        this.board = board;
        Add(arriving = new Image("Wood") { Active = false });
    }

    /// <summary>Degrees anticlockwise, on top of the camera's.</summary>
    public float Angle { get; private set; }

    /// <summary>Where the turn ends.</summary>
    public float Goal { get; private set; }

    /// <summary>How far the frame stands askew; 0 at rest.</summary>
    internal float Askew => Angle - Goal;

    /// <param name="degrees">A multiple of 90; 0 is the view from the own seat.</param>
    public void Play(float degrees, float seconds)
    {
        if (degrees == Goal) return;
        from = Goal;
        Goal = degrees;
        time = 0;
        duration = seconds;
        arriving.Picture = board.Wood.Picture;
        board.Aim.Locks.Hold(this);
        Show(seconds > 0 ? 0 : 1);
    }

    protected override void OnFrame(float frameTime)
    {
        if (!arriving.Active) return;
        time += frameTime;
        Show(Math.Min(1, time / duration));
    }

    void Show(float part)
    {
        var isOver = part >= 1;
        Angle = isOver ? Goal : from + (Goal - from) * Ease.InOutQuad(part);
        // The wood's light is painted on: a second picture, which will arrive upright, fades in over the first.
        arriving.Active = !isOver;
        arriving.Alpha = part;
        arriving.Rotation = Askew;
        board.Wood.Rotation = isOver ? 0 : Angle - from;
        // The corners stay within the board's place.
        var (sin, cos) = MathF.SinCos(Askew * (MathF.PI / 180));
        board.Scale = 1 / (Math.Abs(sin) + Math.Abs(cos));
        board.Redraw();
        if (isOver) board.Aim.Locks.Release(this);
    }
}
