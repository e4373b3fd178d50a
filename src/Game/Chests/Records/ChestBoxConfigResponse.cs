namespace Strivane.Game;

/// <summary>The chests on sale.</summary>
public sealed class ChestBoxConfigResponse
{
    public VersionChestsData d = new();
}

public sealed class VersionChestsData
{
    public int version = -1;
    public List<PurchasableChestProperty> chests = [];
}

public sealed class PurchasableChestProperty
{
    public string id = "";
    public string name = "";
    public RewardProperty property = new();
}

/// <summary>The price in cash, and that of a second one bought right after it.</summary>
public sealed class RewardProperty : ChestPromise
{
    public int amount;
    public int amount2;
}
