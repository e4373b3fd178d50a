namespace Strivane.Kit;

/// <summary>
/// A page whose column is drawn on a canvas 1920 high. On a higher one the gaps between its groups share what there is more:
/// the first stays at the top, the last keeps its distance from the bottom, and nothing else grows.
/// </summary>
public class Spread(bool tabs = false, string name = "Column") : Page(tabs, name)
{
    const float Drawn = 1920;

    readonly List<(Node Group, float Y, float Share)> groups = [];

    /// <summary>Adds a group below those that are there, with so many shares for the gap above it.</summary>
    public T Put<T>(T group, float share = 1) where T : Node
    {
        groups.Add((group, group.Place.Y, groups.Count == 0 ? 0 : share));
        return Add(group);
    }

    /// <summary>The same, with the group's place in a wide window.</summary>
    public T Put<T>(T group, Place wide, bool grows = false, float share = 1) where T : Node =>
        base.Put(group.Parent == null ? Put(group, share) : group, wide, grows);

    /// <summary>Adds the head of the page.</summary>
    public new Header Put(Header head)
    {
        groups.Add((head, head.Place.Y, 0));
        return base.Put(head);
    }

    protected override void OnResize() => Arrange();

    protected override void OnArrange()
    {
        if (Fills) return;
        groups.RemoveAll(static group => !group.Group.Alive);
        var share = (Height - Drawn) / Math.Max(1, groups.Sum(static group => group.Share));
        var moved = 0f;
        foreach (var (group, y, shares) in groups)
        {
            moved += shares * share;
            group.Y = y - moved;
        }
    }
}
