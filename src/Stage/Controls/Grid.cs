namespace Strivane.Stage;

/// <summary>Children of one size in columns, row after row; the grid grows downwards with them.</summary>
public class Grid(string name = "") : Node(name)
{
    public int Columns { get; set { field = value; Arrange(); } } = 3;
    public float GapX { get; set { field = value; Arrange(); } }
    public float GapY { get; set { field = value; Arrange(); } }

    /// <summary>The height of a child; its width follows from the grid's.</summary>
    public float CellHeight { get; set { field = value; Arrange(); } } = 100;

    /// <summary>The children of a last row that isn't full share its whole width.</summary>
    public bool FillsLastRow { get; init; }

    protected override void OnArrange()
    {
        var at = 0;
        var shown = FillsLastRow ? Children.Count(static child => child.Active) : int.MaxValue;
        foreach (var child in Children)
        {
            if (!child.Active) continue;
            var inRow = Math.Min(Columns, shown - at / Columns * Columns);
            var cellWidth = (Width - GapX * (inRow - 1)) / inRow;
            child.Place = Place.Box(at % Columns * (cellWidth + GapX), at / Columns * (CellHeight + GapY), cellWidth, CellHeight);
            at++;
        }
        var rows = (at + Columns - 1) / Columns;
        this.Grow(Width, Math.Max(0, rows * (CellHeight + GapY) - GapY));
    }
}
