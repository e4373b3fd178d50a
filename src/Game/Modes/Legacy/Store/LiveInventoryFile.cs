namespace Strivane.Game.Modes.Legacy;

/// <summary>What the old store sells.</summary>
public sealed class LiveInventoryFile
{
    public List<LiveProductInfo> liveInventory = [];
}

/// <summary>A product of the old store.</summary>
public sealed class LiveProductInfo
{
    public ProductType productType;
    public LiveItemsCategory itemCategory;
    public string productId = "";
    public string displayName = "";
    public int purchaseReward;
}

public enum LiveItemsCategory { GEMS, COIN }

/// <summary>How often a product can be bought.</summary>
public enum ProductType { Consumable, NonConsumable, Subscription }
