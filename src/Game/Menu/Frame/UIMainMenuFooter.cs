/*
 * Turns taps on the menu's tabs into changes of panel and keeps the badges on them. A tap passes a
 * guard against the lock and the panel already open, then the tab's own checks, and last opens the
 * panel and locks the tabs briefly. The badges are worked out from stored settings and server data
 * when their Set methods are called, so a change in that data shows after the next call.
 */
using State = Strivane.Game.MainMenuUIPanelState;

namespace Strivane.Game;

/// <summary>The footer of the main menu: where its tabs lead, and their badges.</summary>
public sealed class UIMainMenuFooter : MenuFooter
{
    const float LockTime = 0.1f;

    readonly Badge mEquipmentBadge, mStoreBadge, mBadgeRed;
    bool mCanClickButton = true;

    public UIMainMenuFooter() : base("UIMainMenuFooter")
    {
        mEquipmentBadge = Mark(btnEquipments);
        mStoreBadge = Mark(BtnStore);
        mBadgeRed = Mark(BtnPVP, "BadgeRed");
        btnEquipments.Silent = true;
        Put(new Label("TxtVersion", $"V {NetworkConstant.GetAppVersion()}")
        {
            Style = Letter.Note.Right,
            Color = Palette.Hint.Fade(0.6f),
            Place = Place.BottomRight(-116, 20, 200, 30),
        }, Place.BottomLeft(TabBar.Rail / 2 - 52, 34, 200, 30));
    }

    static State Panel => Navigator._OnlineCurrState;

    public override void OnBtnHomeClicked()
    {
        if (!mCanClickButton || Panel == State.MainMenuScreen) return;
        App.Log.Info($"========OnBtnHomeClicked=========  :  {Panel}");
        App.Log.Info($"========mCanClickButton=========  :  {mCanClickButton}");
        IntroSceneCanvas.LogStoreLeft();
        Open(State.MainMenuScreen);
    }

    public override void OnClickEquipments()
    {
        if (!mCanClickButton || Panel == State.PanelEquipment) return;
        HideFTUE();
        // Stored before the checks below, so the badge stays away even if the panel can't open
        // this time.
        App.Settings.Set(Constant.prefasFTUEEquipmentBadgeShown, 1);
        SetEquipmentBadge();
        if (!Needs.Server() || !Needs.Equipment()) return;
        PanelEquipment.Instance?.CurrentEquipmentTab = EquipmentTab.STRIKER;
        IntroSceneCanvas.LogStoreLeft();
        // Asked before Open, while the panel the player comes from is still the current one.
        if (Panel == State.MainMenuScreen) StrivaneAllEvents.EquipmentsVisited("default");
        Open(State.PanelEquipment);
    }

    public override void OnClickPVP()
    {
        if (!mCanClickButton || Panel is State.PVPChallengePanel or State.PanelPVP) return;
        HideFTUE();
        // Hides the badge without storing it as seen, so SetEquipmentBadge can bring it back.
        mEquipmentBadge.Active = false;
        if (!Needs.Server()) return;
        // The inbox mark picks the list once and is then cleared, so the next visit starts with
        // the friends again. Both are set before the canvas opens the panel.
        Hub.CurrentScrollViewEnabled = Hub.isFromInbox ? ScrollViewEnabled.Recent : ScrollViewEnabled.FbFriends;
        Hub.isFromInbox = false;
        Hub.ompGameType = OMPGameType.PlayWithPrivateCode;
        App.Get<IntroSceneCanvas>().OnClickPVP();
        SocketPlayerCount.GetChallengeCount();
        // This tab doesn't go through Open, so it has to set the lock itself.
        OnClickAnyButton();
    }

    public override void OnClickMoreGames()
    {
        if (!mCanClickButton || Panel == State.PanelEvent) return;
        HideFTUE();
        Open(State.PanelEvent);
    }

    public override void OnStoreBtnClick()
    {
        if (!mCanClickButton || Panel == State.Store) return;
        HideFTUE();
        if (!Needs.Server()) return;
        StrivaneAllEvents.StoreVisited("coin");
        Open(State.Store);
    }

    /// <summary>Marks the friends' tab while a challenge or a request waits.</summary>
    public void SetBadge() => mBadge.Active =
        (Hub.dataManager.PlayerProfileData.loginType != LoginType.Facebook || SeesFriends)
        && (Hub.socketChallengeCountData.d.challengeCount > 0 || SocketAddBuddy.HasPendingBuddies);

    public void SetStoreBadge() => mStoreBadge.Active =
        App.Settings.GetInt(Constant.LimitedTimeOfferShown) == 0 && Hub.dataManager.appJSONData.offer.time_limited_offer != 0
        && GameUtility.IsPromotionRunning(GameUtility.GetPromotionEndDate());

    public void SetEquipmentBadge() => mEquipmentBadge.Active = App.Settings.GetInt(Constant.prefasFTUEEquipmentBadgeShown) == 0;

    public void EnableDisableRedBadge(bool shown) => mBadgeRed.Active = shown;

    /// <summary>Ignores the tabs for a moment.</summary>
    public void OnClickAnyButton()
    {
        mCanClickButton = false;
        // Drops an earlier release, so the lock runs its full time from the latest call: locked at
        // 0 and again at 0.06, the tabs wake at 0.16 and not at 0.1.
        Cancel(StopClick);
        After(LockTime, StopClick);
    }

    protected override void OnWake() => SetEquipmentBadge();

    protected override void OnShow()
    {
        base.OnShow();
        SetStoreBadge();
        EnableDisableRedBadge(App.Settings.GetInt(Constant.redBadgeKey) == 1);
    }

    void StopClick() => mCanClickButton = true;

    void Open(State panel)
    {
        OnClickAnyButton();
        IntroSceneCanvas.OpenTab(panel);
    }
}
