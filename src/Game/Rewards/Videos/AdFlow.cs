/*
 * Shows one of two reward ladders at a time and turns a watched video into a claim for that
 * ladder's next tier. A row's tap goes through OnBtnClick and AdBtnClicked to WatchVideoAds, which
 * repeats until a video runs, and from there to Claim. Refresh redraws rows, badges, stage and
 * skip button from the ladders, so the other methods change state and then call it.
 * TempCountDownTimer counts the tables down itself and therefore needs a call every second, also
 * while the panel is hidden.
 */
using Material.Icons;
using static Strivane.Game.FirebaseConstants;
using Seen = Strivane.Game.FirebaseManager.VideoRewardButtonSeenType;

namespace Strivane.Game;

/// <summary>The panel of the free gifts: a ladder of coins and one of cash, each tier for a video, and then some hours of rest.</summary>
public sealed class AdFlow : MenuPanel
{
    /// <summary>
    /// Seconds between two attempts at a video, and the height from the top of the first tier's
    /// card to the bottom of the third's: 3 rows of 272, less the card's inset of 12 at either end,
    /// is 792.
    /// </summary>
    const float AttemptsEvery = 4, ThreeTiers = 792;

    /// <summary>Where its back button leads.</summary>
    public MainMenuUIPanelState prevScreen = MainMenuUIPanelState.MainMenuScreen;

    readonly SegmentedSwitch tabs;
    readonly Badge[] badges;
    readonly VideoStage stage;
    readonly Node content;
    readonly Label note;
    readonly PrimaryButton btnSkip;
    readonly RewardVideo video;
    /// <summary>
    /// Ladders whose run-out time has already led to a request, so that a timer resting at 0
    /// doesn't ask again every second.
    /// </summary>
    readonly HashSet<VideoLadder> ended = [];
    VideoLadder shown = VideoLadder.Coins;
    /// <summary>
    /// isClaiming spans the time from a claim or skip request to its answer and holds off further
    /// ones. isTimeUnknown is set on coming back from a pause without internet, and cleared when
    /// the tables are next asked for, not when they arrive.
    /// </summary>
    bool isClaiming, isTimeUnknown;

    public AdFlow()
    {
        var page = Add(new Page(tabs: true));
        page.Put(new Header("_Free gift", purse: true));
        page.Put(tabs = new SegmentedSwitch("Tabs", "_Coins", "_Cash") { Place = Place.Box(40, 164, 1000, 88) },
            Page.Cell(0, 12, across: 5).AtTop(Page.Head, 88));
        badges = [tabs.Mark(0), tabs.Mark(1)];
        page.Put(stage = new VideoStage { Place = Place.Box(40, 280, 1000, 420) },
            Page.Cell(0, 12, across: 5).AtTop(Page.Head + 88 + Page.Gap, ThreeTiers - 88 - Page.Gap));
        var tiers = new Column("Content") { Padding = 12, Place = Place.TopWide(0, 0) };
        var list = new ScrollView("Scroll View", content: tiers) { Fades = true, Place = Place.Fill(0, 704, 0, 366) };
        // Raised by the column's padding and the card's own inset, 12 each, so that the first card
        // is level with the top of the left half.
        var ladder = Page.Cell(5, 12, across: 7, top: Page.Head - 2 * tiers.Padding, bottom: 0);
        content = page.Put(list, ladder with { X = ladder.X + Page.Margin / 2, Width = ladder.Width + Page.Margin }).Content;
        page.Put(note = new Label("Note", "_After the last one, new videos come in some hours.")
        {
            Style = Letter.SmallBody.Centered.Wrapped,
            Color = Palette.Muted,
            Place = Place.Bottom(0, 290, 1000, 44),
        }, Page.Cell(0, 12, across: 5).AtTop(Page.Head + ThreeTiers + Page.Gap, 88));
        page.Put(btnSkip = new PrimaryButton("BtnSkipTime")
        {
            Sign = MaterialIconKind.Video,
            Active = false,
            Place = Place.Bottom(0, 290, 1000, 128),
        }, Page.Cell(0, 12, across: 5).AtTop(Page.Head + ThreeTiers + Page.Gap, 128));
        Add(video = new RewardVideo());
        tabs.Chosen.Add(this, tab => Choose(VideoLadder.Both[tab]));
        btnSkip.Clicked.Add(this, OnSkipClicked);
    }

