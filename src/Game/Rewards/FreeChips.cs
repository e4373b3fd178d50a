namespace Strivane.Game;

/// <summary>The menu's card of the free rewards: how many are ready, and the way to wheel and videos. It counts their times down.</summary>
public sealed class FreeChips : Node
{
    static readonly TimeSpan longestGap = TimeSpan.FromMinutes(1);

    readonly LinkCard card;
    readonly Badge badge;
    FreeRewardsWindow? window;
    DateTime ticked = GameUtility.UtcNow;

    public FreeChips() : base("FreeChips")
    {
        Add(card = new LinkCard("BtnFreeRewards", "gift", "_Free rewards"));
        badge = card.Add(Badge.News());
        card.Clicked.Add(this, OpenWindow);
    }

    /// <summary>Null outside the menu.</summary>
    public static FreeChips? Instance => App.Current.Find<FreeChips>();

    /// <summary>The time to the next free spin, as it is shown.</summary>
    public static string timer => GetTimerFormatted(Spins.Time.timer);

    static GameManager Hub => GameManager.Instance;
    static bool IsAtHome => LoadUnloadOnlineModePannel.GetInstance()?._OnlineCurrState == MainMenuUIPanelState.MainMenuScreen;

    public static string GetTimerFormatted(int timer) => RewardLook.Clock(timer);
    /// <summary>Whole seconds since the start of 2019, by this machine's clock.</summary>
    public static int GetCurrentTime() => (int)(App.Current.Now - new DateTime(2019, 1, 1)).TotalSeconds;

    public static bool IsDataValidated() => Hub.dataManager.spinWheelRoot.d.values.Count > 0;

    public void OnClickedSpinWheel()
    {
        if (IsAtHome && Needs.Internet()) SpinWheelClick(argPNS: false);
    }

    /// <summary>Opens the wheel; with <paramref name="argPNS"/> for who came by its reminder, before any other popup.</summary>
    public void SpinWheelClick(bool argPNS)
    {
        NotificationScheduler.Instance.WOFRecieved = false;
        if (KnowsTime() && !BelongsToFirstMatch()) OpenWheel(argPNS);
    }

    /// <summary>Opens the wheel only while the line stands.</summary>
    public void ToggleWheel()
    {
        if (KnowsTime() && Needs.Server()) OpenWheel(isReminded: false);
    }

    public void OnVideoClick()
    {
        if (!IsAtHome) return;
        if (Hub.dataManager.PlayerProfileData.loginType == LoginType.None) Hub.toastMsg.ShowToast(Needs.Missing);
        else if (Needs.Server()) AdFlow.Open(from: MainMenuUIPanelState.MainMenuScreen);
    }

    /// <summary>The older way to a video, which pays nothing.</summary>
    public void ShowVideoAd()
    {
        var buttons = ButtonHandler.Instance;
        if (buttons == null || !Needs.Internet()) return;
        if (buttons.b_watch_video && !RewardVideo.IsReady) return;
        if (buttons.b_watch_video) WatchVideo.Instance.InvokedWatchAgain();
        buttons.b_watch_video = false;
        buttons.CallReplayVideoAd();
    }

    /// <summary>The time to the next spin has changed.</summary>
    public void CheckAndSetTimer()
    {
        Hub.dataManager.isSpinWheelTimerRunning = Spins.IsClockRunning;
        FreeRewardsEvent();
    }

    /// <summary>Counts the videos' times down by a second.</summary>
    public void ContinueTimerForVideoReward() => RefHolderOnline.GetInstance()?.adFlowRef?.TempCountDownTimer();

    // The clocks go on behind every panel of the menu.
    protected override void OnWake()
    {
        Every(1, Tick);
        SessionManager.Instance.onRewardTablesArrived.Add(this, FreeRewardsEvent);
        MySocketManager.Instance.ConnectionChanged.Add(this, stands =>
        {
            if (stands) AskTimes();
        });
    }

