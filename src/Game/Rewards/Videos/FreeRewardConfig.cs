namespace Strivane.Game;

/// <summary>The free coins and cash for watching a video.</summary>
public sealed class FreeRewardConfig
{
    public int enable_tab = 2;
    public int custom_enabled = 1;
    public FreeRewardConfigData coin = new();
    public FreeRewardConfigData cash = new();

    static DataManager Data => GameManager.Instance.dataManager;

    public bool IsCoinLocked() => IsLocked(Data.watchVideoEncapsulator.d, Data.GetCoins(), coin);
    public bool IsCashLocked() => IsLocked(Data.watchVideoCashEncapsulator.d, Data.GetCash(), cash);

    public override string ToString() => $"enable_tab: {enable_tab}, custom_enabled: {custom_enabled}, coin: {coin}, cash: {cash}";

    // A purse that is full enough locks a ladder, unless that rests half-way.
    bool IsLocked(WatchVideoData table, int purse, FreeRewardConfigData rule) =>
        custom_enabled == 1 && !(table.timer >= 1 && table.currentIndex < table.values.Count) && purse >= rule.minimum_wallet_balance;
}

/// <summary>Who may skip the waiting time, by how much and how often.</summary>
public sealed class FreeRewardConfigData
{
    public int minimum_wallet_balance;
    public float skip_time_hr;
    public int skip_button_frequency;
    public float threshold_hide_skip_hr;

    public override string ToString() => $"minimum_wallet_balance: {minimum_wallet_balance}, skip_time_seconds: {skip_time_hr}, "
        + $"skip_button_frequency: {skip_button_frequency}, seconds_threshold_hide_skip: {threshold_hide_skip_hr}";
}
