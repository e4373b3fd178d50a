namespace Strivane.Game;

/// <summary>
/// Shares the main screen among the ways into the game that there are. With all of them each has the look's measure;
/// with fewer the tiles stand closer in rows and grow, and a tip fills what is left.
/// </summary>
sealed class MenuShelves : Node
{
    const float Gap = 24, WidestGap = 44;

    readonly Node hero, tip = new TipsTextScroller { Rests = true };
    readonly Node?[] tiles, links;
    readonly Node? chests;

    public MenuShelves(Node hero, Node[] tiles, Node?[] links, Node? chests) : base("Shelves")
    {
        (this.hero, this.tiles, this.links, this.chests) = (hero, tiles, links, chests);
        foreach (var node in tiles.Concat(links).Concat([tip, chests]).Prepend(hero).OfType<Node>()) Add(node);
    }

    /// <summary>A row of nodes of one width, and how high it may be.</summary>
    sealed record Shelf(Node[] Nodes, float Least, float Most);

    protected override void OnChildrenChanged() => Arrange();

    protected override void OnArrange()
    {
        var shelves = Shelves();
        var spareShelf = new Shelf([tip], 96, 112);
        tip.Active = Spare(shelves) >= spareShelf.Least + Gap;
        if (tip.Active) shelves.Insert(shelves.Count - (chests is { Active: true } ? 1 : 0), spareShelf);

        var (spare, stretch) = (Math.Max(0, Spare(shelves)), shelves.Sum(static shelf => shelf.Most - shelf.Least));
        var grown = Math.Min(1, spare / stretch);
        var left = spare - grown * stretch;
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
        var modes = Shown(tiles);
        var first = modes.Length > 3 ? modes.Length / 2 : 0;
        Shelf[] all = [new([hero], 474, 590), TileRow(modes[..first]), TileRow(modes[first..]), new(Shown(links), 108, 140), new(Shown(chests), 348, 348)];
        return [.. all.Where(static shelf => shelf.Nodes.Length > 0)];
    }

    void Put(Node[] nodes, float top, float height)
    {
        var gap = nodes.Length > 3 ? 20 : Gap;
        var width = (Width - gap * (nodes.Length - 1)) / nodes.Length;
        for (var i = 0; i < nodes.Length; i++) nodes[i].Place = Place.Box(i * (width + gap), top, width, height);
    }

    float Spare(List<Shelf> shelves) => Height - shelves.Sum(static shelf => shelf.Least) - Gap * (shelves.Count - 1);

    static Shelf TileRow(Node[] tiles) => tiles.Length switch { > 3 => new(tiles, 212, 240), 3 => new(tiles, 232, 320), _ => new(tiles, 232, 520) };

    static Node[] Shown(params Node?[] nodes) => [.. nodes.OfType<Node>().Where(static node => node.Active)];
}
