/*
 * Turns what happens with chests into named reports and passes them to the FirebaseManager. The
 * static methods only build a key and forward it, while the instance methods also look at
 * IsGoalsChestOpened, which with LastOpenedGoalsChest decides the keys for money and silences the
 * general chest reports. Both properties must therefore be set before the rewards are reported.
 * AnalyticOfRewards is the entry for a single card and picks the reports that fit it.
 */
namespace Strivane.Game;

/// <summary>The reports about chests. Their keys are spelt as the dashboards know them.</summary>
public sealed class GachaAnalytics
{
    const string Items = "chest_unlock_items", Source = "gatcha_chest";

    /// <summary>The cards being shown come from a milestone of the goals, whose money has keys of its own.</summary>
    public bool IsGoalsChestOpened { get; set; }
    /// <summary>
    /// Read only while IsGoalsChestOpened is true. Unset it is BRONZE, the enum's zero, so set it
    /// together with the flag.
    /// </summary>
    public ChestType LastOpenedGoalsChest { get; set; }

    static FirebaseManager Reports => GameManager.Instance.firebaseManager;

    public static void ChestOpenWithCash(string type, int val) => Reports.FireSpendCash($"gacha_chest_quickopen_{type}", val);
    public static void SpendCashSkipChestTimeEvent(string chestName, int amount) =>
        Reports.FireSpendCash($"gatcha_chest_{chestName}", amount);
    public static void ChestOpenAnother(string chestName, int val) => Reports.FireSpendCash($"gacha_chest_similar_{chestName}", val);
    public static void EarnCompensateCoins(int amount) => Reports.FireEarnCoins("gatcha_chest_compensate_coins", amount);
    public static void VideoRewardSkipEvent(string chestName) => Reports.FIreVideoGachaEvent($"chest_time_skip_{chestName}");
    public static void VideoRewardMysteryEvent(string chestName) => Reports.FIreVideoGachaEvent($"mystry_unlock_{chestName}");
    public static void WatchAdForParallelUnlock(string chestName) => Reports.FireGachaParallelUnlock(chestName);
    public static void WatchAdToReduceTime(string duration) => Reports.FireGachaWatchAdToReduceTime(duration);
    public static void ChestCollectedEvent(string chestName) => Reports.FireGachaChestCollected(chestName);
    public static void VideoEvenVirtualCurrency(int amount) => Reports.FIreDoubleDailyVideoEvent(Source, amount);
    public static void FtueEvent(string keyValue) => Reports.FireGachaFTUE(keyValue);

    public static void FullyUnlockItem(EquipmentItemType itemType, EuipmentCardStatus rarity, string name, int cardCount) =>
        Reports.FireFullyUnlockItem(itemType, rarity, name, cardCount);

    /// <summary>
    /// The key is a format pattern with {0} where the value goes: "striker_{0}" and "Comet" give
    /// "striker_Comet".
    /// </summary>
    public static void NewEquipmentEvent(string argKey, string argValue)
    {
        var text = string.Format(argKey, argValue);
        App.Current.Log.Info($" [Gacha Analytics] New equipment : {text}");
        Reports.FireNewEquipment(text);
    }

    public static void FireAllNewEquipmentEvents(List<GachaCard> cards)
    {
        foreach (var card in cards)
        {
            var item = card.Item;
            // Cards that are still locked, and those without an item such as money, are no new
            // equipment.
            if (card.IsLocked || item == null) continue;
            // The doubled braces leave a literal {0} for NewEquipmentEvent to fill. Only the
            // pattern is put in lower case, so the title keeps its capitals.
            NewEquipmentEvent($"{card.Itemtype}_{{0}}".ToLowerInvariant(), item.title);
            if (card.Opens) FullyUnlockItem(card.Itemtype, (EuipmentCardStatus)item.card, item.title, card.CardReceived);
        }
    }

    /// <summary>
    /// The key's order differs from that of the parameters: ("GOLD", "STRIKER", "Comet") gives
    /// "STRIKER_GOLD_Comet". Unlike the overload with two parameters, it reports for goals chests
    /// too.
    /// </summary>
    public static void ChestUnlockItems(string typeChest, string valueName, string type) =>
        Reports.FireChestUnlockItems(Items, $"{valueName}_{typeChest}_{type}");

    public void ChestUnlockItems(string typeChest, string valueName)
    {
        // Goals money is left out here because EarnCashEvent and EarnCoinEvent report it
        // themselves; without this check it would be reported twice.
        if (!IsGoalsChestOpened) Reports.FireChestUnlockItems(Items, $"{valueName}_{typeChest}");
    }

    public void ChestOpenEvent(string type)
    {
        if (!IsGoalsChestOpened) Reports.FireChestOpen($"treasure_{type}");
    }

    public void EarnCashEvent(int amount)
    {
        Reports.FireEarnCash(IsGoalsChestOpened ? $"goals_cash_{LastOpenedGoalsChest}" : Source, amount);
        if (IsGoalsChestOpened) Reports.FireChestUnlockItems(Items, $"goals_cash_{LastOpenedGoalsChest}");
    }

    /// <summary>
    /// For a gold goals chest the amount goes under "goals_coin_GOLD" and the item under
    /// "goals_coins_GOLD"; otherwise just the amount is reported, under the common source.
    /// </summary>
    public void EarnCoinEvent(int amount)
    {
        Reports.FireEarnCoins(IsGoalsChestOpened ? $"goals_coin_{LastOpenedGoalsChest}" : Source, amount);
        if (IsGoalsChestOpened) Reports.FireChestUnlockItems(Items, $"goals_coins_{LastOpenedGoalsChest}");
    }

    /// <summary>
    /// Takes the first case that fits: money, then compensating coins, then an item, then the bare
    /// card type. A card with compensating coins is thus reported as coins and not as an item, even
    /// if it has one.
    /// </summary>
    public void AnalyticOfRewards(string chestName, GachaCard card)
    {
        App.Current.Log.Info($"{chestName}, {card.RewardCurrency}, {card.Item?.title}, {card.RewardValue}");
        if (card.CardType == CardType.WALLET)
        {
            if (card.IsCash) EarnCashEvent(card.RewardValue);
            else EarnCoinEvent(card.RewardValue);
            // Silent for a goals chest, where the call above has already sent the item report, so
            // each money card gives exactly one.
            ChestUnlockItems(chestName, $"{card.RewardCurrency}");
        }
        else if (card.AdditionalCoinReward > 0) EarnCompensateCoins(card.AdditionalCoinReward);
        else if (card.Item is { } item) ChestUnlockItems(chestName, $"{card.Itemtype}", item.title);
        else ChestUnlockItems(chestName, $"{card.CardType}");
    }
}
