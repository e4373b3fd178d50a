namespace Strivane.Stage;

/// <summary>Children of one size in columns, row after row; the grid grows downwards with them.</summary>
public class Grid(string name = "") : Node(name)
{
    public int Columns { get; set { field = value; Arrange(); } } = 3;
    public float GapX { get; set { field = value; Arrange(); } }
    public float GapY { get; set { field = value; Arrange(); } }

    /// <summary>The height of a child; its width follows from the grid's.</summary>
    public float CellHeight { get; set { field = value; Arrange(); } } = 100;

    protected override void OnArrange()
    {
        var cellWidth = (Width - GapX * (Columns - 1)) / Columns;
        var at = 0;
        foreach (var child in Children)
        {
            if (!child.Active) continue;
            child.Place = Place.Box(at % Columns * (cellWidth + GapX), at / Columns * (CellHeight + GapY), cellWidth, CellHeight);
            at++;
        }
        var rows = (at + Columns - 1) / Columns;
        this.Grow(Width, Math.Max(0, rows * (CellHeight + GapY) - GapY));
    }
}
