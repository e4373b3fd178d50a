/*
 * Sets up boards in fixed situations for the preview tool. Apart from the physics panel, each
 * preview gets its board from Show, which builds an offline match, a node that moves it and the
 * view with its sliders. The preview then schedules what should happen, such as a pull or a shot,
 * and returns the board's parent as the root. The delays given to After on the board must end
 * before the After of the attribute, or the picture misses them.
 */
namespace Strivane.Game;

/// <summary>The board alone, with the aim, the dial and the effects on it.</summary>
static class BoardPreviews
{
    /// <summary>
    /// Several previews share this list, so moving a piece changes all their pictures, and also
    /// what the shot at 4 seconds hits.
    /// </summary>
    static readonly GameResourcesData[] middleGame =
    [
        .. Pieces("B", (0.24, 1.3), (1.33, 0), (-2.41, -0.18), (3.97, -0.65), (-0.58, 2.41), (1.87, 3.18)),
        .. Pieces("W", (2.91, 1.3), (-0.75, 0.39), (-1.78, 3.01), (0.72, -1.32), (-3.66, -1.68)),
        .. Pieces("Q", (-0.16, -0.71)),
    ];

    static readonly Seat House = new("Computer", AiLevel.Medium);

    [Preview("match-board", After = 3)]
    static Node Aiming()
    {
        var board = Show(middleGame);
        Pull(board, 0.656f, new(-0.5f, -1.42f));
        return board.Parent!;
    }

    [Preview("match-board-assistance", After = 3)]
    static Node Assistance()
    {
        var board = Show(middleGame, scene: SceneState.COMPUTER);
        // Only arms: ActivatePower changes the physics for GOD_FINGER and POWDER alone. A turn
        // that begins disarms the power again, so this has to come after the turn's start.
        board.After(0.1f, () => board.Power.ActivatePower(PowerUpType.ASSISTANCE));
        board.After(1, board.Aim.ActivatePowerUpHighlight);
        Pull(board, 0.656f, new(-0.95f, -2.7f));
        return board.Parent!;
    }

    /// <summary>
    /// Giving an angle makes Show turn the formation by 9 degrees instead of fixing it.
    /// </summary>
    [Preview("match-board-formation")]
    static Node Formation() => Show(Formations.NinePuck, turned: 9).Parent!;

    [Preview("match-board-two", After = 5)]
    static Node Top()
    {
        var board = Show(middleGame, toss: Constant.strTail);
        Pull(board, 0.372f, new(0.51f, 1.41f));
        return board.Parent!;
    }

    /// <summary>The second of four seats sees its own baseline at the bottom.</summary>
    [Preview("match-board-four", After = 3)]
    static Node SecondOfFour()
    {
        var board = Show(middleGame, toss: Constant.strTail, seats: [House, new("Finn"), House, House]);
        // The finger goes down the screen, though the same toss in match-board-two needs a pull
        // upwards: here the shooter's baseline lies at the bottom.
        Pull(board, 0.3f, new(-0.5f, -1.42f));
        return board.Parent!;
    }

    /// <summary>Half way to the seat of a mate who has left.</summary>
    [Preview("match-board-turning", After = 1.9f)]
    static Node Turning()
    {
        var board = Show(middleGame);
        // The turn starts at 1 and takes 2 seconds, so at 1.9 it has run for 0.9 of them.
        board.After(1, () => board.Turning.Play(180, 2));
        return board.Parent!;
    }

    /// <summary>A hard shot, a moment after it left.</summary>
    [Preview("match-board-shot", After = 4.15f)]
    static Node Shot()
    {
        var board = Show(middleGame);
        board.After(4, () => board.Aim.Shoot(new(10, 29)));
        return board.Parent!;
    }

    [Preview("match-board-lobby")]
    static Node Lobby()
    {
        var board = Show(middleGame);
        LobbyLook.Apply("8", isTeamUp: false, board, board.Parent!.FindDown<Background>());
        return board.Parent;
    }

    [Preview("match-physics")]
    static Node Physics()
    {
        var level = new LevelManager();
        level.Panel.ShowSettingPanel();
        return level;
    }

    /// <summary>A white puck falls, and has just left its sparks.</summary>
    [Preview("match-board-pocket", After = 4.75f)]
    static Node Pocket()
    {
        // The picture hangs on the simulation: other spots, another velocity or another time than
        // 0.75 seconds after the shot may show no sparks.
        var board = Show([.. Pieces("W", (3.84, 3.07), (4.35, -4.0)), .. Pieces("B", (1, 1)), .. Pieces("Q", (0, 0))]);
        board.After(4, () => board.Aim.Shoot(new(8.2f, 14.8f)));
        return board.Parent!;
    }

    /// <summary>
    /// Returns the board, not the root, because callers need it to schedule their steps.
    /// </summary>
    static BoardView Show(
        IReadOnlyList<GameResourcesData> pieces,
        string toss = Constant.strHead,
        float? turned = null,
        SceneState scene = SceneState.LMP,
        Seat[]? seats = null)
    {
        var match = new OfflineMatch(new()
        {
            scene = scene,
            gameType = MatchSettings.BlackWhite,
            toss = toss,
            coinFormationInfo = pieces,
            Seats = seats ?? [new("Mira"), new("Finn")],
            Random = new(1),
            streakPocketData = new(),
        });
        // The view doesn't update the match itself; without this parent no turn would go on.
        var screen = new Played(match);
        screen.Add(new Background());
        var look = new BoardLook { Strikers = ["striker-marigold", "striker-night"] };
        var board = screen.Add(new BoardView(match, look) { Place = Place.Top(0, -782, BoardView.Side, BoardView.Side) });
        screen.Add(board.Placement.SliderAt(Edge.Bottom)).Place = Place.Top(0, -1418, 702, 72);
        screen.Add(board.Placement.SliderAt(Edge.Top)).Place = Place.Top(0, -170, 702, 72);
        if (board.Ready is { } ready) screen.Add(ready).Place = Place.Top(0, -1600, 1000, 132);
        // Comes after the view is built, since BoardView makes the dial and Ready only if it finds
        // the match in its formation phase.
        if (turned is { } degrees) match.TurnFormation(degrees);
        else match.FixFormation();
        return board;
    }

    /// <summary>
    /// Place is the slider's value, and finger the way from the striker in world units. The pull
    /// starts at 2.8 seconds, 0.2 before the earliest picture that uses it, and is never released,
    /// so the aim stays drawn.
    /// </summary>
    static void Pull(BoardView board, float place, System.Numerics.Vector2 finger) => board.After(2.8f, () =>
    {
        board.Placement.GetCurrentSlider()!.Value = place;
        var striker = board.Engine.turnHandler.currentStriker;
        // Read after the slider is set, so that the press lands on the striker where it then
        // stands.
        var at = board.GetCanvasPosition(striker);
        board.App.Input.Press(0, at);
        board.App.Input.Move(0, at + finger * board.Unit);
    });

    /// <summary>
    /// The second number of a spot goes into z, not y.
    /// </summary>
    static IEnumerable<GameResourcesData> Pieces(string type, params (double X, double Y)[] spots) =>
        spots.Select(spot => new GameResourcesData { type = type, x = (float)spot.X, z = (float)spot.Y, isActive = 1 });

    /// <summary>Moves the match as its scene does.</summary>
    sealed class Played(OfflineMatch match) : Node("Match")
    {
        protected override void OnFrame(float time) => match.Update(time);
    }
}
