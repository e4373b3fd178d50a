/*
 * Places the rows again whenever the size or the children change, choosing by whether the window
 * is wider than high. ArrangeWide computes two columns directly. ArrangeColumn takes the rows that
 * have active nodes, adds the tip if there is room, and shares the spare height first among rows,
 * then gaps, then margins.
 */
namespace Strivane.Game;

/// <summary>
/// Shares the height of the main screen among its rows: in a tall window they grow, and a tip fills what is left. In a wide one
/// the match stands on the left with the chests below it, and the other ways into the game on the right.
/// </summary>
sealed class MenuShelves : Node
{
    const float Gap = 24, WidestGap = 44;

    const float HeroShare = 0.56f, ChestsWidth = 1000, ChestsHeight = 348, LinksHeight = 131;

    readonly Node tip = new TipsTextScroller { Rests = true }, hero, chests;
    readonly Node[] modes, links;
    readonly Shelf[] all;

    public MenuShelves(Node hero, Node[] online, Node[] alone, Node[] links, Node chests) : base("Shelves")
    {
        this.hero = hero;
        this.chests = chests;
        this.links = links;
        modes = [.. online, .. alone];
        all = [new([hero], 474, 590), new(online, 232, 320), new(alone, 212, 240), new(links, 108, 140), new([chests], 348, 348)];
        // Comes last, since a change of children arranges at once and needs the rows above.
        foreach (var node in all.SelectMany(static shelf => shelf.Nodes).Append(tip)) Add(node);
    }

    /// <summary>A row of nodes of one width, and how high it may be.</summary>
    sealed record Shelf(Node[] Nodes, float Least, float Most);

    protected override void OnChildrenChanged() => Arrange();

    protected override void OnArrange()
    {
        if (Width > Height) ArrangeWide();
        else ArrangeColumn();
    }

    void ArrangeWide()
    {
        tip.Active = false;
        var left = MathF.Round(HeroShare * (Width - Gap));
        chests.Zoom = left / ChestsWidth;
        var below = chests.Active ? chests.Zoom * ChestsHeight : 0;
        hero.Place = Place.Box(0, 0, left, Height - below - (below > 0 ? Gap : 0));
        // The box keeps its unzoomed size and is centred on the space that the zoomed chests fill.
        // With left at 1120 the zoom is 1.12, and the box starts at 60.
        chests.Place = Place.Box((left - ChestsWidth) / 2, Height - (below + ChestsHeight) / 2, ChestsWidth, ChestsHeight);

        Node[] ways = Array.FindAll(modes, static node => node.Active), ends = Array.FindAll(links, static node => node.Active);
        // Needs at least three active modes. Seven give rows of 2, 2 and 3.
        Node[][] rows = [.. ways[..^3].Chunk(2), ways[^3..]];
        var room = Height - (ends.Length > 0 ? LinksHeight + Gap : 0);
        // One gap is added before dividing because n rows have n - 1 gaps: a room of 845 in three
        // rows gives about 265.7 each.
        var height = (room + Gap) / rows.Length - Gap;
        foreach (var (row, nodes) in rows.Index()) PutRight(nodes, left + Gap, row * (height + Gap), height);
        PutRight(ends, left + Gap, Height - LinksHeight, LinksHeight);
    }

    void PutRight(Node[] nodes, float left, float top, float height)
    {
        var width = (Width - left + Gap) / nodes.Length - Gap;
        for (var i = 0; i < nodes.Length; i++) nodes[i].Place = Place.Box(left + i * (width + Gap), top, width, height);
    }

    void ArrangeColumn()
    {
        chests.Zoom = 1;
        var shelves = Shelves();
        var spareShelf = new Shelf([tip], 96, 112);
        tip.Active = Spare(shelves) >= spareShelf.Least + Gap;
        // Keeps the chests at the bottom, with the tip just above them.
        if (tip.Active) shelves.Insert(shelves.Count - (chests.Active ? 1 : 0), spareShelf);

        // In a window that is too low the rows keep their least height and run over.
        var spare = Math.Max(0, Spare(shelves));
        var stretch = shelves.Sum(static shelf => shelf.Most - shelf.Least);
        var grown = Math.Min(1, spare / stretch);
        var left = spare - grown * stretch;
        // With all five rows and the tip, a height of 1730 leaves 140 of a stretch of 280, so rows
        // grow by half. At 2000 they are full with 130 left: gaps stop at 44, and the last 30 is
        // split above and below.
        var gap = Math.Min(WidestGap, Gap + left / Math.Max(1, shelves.Count - 1));
        var top = (left - (gap - Gap) * (shelves.Count - 1)) / 2;
        foreach (var (nodes, least, most) in shelves)
        {
            var height = MathF.Round(least + grown * (most - least));
            Put(nodes, MathF.Round(top), height);
            top += height + gap;
        }
    }

    List<Shelf> Shelves()
    {
        var shown = all.Select(static shelf => shelf with { Nodes = Array.FindAll(shelf.Nodes, static node => node.Active) });
        // Rows without active nodes are dropped, so Put never divides by zero.
        return [.. shown.Where(static shelf => shelf.Nodes.Length > 0)];
    }

    void Put(Node[] nodes, float top, float height)
    {
        var gap = nodes.Length > 3 ? 20 : Gap;
        var width = (Width - gap * (nodes.Length - 1)) / nodes.Length;
        for (var i = 0; i < nodes.Length; i++) nodes[i].Place = Place.Box(i * (width + gap), top, width, height);
    }

    float Spare(List<Shelf> shelves) => Height - shelves.Sum(static shelf => shelf.Least) - Gap * (shelves.Count - 1);
}
