namespace Strivane.Game;

/// <summary>The equipment inventory: the server's catalogue with the player's state in it.</summary>
public sealed class EquipmentDataRoot
{
    public EquipmentData d = new();
    public string m = "";
    public int f;

    /// <summary>The items of a kind, or null for <see cref="EquipmentItemType.NONE"/>.</summary>
    public List<EquipmentItemData>? GetEquipmentData(EquipmentItemType kind) => kind switch
    {
        EquipmentItemType.PUCK => d.pucks,
        EquipmentItemType.FRAME => d.frames,
        EquipmentItemType.STRIKER => d.strikers,
        EquipmentItemType.AVATAR => d.avatars,
        EquipmentItemType.EMOJI => d.emojis,
        EquipmentItemType.TRAIL => d.trails,
        _ => null,
    };

    /// <summary>The item with an id; emojis have none.</summary>
    public EquipmentItemData? GetEquipmentOnId(EquipmentItemType kind, int id) =>
        kind == EquipmentItemType.EMOJI ? null : GetEquipmentData(kind)?.Find(item => item.id == id);

    /// <summary>Takes an item's cards, state and level, and its amount when it has one.</summary>
    public void Update(List<EquipmentItemData> list, EquipmentItemData item)
    {
        var held = list.Find(held => held.id == item.id);
        if (held == null) return;
        held.cardCount = item.cardCount;
        held.state = item.state;
        held.level = item.level;
        if (item.amount >= 0) held.amount = item.amount;
    }

    /// <summary>Takes what a chest's card says of an item, and tells the cells that show it.</summary>
    public void UpdateData(EquipmentItemType kind, EquipmentItemData item)
    {
        var list = GetEquipmentData(kind);
        if (kind == EquipmentItemType.EMOJI || list == null) return;
        Update(list, item);
        GachaService.Instance.Events.EquipmentDataUpdateEvent.Raise(kind, item.id);
    }
}

/// <summary>The items by kind; version 0 means that no catalogue is held.</summary>
public sealed class EquipmentData
{
    public List<EquipmentItemData> frames = [];
    public List<EquipmentItemData> pucks = [];
    public List<EquipmentItemData> strikers = [];
    public List<EquipmentItemData> avatars = [];
    public List<EquipmentItemData> trails = [];
    public List<EquipmentItemData> emojis = [];
    public int version;
}

/// <summary>One item: its price, its cards, its state.</summary>
public sealed class EquipmentItemData
{
    public int amount = -1; // the price; for an item that costs videos, those still to watch
    public int maxAmount = -1;
    public string title = "";
    public int id;
    public int active;
    public int card; // an EuipmentCardStatus
    public int lobbyId; // counted from 1
    public int unlockLevel; // the player's level that brings it, if one does
    public int cardRequired;
    public int cardCount;
    public int level;
    public int isSet;
    public EuipmentCurrencyType currencyType;
    public EuipmentItemStatus state = EuipmentItemStatus.LOCKED;
    public Spend spend = new();
    public List<EquipmentUpgrade> upgrades = []; // entry n is level n + 1

    public int pLevel => level;

    public bool IsMaxedOut() => upgrades.Count > 0 && level >= upgrades.Count;

    /// <summary>The level to be reached next; the last one when there is no higher.</summary>
    public EquipmentUpgrade? GetCurrentUpgrade() => IsMaxedOut() ? upgrades[^1] : upgrades.ElementAtOrDefault(level);

    /// <summary>The level reached, whose values hold now.</summary>
    public EquipmentUpgrade? PreviousUpgrade() => IsMaxedOut() ? upgrades[^1] : upgrades.ElementAtOrDefault(level - 1);

    /// <summary>A level counted from 1; the last one when it lies beyond.</summary>
    public EquipmentUpgrade? GetUpgrade(int level) => upgrades.ElementAtOrDefault(Math.Min(level, upgrades.Count) - 1);
}

/// <summary>One level of a striker; values from 0 to 100.</summary>
public sealed class EquipmentUpgrade
{
    public int level;
    public bool trajectory;
    public int power;
    public int aim;
    public int time;
    public int cardRequired;
    public UpgradeCard upgradeCurrency = new();
}

/// <summary>The price of a level.</summary>
public sealed class UpgradeCard
{
    public EuipmentCurrencyType currencyType;
    public int amount = -1;
}

/// <summary>The price of sending an emoji; type 0 is coins, anything else cash.</summary>
public sealed class Spend
{
    public int amt;
    public int type;
    public bool isdefault;
}
