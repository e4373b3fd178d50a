namespace Strivane.Game;

/// <summary>Lays the buttons of the power-ups side by side, or two by two where their room is high rather than wide.</summary>
public sealed class PowerUpRow() : Node("PowerUpsHolder")
{
    public const float Gap = 16, Tall = 132, Narrowest = 190;

    /// <summary>How many cells a room holds.</summary>
    public static int Cells(float width, float height) => Columns(width) * Math.Max(1, (int)((height + Gap) / (Tall + Gap)));

    protected override void OnResize() => Arrange();

    protected override void OnArrange()
    {
        var rows = Children.Where(static cell => cell.Active).Chunk(Columns(Width)).ToArray();
        foreach (var (row, cells) in rows.Index())
        {
            var width = (Width + Gap) / cells.Length - Gap;
            var top = Height + Gap - (rows.Length - row) * (Tall + Gap);
            foreach (var (at, cell) in cells.Index()) cell.Place = Place.Box(at * (width + Gap), top, width, Tall);
        }
    }

    static int Columns(float width) => Math.Max(1, (int)((width + Gap) / (Narrowest + Gap)));
}