    public static AdFlow? Instance => RefHolderOnline.GetInstance()?.adFlowRef;

    /// <summary>It was entered from the prompt after a lost online match.</summary>
    public static bool IsActivatedFromMatchLoss
    {
        get => AdController.instance.IsFlowAfterMatchLoss;
        set => AdController.instance.IsFlowAfterMatchLoss = value;
    }

    /// <summary>Which ladder the last video was asked for.</summary>
    public bool isCoinClicked { get; private set; } = true;

    static SessionManager Session => SessionManager.Instance;
    static bool IsOnline => ThirdParty.Instance.IsInternetAvailable();
    IEnumerable<AdFlowScrollObj> Rows => content.Children.OfType<AdFlowScrollObj>();

    public static void Open(MainMenuUIPanelState from)
    {
        var navigator = LoadUnloadOnlineModePannel.GetInstance();
        Instance?.SetPreviousScreen(from);
        navigator?.OnlineTransitionToState(MainMenuUIPanelState.VideoAdsScreen, isblackBgOn: false, argFlash: true);
    }

    public void SetPreviousScreen(MainMenuUIPanelState previousScreen) => prevScreen = previousScreen;

    /// <summary>The end of the older way to a video. It claims no tier, and so pays nothing.</summary>
    public void OnClaimClicked() => Refresh();

    /// <summary>A second has passed, whether the panel is shown or not. A time that has run out is followed by the server's word.</summary>
    public void TempCountDownTimer()
    {
        // After a return without internet, the first second that finds a connection asks once;
        // AskTables then clears the flag.
        var asks = isTimeUnknown && IsOnline;
        foreach (var ladder in VideoLadder.Both)
        {
            if (ladder.Table.timer > 0) ended.Remove(ladder);
            ladder.Table.timer = Math.Max(0, ladder.Table.timer - 1000);
            // With 1000 left, the timer falls to 0, Add answers true and the tables are asked for.
            // A second later Add answers false, and nothing is asked until a timer above 0 has
            // taken the ladder out of the set. The |= runs Add even if asks is already true, so
            // both ladders are recorded and one request serves both.
            if (ladder.Table.timer <= 0) asks |= ended.Add(ladder);
        }
        if (asks) AskTables();
        Refresh();
    }

    /// <summary>Shows a video for the next tier of a ladder, as soon as there is one.</summary>
    public void AdBtnClicked(bool isCoinBtnClicked)
    {
        isCoinClicked = isCoinBtnClicked;
        // A new tap ends the attempts under way, so that a single series runs, and for the ladder
        // tapped last. It starts after 0.2 seconds and goes on until WatchVideoAds or OnHide
        // cancels it.
        Cancel(WatchVideoAds);
        if (!video.IsRunning && !isClaiming) Every(AttemptsEvery, WatchVideoAds, first: 0.2f);
    }

    protected override void OnWake()
    {
        Session.onRewardTablesArrived.Add(this, JsonRequestArrived);
        App.Paused.Add(this, OnApplicationPause);

        ButtonHandler.Instance?.Rewarded.Add(this, OnClaimClicked);
    }

    protected override void OnShow()
    {
        AskTables();
        if (!RewardVideo.IsReady) AdController.instance.RequestVideo(null);
        if (Hub.dataManager.appJSONData.free_reward.enable_tab is not (0 or 1 or 2))
            App.Log.Info("Error: Invalid value encountered in free_reward.enable_tab in AppJSONData");
        var coins = VideoLadder.Coins;
        var cash = VideoLadder.Cash;
        tabs.Offer(0, coins.IsOffered);
        tabs.Offer(1, cash.IsOffered);
        // Cash comes first if it isn't locked and coins either are locked or have no next tier
        // while cash has one. With both unlocked, coins all collected and cash at its second tier,
        // the panel opens on cash. If both are used up, it opens on coins, as long as those are
        // offered.
        var prefersCash = !cash.IsLocked && (coins.IsLocked || (coins.Next == null && cash.Next != null));
        Choose(!coins.IsOffered || (cash.IsOffered && prefersCash) ? cash : coins);
    }

