namespace Strivane.Game;

/// <summary>Some files on their way: how much of them has come, and what went wrong first.</summary>
public sealed class ContentDownload(List<ContentStore.Location> locations)
{
    readonly Dictionary<ContentStore.Location, float> shares = [];
    int ended;

    public bool IsDone => ended == locations.Count;
    public string? Error { get; private set; }

    /// <summary>The share of all their bytes.</summary>
    public float Fraction => shares.Sum(static it => it.Value * Weight(it.Key)) / locations.Sum(Weight);

    internal void Tell(ContentStore.Location location, float share) => shares[location] = share;

    internal void End(ContentStore.Location location, string? error)
    {
        if (error == null) shares[location] = 1;
        Error ??= error;
        ended++;
    }

    static float Weight(ContentStore.Location location) => Math.Max(1, location.size);
}
