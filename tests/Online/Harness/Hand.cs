using System.Numerics;
using Strivane.Carrom;

namespace Strivane.Game.Tests;

/// <summary>
/// Plays a game's turns of an online match with the mouse: it taps the slider, pulls the striker and lets go. The computer tells
/// it where to aim. It moves a little with each step of the world, so several play side by side while anything else happens.
/// </summary>
public sealed class Hand(World world, TestGame game, int seed = 1)
{
    const int Patience = 50;

    static readonly StreakPocketData noMercy = new() { easy = 99, medium = 99, hard = 99, veryHard = 99 };

    readonly Random random = new(seed);
    IEnumerator<int>? moves;
    App? playedIn;
    int pause;

    /// <summary>False keeps it off the board from the next turn on.</summary>
    public bool Plays { get; set; } = true;

    public AiLevel Level { get; set; } = AiLevel.VeryHard;
    public bool IsBusy => moves != null;

    /// <summary>Taps a node without waiting for the tap to arrive.</summary>
    public void Tap(Node node) => Begin(Tap(game.Middle(node)));

    public void Move()
    {
        if (!game.Running || playedIn != game.App) moves = null;
        if (--pause > 0 || !game.Running) return;
        if (moves == null && Plays && TableAtTurn() is { } table) Begin(Shoot(table));
        if (moves?.MoveNext() == true) pause = moves.Current;
        else moves = null;
    }

    OnlineScene? TableAtTurn()
    {
        var table = game.Table;
        return table is { Match.CanShoot: true, Board.Aim: { IsActivated: true, isScreenStateRunning: true } } ? table : null;
    }

    void Begin(IEnumerable<int> steps)
    {
        moves = steps.GetEnumerator();
        playedIn = game.App;
    }

    // Each number is the steps until the next move; slow games need some to see one.
    IEnumerable<int> Tap(Vector2 at)
    {
        game.App.Input.Press(0, at);
        yield return 4;
        game.App.Input.Release(0, at);
        yield return 4;
    }

    IEnumerable<int> Shoot(OnlineScene table)
    {
        var board = table.Board;
        var engine = table.Match.Engine;
        var input = game.App.Input;
        var shot = Advice(table);
        var onBaseline = game.Do(() => board.ToCanvas(board.ToView(shot.Spot)));
        foreach (var steps in Tap(game.Middle(board.Placement.SliderAt(Edge.Bottom)) with { X = onBaseline.X })) yield return steps;
        if (!board.Alive) yield break;
        var pull = shot.Velocity * (BoardMeasures.FullPull / engine.carromCustomPhyConfig.striker.mPower);
        var striker = game.Do(() => board.GetCanvasPosition(engine.turnHandler.currentStriker));
        var finger = game.Do(() => board.ToCanvas(board.ToLocal(striker) - board.ToView(pull)));
        input.Press(0, striker);
        yield return 4;
        input.Move(0, finger);
        yield return random.Next(10, 80);
        input.Release(0, finger);
        yield return 4;
    }

    Shot Advice(OnlineScene table)
    {
        var seat = table.Match.OwnSeat;
        var spot = table.Match.Engine.turnHandler.currentStriker.ipos;
        // The computer may try the same hopeless shot for ever; a person would break the pucks up.
        if (table.Match.Record.TurnNo > Patience && random.Next(3) == 0)
        {
            var puck = table.Match.Record.Pucks.Where(puck => puck.isActive == 1).MinBy(_ => random.Next())!;
            return new(seat, spot, (new Vec2(puck.x, puck.z) - spot).normalized * 30);
        }
        var advice = world.MatchOf(table.Join._id) is { IsRunning: true } match
            ? new HousePlayer(MatchJudge.Restore(match.Board), seat, Level, noMercy, new((ulong)random.Next())).Choose()
            : null;
        // A pull that is too short is no shot.
        return advice is { Velocity.magnitude: > 8 } shot ? shot
            : advice is { } soft ? soft with { Velocity = soft.Velocity.normalized * 8 }
            : new(seat, spot, spot.normalized * -20);
    }
}
