using SkiaSharp;

namespace Strivane.Game;

/// <summary>Turns the whole board on the screen, for who plays from another seat for a while. The engine's camera stays.</summary>
public sealed class BoardTurning : Node
{
    readonly BoardView board;
    readonly TurningWood wood;
    float from, time, duration;

    internal BoardTurning(BoardView board) : base("BoardTurning")
    {
        this.board = board;
        Add(wood = new TurningWood(board) { Active = false });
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
        wood.Quarters = (int)MathF.Round((Goal - from) / 90);
        board.Aim.Locks.Hold(this);
        Show(seconds > 0 ? 0 : 1);
    }

    protected override void OnFrame(float frameTime)
    {
        if (!wood.Active) return;
        time += frameTime;
        Show(Math.Min(1, time / duration));
    }

    void Show(float part)
    {
        var isOver = part >= 1;
        Angle = isOver ? Goal : from + (Goal - from) * Ease.InOutQuad(part);
        wood.Active = !isOver;
        wood.Arrived = part;
        wood.Rotation = Angle - from;
        board.Wood.Active = isOver;
        // The corners stay within the board's place.
        var (sin, cos) = MathF.SinCos(Askew * (MathF.PI / 180));
        board.Scale = 1 / (Math.Abs(sin) + Math.Abs(cos));
        board.Redraw();
        if (isOver) board.Aim.Locks.Release(this);
    }

    /// <summary>The wood's light is painted on: the picture gives way to one that will arrive upright.</summary>
    sealed class TurningWood(BoardView board) : Node("Wood")
    {
        SKBitmap? mixture;

        /// <summary>By how many quarters clockwise the arriving picture is turned against the leaving one.</summary>
        public int Quarters { get; set; }
        public float Arrived { get; set => Change(ref field, value); }

        protected override void OnHide()
        {
            mixture?.Dispose();
            mixture = null;
        }

        protected override void Draw(Painter painter)
        {
            if (board.Wood.Picture is { } picture) painter.Mixed(picture, new(0, 0, Width, Height), Quarters, Arrived, ref mixture);
        }
    }
}
