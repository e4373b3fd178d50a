namespace Strivane.Game;

public enum CardType { INVENTORY, WALLET, MISTRY }

/// <summary>A card is UNLOCKED until the reveal has shown it, and then AWARDED.</summary>
public enum CardState { UNLOCKED, LOCKED, AWARDED }

public enum CardTier { Common, RARE, EPIC }
public enum CHESTBOX_REWARD_CATEGORY { CARD, WATCH_ADS, CURRENCY, OTHERS }
public enum CHESTBOX_REWARD_TYPE { COIN, CASH, INVENTORY }

/// <summary>One card out of a chest: pieces of an item, money, or a mystery that a video uncovers.</summary>
/// <remarks>Make it before the equipment is updated: it notes whether its pieces open a locked item.</remarks>
public sealed class GachaCard
{
    readonly RewardCard reward;

    public GachaCard(RewardCard reward)
    {
        this.reward = reward;
        CardType = (CHESTBOX_REWARD_CATEGORY)reward.rewardCategory switch
        {
            CHESTBOX_REWARD_CATEGORY.WATCH_ADS => CardType.MISTRY,
            CHESTBOX_REWARD_CATEGORY.CURRENCY => CardType.WALLET,
            _ => reward.amount > 0 ? CardType.WALLET : CardType.INVENTORY,
        };
        if (CardType != CardType.INVENTORY) return;
        Item = GameManager.Instance.dataManager.equipmentDataRoot.GetEquipmentOnId(Itemtype, CellID);
        Opens = Item?.state == EuipmentItemStatus.LOCKED && !IsLocked;
    }

    public CardType CardType { get; }
    public CardState State { get; set; }
    public EquipmentItemData? Item { get; }

    /// <summary>These pieces have opened the item.</summary>
    public bool Opens { get; }

    public EquipmentItemType Itemtype => (EquipmentItemType)reward.inventoryType;
    public int CellID => reward.inventoryId;
    public CardTier CardTier => (CardTier)Math.Clamp(reward.cardType, 0, (int)CardTier.EPIC);
    public int CardReceived => reward.cardReceived;

    // The item's level after this chest, and the pieces that it has and needs for the next.
    public int CardLevel => reward.level;
    public int CurrentCardUgrade => reward.cardCount;
    public int CardUpgradeMax => reward.maxCardCount;

    public bool IsLocked => reward.state == (int)EuipmentItemStatus.LOCKED;
    public bool CanWatchAd => CardType == CardType.MISTRY;
    public bool IsCash => CardType == CardType.WALLET
        && (Is(CHESTBOX_REWARD_TYPE.CASH) || reward is { rewardType: < 0, itemType: (int)CHESTBOX_REWARD_TYPE.CASH });
    public CurrencyType RewardCurrency => IsCash ? CurrencyType.CASH : CurrencyType.COIN;

    /// <summary>The coins for repeated pieces.</summary>
    public int AdditionalCoinReward => reward.currency?.amount ?? 0;

    /// <summary>What it pays, of whatever kind it is.</summary>
    public int RewardValue => CardType == CardType.WALLET ? reward.amount : AdditionalCoinReward;

    /// <summary>Money of no amount makes no card.</summary>
    public static List<GachaCard> CreateGachaCards(IEnumerable<RewardCard> rewards)
    {
        var cards = rewards.Select(static reward => new GachaCard(reward));
        return [.. cards.Where(static card => card.CardType != CardType.WALLET || card.RewardValue > 0)];
    }

    /// <summary>Tells of the next level, if the item has been upgraded since the chest was opened.</summary>
    public void Follow(EquipmentItemData upgraded)
    {
        if (upgraded.level <= CardLevel) return;
        reward.level = upgraded.level;
        reward.cardCount = upgraded.cardCount;
        reward.maxCardCount = upgraded.IsMaxedOut() ? 0 : upgraded.GetCurrentUpgrade()?.cardRequired ?? 0;
    }

    public EquipmentItemData ToEquipmentData() => new()
    {
        id = CellID,
        level = CardLevel,
        cardRequired = CardUpgradeMax,
        cardCount = CurrentCardUgrade,
        state = (EuipmentItemStatus)reward.state,
    };

    bool Is(CHESTBOX_REWARD_TYPE type) => reward.rewardType == (int)type;
}
