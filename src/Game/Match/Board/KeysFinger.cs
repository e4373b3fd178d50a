using System.Numerics;

namespace Strivane.Game;

/// <summary>A striker that can be played by keys.</summary>
public interface IKeyedStriker
{
    /// <summary>It may be placed now, and no finger pulls it.</summary>
    bool IsOffered { get; }
    Vector2 OnCanvas { get; }

    /// <summary>The longest pull that counts, in units of the canvas.</summary>
    float LongestPull { get; }

    /// <summary>The shortest that shoots.</summary>
    float ShortestPull { get; }

    /// <summary>Moves it along its baseline, to the right of the screen or to the left.</summary>
    void Slide(int way, bool isFine);

    /// <summary>Begins a pull, if it may.</summary>
    bool TakeHold();
    void AimFrom(Vector2 finger);
    void Shoot();

    /// <summary>Ends the pull without a shot.</summary>
    void Withdraw();
}

/// <summary>
/// The keyboard's finger at a striker. It stands on whole pixels of the window, as a mouse does: nobody aims finer by keys.
/// </summary>
public sealed class KeysFinger(BoardView board, IKeyedStriker striker)
{
    const float Turn = 1, Pull = 0.05f, FirstPull = 0.5f, Right = 0, Up = 90, Left = 180, Down = 270;

    float aim, pull; // degrees anticlockwise on the screen, and a share of the longest pull
    int leftwards;   // the way round on which the aim's tip goes to the left
    Vector2 position;

    /// <summary>The keys have taken hold of the striker.</summary>
    public bool IsHolding { get; private set; }

    float Pixel => board.App.Input.Pixel;

    public void LetGo() => IsHolding = false;

    /// <summary>
    /// Left and right move the striker. Up takes hold of it; then left and right turn the aim, up and down change the pull, Enter or
    /// Space shoots, and Escape lets go. False for a key that means none of this.
    /// </summary>
    public bool OnKey(Key key, bool isFine)
    {
        switch (key)
        {
            case Key.Left or Key.Right or Key.Up or Key.Down:
                if (striker.IsOffered) Step(key, isFine);
                return true;
            case Key.Enter or Key.Space when IsHolding:
                IsHolding = false;
                striker.Shoot();
                return true;
            case Key.Back when IsHolding:
                IsHolding = false;
                striker.Withdraw();
                return true;
            default:
                return false;
        }
    }

    /// <summary>Stays behind the striker, also in a window that changes its size.</summary>
    public void Follow() => Put(aim, pull);

    static float Ahead(Vector2 way) => way switch
    {
        _ when Math.Abs(way.X) > Math.Abs(way.Y) => way.X > 0 ? Right : Left,
        { Y: > 0 } => Up,
        _ => Down,
    };

    void Step(Key key, bool isFine)
    {
        var isSideways = key is Key.Left or Key.Right;
        var sign = key is Key.Left or Key.Up ? 1 : -1;
        if (IsHolding && isSideways) TurnAim(sign * leftwards, isFine);
        else if (IsHolding) Put(aim, pull + sign * (isFine ? Pull / 5 : Pull));
        else if (isSideways) striker.Slide(-sign, isFine);
        else if (key == Key.Up && striker.TakeHold()) AimAhead();
    }

    /// <summary>Over the middle of the board.</summary>
    void AimAhead()
    {
        IsHolding = true;
        var ahead = Ahead(board.ToCanvas(default) - striker.OnCanvas);
        leftwards = ahead == Down ? -1 : 1;
        Put(ahead, FirstPull);
    }

    /// <summary>By a degree, or to the next pixel that a mouse could reach.</summary>
    void TurnAim(int sign, bool isFine)
    {
        var distance = Math.Max(1, Vector2.Distance(position, striker.OnCanvas));
        var pixel = float.RadiansToDegrees(Pixel / distance);
        var before = position;
        var step = isFine ? pixel : Math.Max(Turn, pixel);
        do Put(aim + sign * step, pull);
        while (position == before);
    }

    void Put(float newAim, float newPull)
    {
        aim = newAim;
        pull = Math.Clamp(newPull, striker.ShortestPull / striker.LongestPull + Pull / 2, 1);
        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(aim));
        var at = (striker.OnCanvas - pull * striker.LongestPull * new Vector2(cos, sin)) / Pixel;
        position = new Vector2(MathF.Round(at.X), MathF.Round(at.Y)) * Pixel;
        striker.AimFrom(position);
    }
}