    protected override void OnShow()
    {
        EventManager.Instance.RegisterEvent(InternetReachability.EInternetCheck.InternetCheck, OnInternetStatusChange);
        FreeRewardsEvent();
    }

    protected override void OnHide() =>
        App.Find<EventManager>()?.UnRegisterEvent(InternetReachability.EInternetCheck.InternetCheck, OnInternetStatusChange);

    void OnInternetStatusChange(bool connected) => FreeRewardsEvent();

    static void AskTime(bool isOnPause) => ItroGameController.GetInstance()?.RequestSpinWheelTime(isOnPause);

    static void AskTimes()
    {
        AskTime(isOnPause: true);
        SessionManager.Instance.RequestMenuAds();
    }

    static bool KnowsTime()
    {
        if (Spins.Time.timer != -1) return true;
        Hub.toastMsg.ShowToast(Needs.Missing);
        AskTime(isOnPause: true);
        return false;
    }

    // The wheel keeps out of the way once, right after the first match.
    bool BelongsToFirstMatch()
    {
        const string key = Constant.prefasFTUEMatchRecentlyCompleted;
        var belongs = App.Settings.GetInt(key) == 1 || (Hub.dataManager.PlayerProfileData.ftue == 0 && !App.Settings.Has(key));
        if (belongs) App.Settings.Set(key, 0);
        return belongs && window is not { IsOpen: true };
    }

    void OpenWheel(bool isReminded)
    {
        window?.Close();
        if (!IsDataValidated()) App.Log.Error($"Error in {Name} SpinData null");
        else if (PopupPriority.Instance?.IsAskedFor(PriorityPanelState.SpinWheel) == false)
        {
            var entry = isReminded ? PopupAnimationType.Default : PopupAnimationType.TopEntry;
            PopupPriority.Offer(isReminded ? 1 : 100, PriorityPanelState.SpinWheel, entry);
        }
    }

    void OpenWindow()
    {
        if (!IsAtHome) return;
        (window ??= App.Get<IntroSceneCanvas>().AddAbove(new FreeRewardsWindow(this))).Reopen();
        window.Refresh();
    }

    void Tick()
    {
        // A machine that sleeps doesn't count.
        var now = GameUtility.UtcNow;
        if ((now - ticked).Duration() > longestGap) AskTimes();
        ticked = now;
        if (Spins.Time.timer > 0) CountSpinTimeDown();
        ContinueTimerForVideoReward();
        CheckAndSetTimer();
    }

    static void CountSpinTimeDown()
    {
        Spins.Time.timer = Math.Max(0, Spins.Time.timer - 1000);
        if (Spins.Time.timer > 0) return;
        Spins.IsOwed = false;
        AskTime(isOnPause: false);
    }

    void FreeRewardsEvent()
    {
        var ready = (Hub._IsSpinWheelTimeFetched && Spins.IsReady ? 1 : 0) + (VideoLadder.Ready > 0 ? 1 : 0);
        if (!ThirdParty.Instance.IsInternetAvailable()) ready = 0;
        badge.Text = $"{ready}";
        badge.Active = ready > 0;
        card.Caption = CaptionFor(ready);
        if (window is { Active: true }) window.Refresh();
    }

    static string CaptionFor(int ready)
    {
        if (ready > 0) return Phrase.Of("_{0} ready", ready);
        return Spins.IsClockRunning ? Phrase.Of("_Spin in {0}", timer) : "";
    }

    [Preview("free-rewards")]
    static Node Preview() => MenuPreviews.Open(MainMenuUIPanelState.MainMenuScreen, static _ =>
    {
        var coins = VideoLadder.Coins.Table;
        coins.currentIndex = coins.values.Count;
        coins.timer = 5_330_000;
        Hub._IsSpinWheelTimeFetched = true;
        Spins.Time.timer = 27_730_000;
        Instance!.OpenWindow();
    });
}
