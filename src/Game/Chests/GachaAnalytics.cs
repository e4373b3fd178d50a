namespace Strivane.Game;

/// <summary>The reports about chests. Their keys are spelt as the dashboards know them.</summary>
public sealed class GachaAnalytics
{
    const string Items = "chest_unlock_items", Source = "gatcha_chest";

    /// <summary>The cards being shown come from a milestone of the goals, whose money has keys of its own.</summary>
    public bool IsGoalsChestOpened { get; set; }
    public ChestType LastOpenedGoalsChest { get; set; }

    static FirebaseManager firebase => GameManager.Instance.firebaseManager;

    public static void ChestOpenWithCash(string type, int val) => firebase.FireSpendCash($"gacha_chest_quickopen_{type}", val);
    public static void SpendCashSkipChestTimeEvent(string chestName, int amount) =>
        firebase.FireSpendCash($"gatcha_chest_{chestName}", amount);
    public static void ChestOpenAnother(string chestName, int val) => firebase.FireSpendCash($"gacha_chest_similar_{chestName}", val);
    public static void EarnCompensateCoins(int amount) => firebase.FireEarnCoins("gatcha_chest_compensate_coins", amount);
    public static void VideoRewardSkipEvent(string chestName) => firebase.FIreVideoGachaEvent($"chest_time_skip_{chestName}");
    public static void VideoRewardMysteryEvent(string chestName) => firebase.FIreVideoGachaEvent($"mystry_unlock_{chestName}");
    public static void WatchAdForParallelUnlock(string chestName) => firebase.FireGachaParallelUnlock(chestName);
    public static void WatchAdToReduceTime(string duration) => firebase.FireGachaWatchAdToReduceTime(duration);
    public static void ChestCollectedEvent(string chestName) => firebase.FireGachaChestCollected(chestName);
    public static void VideoEvenVirtualCurrency(int amount) => firebase.FIreDoubleDailyVideoEvent(Source, amount);
    public static void FtueEvent(string keyValue) => firebase.FireGachaFTUE(keyValue);

    public static void FullyUnlockItem(EquipmentItemType itemType, EuipmentCardStatus rarity, string name, int cardCount) =>
        firebase.FireFullyUnlockItem(itemType, rarity, name, cardCount);

    public static void NewEquipmentEvent(string argKey, string argValue)
    {
        var text = string.Format(argKey, argValue);
        App.Current.Log.Info($" [Gacha Analytics] New equipment : {text}");
        firebase.FireNewEquipment(text);
    }

    public static void FireAllNewEquipmentEvents(List<GachaCard> cards)
    {
        foreach (var card in cards)
        {
            var item = card.Item;
            if (card.IsLocked || item == null) continue;
            NewEquipmentEvent($"{card.Itemtype}_{{0}}".ToLowerInvariant(), item.title);
            if (card.Opens) FullyUnlockItem(card.Itemtype, (EuipmentCardStatus)item.card, item.title, card.CardReceived);
        }
    }

    public static void ChestUnlockItems(string typeChest, string valueName, string type) =>
        firebase.FireChestUnlockItems(Items, $"{valueName}_{typeChest}_{type}");

    public void ChestUnlockItems(string typeChest, string valueName)
    {
        if (!IsGoalsChestOpened) firebase.FireChestUnlockItems(Items, $"{valueName}_{typeChest}");
    }

    public void ChestOpenEvent(string type)
    {
        if (!IsGoalsChestOpened) firebase.FireChestOpen($"treasure_{type}");
    }

    public void EarnCashEvent(int amount)
    {
        firebase.FireEarnCash(IsGoalsChestOpened ? $"goals_cash_{LastOpenedGoalsChest}" : Source, amount);
        if (IsGoalsChestOpened) firebase.FireChestUnlockItems(Items, $"goals_cash_{LastOpenedGoalsChest}");
    }

    public void EarnCoinEvent(int amount)
    {
        firebase.FireEarnCoins(IsGoalsChestOpened ? $"goals_coin_{LastOpenedGoalsChest}" : Source, amount);
        if (IsGoalsChestOpened) firebase.FireChestUnlockItems(Items, $"goals_coins_{LastOpenedGoalsChest}");
    }

    public void AnalyticOfRewards(string chestName, GachaCard card)
    {
        App.Current.Log.Info($"{chestName}, {card.RewardCurrency}, {card.Item?.title}, {card.RewardValue}");
        if (card.CardType == CardType.WALLET)
        {
            if (card.IsCash) EarnCashEvent(card.RewardValue);
            else EarnCoinEvent(card.RewardValue);
            ChestUnlockItems(chestName, $"{card.RewardCurrency}");
        }
        else if (card.AdditionalCoinReward > 0) EarnCompensateCoins(card.AdditionalCoinReward);
        else if (card.Item is { } item) ChestUnlockItems(chestName, $"{card.Itemtype}", item.title);
        else ChestUnlockItems(chestName, $"{card.CardType}");
    }
}
