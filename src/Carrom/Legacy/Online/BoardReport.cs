namespace Strivane.Carrom.Legacy;

/// <summary>A shot of the older match as its shooter tells it. The names are those of the wire.</summary>
/// <param name="events">The ids of what fell, in that order.</param>
/// <param name="gameData">Every puck as the shot has left it, with its path.</param>
/// <param name="fp">Free spots for pucks that come back: x, z, x, z…</param>
public sealed record BoardReport(int[] events, GameResourcesData[] gameData, float[] fp, string strikerPos)
{
    /// <summary>Stands for the striker among the ids.</summary>
    public const int Striker = 404;

    /// <summary>Letters of all paths together. An honest shot has a third of them at most.</summary>
    public const int LongestPaths = 26 << 10;

    // A shot that hasn't ended by then is cut off.
    const int MostSteps = 500;

    /// <summary>Nothing has moved.</summary>
    public static BoardReport Pass(GameResourcesData[] pucks) => new([], pucks, [], "");

    /// <summary>Plays a shot on rigid bodies, and tells it as a game would.</summary>
    /// <param name="power">From 0 to 1.</param>
    /// <param name="seconds">How long its replay takes.</param>
    public static BoardReport Play(
        PhysicsContainer physics, GameResourcesData[] pucks, Vec2 spot, Vec2 direction, float power, out float seconds)
    {
        var board = new BareBoard(physics, pucks);
        var from = board.Striker.position = BoardFrame.At(spot.x, spot.y);
        var paths = board.World.Pieces.ToDictionary(static piece => piece, static piece => new[] { piece.position }.ToList());
        board.Shoot(from, BoardFrame.YawOf(new(direction.x, 0, direction.y)), power * physics.strikerForce);
        for (var step = 1; step % 2 == 1 || (board.IsMoving && step < MostSteps); step++)
        {
            board.World.Step();
            if (step % 2 == 0) continue;
            foreach (var (piece, path) in paths) path.Add(piece.position);
        }
        seconds = paths[board.Striker].Count * PackedPath.Interval;
        return new(
            [.. board.Pocketed.Select(piece => piece == board.Striker ? Striker : board.Pucks.First(puck => puck.Value == piece).Key)],
            Array.ConvertAll(pucks, puck => board.Pucks.TryGetValue(puck.id, out var body) ? Entry(puck, body) : puck),
            [],
            PackedPath.Of(paths[board.Striker].SelectMany(static at => new[] { at.X, at.Y, at.Z })));

        GameResourcesData Entry(GameResourcesData puck, RigidBody body) => new()
        {
            type = puck.type,
            id = puck.id,
            x = body.position.X,
            z = body.position.Z,
            isActive = board.Pocketed.Contains(body) ? 0 : 1,
            listPos = body.position == paths[body][0] ? "" : PackedPath.Of(paths[body].SelectMany(static at => new[] { at.X, at.Z })),
        };
    }

    /// <summary>Why this can't have come of a shot on that board; null if it can.</summary>
    public string? Fault(GameResourcesData[] before)
    {
        var ids = gameData.Select(static puck => puck.id).Order();
        if (!ids.SequenceEqual(before.Select(static puck => puck.id).Order())) return "other pucks";
        var letters = strikerPos.Length + gameData.Sum(static puck => (long)(puck.listPos?.Length ?? 0));
        if (letters > LongestPaths) return "the paths are too large";
        var inPlay = before.Where(static puck => puck.isActive == 1).Select(static puck => puck.id).ToHashSet();
        var lying = Array.FindAll(gameData, static puck => puck.isActive != 0);
        if (!lying.All(static puck => IsInside(puck.x) && IsInside(puck.z)) || !fp.All(IsInside)) return "a place outside the frame";
        // Each puck that was in play either lies on the board or has fallen, once.
        var told = lying.Select(static puck => puck.id).Concat(events).Where(static id => id != Striker);
        var fits = told.Order().SequenceEqual(inPlay.Order()) && events.Count(static id => id == Striker) <= 1;
        return fits ? null : "the events don't fit the board";

        static bool IsInside(float coordinate) => Math.Abs(coordinate) <= BoardFrame.Cushion;
    }
}
