namespace Strivane.Game;

/// <summary>The reports about chests. Their keys are spelt as the dashboards know them.</summary>
public static class GachaAnalytics
{
    const string Items = "chest_unlock_items", Source = "gatcha_chest";

    static FirebaseManager Reports => GameManager.Instance.firebaseManager;

    public static void ChestOpenWithCash(string type, int val) => Reports.FireSpendCash($"gacha_chest_quickopen_{type}", val);
    public static void SpendCashSkipChestTimeEvent(string chestName, int amount) => Reports.FireSpendCash($"gatcha_chest_{chestName}", amount);
    public static void ChestOpenAnother(string chestName, int val) => Reports.FireSpendCash($"gacha_chest_similar_{chestName}", val);
    public static void ChestOpenEvent(string type) => Reports.FireChestOpen($"treasure_{type}");
    public static void VideoRewardSkipEvent(string chestName) => Reports.FIreVideoGachaEvent($"chest_time_skip_{chestName}");
    public static void VideoRewardMysteryEvent(string chestName) => Reports.FIreVideoGachaEvent($"mystry_unlock_{chestName}");

    public static void AnalyticOfRewards(string chestName, GachaCard card)
    {
        if (card.CardType == CardType.WALLET)
        {
            if (card.IsCash) Reports.FireEarnCash(Source, card.RewardValue);
            else Reports.FireEarnCoins(Source, card.RewardValue);
            Reports.FireChestUnlockItems(Items, $"{(card.IsCash ? CurrencyType.CASH : CurrencyType.COIN)}_{chestName}");
        }
        else if (card.RewardValue > 0) Reports.FireEarnCoins("gatcha_chest_compensate_coins", card.RewardValue);
        else Reports.FireChestUnlockItems(Items, card.Item is { } item ? $"{card.Itemtype}_{chestName}_{item.title}" : $"{card.CardType}_{chestName}");
    }

    public static void FireAllNewEquipmentEvents(List<GachaCard> cards)
    {
        foreach (var card in cards)
        {
            if (card.IsLocked || card.Item is not { } item) continue;
            Reports.FireNewEquipment($"{$"{card.Itemtype}".ToLowerInvariant()}_{item.title}");
            if (card.Opens) Reports.FireFullyUnlockItem(card.Itemtype, (EuipmentCardStatus)item.card, item.title, card.Reward.cardReceived);
        }
    }
}
