namespace Strivane.Game;

/// <summary>The pieces of other features in the store. A new one is its class and its line here.</summary>
static class StoreParts
{
    public static readonly IReadOnlyDictionary<StorePart, Func<Node>> Makers = new Dictionary<StorePart, Func<Node>>
    {
        [StorePart.Video] = static () => new StoreVideoAds(),
        [StorePart.Chests] = static () => new ChestWindow(),
    };
}
