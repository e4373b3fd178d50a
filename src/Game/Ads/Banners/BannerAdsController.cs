using static Strivane.Game.BannerScreen;
using Panel = Strivane.Game.MainMenuUIPanelState;
using Queued = Strivane.Game.PriorityPanelState;

namespace Strivane.Game;

/// <summary>
/// Shows and hides the banner. It follows the menu's panels and the queued popups by itself; other screens announce themselves.
/// </summary>
public sealed class BannerAdsController() : Node("BannerAdsController")
{
    static readonly Dictionary<Panel, BannerScreen> allowMenuItemToShowBannerAds = new()
    {
        [Panel.OnlineSelectModePanel] = BANNER_ONLINE_GAMESELECT,
        [Panel.EnterNamePannel] = BANNER_PASS_AND_PLAY_GAMETYPE,
        [Panel.ChallengeModeScreen] = BANNER_TRICKSHOT_LEVEL,
        [Panel.GameTypePannel] = BANNER_COPUTER_GAMETYPE,
        [Panel.SearchingPlayerPannel] = BANNER_MATCHMAKING,
        [Panel.Online1v1SelectModePanel] = BANNER_ONLINE_ONE_V_ONE_SELECTION,
        [Panel.SandboxModeSelectPanel] = BANNER_SANDBOX_SELECTION,
        [Panel.QueenChestInfo] = BANNER_QUEEN_CHEST,
    };

    static readonly Dictionary<Queued, BannerScreen> allowPopupScreenToShowBanner = new()
    {
        [Queued.SpinWheel] = BANNER_SPINWHEEL,
        [Queued.LoginRequiredScreen] = BANNER_LOGINREQUIREDSCREEN,
        [Queued.VIPLoungeScreen] = BANNER_VIPLOUNGESCREEN,
        [Queued.MicrophonePermission] = BANNER_MICROPHONEPERMISION,
        [Queued.PanelReferAndEarn] = BANNER_INVITE_AND_EARN,
        [Queued.PanelReferAndEarnReward] = BANNER_INVITE_AND_EARN_REWARD,
    };

    Queued? currentPriorityPanelState;
    Routine? delayCoroutine;
    bool isAdVisible;
    float ratio;

    /// <summary>The screen that has asked for the banner last; and in which scene, and when.</summary>
    (BannerScreen Screen, string Scene, double Time) asked;

    /// <summary>A notification at the head of the screen has taken the banner's turn.</summary>
    public bool isNotificationEnable { get; private set; }

    static AdController Ads => AdController.instance;

    /// <summary>The last queued popup that may carry a banner is still on the screen.</summary>
    bool IsPopupShown => currentPriorityPanelState is { } popup && PopupPriority.Instance!.CheckForActiveScreen(popup);

    /// <summary>A screen tells that it has come (true) or gone.</summary>
    public static void onDidBannerShow(BannerScreen screen, bool show) =>
        App.Current.Find<BannerAdsController>()?.OnDidBannerShow(screen, show);

    /// <summary>For a match's routine: ends when there is a banner to show.</summary>
    public static IEnumerable<Wait> WaitForBannerAds()
    {
        while (!Ads.IsAdAvailable(AdType.BANNER)) yield return Wait.Seconds(Constant.bannerAdsWaitTime);
    }

    protected override void OnWake()
    {
        App.Scenes.Changed.Add(this, OnSceneChanged);
        App.Get<InternetCheck>().onConnectionUpdate.Add(this, CheckInternet_OnCurrentNetworkStatus);
        GameManager.Instance.dataManager.OnProfileSaved.Add(this, () =>
        {
            if (Ads is { isBannerShowing: true } && Ads.CheckForNoAdsPurchase()) BannerShowAndHide(false);
        });
    }

    protected override void OnStart() => PopupPriority.Instance!.onGetCurrentPopup.Add(this, OnGetCurrentPopup);

    // A window can change its shape, and with it the answer.
    protected override void OnResize()
    {
        if (!Visible || ratio == App.Ratio) return;
        ratio = App.Ratio;
        if (!isAdVisible) return;
        if (!BannerAdValidator.CanShowBannerAd(asked.Screen, true)) BannerShowAndHide(false);
        else if (!Ads.isBannerShowing) ValidateAdStatus(asked.Screen, true);
    }

