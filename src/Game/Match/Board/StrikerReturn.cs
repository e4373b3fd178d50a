using System.Numerics;

namespace Strivane.Game;

/// <summary>Brings the striker to its next shot: it glides back along the board, or leaves while the other seat's comes in.</summary>
sealed class StrikerReturn : Node
{
    const float Lift = 0.25f;

    readonly BoardView board;
    readonly PieceView striker;
    readonly Image leaving;
    TurnChange change;
    bool hasFallen;
    float time;

    public StrikerReturn(BoardView board, PieceView striker) : base("StrikerReturn")
    {
        this.board = board;
        this.striker = striker;
        Add(leaving = new Image("Leaving") { Active = false });
    }

    /// <summary>Before the first shot the striker has no way to go.</summary>
    public bool HasWay => change is { Previous: not null, Duration: > 0 };

    /// <summary>Begins after the striker's body has been put on its new spot.</summary>
    public void Play(TurnChange change)
    {
        this.change = change;
        hasFallen = striker.HasFallen;
        time = 0;
        leaving.Picture = striker.Picture;
    }

    /// <summary>Moves the striker's picture while its turn changes.</summary>
    public void Step(float frameTime)
    {
        time += frameTime;
        var part = Ease.InOutQuad(Math.Clamp((time - change.Delay) / change.Duration, 0, 1));
        var from = board.ToView(change.From);
        var to = board.ToView(striker.Body.ipos);
        var isOther = change.Previous != change.Seat;
        var comes = isOther || hasFallen;
        striker.Active = striker.Shadow.Active = !comes || part > 0;
        striker.Scale = 1;
        striker.Alpha = striker.Shadow.Alpha = comes ? part : 1;
        striker.Stand(comes ? to : Vector2.Lerp(from, to, part), comes ? Lift * (1 - part) : 0);

        leaving.Active = isOther && !hasFallen && part < 1;
        if (!leaving.Active) return;
        var home = board.ToView(board.Engine.GetStrikerEntryPos(change.Previous!.Value));
        var at = Vector2.Lerp(from, home, part);
        var size = 2 * BoardMeasures.StrikerRadius * board.Unit;
        leaving.Place = Place.At(at.X, at.Y, size, size);
        leaving.Alpha = 1 - part;
    }

    /// <summary>The striker is where it belongs.</summary>
    public void End() => leaving.Active = false;
}
