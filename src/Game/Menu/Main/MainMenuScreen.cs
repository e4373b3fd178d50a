namespace Strivane.Game;

/// <summary>The first panel of the main menu: the ways into the game, and what greets the player at each arrival.</summary>
public sealed partial class MainMenuScreen : MenuPanel
{
    readonly MainMenuButtons buttons;
    bool isFirstLook;

    public MainMenuScreen() => Add(buttons = new MainMenuButtons());

    public static MainMenuScreen? Instance => App.Current.Find<MainMenuScreen>();

    public void CheckForRs10Pack() => buttons.shortcuts.CheckForRs10Pack();

    protected override void OnShow()
    {
        isFirstLook = false;
        GachaService.Instance.Events.IsPopupOpen.AddWhileShown(this, OnChestClosed);
        GameProperties.MainMenuCount++;
        if (Profile.loginType == LoginType.Facebook && !SessionManager.Instance._IsFbLoginSilently)
            FacebookHandler.GetInstance()?.FacebookLogin(null);
        ItroGameController.GetInstance()?.uiMainMenuFooter.SetBadge();
        if (HeaderNotificationManager.Instance.AcceptBtnClicked) Run(OpenSearchingPanel());
        else Greet();
    }

    protected override void OnBackKey() => Canvas.OnclickESc();

    void OnChestClosed(bool isOpen)
    {
        if (!isOpen) CheckDailyRewards();
    }

    void Greet()
    {
        SessionManager.Instance.CheckAndShowHardUpdate();
        Run(CheckForPriorityPopups());
        After(0.2f, CheckResumeGame);
    }

    static void CheckResumeGame() => Hub.resumeGameFunctionality.OnResumeGameAction.Raise();

    /// <summary>Goes on with an invitation that was accepted; one to a match of four first connects to the teams' server.</summary>
    IEnumerable<Wait> OpenSearchingPanel()
    {
        yield return Wait.Seconds(0.4f);
        // While the server is asked about an accepted challenge: its answer may open the match.
        while (PVPNotificationHandler.instance.AcceptBtnClicked) yield return Wait.Frame;
        if (!HeaderNotificationManager.Instance.AcceptBtnClicked)
        {
            if (!ResumeGameFunctionality.IsSearchShown) Greet();
            yield break;
        }
        if (PopupPriority.Instance!.CheckForActiveScreen(PriorityPanelState.HardUpdatePanel)) yield break;
        HeaderNotificationManager.Instance.AcceptBtnClicked = false;
        if (Hub.ompGameType is OMPGameType.TeamUpFBfriends4P or OMPGameType.TeamUpPrivateCode4P)
        {
            var loader = LoadingHandler.Instance;
            loader.ShowLoading();
            try { yield return Wait.Until(static () => ParallelSocketManager.instance.isConnected); }
            finally { loader.HideLoading(); }
        }
        Navigator.OnlineTransitionToState(MainMenuUIPanelState.SearchingPlayerPannel, AnimationType.LEFTENTRY);
    }
}
