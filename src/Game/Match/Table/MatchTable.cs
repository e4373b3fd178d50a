namespace Strivane.Game;

/// <summary>
/// Holds the parts of a match where the window's shape wants them: in a column, or beside a board that fills a wide window.
/// Nothing is rebuilt or changes its parent when the shape changes.
/// </summary>
public sealed class MatchTable : Node
{
    readonly Node parts;
    readonly Dictionary<Node, Spot> spots = [];

    public MatchTable(BoardView board, TableLayout layout) : base("MatchTable")
    {
        Board = board;
        Layout = layout;
        Add(Top = new Node("Zoomed"));
        Top.Add(parts = new Node("Parts"));
        Put(board, layout.Board);
        foreach (var (edge, spot) in layout.Sliders.Index()) Put(board.Placement.SliderAt((Edge)edge), spot);
        if (board.Ready != null && layout.Ready is { } ready) Put(board.Ready, ready);
    }

    public BoardView Board { get; }
    public TableLayout Layout { get; }

    /// <summary>Covers the window, in the table's own units: flights, popovers and trays go here, so they grow with the board.</summary>
    public Node Top { get; }

    public bool IsWide => Growth > 1;

    float Growth => WideCanvas.Growth(Width, Height);

    /// <summary>Puts a part on the table, or moves one that is there.</summary>
    public T Put<T>(T part, Spot spot) where T : Node
    {
        spots[part] = spot;
        if (part.Parent != parts) parts.Add(part);
        Arrange();
        return part;
    }

    /// <summary>Puts a seat on the table; what its player says hangs over the board.</summary>
    public PlayerPanel Put(PlayerPanel seat)
    {
        seat.Layer = 1;
        return Put(seat, seat.Seat.Spot);
    }

    protected override void OnArrange()
    {
        var width = Width;
        var height = Height;
        var zoom = Growth;
        var isWide = IsWide;
        Top.Scale = zoom;
        Top.Place = Place.At(0, 0, width / zoom, height / zoom);
        parts.Place = isWide ? Place.At(0, 0, WideCanvas.Width, WideCanvas.Height) : Place.Column();
        foreach (var (part, spot) in spots)
        {
            if (!part.Alive) spots.Remove(part);
            else part.Place = isWide ? spot.Wide : spot.Column with { Y = spot.Column.Y - spot.Share * (height - App.ColumnHeight) };
            (part as IFolds)?.Fold(isWide);
        }
    }
}
