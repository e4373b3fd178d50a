namespace Strivane.Game;

/// <summary>One kind of downloaded content: which keys it wants, where their pictures go, and how far it has come.</summary>
/// <param name="wanted">The keys that the configuration lists and the game lacks, each with what takes its picture.</param>
public sealed class ContentCategory(ABTAG tag, string name, Func<ABConfig, IEnumerable<ContentCategory.Asset>> wanted)
{
    public ABTAG Tag => tag;

    /// <summary>As the log calls it.</summary>
    public string Name { get; } = name;

    /// <summary>The same, in the line that counts its keys.</summary>
    public string CountedAs { get; init; } = name;

    public ABStatus Status { get; internal set; } = ABStatus.NONE;

    /// <summary>Failed attempts in this run.</summary>
    public int RetryCount { get; internal set; }

    /// <summary>Pictures that are loaded.</summary>
    public int Count { get; internal set; }

    /// <summary>Those of the present attempt.</summary>
    public List<Asset> Assets { get; private set; } = [];

    internal void Choose(ABConfig configuration) => Assets = [.. wanted(configuration)];

    public sealed record Asset(string Key, Action Store);
}
