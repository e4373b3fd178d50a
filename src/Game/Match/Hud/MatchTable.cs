using Material.Icons;

namespace Strivane.Game;

/// <summary>Board, players and placement sliders of a match for two, as the window's shape wants them.</summary>
public sealed class MatchTable : Node
{
    readonly Node middle;
    readonly bool isShared;

    /// <param name="board">The board.</param>
    /// <param name="players">The lower player, then the upper one.</param>
    /// <param name="isShared">Both sit before this screen: each has a slider, and the settings stand with the one whose turn it is.</param>
    public MatchTable(BoardView board, PlayerPanel[] players, bool isShared) : base("MatchTable")
    {
        this.isShared = isShared;
        var column = Add(new Spread());
        column.Put(new Node("Top") { Place = Place.Box(0, 0, 1080, 0) });
        var upper = column.Put(new Node("Upper") { Place = Place.Box(0, isShared ? 80 : 56, 1080, 136) }, 0.5f);
        upper.Layer = 1; // what the upper player says hangs over the board
        middle = column.Put(new Node("Middle") { Place = isShared ? Place.Box(0, 300, 1080, 1320) : Place.Box(0, 262, 1080, 1192) });
        var lower = column.Put(new Node("Lower") { Place = Place.Box(0, isShared ? 1704 : 1518, 1080, 136) });
        // The row of the power-ups keeps its place below the own panel.
        column.Put(new Node("Bottom") { Place = Place.Box(0, 1920, 1080, 0) }, 0.5f);

        board.Place = Place.Box(20, isShared ? 140 : 0, BoardView.Side, BoardView.Side);
        middle.Add(board);
        PutSlider(board, 0, isShared ? 1248 : 1120);
        if (isShared) PutSlider(board, 1, 0);
        upper.Add(players[1]).Place = Place.Box(40, 0, isShared ? 1000 : 884, 136);
        lower.Add(players[0]).Place = Place.Box(40, 0, 1000, 136);
        Settings = (isShared ? middle : upper).Add(new IconButton("compModeSetting", MaterialIconKind.Cog) { Place = Place.Box(944, 20, 96, 96) });
        Turn = 0;
    }

    /// <summary>Opens the settings of the match.</summary>
    public IconButton Settings { get; }

    public int Turn
    {
        set
        {
            if (isShared) Settings.Place = Place.Box(956, value == 0 ? 1242 : -6, 84, 84);
        }
    }

    void PutSlider(BoardView board, int seat, float top)
    {
        var slider = middle.Add(board.Placement.GetSlider(seat));
        slider.Place = Place.Box(189, top, 702, 72);
    }
}
