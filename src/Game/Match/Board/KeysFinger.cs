using System.Numerics;

namespace Strivane.Game;

/// <summary>
/// The keyboard's finger at a striker. It stands on whole pixels of the window, as a mouse does: nobody aims finer by keys.
/// </summary>
/// <param name="board">The striker's.</param>
/// <param name="striker">Where the striker is on the canvas.</param>
/// <param name="longest">The longest pull that counts, in units of the canvas.</param>
/// <param name="least">The shortest that shoots, as a share of it.</param>
public sealed class KeysFinger(BoardView board, Func<Vector2> striker, Func<float> longest, Func<float> least)
{
    const float Turn = 1, Pull = 0.05f, FirstPull = 0.5f, Right = 0, Up = 90, Left = 180, Down = 270;

    float aim, pull; // degrees anticlockwise on the screen, and a share of the longest pull
    int leftwards;   // the way round on which the aim's tip goes to the left

    /// <summary>The keys have taken hold of the striker.</summary>
    public bool IsHolding { get; private set; }

    public Vector2 Position { get; private set; }

    float Pixel => board.App.Input.Pixel;

    /// <summary>Aims straight ahead, over the middle of the board.</summary>
    public void TakeHold()
    {
        IsHolding = true;
        var ahead = Ahead(board.ToCanvas(default) - striker());
        leftwards = ahead == Down ? -1 : 1;
        Put(ahead, FirstPull);
    }

    public void LetGo() => IsHolding = false;

    /// <summary>Left and right turn the aim, up and down change the pull.</summary>
    public void Step(Key key, bool isFine)
    {
        var sign = key is Key.Left or Key.Up ? 1 : -1;
        if (key is Key.Left or Key.Right) TurnAim(sign * leftwards, isFine);
        else Put(aim, pull + sign * (isFine ? Pull / 5 : Pull));
    }

    /// <summary>Stays behind the striker, also in a window that changes its size.</summary>
    public void Follow() => Put(aim, pull);

    static float Ahead(Vector2 way) => way switch
    {
        _ when Math.Abs(way.X) > Math.Abs(way.Y) => way.X > 0 ? Right : Left,
        { Y: > 0 } => Up,
        _ => Down,
    };

    /// <summary>By a degree, or to the next pixel that a mouse could reach.</summary>
    void TurnAim(int sign, bool isFine)
    {
        var distance = Math.Max(1, Vector2.Distance(Position, striker()));
        var pixel = float.RadiansToDegrees(Pixel / distance);
        var before = Position;
        var step = isFine ? pixel : Math.Max(Turn, pixel);
        do Put(aim + sign * step, pull);
        while (Position == before);
    }

    void Put(float newAim, float newPull)
    {
        aim = newAim;
        pull = Math.Clamp(newPull, least() + Pull / 2, 1);
        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(aim));
        var at = (striker() - pull * longest() * new Vector2(cos, sin)) / Pixel;
        Position = new Vector2(MathF.Round(at.X), MathF.Round(at.Y)) * Pixel;
    }
}
