using Popups = Strivane.Game.PriorityPanelState;

namespace Strivane.Game;

/// <summary>Signs an account out of this machine. No token stays; what the account has kept here waits until it comes back.</summary>
public static class Logout
{
    static DataManager Data => GameManager.Instance.dataManager;

    /// <param name="isDeleted">The account is being deleted. The next guest is offered the name of a deleted one.</param>
    public static void Wipe(bool isDeleted = false)
    {
        var settings = App.Current.Settings;
        var old = Data.PlayerProfileData;
        if (isDeleted && old.loginType == LoginType.GuestLogin) settings.Set(Constant.lastGuestNameBeforeDelete, old.s_name);

        // He may go on with his match on another machine, and see its end there.
        ResumeGameFunctionality.Unseen = "";

        // Apple tells its name only once.
        var next = new APIPlayerProfileData { s_apple_name = old.s_apple_name, ipCountry = old.ipCountry };
        Data.Dress(next);
        Data.ChangeAccount(next, id: "");
        settings.Set(Constant.imageIndex, next.s_profile);
        settings.Delete(Constant.playerDetailsJason);
        GameProperties.AuthToken.DeleteKey();

        GameManager.Instance.signinGoogle.DropAnswer();
        SessionManager.Instance.ForgetLogin();
        MySocketManager.Instance.DisconnectGlobalSocketRef();
        // What lies over the menu, or waits to, was for the account. An update or a lost server is everybody's concern.
        PopupPriority.Instance?.WithdrawAllBut(Popups.PanelForceUpdate, Popups.HardUpdatePanel, Popups.PanelUpdate, Popups.PanelServerLost);
    }

    /// <summary>Forgets what this run remembers of an account that has left, by a log-out or by another's login.</summary>
    internal static void ForgetAccount()
    {
        GameManager.Instance.reportData.Clear();
        GameManager.Instance.readReports.Clear();
        CReferralManager.instance?.ForgetRewards();
        RewardPanel.WithdrawAll();
        VideoLadder.BeginAnew();
        ViewManager.Hide<View>();
        HeaderNotificationManager.Instance.WithdrawAll();
        MySocketManager.Instance.ForgetBuddies();
        GameManager.Instance.socketChallengeCountData = new();
        Data.requestListData = new();
        ItroGameController.GetInstance()?.uiMainMenuFooter.SetBadge();
        // Keeps the seat in a team's match: the player may go on with it on another machine.
        ParallelSocketManager.instance.DisconnectSocketDontLeaveLobby();
        Data._RootRunningGame = new();
    }

    /// <summary>Leads to the sign-in screen, from wherever the player is.</summary>
    public static void ShowSignIn()
    {
        var menu = LoadUnloadOnlineModePannel.GetInstance();
        if (menu == null) LoadingScreenManager.LoadScene("IntroScene");
        else if (menu.inTransition) menu.After(0, ShowSignIn);
        else menu.OnlineTransitionToState(MainMenuUIPanelState.SelectLoginScreen, isblackBgOn: false, argFlash: true);
    }
}
