/*
 * Turns taps on the online tiles into a lobby, a popup or the sandbox scene. A tap typically notes
 * in the shared hub where it came from, is checked for level, connection, first match and
 * sanctions, and then reaches Choose or SetMode and a panel change. The checks act for themselves,
 * by opening a notice or making a button wait, so an early return here adds no message.
 * LockTouches keeps IsBusy true for a second, and selectedLobby lets LoadSelectedLobby repeat a
 * 1v1 or 2v2 tap.
 */
using State = Strivane.Game.MainMenuUIPanelState;

namespace Strivane.Game;

// The ways into the modes that need the server. Each passes its gates in order, and the first that is shut ends it.
public sealed partial class IntroSceneCanvas
{
    /// <summary>The last way that was asked for is the one to the friends: a sanction's notice goes on to them.</summary>
    public bool isPVPBtnClicked { get; private set; }

    /// <summary>
    /// Written before the connection is checked, so a tap that fails there can still be repeated by
    /// LoadSelectedLobby.
    /// </summary>
    SelectedLobby selectedLobby;

    enum SelectedLobby { None, OneVsOne, TwoVsTwo }

    public void OnClick1v1()
    {
        if (IsBusy) return;
        Hub.lobbyTap = LobbyTap.OneVOne;
        Hub.lobbyNavigation = LobbyNavigation.Online;
        selectedLobby = SelectedLobby.OneVsOne;
        if (!MayEnter(OnlineButton.Online)) return;
        CheckActionsForOMPGame();
        Hub.ompGameType = Hub.ompGameType.ForTwo;
        // Only a notice opened just now holds the player back; Told and Unexplained go on to the
        // lobby. With tellsAgain, a sanctioned account also has its blockedEventFired setting put
        // back to 0.
        if (CheckSanctions(tellsAgain: true) != Standing.Stopped) OpenLobby(OMPGameType.Global);
        LockTouches();
    }

    public void OnClick2v2() => Play2v2(IsExitCheck: true);

    /// <param name="IsExitCheck">Only from the main screen.</param>
    public void Play2v2(bool IsExitCheck)
    {
        if (IsBusy || (IsExitCheck && !IsOnMainScreen)) return;
        Hub.lobbyTap = LobbyTap.TwoVTwo;
        Hub.lobbyNavigation = LobbyNavigation.Online;
        // Stands before selectedLobby is set, so a tap on the locked mode leaves the earlier
        // choice as it was.
        if (!Needs.Level(Switches.teamUpUnlockedLevel)) return;
        selectedLobby = SelectedLobby.TwoVsTwo;
        if (!MayEnter(OnlineButton.Team)) return;
        CheckActionsForOMPGame();
        var standing = CheckSanctions(tellsAgain: true);
        // For a player who is Told, begins is false and String_Toss keeps its value.
        if (standing != Standing.Stopped) OpenLobby(OMPGameType.TeamUp, begins: standing != Standing.Told);
        LockTouches();
    }

    public void OnClickVipLoungeButton()
    {
        if (IsBusy) return;
        Hub.lobbyTap = LobbyTap.VIP;
        Hub.lobbyNavigation = LobbyNavigation.Online;
        if (!Needs.Level(Switches.vipUnlockedLevel) || !MayEnter(OnlineButton.Vip)) return;
        if (Profile.loginType == LoginType.GuestLogin)
        {
            PopupPriority.Offer(100, PriorityPanelState.LoginRequiredScreen);
            return;
        }
        CheckActionsForOMPGame();
        LockTouches();
        var standing = CheckSanctions();
        // Stricter than 1v1 and 2v2: a report that no notice fits also ends the way here.
        if (standing is Standing.Stopped or Standing.Unexplained) return;
        Choose(OMPGameType.VipLobby);
        // While the timer is PRESENT the lobby opens directly; otherwise the lounge screen is
        // offered as a popup.
        if (VipTimerHandler.CurrentTimerType == TimerType.PRESENT)
        {
            Slide(State.NewLobby);
            return;
        }
        PopupPriority.Offer(1, PriorityPanelState.VIPLoungeScreen);
        if (standing == Standing.Clear) Hub.firebaseManager.FireVIPLoungeTimer();
    }

    public void OnClick1v1Lobby()
    {
        if (!CanPlayOnline(OnlineButton.OnlineLobby)) return;
        if ((IsOnMainScreen || Panel == State.Goals) && !isGachaPopup) Slide(State.Online1v1SelectModePanel);
    }

    /// <summary>To the choice among all online modes.</summary>
    public void OnClickOnline()
    {
        if (IsBusy) return;
        Hub.lobbyNavigation = LobbyNavigation.Online;
        if (!MayEnter(OnlineButton.Online)) return;
        CheckActionsForOMPGame();
        LockTouches();
        if (CheckSanctions() == Standing.Stopped) return;
        Choose(OMPGameType.Global);
        Slide(State.OnlineSelectModePanel);
    }

