using System.Numerics;

namespace Strivane.Kit;

/// <summary>
/// What a screen shows: a column in a narrow window, and all of a wide one, on larger units. Each part says once where it
/// stands there; nothing is rebuilt or changes its parent. A page without such parts stays a column.
/// </summary>
public class Page : CanvasPart
{
    /// <summary>What is free around the parts, and between them.</summary>
    public const float Margin = 40, Gap = 24;

    /// <summary>What the head takes of a wide page's height.</summary>
    public const float Head = 156;

    readonly Dictionary<Node, Part> parts = [];
    readonly bool tabs;

    /// <param name="tabs">The tab bar stands beside it.</param>
    /// <param name="name">The node's name.</param>
    public Page(bool tabs = false, string name = "Column") : base(name)
    {
        this.tabs = tabs;
        Place = Narrow;
    }

    /// <summary>Where the page stands in a narrow window: in the column, unless it says otherwise.</summary>
    public Place Narrow
    {
        get;
        init
        {
            field = value;
            Place = value;
        }
    } = Place.Column();

    /// <summary>How much of a very wide page the parts take; only the head, and what covers the page, keep to its edges.</summary>
    public float Widest { get; init; } = float.PositiveInfinity;

    /// <summary>The parts stand as in a wide window.</summary>
    public bool Fills { get; private set; }

    /// <summary>The page has taken another shape. Its parts stand in their places already.</summary>
    public Signal Turned { get; } = new();

    /// <summary>Adds a part, and says where it stands in a wide window. In the column it has the place that it came with.</summary>
    /// <param name="part">The part; one that is on the page already, or in a part that covers it, only gets another place.</param>
    /// <param name="wide">Its place on the wide page.</param>
    /// <param name="grows">It keeps its proportions, and is shown as large as the place allows.</param>
    public T Put<T>(T part, Place wide, bool grows = false) where T : Node
    {
        var column = parts.TryGetValue(part, out var known) ? known.Column : part.Place;
        parts[part] = new(column, wide, grows);
        if (part.Parent == null) Add(part);
        if (Fills) Stand(part);
        else Refit();
        return part;
    }

    /// <summary>Adds the head of the page; alone it doesn't let the page fill the window.</summary>
    public Header Put(Header head) => Put(head, Place.TopWide(-Head / 2, 84));

    /// <summary>Adds a part that only a wide page shows.</summary>
    public T PutWide<T>(T part, Place wide) where T : Node
    {
        part.Active = Fills;
        Put(part, wide);
        parts[part] = parts[part] with { IsExtra = true };
        return part;
    }

    /// <summary>The place across some of so many columns, from the head down to the margin.</summary>
    public static Place Cell(int column, int columns, int across = 1, float top = Head, float bottom = Margin)
    {
        var from = (float)column / columns;
        var to = (float)(column + across) / columns;
        var left = Margin - (2 * Margin - Gap) * from;
        var right = Margin - Gap - (2 * Margin - Gap) * to;
        return new((left + right) / 2, (bottom - top) / 2, right - left, -top - bottom, new(from, 0), new(to, 1), new(0.5f));
    }

    /// <summary>The place of a group in the left half, or in the right one.</summary>
    public static Place Half(bool right, float top = Head, float bottom = Margin) => Cell(right ? 1 : 0, 2, 1, top, bottom);

    /// <summary>
    /// The place in one half of a group that <c>grows</c>. All such groups keep together whatever their size: the middle of each lies
    /// so many of its own units above their common one, which is that of the room below the head.
    /// </summary>
    public static Place Group(bool right, float y, float height) =>
        Half(right).Amid((Margin - Head) / 2, 0) with { Pivot = new(0.5f, 0.5f - y / height) };

    protected override void Fit(Vector2 canvas)
    {
        foreach (var part in parts.Keys.Where(static part => !part.Alive).ToArray()) parts.Remove(part);
        var filled = Fills;
        Fills = IsWide && parts.Keys.Any(static part => part is not Header);
        if (Fills && !filled) Remember();
        var rail = tabs ? TabBar.Rail : 0;
        Zoom = Fills ? Growth : 1;
        Place = Fills ? Place.At(Growth * rail / 2, 0, canvas.X / Growth - rail, canvas.Y / Growth) : Narrow;
        foreach (var (part, places) in parts)
        {
            if (places.IsExtra) part.Active = Fills;
            if (Fills) Stand(part);
            else if (filled) Return(part, places);
        }
        Turned.Raise();
    }

    void Remember()
    {
        foreach (var (part, places) in parts) parts[part] = places with { Column = part.Place };
    }

    void Stand(Node part)
    {
        var (column, wide, grows, _) = parts[part];
        if (!IsInHead(wide) && wide != Place.Fill()) wide = Within(wide);
        if (!grows)
        {
            part.Place = wide;
            return;
        }
        var drawn = SizeIn(column, App.ColumnWidth, App.ColumnHeight);
        var room = SizeIn(wide, Width, Height);
        part.Zoom = room.Y > 0 ? Math.Min(room.X / drawn.X, room.Y / drawn.Y) : room.X / drawn.X;
        var middle = (wide.AnchorMin + wide.AnchorMax) / 2;
        part.Place = wide with { Width = drawn.X, Height = drawn.Y, AnchorMin = middle, AnchorMax = middle };
    }

    static void Return(Node part, Part places)
    {
        if (places.Grows) part.Zoom = 1;
        part.Place = places.Column;
    }

    static bool IsInHead(Place place) => place is { AnchorMin.Y: 1, Y: > -Head };

    Place Within(Place place)
    {
        var share = Math.Min(1, (Widest + 2 * Margin) / Width);
        return place with { AnchorMin = Narrowed(place.AnchorMin), AnchorMax = Narrowed(place.AnchorMax) };

        Vector2 Narrowed(Vector2 anchor) => anchor with { X = 0.5f + (anchor.X - 0.5f) * share };
    }

    static Vector2 SizeIn(Place place, float width, float height) =>
        new Vector2(place.Width, place.Height) + (place.AnchorMax - place.AnchorMin) * new Vector2(width, height);

    readonly record struct Part(Place Column, Place Wide, bool Grows, bool IsExtra = false);
}
