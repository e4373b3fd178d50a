namespace Strivane.Kit;

/// <summary>
/// The groups of a screen, placed as on a canvas 1920 high. On a higher one the gaps between them share what there is more:
/// the first stays at the top, the last keeps its distance from the bottom, and nothing else grows.
/// </summary>
public sealed class Spread : Node
{
    const float Drawn = 1920;

    readonly List<(Node Group, float Y, float Share)> groups = [];

    public Spread(string name = "Column") : base(name) => Place = Place.Column();

    /// <summary>Adds a group below those that are there, with so many shares for the gap above it.</summary>
    public T Put<T>(T group, float share = 1) where T : Node
    {
        groups.Add((group, group.Place.Y, groups.Count == 0 ? 0 : share));
        return Add(group);
    }

    protected override void OnResize() => Arrange();

    protected override void OnArrange()
    {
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
