namespace Strivane.Stage;

/// <summary>Children from top to bottom; where there is room for it, in several columns.</summary>
public class Column(string name = "") : Stack(name, down: true)
{
    const float Between = 24;

    // What the children that span the column leave free of it, as long as they stand in several.
    readonly Dictionary<Node, float> margins = [];

    /// <summary>The least width of one column: so many stand side by side as there is room for. 0 keeps a single one.</summary>
    public float Least { get; set { field = value; Arrange(); } }

    /// <summary>The most columns that there may be.</summary>
    public int Most { get; set { field = value; Arrange(); } } = int.MaxValue;

    /// <summary>The most that a column takes of the width: a few of them stand in the middle.</summary>
    public float Widest { get; set { field = value; Arrange(); } } = float.PositiveInfinity;

    /// <summary>The children go down one column after the other, instead of from side to side.</summary>
    public bool InTurn { get; init; }

    /// <summary>In how many columns the children stand.</summary>
    public int Columns => Math.Clamp(Children.Count(static child => child.Active), 1, Room);

    int Room => Least <= 0 ? 1 : Math.Clamp((int)((Width + Between) / (Least + Between)), 1, Most);

    protected override void OnArrange()
    {
        var columns = Columns;
        if (columns == 1)
        {
            foreach (var (child, margin) in margins) child.Place = child.Place with { X = 0, Width = -margin };
            margins.Clear();
            base.OnArrange();
            return;
        }
        var children = Children.Where(static child => child.Active).ToArray();
        var width = Math.Min(Widest, (Width + Between) / columns - Between);
        var lowest = InTurn ? LayInTurn(children, columns, width) : LayAcross(children, columns, width);
        if (Fits) this.Grow(Width, lowest + Padding);
    }

    float LayAcross(Node[] children, int columns, float width)
    {
        var top = Padding;
        foreach (var row in children.Chunk(columns))
        {
            foreach (var (column, child) in row.Index()) Stand(child, LeftOf(column, columns, width), width, top);
            top += row.Max(static child => child.Height) + Gap;
        }
        return top - Gap;
    }

    float LayInTurn(Node[] children, int columns, float width)
    {
        var room = LowestRoom(Array.ConvertAll(children, static child => child.Height), columns);
        var column = 0;
        var top = Padding;
        var lowest = Padding;
        foreach (var child in children)
        {
            if (top + child.Height > Padding + room + 0.01f)
            {
                column++;
                top = Padding;
            }
            Stand(child, LeftOf(column, columns, width), width, top);
            top += child.Height + Gap;
            lowest = Math.Max(lowest, top - Gap);
        }
        return lowest;
    }

    // The least height in which the children fit, in their order.
    float LowestRoom(float[] heights, int columns)
    {
        var runs = Enumerable.Range(0, heights.Length)
            .SelectMany(first => Enumerable.Range(1, heights.Length - first).Select(count => heights[first..(first + count)].Sum() + Gap * (count - 1)));
        return runs.Order().First(room => ColumnsIn(room, heights) <= columns);
    }

    int ColumnsIn(float room, float[] heights)
    {
        if (heights.Max() > room) return int.MaxValue;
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

    float LeftOf(int column, int columns, float width) =>
        (Width - columns * (width + Between) + Between) / 2 + column * (width + Between);

    void Stand(Node child, float left, float width, float top)
    {
        var place = child.Place;
        if (place.AnchorMin.X == place.AnchorMax.X)
        {
            child.Put(left + (width - child.Width) * Across, top);
            return;
        }
        if (!margins.TryGetValue(child, out var margin)) margins[child] = margin = -place.Width;
        child.Place = place with { X = left + width / 2 - Width / 2, Width = width - margin - Width };
        child.Put(0, top);
    }
}
