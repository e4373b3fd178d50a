namespace Strivane.Game;

// The banner of the running match, and where the player is, for the logs.
public partial class GameManager
{
    const string NoPage = "NoPageToShow";

    /// <summary>Where banners stand: above every scene.</summary>
    public readonly Node mInGameNotificationCanvas;

    /// <summary>Makes a banner, which shows the hub's banner data.</summary>
    public Func<Node> prefInGameNotification = static () => new InGameNotification();

    public Node? mInGameNotification;
    internal bool isInvetred;

    /// <summary>Shows the match's next banner in place of the present one; in a team-up match the present one stays.</summary>
    public void PlayInGameNotification()
    {
        if (GameUtility.GetActiveScene() is SceneState.MAINMENU or SceneState.LOADER or SceneState.TUTORIAL)
            return;
        var next = _InGameNotificationData; // ending the present banner empties the record
        if (!GameUtility.IsTeamUpScene()) StopInGameNotification();
        _InGameNotificationData = next;
        if (mInGameNotification is not { Alive: true })
            mInGameNotification = mInGameNotificationCanvas.Add(prefInGameNotification());
        mInGameNotification.Active = true;
    }

    public void StopInGameNotification()
    {
        if (mInGameNotification is not { Active: true }) return;
        mInGameNotification.Destroy();
        mInGameNotification = null;
    }

    /// <summary>The running mode and its screen, such as "OMP_ScreenGameRunning".</summary>
    public string GetOpenScreenName()
    {
        var scene = GameUtility.GetActiveScene();
        switch (scene)
        {
            case SceneState.COMPUTER or SceneState.LMP or SceneState.OMP or SceneState.TEAMUP
                or SceneState.CHALLENGE or SceneState.TUTORIAL:
                return MainStateHandler.GetMainStateObject() is { } mode ? $"{scene}_{mode.pScreenController.GetCurrScreen()}" : NoPage;
            case SceneState.MAINMENU or SceneState.LOADER:
                return LoadUnloadOnlineModePannel.GetInstance() is { } menu ? $"{scene}_{menu._OnlineCurrState}" : NoPage;
            default:
                return $"{scene}_{NoPage}";
        }
    }
}