    protected override void OnHide()
    {
        Cancel(WatchVideoAds);
        App.Find<AdController>()?.IsFlowAfterMatchLoss = false;
        btnSkip.Active = false;
        // Claim made the header await an answer. Once the panel is hidden no prize will fly from
        // it, so the header is released now; the late answer finds the panel hidden and releases
        // it again.
        if (isClaiming) ItroGameController.GetInstance()?.uiMainMenuHeader.Receive();
        isClaiming = false;
    }

    void OnApplicationPause(bool paused)
    {
        if (paused) return;
        if (IsOnline) AskTables();
        else isTimeUnknown = true;
    }

    void AskTables()
    {
        isTimeUnknown = false;
        Session.RequestMenuAds();
    }

    void JsonRequestArrived()
    {
        // Skips are counted within one wait, so the count starts afresh once a table arrives with
        // no time left.
        foreach (var ladder in VideoLadder.Both.Where(static ladder => ladder.Table.timer <= 0 && ladder.Skips != 0)) ladder.Skips = 0;
        Refresh();
    }

    void Choose(VideoLadder ladder)
    {
        shown = ladder;
        tabs.Show(ladder.IsCash ? 1 : 0);
        // Refresh rebuilds rows only when their number differs from the tiers', so a switch
        // between ladders of equal length would otherwise keep the old rows.
        content.DestroyChildren();
        Refresh();
        if (ladder.Waiting == 0) return;
        Hub.firebaseManager.FireVideoRewardButtonSeen((IsActivatedFromMatchLoss, ladder.IsCash) switch
        {
            (true, true) => Seen.FreeAdsCashAfterLoss,
            (true, false) => Seen.FreeAdsCoinAfterLoss,
            (false, true) => Seen.FreeAdsCash,
            (false, false) => Seen.FreeAdsCoin,
        });
    }

    void Refresh()
    {
        // The countdown calls this every second, also while the panel is hidden.
        if (!Visible) return;
        var tiers = shown.Table.values;
        // Rows are kept while their number fits, so that the refresh of every second doesn't cut
        // off a tap or a row's animation.
        if (Rows.Count() != tiers.Count)
        {
            content.DestroyChildren();
            for (var i = 0; i < tiers.Count; i++) content.Add(new AdFlowScrollObj(i, tiers.Count)).Clicked.Add(this, OnBtnClick);
        }
        foreach (var (row, tier) in Rows.Zip(tiers)) row.Show(tier, shown.Table.currentIndex, shown.IsLocked);
        foreach (var (badge, ladder) in badges.Zip(VideoLadder.Both))
        {
            badge.Text = $"{ladder.Waiting}";
            badge.Active = ladder != shown && ladder.Waiting > 0;
        }
        stage.Show(shown, isTimeUnknown);
        SetupSkipButton();
    }

    void SetupSkipButton()
    {
        var offers = shown.Next == null && shown.CanSkip;
        var hours = shown.Rule.skip_time_hr;
        // Compared before Active is set below, so the offer is reported when it appears and not at
        // every refresh. OnHide switches the button off, and so the next opening reports it again.
        if (offers && !btnSkip.Active) Hub.firebaseManager.FireVideoRewardButtonSeen(Seen.FreeRewardSkip);
        btnSkip.Active = offers;
        note.Active = shown.Waiting > 0;
        btnSkip.Text = Phrase.Of(hours == 1 ? "SKIP {0} HR" : "SKIP {0} HRS", hours);
    }

    // Whichever row is tapped, the video is for the next tier.
    void OnBtnClick()
    {
        if (OfflineDataHandler.Instance.ClaimAgain(shown.ClaimPath, $"{shown.Table.currentIndex}")) return;
        // The order matters: internet and video are checked only if there is a tier to earn, so a
        // tap on a finished ladder raises no message from them.
        if (isClaiming) Hub.toastMsg.ShowToast(Constant.strConnectingtoserver);
        else if (shown.Next != null && Needs.Internet() && RewardVideo.Prepare()) AdBtnClicked(!shown.IsCash);
    }

