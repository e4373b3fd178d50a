namespace Strivane.Game;

/// <summary>Cards of an item, or an amount, as a chest or a pack gives them. Level and count are the item's after the gift.</summary>
public sealed class RewardCard
{
    public int rewardType = -1;
    public int rewardCategory;
    public int amount;
    public int inventoryId = -1;
    public int inventoryType;
    public int cardCount;
    public int maxCardCount;
    public int itemType;
    public int cardType;
    public int level;
    public int cardReceived;
    public int state;
    public ExtraCurrency currency = new();
}

/// <summary>What is paid for cards that are of no use any more.</summary>
public sealed class ExtraCurrency
{
    public int currencyType;
    public int amount;
    public int extraCards;
}
