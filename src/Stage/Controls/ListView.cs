namespace Strivane.Stage;

/// <summary>
/// A scroll view for any number of items, in one column or several: only the cells in sight exist, and each is used again
/// for the item that comes in as its own goes out.
/// </summary>
public sealed class ListView<TCell> : ScrollView where TCell : Node
{
    const float UsualWidth = 1000;

    readonly Func<TCell> make;
    readonly Action<TCell, int> fill;
    readonly Dictionary<int, TCell> shown = [];
    readonly Stack<TCell> spare = [];
    bool stale;

    /// <param name="name">The node's name.</param>
    /// <param name="make">Makes an empty cell.</param>
    /// <param name="fill">Lets a cell show the item of a number.</param>
    public ListView(string name, Func<TCell> make, Action<TCell, int> fill) : base(name, content: new Node("Content"))
    {
        this.make = make;
        this.fill = fill;
    }

    /// <summary>How many items there are. Setting it fills all cells in sight anew.</summary>
    public int Items { get; set { field = value; Refill(); } }

    /// <summary>How many cells stand in a row of the usual width. They keep their width, so a wider list has more of them.</summary>
    public int Columns { get => Math.Max(field, (int)MathF.Round(field * Content.Width / UsualWidth)); init; } = 1;
    public float CellHeight { get; init; } = 108;
    public float Gap { get; init; } = 16;
    public float GapX { get; init; } = 24;

    /// <summary>Room above the first and below the last row.</summary>
    public float Padding { get; init; }

    /// <summary>What an item is called, for who looks for it by its first letter.</summary>
    public Func<int, string>? NameOf { get; init; }

    /// <summary>The cell of an item, if it is in sight.</summary>
    public TCell? CellOf(int item) => shown.GetValueOrDefault(item);

    /// <summary>Fills the cells in sight anew, since what the items say has changed.</summary>
    public void Refill()
    {
        stale = true;
        Arrange();
    }

    /// <summary>Where to scroll to, to have an item at so many units from the top.</summary>
    public float OffsetOf(int item, float below = 0) =>
        Math.Clamp(Padding + item / Columns * (CellHeight + Gap) - below, 0, Math.Max(0, Length - Height));

    internal override Node? Seek(string letter)
    {
        for (var item = 0; NameOf != null && item < Items; item++)
        {
            if (!NameOf(item).StartsWith(letter, StringComparison.CurrentCultureIgnoreCase)) continue;
            Offset = OffsetOf(item, Height / 3);
            return CellOf(item);
        }
        return null;
    }

    protected override void OnArrange()
    {
        Content.Height = Length;
        base.OnArrange();
        Fill();
    }

    protected override void OnScroll() => Fill();

    float Length => 2 * Padding + Math.Max(0, (Items + Columns - 1) / Columns * (CellHeight + Gap) - Gap);

    void Fill()
    {
        var row = CellHeight + Gap;
        var first = Math.Max(0, (int)MathF.Floor((Offset - Padding) / row)) * Columns;
        var end = Math.Min(Items, ((int)MathF.Floor((Offset + Height - Padding) / row) + 1) * Columns);
        foreach (var item in shown.Keys.Where(item => item < first || item >= end).ToArray())
        {
            Spare(shown[item]);
            shown.Remove(item);
        }
        var all = stale;
        stale = false;
        var cellWidth = (Content.Width - GapX * (Columns - 1)) / Columns;
        for (var item = first; item < end; item++)
        {
            var known = shown.TryGetValue(item, out var cell);
            if (!known) shown[item] = cell = spare.TryPop(out var used) ? used : Content.Add(make());
            if (!known || all) fill(cell!, item);
            cell!.Active = true;
            cell.Place = Place.Box(item % Columns * (cellWidth + GapX), Padding + item / Columns * row, cellWidth, CellHeight);
        }
    }

    void Spare(TCell cell)
    {
        cell.Active = false;
        spare.Push(cell);
    }
}
