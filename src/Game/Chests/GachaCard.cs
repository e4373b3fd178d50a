namespace Strivane.Game;

public enum CardType { INVENTORY, WALLET, MISTRY }

/// <summary>One card out of a chest: pieces of an item, money, or a mystery that a video uncovers. Make it before the equipment takes it.</summary>
public sealed class GachaCard
{
    const int ForVideo = 1, Money = 2, Cash = 1;

    public GachaCard(RewardCard reward)
    {
        Reward = reward;
        CardType = reward.rewardCategory == ForVideo ? CardType.MISTRY
            : reward.rewardCategory == Money || reward.amount > 0 ? CardType.WALLET
            : CardType.INVENTORY;
        if (CardType != CardType.INVENTORY) return;
        Item = GameManager.Instance.dataManager.equipmentDataRoot.GetEquipmentOnId(Itemtype, reward.inventoryId);
        Opens = Item?.state == EuipmentItemStatus.LOCKED && !IsLocked;
    }

    public RewardCard Reward { get; }
    public CardType CardType { get; }
    public EquipmentItemData? Item { get; }

    /// <summary>These pieces have opened the item.</summary>
    public bool Opens { get; }

    public EquipmentItemType Itemtype => (EquipmentItemType)Reward.inventoryType;
    public bool IsLocked => Reward.state == (int)EuipmentItemStatus.LOCKED;
    public bool IsCash => CardType == CardType.WALLET && Reward.rewardType == Cash;

    /// <summary>What it pays: its amount, or the coins for repeated pieces.</summary>
    public int RewardValue => CardType == CardType.WALLET ? Reward.amount : Reward.currency?.amount ?? 0;

    /// <summary>Money of no amount makes no card.</summary>
    public static List<GachaCard> CreateGachaCards(IEnumerable<RewardCard> rewards) =>
        [.. rewards.Select(static reward => new GachaCard(reward)).Where(static card => card.CardType != CardType.WALLET || card.RewardValue > 0)];

    public EquipmentItemData ToEquipmentData() => new()
    {
        id = Reward.inventoryId,
        level = Reward.level,
        cardRequired = Reward.maxCardCount,
        cardCount = Reward.cardCount,
        state = (EuipmentItemStatus)Reward.state,
    };
}
