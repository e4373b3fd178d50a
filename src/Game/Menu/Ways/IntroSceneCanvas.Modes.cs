using State = Strivane.Game.MainMenuUIPanelState;

namespace Strivane.Game;

// The ways from the main menu into the offline modes and the smaller panels. Each sets what the hub must know, and opens its next panel.
public sealed partial class IntroSceneCanvas
{
    static bool IsOnMainScreen => Panel == State.MainMenuScreen;

    /// <summary>An accepted challenge is about to start its match.</summary>
    static bool IsAccepting => PVPNotificationHandler.instance.AcceptBtnClicked;

    public void OnClickVsComputer()
    {
        if (IsAccepting) return;
        Hub.puckCountOfVSComputer = 0;
        Hub.ComputerAIPuckSelection();
        OpenOffline(GameMode.VsCom, State.GameTypePannel, alsoFrom: State.Goals);
    }

    public void OnClickLocalMode()
    {
        if (IsAccepting) return;
        Hub.puckCountOfVSComputer = 0;
        if (OpenOffline(GameMode.Local, State.EnterNamePannel)) Hub.String_Toss = Constant.strHead;
    }

    /// <summary>Starts the match that the panels have set up.</summary>
    public void OnClickPlay()
    {
        if (Profile.s_name.Length > 0 && SceneOf(Hub.gameMode) is { } scene) LoadingScreenManager.LoadScene(scene);
    }

    /// <summary>The way back from a panel that sets up a match; it first closes what explains the games.</summary>
    public void LeaveSetup(State panel)
    {
        if (panelTypeInfo.Active) panelTypeInfo.OnClickClose();
        else if (Panel == panel) Slide(State.MainMenuScreen);
    }

    public void OnClickSettings()
    {
        SetMode(GameMode.Setting);
        if (!IsOnMainScreen) return;
        App.Settings.Set(Constant.keySettingBadge, 1);
        MainMenuButtons.Instance?.EnableDisableBadgeSetting(false);
        Flash(State.SettingsPanel);
    }

    public void OnClickRules()
    {
        if (IsOnMainScreen && !IsAccepting) Slide(State.InfoPanel);
    }

    public void OnClickInbox()
    {
        if (!Needs.Internet() || !IsOnMainScreen || Navigator.inTransition) return;
        Hub.firebaseManager.FireInboxTap(FirebaseManager.InboxTapType.MainMenu);
        PopupPriority.Offer(1, PriorityPanelState.PanelInbox);
    }

    public void OnClickRs10()
    {
        if (CanShowPacks()) Flash(State.Rs10Panel);
    }

    public void OnClickStarterPack()
    {
        if (!CanShowPacks()) return;
        Hub._isStarterPackClicked = true;
        PopupPriority.Offer(100, PriorityPanelState.StarterPackPanel, PopupAnimationType.Flash);
    }

    public void OnDailyGoalsClick()
    {
        if (!Needs.Server()) return;
        Hub.isGoalFromMenu = true;
        Flash(State.Goals);
    }

    /// <summary>Inviting friends takes an account: a guest is asked to sign in, and then goes on.</summary>
    public void OnReferAndEarnClick()
    {
        if (!IsOnMainScreen || !Needs.Internet()) return;
        if (Profile.loginType == LoginType.GuestLogin)
        {
            Hub.onLogingComplete.Clear();
            Hub.onLogingComplete.Add(this, OnLogingComplete);
            Hub.mFromReferEarn = true;
            PopupPriority.Offer(100, PriorityPanelState.LoginRequiredScreen);
            return;
        }
        Hub.referralRedirectType = FirebaseManager.ReferralRedirectType.Direct;
        PopupPriority.Offer(100, PriorityPanelState.PanelReferAndEarn);
    }

    public void OnLogingComplete(bool ok)
    {
        if (ok) PopupPriority.Offer(100, PriorityPanelState.PanelReferAndEarn, PopupAnimationType.TopEntry);
    }

    /// <summary>Opens the panel of a mode that needs no server; answers whether it did.</summary>
    internal bool OpenOffline(GameMode mode, State panel, State alsoFrom = State.MainMenuScreen)
    {
        if (IsAccepting) return false;
        MenuFooter.HideFTUE();
        if (!IsOnMainScreen && Panel != alsoFrom) return false;
        SetMode(mode);
        Navigator.OnlineTransitionToState(panel, isblackBgOn: false, argFlash: false);
        return true;
    }

    /// <summary>The main screen takes its time to go; from tab to tab the change is at once.</summary>
    internal static void OpenTab(State panel) =>
        Navigator.OnlineTransitionToState(panel, isblackBgOn: IsOnMainScreen, argFlash: !IsOnMainScreen);

    internal static void LogStoreLeft()
    {
        if (Navigator._OnlineCurrState != State.Store) return;
        var record = new LogDataEventUnit(901, "InGame").AddItemInExtraInfo("nameOfEvent", "Store_left");
        Logger.LogEvent(LoggerLevel.InternalServer, record.AddItemInExtraInfo("loggedInFirebase", "True"));
    }

    internal static string? SceneOf(GameMode mode) => mode switch
    {
        GameMode.Online => "OnlineModeScene",
        GameMode.VsCom => "GameScene",
        GameMode.Local => "LocalModeScene",
        _ => null,
    };

    static bool CanShowPacks() => IsOnMainScreen && Needs.Internet() && Needs.StarterPacks() && Needs.Equipment();

    static void SetMode(GameMode mode)
    {
        Hub.gameMode = mode;
        StrivaneAllEvents.GameMode($"{mode}", "", "", "", "", "");
    }

    static void Slide(State panel) => Navigator.OnlineTransitionToState(panel, AnimationType.LEFTENTRY);
    static void Flash(State panel) => Navigator.OnlineTransitionToState(panel, isblackBgOn: false, argFlash: true);
}
