namespace Strivane.Game;

/// <summary>The cells of one list, used again for each new state of it.</summary>
public sealed class CellPool<TCell, TRecord>(Node content) where TCell : FriendCell, IListCell<TRecord>, new()
{
    readonly List<TCell> cells = [];

    public IReadOnlyList<TCell> Cells => cells;

    /// <summary>Gives each record a cell, and hides the cells that are left over.</summary>
    public void Fill(IEnumerable<TRecord> records)
    {
        var used = 0;
        foreach (var record in records)
        {
            if (used == cells.Count) cells.Add(content.Add(new TCell()));
            var cell = cells[used++];
            cell.Reactivate();
            cell.SetData(record);
        }
        foreach (var spare in cells.Skip(used)) spare.DeactiveMe();
    }

    /// <summary>Brings back the first cell that fits: what it was hidden for has been refused.</summary>
    public void Reactivate(Predicate<TCell> fits) => cells.Find(fits)?.Reactivate();

    public void Cleanup()
    {
        foreach (var cell in cells) cell.Destroy();
        cells.Clear();
    }
}
