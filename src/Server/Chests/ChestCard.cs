namespace Strivane.Server;

/// <summary>One card out of a chest, by the names of the wire. Level, count and state are the item's afterwards.</summary>
public sealed record ChestCard(int rewardCategory, int rewardType, int itemType,
    int amount = -1, int inventoryType = -1, int inventoryId = -1, int cardType = 0, int cardReceived = -1, int cardCount = -1,
    int maxCardCount = -1, int level = 0, int state = -1, SpareCoins? currency = null)
{
    const int Pieces = 0, Video = 1, Money = 2, Inventory = 2;

    public static ChestCard Mystery() => new(Video, Inventory, Inventory);

    public static ChestCard Of(bool isCash, int amount) => new(Money, isCash ? 1 : 0, isCash ? 1 : 0, amount);

    public static ChestCard Of(ItemKind kind, Item item, Holding held, int received, SpareCoins spare) => new(
        Pieces, Inventory, Inventory, -1, (int)kind, item.Id, item.Card, received, held.Cards,
        held.Owned ? item.Upgrades?.ElementAtOrDefault(held.Level)?.CardRequired ?? 0 : item.CardRequired,
        held.Level, (int)(held.Owned ? ItemState.Owned : item.State), spare);
}

/// <summary>What is paid for pieces that are of no use any more.</summary>
public sealed record SpareCoins(int currencyType, int amount, int extraCards);
