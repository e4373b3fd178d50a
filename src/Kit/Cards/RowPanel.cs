namespace Strivane.Kit;

/// <summary>A panel of rows, as high as they are together.</summary>
public sealed class RowPanel : Surface
{
    readonly Column column;

    public RowPanel(string name, params Node[] rows) : base(name)
    {
        Add(column = new Column("Rows") { Padding = 8, Place = Place.TopWide(0, 0) });
        foreach (var row in rows) column.Add(row);
    }

    protected override void OnArrange() => this.Grow(Width, column.Height);
}
