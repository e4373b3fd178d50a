/*
 * Spreads a fixed number of places, centred, over the node's area. The constructor makes the
 * places once, and each resize or arrangement only moves and scales them, so callers may keep the
 * array.
 */
namespace Strivane.Game;

/// <summary>Places for so many tiles, in as many columns as show them largest.</summary>
sealed class CardGrid : Node
{
    const float StepX = 334, StepY = 368, Largest = 1.25f;

    readonly Node all;

    public CardGrid(int count) : base("Cards")
    {
        Add(all = new Node("Places") { Place = Place.At(0, 0, 0, 0) });
        Places = [.. Enumerable.Range(1, count).Select(number => all.Add(new Node($"Place{number}")))];
    }

    public Node[] Places { get; }

    protected override void OnResize() => Arrange();

    protected override void OnArrange()
    {
        var count = Places.Length;
        // MaxBy takes the first of equals, so Reverse favours more columns: three tiles with ample
        // room stand side by side. Max keeps the range from being empty, on which MaxBy would
        // throw.
        var columns = Enumerable.Range(1, Math.Max(1, count)).Reverse().MaxBy(ScaleIn);
        var rows = RowsIn(columns);
        all.Scale = ScaleIn(columns);
        for (var i = 0; i < count; i++)
        {
            var (row, column) = Math.DivRem(i, columns);
            // A short last row is centred: 7 tiles in 4 columns leave 3, at -334, 0 and 334.
            var inRow = Math.Min(columns, count - row * columns);
            Places[i].Place = Place.At((column - (inRow - 1) / 2f) * StepX, ((rows - 1) / 2f - row) * StepY, 310, 340);
        }
    }

    /// <summary>
    /// Rounds up: 7 tiles in 4 columns need (7 + 3) / 4 = 2 rows.
    /// </summary>
    int RowsIn(int columns) => (Places.Length + columns - 1) / columns;

    float ScaleIn(int columns) => Math.Min(Largest, Math.Min(Width / (columns * StepX), Height / (RowsIn(columns) * StepY)));
}
