using Material.Icons;

namespace Strivane.Game;

/// <summary>Board, players and placement sliders of a match for two, as the window's shape wants them.</summary>
public sealed class MatchTable : Node
{
    static readonly Layout
        own = new(Upper: 56, UpperWidth: 884, Board: 262, Sliders: [1382], Settings: [new(944, 76, 96)], Lower: 1518),
        shared = new(Upper: 80, UpperWidth: 1000, Board: 440, Sliders: [1548, 300], Settings: [new(956, 1542, 84), new(956, 294, 84)], Lower: 1704);

    readonly Layout layout;

    /// <param name="board">The board.</param>
    /// <param name="players">The lower player, then the upper one.</param>
    /// <param name="isShared">Both sit before this screen: each has a slider, and the settings stand with the one whose turn it is.</param>
    public MatchTable(BoardView board, PlayerPanel[] players, bool isShared) : base("MatchTable")
    {
        layout = isShared ? shared : own;
        var column = Add(new Spread());
        column.Put(Group("Top"));
        var upper = column.Put(Group("Upper"), 0.5f);
        var middle = column.Put(Group("Middle"));
        var lower = column.Put(Group("Lower"));
        column.Put(Group("Bottom"), 0.5f);

        upper.Layer = 1; // what the upper player says hangs over the board
        upper.Add(players[1]).Place = Place.Box(40, layout.Upper, layout.UpperWidth, 136);
        middle.Add(board).Place = Place.Box(20, layout.Board, BoardView.Side, BoardView.Side);
        for (var seat = 0; seat < layout.Sliders.Length; seat++)
            middle.Add(board.Placement.GetSlider(seat)).Place = Place.Box(189, layout.Sliders[seat], 702, 72);
        // Below the own panel there is room for the power-ups.
        lower.Add(players[0]).Place = Place.Box(40, layout.Lower, 1000, 136);
        Settings = (isShared ? middle : upper).Add(new IconButton("compModeSetting", MaterialIconKind.Cog));
        Turn = 0;
    }

    /// <summary>Opens the settings of the match.</summary>
    public IconButton Settings { get; }

    public int Turn
    {
        set
        {
            var (left, top, size) = layout.Settings[Math.Min(value, layout.Settings.Length - 1)];
            Settings.Place = Place.Box(left, top, size, size);
        }
    }

    // What stands in a group is measured from the top of the reference screen; the group moves as a whole.
    static Node Group(string name) => new(name) { Place = Place.Box(0, 0, App.ColumnWidth, 0) };

    /// <summary>Upper edges on the reference screen; sliders and settings by seat.</summary>
    sealed record Layout(float Upper, float UpperWidth, float Board, float[] Sliders, Spot[] Settings, float Lower);

    readonly record struct Spot(float Left, float Top, float Size);
}
