using State = Strivane.Game.MainMenuUIPanelState;

namespace Strivane.Game;

// What stands between a tap and an online mode.
public sealed partial class IntroSceneCanvas
{
    const float TouchLockTime = 1, GuestLoginDelay = 2;

    bool isTouchDisableInDelay;

    /// <summary>
    /// The account has no sanction; was stopped at its notice; has one and no notice is due; or has a report that no notice fits.
    /// </summary>
    enum Standing { Clear, Stopped, Told, Unexplained }

    bool IsBusy => isTouchDisableInDelay || IsAccepting;

    /// <summary>Whether the server can be played on. If not, the player is told why, and the button waits for a connection.</summary>
    public bool CanPlayOnline(OnlineButton mode)
    {
        if (!Needs.OpenTables()) return false;
        if (Needs.Server()) return true;
        if (ThirdParty.Instance.IsInternetAvailable() && Profile.loginType == LoginType.None)
        {
            Cancel(StartLoginCall);
            After(GuestLoginDelay, StartLoginCall);
        }
        if (MainMenuButtons.Instance is { } buttons) WaitOf(buttons, mode)();
        return false;
    }

    /// <summary>Who has never finished the first match is led into it instead.</summary>
    public bool CheckAndLoadFTUEMatchNoGoal()
    {
        if (!Lessons.IsFirstMatchOver) LoadingScreenManager.LoadScene(Lessons.FirstMatch);
        return Lessons.IsFirstMatchOver;
    }

    /// <summary>
    /// The same, but who has played the first match may be shown the goals instead; answers whether the player can go on.
    /// </summary>
    public bool CheckAndLoadFTUEMatch()
    {
        if (Lessons.IsFirstMatchOver || IsPlayAnyOnelineMatch() > 0) return !Hub.OpenNewGoalPopup();
        if (!PopupPriority.Instance!.CheckForActiveScreen(PriorityPanelState.DailyReward_V2) || Panel == State.Goals)
            LoadingScreenManager.LoadScene(Lessons.FirstMatch);
        return false;
    }

    /// <summary>How many online matches the player has played.</summary>
    public int IsPlayAnyOnelineMatch() =>
        Profile.OMPBWW + Profile.OMPBWL + Profile.OMPFSW + Profile.OMPFSL + Profile.OMPFSD
        + Profile.OMP2BWW + Profile.OMP2BWL + Profile.OMP2FSW + Profile.OMP2FSL + Profile.OMP2FSD;

    /// <summary>Asks the server for a match that may still run; answers whether it did.</summary>
    public bool CheckActionsForOMPGame()
    {
        if (!ResumeGameFunctionality.KnowsMatch) return false;
        SetMode(GameMode.Online);
        ResumeGameFunctionality.AskForMatch();
        Hub.toastMsg.ShowToast(Constant.strResumeGame);
        return true;
    }

    bool MayEnter(OnlineButton button)
    {
        MenuFooter.HideFTUE();
        return CanPlayOnline(button) && CheckAndLoadFTUEMatchNoGoal();
    }

    /// <summary>Opens the notice of the account's sanction, unless the player comes from it.</summary>
    Standing CheckSanctions(bool tellsAgain = false, State? orElse = null, bool toFriends = false)
    {
        isPVPBtnClicked = toFriends;
        if (Profile.eStatus == 1)
        {
            Flash(State.BlockedPlayer);
            return Standing.Stopped;
        }
        if (Profile.eStatus is not (2 or (>= 5 and <= 8))) return Standing.Clear;
        if (tellsAgain) App.Settings.Set(Constant.blockedEventFired, 0);
        if (Panel is State.PanelWarning or State.PanelBan || Hub.reportData is not [var report, ..]) return Standing.Told;
        var notice = (int)report.reportType switch
        {
            >= 1 and <= 3 => State.PanelWarning,
            >= 4 and <= 6 => State.PanelBan,
            >= 7 and <= 9 => State.PanelUnban,
            _ => orElse,
        };
        if (notice is not { } panel) return Standing.Unexplained;
        Navigator.OnlineTransitionToState(panel, isblackBgOn: true, argFlash: false);
        return Standing.Stopped;
    }

    void LockTouches()
    {
        isTouchDisableInDelay = true;
        After(TouchLockTime, ResetMultiTouch);
    }

    void ResetMultiTouch() => isTouchDisableInDelay = false;

    // The player may have signed in meanwhile.
    void StartLoginCall()
    {
        if (Profile.loginType == LoginType.None) SessionManager.Instance.LoginWithGuestToServer();
    }

    static Action WaitOf(MainMenuButtons buttons, OnlineButton mode) => mode switch
    {
        OnlineButton.Online => buttons.DeactivateOnlineBtn,
        OnlineButton.Team => buttons.DeactivateTeamBtn,
        OnlineButton.Vip => buttons.DeactivateVipBtn,
        OnlineButton.OnlineLobby => buttons.DeactivateOnlineLobbyBtn,
        OnlineButton.SandboxMode => Hub.sandBoxMode == SandboxMode.Puck6 ? buttons.DeactivateSandbox6Puck : buttons.DeactivateSandbox9Puck,
        _ => buttons.DeactivateSandBoxBtn,
    };
}
