namespace Strivane.Game;

/// <summary>The daily rewards in day order; version 0 means that no table is held.</summary>
public sealed class V2_DailyRewardJsonData
{
    public int version;
    public List<V2_DailyRewardJsonItem> items = [];

    /// <summary>A day beyond the table has its last entry, one before it the first.</summary>
    public int IndexOf(V2_DailyRewardStatus today) => Math.Max(1, Math.Min(today.currentDay, items.Count)) - 1;

    public (int Coins, int Cash) RewardOf(V2_DailyRewardStatus today)
    {
        var item = items.ElementAtOrDefault(IndexOf(today));
        if (item == null) return default;
        return (Math.Max(0, item.coins), item.CashOf(isRepeat: today.firstCollect != 1));
    }
}

/// <summary>One day. The cash is that of the first time and of every further time.</summary>
public sealed class V2_DailyRewardJsonItem
{
    public List<int> cash = [];
    public int day;
    public int coins;
    public V2_DailyRewardJsonFrame frame = new();
    public V2_DailyRewardJsonFrame puck = new();

    public int CashOf(bool isRepeat) => Math.Max(0, cash.ElementAtOrDefault(isRepeat ? 1 : 0));
}

/// <summary>A piece of equipment as a gift; a negative id is none.</summary>
public sealed class V2_DailyRewardJsonFrame
{
    public int id = -1;
    public int idVersion;
}
