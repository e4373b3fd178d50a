using static Strivane.Game.SeatForm;
using static Strivane.Game.Spot;
using static Strivane.Stage.Place;

namespace Strivane.Game;

/// <summary>
/// The places of a kind of match. A mode takes one, <c>with</c> its differences, and puts its own parts on the spots it needs.
/// </summary>
public sealed record TableLayout
{
    const float Left = 32, Right = 1576, Side = 440;

    static readonly Place
        wideBoard = Box(504, 80, BoardView.Side, BoardView.Side),
        wideSlider = Box(673, 1098, 702, 72),
        wideCorner = Box(1920, 80, 96, 96),
        widePrize = Box(Right, 80, 328, 96),
        wideLowest = Box(Right, 988, Side, 132);

    /// <summary>One player alone with the board: the tutorial, trick shots, the sandbox.</summary>
    public static TableLayout One { get; } = new()
    {
        Settings = [new(Box(956, 44, 84, 84), Head, wideCorner)],
        Title = new(Box(40, 44, 680, 84), Head, Box(Left, 80, Side, 96)),
        Prize = new(Box(740, 54, 300, 64), Head, Box(Right, 80, Side, 96)),
        Task = new(Box(40, 172, 1000, 204), Head, Box(Left, 200, Side, 920)),
        Counters = [new(Box(40, 1704, 783, 136), Foot, Box(Right, 200, Side, 380))],
        PowerUps = new(Box(839, 1706, 201, 132), Foot, wideLowest),
    };

    /// <summary>Against one other, who isn't at this device.</summary>
    public static TableLayout Two { get; } = new()
    {
        Board = new(Box(20, 262, BoardView.Side, BoardView.Side), Middle, wideBoard),
        Sliders = [new(Box(189, 1382, 702, 72), Middle, wideSlider)],
        Settings = [new(Box(944, 76, 96, 96), Head, wideCorner)],
        Seats =
        [
            new(new(Box(40, 1518, 1000, 136), Foot, Box(Left, 794, Side, 326)), SeatForm.Row, Folded, SpeaksUpwards: true),
            new(new(Box(40, 56, 884, 136), Head, Box(Left, 80, Side, 326)), SeatForm.Row, Folded),
        ],
        Ready = new(Box(40, 1710, 1000, 132), Foot, wideLowest),
        Prize = new(Box(422, 236, 236, 68), Middle, widePrize),
        PowerUps = new(Box(40, 1710, 852, 132), Foot, Box(Right, 668, Side, 280)),
        Talk = new(Box(908, 1710, 132, 132), Foot, wideLowest),
    };

    /// <summary>The same without power-ups: the ways to talk have their row to themselves.</summary>
    public static TableLayout TwoWithoutPowerUps { get; } = Two with { Talk = new(Box(320, 1710, 440, 132), Foot, wideLowest) };

    /// <summary>Two before one screen: each has a slider, and the settings stand with the one whose turn it is.</summary>
    public static TableLayout TwoAtOneDevice { get; } = new()
    {
        Sliders = [One.Sliders[0], new(Box(189, 300, 702, 72), Middle, Box(673, 30, 702, 72))],
        Settings =
        [
            new(Box(956, 1542, 84, 84), Middle, Box(1920, 1024, 96, 96)),
            new(Box(956, 294, 84, 84), Middle, Box(Left, 80, 96, 96)),
        ],
        Seats =
        [
            new(new(Box(40, 1704, 1000, 136), Foot, Box(Left, 794, Side, 326)), SeatForm.Row, Folded, SpeaksUpwards: true),
            new(new(Box(40, 80, 1000, 136), Head, Box(Right, 80, Side, 326)), SeatForm.Row, Folded),
        ],
        Ready = new(Box(189, 1530, 702, 108), Middle, Box(Right, 868, Side, 132)),
    };

    /// <summary>Two against two.</summary>
    public static TableLayout Four { get; } = new()
    {
        Settings = [new(Box(944, 54, 96, 96), Head, wideCorner)],
        Seats =
        [
            new(new(Box(40, 1704, 704, 136), Foot, Box(Left, 912, Side, 208)), SeatForm.Row, Tile, SpeaksUpwards: true),
            new(new(Box(40, 188, 317, 212), Middle, Box(Left, 496, Side, 208)), Card, Tile),
            new(new(Box(381.5f, 188, 317, 212), Middle, Box(Left, 80, Side, 208)), Card, Tile),
            new(new(Box(723, 188, 317, 212), Middle, Box(Right, 496, Side, 208)), Card, Tile),
        ],
        Counters =
        [
            new(Box(40, 40, 432, 124), Head, Box(Right, 196, Side, 124)),
            new(Box(492, 40, 432, 124), Head, Box(Right, 336, Side, 124)),
        ],
        Prize = new(Box(422, 414, 236, 68), Middle, widePrize),
        Talk = new(Box(760, 1706, 280, 132), Foot, wideLowest),
    };

    /// <summary>At an online table of two: a small button below the settings, and one more beside it.</summary>
    public static Spot Corner { get; } = new(Box(956, 182, 72, 72), Head, Box(1920, 212, 96, 96));
    public static Spot BesideCorner { get; } = new(Box(868, 182, 72, 72), Head, Box(1808, 212, 96, 96));

    public Spot Board { get; init; } = new(Box(20, 440, BoardView.Side, BoardView.Side), Middle, wideBoard);

    /// <summary>By <see cref="Edge"/>: the lower one, and where two sit at one device the upper one.</summary>
    public Spot[] Sliders { get; init; } = [new(Box(189, 1548, 702, 72), Middle, wideSlider)];

    /// <summary>One place, or one for each seat's turn.</summary>
    public required Spot[] Settings { get; init; }

    /// <summary>The own seat first, then the others as the turn goes round.</summary>
    public SeatSpot[] Seats { get; init; } = [];

    /// <summary>Where pucks are counted if not in the seats: the own side first.</summary>
    public Spot[] Counters { get; init; } = [];

    /// <summary>The button that ends the turning of the formation.</summary>
    public Spot? Ready { get; init; }

    public Spot? Prize { get; init; }
    public Spot? PowerUps { get; init; }
    public Spot? Talk { get; init; }

    /// <summary>Where a tray hangs on the wide table, counted from its middle.</summary>
    public Place Tray { get; private init; } = At(772, 22, Side, 756);

    /// <summary>The same for a table with buttons in the <see cref="Corner"/>: a tray leaves them in reach.</summary>
    public TableLayout WithCorner => this with { Tray = At(772, -38, Side, 636) };

    /// <summary>The way back, and what is played.</summary>
    public Spot? Title { get; init; }

    /// <summary>What a lone player is up against: a clock, a teacher.</summary>
    public Spot? Task { get; init; }
}