    void WatchVideoAds()
    {
        // Taken from the tap and not from the shown tab, which may have changed between two
        // attempts.
        var ladder = isCoinClicked ? VideoLadder.Coins : VideoLadder.Cash;
        if (!Needs.Internet()) OnClickBack();
        else if (ladder.Next is { } tier)
        {
            var pattern = IsActivatedFromMatchLoss ? videoDayAfterLoss : videoDay;
            var key = string.Format(pattern, ladder.Table.currentIndex + 1, ladder.Type, tier.price);
            // Each attempt is reported, also while no video has loaded.
            Hub.firebaseManager.FireVideoRewardStart(key);
            video.Watch(() => Claim(ladder), loaderTag: nameof(AdFlow));
            // No video has started, so the series isn't cancelled and the next attempt follows in
            // 4 seconds. Every other way through ends at the Cancel below.
            if (!video.IsRunning) return;
        }
        Cancel(WatchVideoAds);
    }

    void Claim(VideoLadder ladder)
    {
        // Tier and index are held here because the table may have moved on by the time the answer
        // comes, while the prize must still fly from the row that earned it.
        var tier = ladder.Next;
        if (tier == null) return;
        var index = ladder.Table.currentIndex;
        var purse = ItroGameController.GetInstance()?.uiMainMenuHeader;
        isClaiming = Hub.dataManager.PlayerProfileData.loginType != LoginType.None;
        if (isClaiming) purse?.Await(0, 0);
        if (ladder.IsCash) Session.MenuAdsCashClaimRequest(index, ClaimRequestArrived);
        else Session.MenuAdsClaimRequest(index, ClaimRequestArrived);
        if (!ladder.IsCash) StrivaneAllEvents.RewardVideoAdShown($"{tier.price}", "reward_video");

        void ClaimRequestArrived(int earned) => video.Afterwards(() =>
        {
            if (!Alive) return;
            isClaiming = false;
            Refresh();
            // FlyReward takes coins first and then cash: 400 earned on a tier of type 1 goes in as
            // 0 and 400. With nothing earned, the panel hidden or no such row, the header is
            // released without a flight.
            if (earned > 0 && Visible && Rows.ElementAtOrDefault(index) is { } row)
                CoinAnimator.Instance.FlyReward(row.Collect(), tier.type == 1 ? 0 : earned, tier.type == 1 ? earned : 0);
            else purse?.Receive();
        });
    }

    void OnSkipClicked()
    {
        // Held, so that the skip still goes to this ladder if another is shown by the end of the
        // video.
        var ladder = shown;
        if (isClaiming || OfflineDataHandler.Instance.ClaimAgain(NetworkConstant.skipFreeRewardTimer, ladder.Type)) return;
        video.Watch(keyFreeRewardSkip, () =>
        {
            Hub.firebaseManager.FireVideoReward(keyFreeRewardSkip);
            isClaiming = true;
            Session.SkipFreeRewardTimer(ladder.Type, ladder.Rule.skip_time_hr, _ =>
            {
                isClaiming = false;
                Refresh();
            });
        });
    }

    protected override void OnBackKey()
    {
        if (!video.IsRunning) FlashTo(prevScreen);
    }

    [Preview("watch-videos")]
    static Node Climbing() => Previewed(static () => VideoLadder.Coins.Table.currentIndex = 1);

    [Preview("watch-videos-wait")]
    static Node Resting() => Previewed(static () =>
    {
        foreach (var ladder in VideoLadder.Both)
        {
            ladder.Table.currentIndex = ladder.Table.values.Count;
            // An index equal to the number of tiers leaves no next one, and the time comes to 17
            // hours, 42 minutes and 10 seconds.
            ladder.Table.timer = 63_730_000;
        }
    });

    [Preview("watch-videos-locked")]
    static Node Locked() => Previewed(static () =>
    {
        Hub.dataManager.PlayerProfileData.coins = 64_000;
        Hub.dataManager.PlayerProfileData.cash = 400;
    });

    static Node Previewed(Action before)
    {
        Hub.isAppJSONDataFetched = true;
        App.Current.Get<HouseAds>().LoadTime = 0; // so that a video is ready
        return MenuPreviews.Open(MainMenuUIPanelState.VideoAdsScreen, before: before);
    }
}