    /// <summary>Straight to the teams' lobbies, whatever the player's level.</summary>
    public void OnClickTeamup()
    {
        MenuFooter.HideFTUE();
        if (!CanPlayOnline(OnlineButton.Team)) return;
        CheckActionsForOMPGame();
        if (!IsOnMainScreen) return;
        Choose(OMPGameType.TeamUp);
        Navigator.OnlineTransitionToState(State.NewLobby, isblackBgOn: false, argFlash: false);
    }

    /// <summary>To the friends: their lists if there is anybody in them, else the room codes.</summary>
    public void OnClickPVP()
    {
        if (IsAccepting) return;
        // Comes before the gates and the tab change, because it reads the navigator's current
        // state to see whether the store is being left.
        LogStoreLeft();
        // Unlike the lobby ways, this one ends when a match that may still run has been asked for.
        if (!Needs.OpenTables() || CheckActionsForOMPGame()) return;
        var standing = CheckSanctions(toFriends: true);
        if (standing is Standing.Stopped or Standing.Unexplained) return;
        var isGuest = Profile.loginType == LoginType.GuestLogin;
        // A Told player needs social friends to see the lists. With a Clear standing, an account
        // that is no guest gets them at once, while a guest who knows nobody goes to the room
        // codes.
        var hasLists = standing == Standing.Told ? HasSocialFriends : !isGuest || SocketAddBuddy.KnowsAnybody;
        OpenTab(hasLists ? State.PVPChallengePanel : State.PanelPVP);
    }

    public void OnClickSandbox()
    {
        Hub.lobbyTap = LobbyTap.SANDBOX;
        if (!Needs.Level(Switches.sandboxUnlockedLevel)) return;
        if (!CanPlayOnline(OnlineButton.Sandbox)) return;
        SetSandboxBadge(true);
        SandboxAPI.Instance.ConsumePendingPucks();
        // Add answers true only for a mode not yet in the set, so the event isn't sent again for
        // later taps.
        if (Hub.doneThisRun.Add(GameMode.SandBox)) Hub.firebaseManager.FireModeType(FirebaseConstants.keySandbox);
        if ((IsOnMainScreen || Panel == State.Goals) && !isGachaPopup) Slide(State.SandboxModeSelectPanel);
    }

    public void OnClickSandboxMode(SandboxMode sandboxMode)
    {
        Hub.lobbyTap = LobbyTap.SANDBOX;
        if (IsBusy || !Needs.Level(Switches.sandboxUnlockedLevel)) return;
        // Must be set before MayEnter: without a server, WaitOf reads it to choose between the 6
        // and 9 puck buttons.
        Hub.sandBoxMode = sandboxMode;
        if (!MayEnter(OnlineButton.SandboxMode)) return;
        LockTouches();
        // The orElse panel covers report types outside 1 to 9, so Unexplained can't come back
        // here.
        if (CheckSanctions(tellsAgain: true, orElse: State.PanelUnban) == Standing.Stopped) return;
        SetMode(GameMode.SandBox);
        // Puck6 at level 12 gives "sandbox_13puck_12_session_start".
        var pucks = sandboxMode == SandboxMode.Puck6 ? 13 : 19;
        if (Hub.doneThisRun.Add(sandboxMode))
            Hub.firebaseManager.FireSandboxEvent($"sandbox_{pucks}puck_{Profile.level}_session_start");
        LoadingScreenManager.LoadScene("Sandbox");
    }

    /// <summary>Takes the online way that was chosen last once more.</summary>
    public void LoadSelectedLobby()
    {
        // The repeat passes all gates again, and 2v2 works only from the main screen.
        if (selectedLobby == SelectedLobby.TwoVsTwo) Play2v2(IsExitCheck: true);
        else if (selectedLobby == SelectedLobby.OneVsOne) OnClick1v1();
        else App.Log.Info("No lobby selected");
    }

    internal static bool HasSocialFriends => Profile.fbAccessToken.Length > 0 && MenuFooter.SeesFriends;

    static void OpenLobby(OMPGameType kind, bool begins = true)
    {
        Choose(kind, begins);
        Slide(State.NewLobby);
    }

    /// <summary>
    /// Sets the kind and mode before OpenLobby slides to the panel; begins decides whether
    /// String_Toss is put back to heads.
    /// </summary>
    static void Choose(OMPGameType kind, bool begins = true)
    {
        Hub.ompGameType = kind;
        if (begins) Hub.String_Toss = Constant.strHead;
        SetMode(GameMode.Online);
    }
}
