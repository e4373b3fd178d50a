namespace Strivane.Carrom;

/// <summary>
/// The board under the editor's hand.
/// No puck ends up on another, on the striker, in a pocket or outside, and every edit can be undone.
/// </summary>
/// <remarks>A puck that is being dragged lies where it was until it is dropped, so a drag that is broken off loses nothing.</remarks>
public sealed class SandboxBoard
{
    const float Parked = -10000, Radius = BoardMeasures.PuckRadius, Reach = BoardMeasures.InnerSide / 2 - Radius;

    // How far the hand may go past a cushion with the puck left lying against it; and the gap that touching pucks keep.
    const float Overreach = 0.9f, Hair = 0.002f;
    const int Pushes = 12;

    readonly SoloMatch match;
    readonly Coin[] pucks;
    (Coin Puck, Vec2 Spot)[] formation = [];

    /// <summary>Takes all of the match's pucks off its board.</summary>
    public SandboxBoard(SoloMatch match)
    {
        this.match = match;
        pucks = [.. match.Engine.entityManager.listEntity.OfType<Coin>()];
        UndoHistory = new(this);
        match.Engine.eventData.onStrikerTriggered += _ => UndoHistory.ClearHistory();
        DisableAllEntities();
    }

    public SBUndoHistory UndoHistory { get; }
    public IEnumerable<Coin> Placed => pucks.Where(static puck => puck.isActive);

    public int GetPlacedPucksCount(CarromItemTag colour) => Placed.Count(puck => puck.tag == colour);
    public bool IsAnyPuckOnBoard() => Placed.Any();
    public bool IsQueenOnlyOnBoard() => IsAnyPuckOnBoard() && Placed.All(static puck => puck.tag == CarromItemTag.Q);

    /// <summary>The puck that covers a point.</summary>
    public Coin? SelectPlacedPuck(Vec2 point) => Placed.FirstOrDefault(puck => Vec2.Distance(puck.ipos, point) <= Radius);

    /// <summary>Whether a puck can lie there; the one that is <paramref name="moved"/> isn't in its own way.</summary>
    public bool IsPuckPositionValid(Vec2 spot, Coin? moved = null) =>
        MathF.Max(MathF.Abs(spot.x), MathF.Abs(spot.y)) <= Reach
        && Obstacles(moved).All(obstacle => Vec2.Distance(obstacle.Middle, spot) > obstacle.Distance);

    /// <summary>
    /// Where a puck lies that is pushed to a point: it slides along cushions, pockets and pieces.
    /// None if it is halfway on top of one.
    /// </summary>
    public Vec2? Slide(Vec2 point, Coin? moved = null)
    {
        if (MathF.Max(MathF.Abs(point.x), MathF.Abs(point.y)) > Reach + Overreach) return null;
        var spot = point = Inside(point);
        for (var push = 0; push < Pushes && !IsPuckPositionValid(spot, moved); push++)
            foreach (var (middle, distance) in Obstacles(moved))
                if (Vec2.Distance(middle, spot) <= distance) spot = Inside(middle + (spot - middle).normalized * (distance + Hair));
        return IsPuckPositionValid(spot, moved) && Vec2.Distance(spot, point) <= Radius ? spot : null;
    }

    /// <summary>Lays one more puck, if there is one of that colour and it can lie there.</summary>
    public bool SpawnPuck(CarromItemTag colour, Vec2 spot) =>
        Array.Find(pucks, puck => puck.tag == colour && !puck.isActive) is { } free && Lay(SBUndoType.Place, free, spot);

    /// <summary>Lays one more puck on the first free spot round the centre.</summary>
    public bool SpawnPuckDirectly(CarromItemTag colour) => FreeSpots.Find(match.Engine, pucks.Length).Any(spot => SpawnPuck(colour, spot));

    public bool Move(Coin puck, Vec2 spot) => Lay(SBUndoType.Move, puck, spot);

    public void Trash(Coin puck)
    {
        UndoHistory.Push(SBUndoType.Trash);
        Park(puck);
    }

    /// <summary>Lays a ready formation, or clears the board.</summary>
    public void Reset(ResetType layout)
    {
        UndoHistory.Push(layout == ResetType.CLEARALL ? SBUndoType.Clear : SBUndoType.CenterCircle);
        match.Rules.ResetQueenFlag();
        match.Engine.ResetPuck(layout);
        foreach (var puck in pucks)
            if (puck.x == Parked) Park(puck);
        formation = [.. Placed.Select(static puck => (puck, puck.ipos))];
    }

    /// <summary>Turns the formation that was laid last so many degrees anticlockwise.</summary>
    public void TurnFormation(float degrees)
    {
        var (sin, cos) = MathF.SinCos(degrees * (MathF.PI / 180));
        foreach (var (puck, spot) in formation) puck.setXY(spot.x * cos - spot.y * sin, spot.x * sin + spot.y * cos);
    }

    // A pocketed queen stays where she fell: the rules still wait for her cover.
    internal void DisableAllEntities() => Array.ForEach([.. Placed], Park);

    internal void Put(Coin puck, Vec2 spot)
    {
        puck.setVXY(0, 0);
        puck.setXY(spot.x, spot.y);
        puck.isActive = puck.isShown = true;
        if (puck.tag == CarromItemTag.Q) match.Rules.ResetQueenFlag();
    }

    static Vec2 Inside(Vec2 point) => new(Math.Clamp(point.x, -Reach, Reach), Math.Clamp(point.y, -Reach, Reach));

    // What a puck can't lie on, and how far its middle must keep away.
    IEnumerable<(Vec2 Middle, float Distance)> Obstacles(Coin? moved) => Placed
        .Where(puck => puck != moved)
        .Select(static puck => (puck.ipos, 2 * Radius))
        .Concat(Formations.Pockets.Select(static pocket => (pocket, Radius + BoardMeasures.DrawnPocketRadius)))
        .Append((match.Engine.turnHandler.currentStriker.ipos, Radius + BoardMeasures.StrikerRadius));

    bool Lay(SBUndoType action, Coin puck, Vec2 spot)
    {
        if (!IsPuckPositionValid(spot, puck)) return false;
        UndoHistory.Push(action);
        Put(puck, spot);
        return true;
    }

    static void Park(Coin puck)
    {
        puck.setXY(Parked, Parked);
        puck.isActive = puck.isShown = false;
    }
}
