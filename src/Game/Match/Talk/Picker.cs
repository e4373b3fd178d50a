namespace Strivane.Game;

/// <summary>Things to say, in as many columns as fit; one tap sends one.</summary>
public abstract class Picker : ScrollView
{
    const float Gap = 14, Air = 8;

    readonly float narrowestCell;
    readonly bool isSquare;

    /// <param name="name">The node's name.</param>
    /// <param name="narrowestCell">In the column; a cell grows to fill its row.</param>
    /// <param name="cellHeight">Null for square cells.</param>
    protected Picker(string name, float narrowestCell, float? cellHeight) : base(name, content: new Column("Content") { Padding = Air })
    {
        this.narrowestCell = narrowestCell;
        isSquare = cellHeight == null;
        Fades = true;
        Cells = Content.Add(new Grid("Cells") { GapX = Gap, GapY = Gap, CellHeight = cellHeight ?? 0, Place = Place.TopWide(0, 0, Air) });
    }

    /// <summary>Something was sent: whoever shows the picker puts it away.</summary>
    public Signal Sent { get; } = new();

    protected Grid Cells { get; }

    protected override void OnResize()
    {
        base.OnResize();
        // In a narrow tray, which stands on the scaled table, the cells may be smaller.
        var room = Width - 2 * Air + Gap;
        Cells.Columns = Math.Max(2, (int)(room / (narrowestCell * (Width < App.ColumnWidth / 2 ? 0.7f : 1) + Gap)));
        if (isSquare) Cells.CellHeight = room / Cells.Columns - Gap;
    }
}