    // No banner outlasts its scene. The new one may have asked for its own as it woke.
    void OnSceneChanged(string scene)
    {
        if (asked.Scene != scene || asked.Time != App.Time)
        {
            asked = default;
            ValidateAdStatus(BANNER_NONE, false);
        }
        var changes = LoadUnloadOnlineModePannel.GetInstance()?.AllMainMenuStateChangeEvent;
        changes?.Remove(OnUIStateChanged);
        changes?.Add(this, OnUIStateChanged);
    }

    void OnUIStateChanged(Panel panel)
    {
        Stop(delayCoroutine);
        delayCoroutine = Run(ScreenWithDelay());
    }

    // A change of panels may be announced and then refused. So this waits until the menu is at rest, and looks which panel is shown.
    IEnumerable<Wait> ScreenWithDelay()
    {
        var menu = LoadUnloadOnlineModePannel.GetInstance()!;
        yield return Wait.Until(() => !menu.Alive || menu is { inTransition: false, IsAnimOver: true });
        if (menu.Alive) ScreenTransation(menu._OnlineCurrState);
    }

    void ScreenTransation(Panel? panel)
    {
        if (panel != null && allowMenuItemToShowBannerAds.TryGetValue(panel.Value, out var screen)) ValidateAdStatus(screen, true);
        else if (!IsPopupShown) ValidateAdStatus(BANNER_NONE, false);
    }

    void OnGetCurrentPopup(Queued state, bool entry)
    {
        if (!allowPopupScreenToShowBanner.TryGetValue(state, out var screen))
        {
            ValidateAdStatus(BANNER_NONE, !entry && isAdVisible);
            isAdVisible = false;
            return;
        }
        currentPriorityPanelState = entry ? state : null;
        if (entry) ValidateAdStatus(screen, true);
        else ScreenTransation(LoadUnloadOnlineModePannel.GetInstance()?._OnlineCurrState);
    }

    void OnDidBannerShow(BannerScreen screen, bool show)
    {
        if (screen == BANNER_NOTIFICATION)
        {
            isNotificationEnable = !show;
            ValidateAdStatus(screen, show && isAdVisible);
            return;
        }
        ValidateAdStatus(screen, show);
        isAdVisible = show;
    }

    void ValidateAdStatus(BannerScreen screen, bool isTrue)
    {
        if (isTrue && !BannerAdValidator.IsPlain(screen)) asked = (screen, App.Scenes.Active, App.Time);
        if (!isTrue || !Ads.IsAdAvailable(AdType.BANNER))
        {
            if (screen != BANNER_NOTIFICATION) isAdVisible = false;
            BannerShowAndHide(false);
            return;
        }
        isAdVisible = true;
        if (isNotificationEnable) BannerShowAndHide(false);
        // A notification or popup that goes gives the banner back, and has no switch of its own. So the screen that asked last decides.
        else if (BannerRule.Of.ContainsKey(asked.Screen) && BannerAdValidator.CanShowBannerAd(asked.Screen, true))
        {
            FireAnalytics(screen);
            BannerShowAndHide(true);
        }
        else Ads.SetLogText($"No banner on {screen}");
    }

    static void BannerShowAndHide(bool isTrue)
    {
        if (isTrue) Ads.ShowBanner(AdType.BANNER);
        else Ads.HideBanner(AdType.BANNER);
    }

    static void FireAnalytics(BannerScreen screen)
    {
        var name = BannerRule.Of.GetValueOrDefault(screen)?.Reported?.Invoke();
        if (name != null) GameManager.Instance.firebaseManager.FireBannerAds(name);
    }

    static void CheckInternet_OnCurrentNetworkStatus(string e)
    {
        if (e != "true" || Ads.IsAdAvailable(AdType.BANNER)) return;
        if (!BannerAdValidator.IsLowerEnd(LowerEndTagPlacment.NONE)) Ads.RequestBanner(AdType.BANNER);
    }
}
