namespace Strivane.Game;

/// <summary>One of the two ladders of video rewards: its table and its rules, as they stand now.</summary>
public sealed record VideoLadder(bool IsCash)
{
    public static readonly VideoLadder Coins = new(IsCash: false), Cash = new(IsCash: true);
    public static readonly IReadOnlyList<VideoLadder> Both = [Coins, Cash];

    /// <summary>How many videos would be paid now.</summary>
    public static int Ready => Both.Sum(static ladder => ladder.Waiting);

    public string Type => IsCash ? "cash" : "coins";
    internal string ClaimPath => IsCash ? NetworkConstant.menuAdsCashOnClaim : NetworkConstant.menuAdsOnClaim;
    public WatchVideoData Table => (IsCash ? Data.watchVideoCashEncapsulator : Data.watchVideoEncapsulator).d;
    public FreeRewardConfigData Rule => IsCash ? Config.cash : Config.coin;

    /// <summary>The tier that the next video pays; null when all are claimed.</summary>
    public WatchVideoValues? Next => Table.values.ElementAtOrDefault(Table.currentIndex);

    public bool IsOffered => Config.enable_tab != (IsCash ? 0 : 1);
    public int Waiting => IsOffered && !IsLocked ? Math.Max(0, Table.values.Count - Table.currentIndex) : 0;

    /// <summary>The purse is too full for it.</summary>
    public bool IsLocked => IsCash ? Config.IsCashLocked() : Config.IsCoinLocked();

    /// <summary>How often the present waiting time has been shortened.</summary>
    public int Skips
    {
        get => App.Current.Settings.GetInt(SkipKey);
        set => App.Current.Settings.Set(SkipKey, value);
    }

    /// <summary>The present waiting time is long enough to be shortened.</summary>
    public bool IsWaitLong => Config.custom_enabled == 1 && Table.timer / 3_600_000f > Rule.threshold_hide_skip_hr;

    public bool CanSkip => IsWaitLong && Rule.skip_time_hr > 0 && Skips < Rule.skip_button_frequency && !IsLocked;

    string SkipKey => IsCash ? Constant.prefCashSkipCount : Constant.prefCoinSkipCount;
    static DataManager Data => GameManager.Instance.dataManager;
    static FreeRewardConfig Config => Data.appJSONData.free_reward;

    /// <summary>Another account comes: how far that one is, the server has yet to say.</summary>
    internal static void BeginAnew()
    {
        foreach (var ladder in Both) ladder.Table.Update(new());
        Data.SaveMenuAdsJson();
    }

    public static VideoLadder? Of(string type) => Both.FirstOrDefault(ladder => ladder.Type == type);
}
