namespace Strivane.Stage;

/// <summary>Children from top to bottom; where there is room for it, in several columns.</summary>
public class Column(string name = "") : Stack(name, down: true)
{
    const float Between = 24;

    // What each child that spans the column has left free beside it, as long as they stand in several.
    readonly Dictionary<Node, float> margins = [];

    /// <summary>The least width of one column: so many stand side by side as there is room for. 0 keeps a single one.</summary>
    public float Least { get; set { field = value; Arrange(); } }

    /// <summary>The most columns that there may be.</summary>
    public int Most { get; set { field = value; Arrange(); } } = int.MaxValue;

    /// <summary>Few children leave columns free at the right; else they share the whole width.</summary>
    public bool LeavesFree { get; init; }

    /// <summary>The most that a column takes of the width: a few of them stand in the middle.</summary>
    public float Widest { get; set { field = value; Arrange(); } } = float.PositiveInfinity;

    /// <summary>From side to side, the children of a last row that isn't full share its whole width.</summary>
    public bool FillsLastRow { get; set { field = value; Arrange(); } }

    /// <summary>The children go down one column after the other, instead of from side to side.</summary>
    public bool InTurn { get; init; }

    protected override void OnArrange()
    {
        var children = Children.Where(static child => child.Active).ToArray();
        var edge = children.Select(MarginOf).DefaultIfEmpty().Min();
        var room = Width - 2 * edge;
        var most = LeavesFree ? Most : Math.Clamp(children.Length, 1, Most);
        var columns = Least <= 0 ? 1 : Math.Clamp((int)((room + Between) / (Least + Between)), 1, most);
        if (columns == 1 && room <= Widest)
        {
            ArrangeOne();
            return;
        }
        var width = Math.Min(Widest, (room + Between) / columns - Between);
        var first = (Width - columns * (width + Between) + Between) / 2;
        var lefts = Enumerable.Range(0, columns).Select(column => first + column * (width + Between));
        var lowest = InTurn ? LayInTurn(children, [.. lefts], width, edge) : LayAcross(children, [.. lefts], width, edge);
        if (Fits) this.Grow(Width, lowest + Padding);
    }

    void ArrangeOne()
    {
        foreach (var (child, margin) in margins) child.Place = child.Place with { X = 0, Width = -2 * margin };
        margins.Clear();
        base.OnArrange();
    }

    float LayAcross(Node[] children, float[] lefts, float width, float edge)
    {
        var top = Padding;
        foreach (var row in children.Chunk(lefts.Length))
        {
            var share = FillsLastRow ? (lefts[^1] + width + Between - lefts[0]) / row.Length - Between : width;
            foreach (var (column, child) in row.Index()) Stand(child, lefts[0] + column * (share + Between), top, share, edge);
            top += row.Max(static child => child.Height) + Gap;
        }
        return top - Gap;
    }

    float LayInTurn(Node[] children, float[] lefts, float width, float edge)
    {
        // How high a child is may follow from its new width.
        foreach (var child in children) Stand(child, lefts[0], Padding, width, edge);
        var lowest = Padding + LowestRoom(Array.ConvertAll(children, static child => child.Height), lefts.Length);
        var column = 0;
        var top = Padding;
        foreach (var child in children)
        {
            if (top + child.Height > lowest + 0.01f && column < lefts.Length - 1)
            {
                column++;
                top = Padding;
            }
            Stand(child, lefts[column], top, width, edge);
            top += child.Height + Gap;
        }
        return lowest;
    }

    // The least height at which so many columns hold all children in their order: that of some run of them.
    float LowestRoom(float[] heights, int columns)
    {
        var runs =
            from first in Enumerable.Range(0, heights.Length)
            from end in Enumerable.Range(first + 1, heights.Length - first)
            select heights[first..end].Sum() + Gap * (end - first - 1);
        return runs.Where(room => room >= heights.Max()).Order().First(room => ColumnsIn(room, heights) <= columns);
    }

    int ColumnsIn(float room, float[] heights)
    {
        var columns = 1;
        var used = 0f;
        foreach (var height in heights)
        {
            if (used + height > room + 0.01f)
            {
                columns++;
                used = 0;
            }
            used += height + Gap;
        }
        return columns;
    }

    void Stand(Node child, float left, float top, float width, float edge)
    {
        var place = child.Place;
        if (place.AnchorMin.X == place.AnchorMax.X)
        {
            child.Put(left + (width - child.Width) * Across, top);
            return;
        }
        var margin = margins[child] = MarginOf(child);
        child.Place = place with { X = left + (width - Width) / 2, Width = width - 2 * (margin - edge) - Width };
        child.Put(0, top);
    }

    float MarginOf(Node child)
    {
        if (margins.TryGetValue(child, out var margin)) return margin;
        return child.Place.AnchorMin.X == child.Place.AnchorMax.X ? 0 : -child.Place.Width / 2;
    }
}
