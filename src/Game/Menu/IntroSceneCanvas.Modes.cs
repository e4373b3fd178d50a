namespace Strivane.Game;

// The ways from the main menu into its modes. Each sets what the hub must know of the mode, and opens its next panel.
public sealed partial class IntroSceneCanvas
{
    static LoadUnloadOnlineModePannel Navigator => App.Current.Get<LoadUnloadOnlineModePannel>();

    public void OnClickVsComputer()
    {
        var hub = GameManager.Instance;
        hub.puckCountOfVSComputer = 0;
        hub.ComputerAIPuckSelection();
        if (Navigator._OnlineCurrState is MainMenuUIPanelState.MainMenuScreen or MainMenuUIPanelState.Goals)
            Open(GameMode.VsCom, MainMenuUIPanelState.GameTypePannel);
    }

    public void OnClickLocalMode()
    {
        GameManager.Instance.puckCountOfVSComputer = 0;
        if (Navigator._OnlineCurrState != MainMenuUIPanelState.MainMenuScreen) return;
        GameManager.Instance.String_Toss = Constant.strHead;
        Open(GameMode.Local, MainMenuUIPanelState.EnterNamePannel);
    }

    /// <summary>Starts the match that the panels have set up.</summary>
    public void OnClickPlay()
    {
        var hub = GameManager.Instance;
        if (hub.dataManager.PlayerProfileData.s_name.Length > 0 && SceneOf(hub.gameMode) is { } scene) LoadingScreenManager.LoadScene(scene);
    }

    /// <summary>The way back from a panel that sets up a match; it first closes what explains the games.</summary>
    public void LeaveSetup(MainMenuUIPanelState panel)
    {
        if (panelTypeInfo.Active) panelTypeInfo.OnClickClose();
        else if (Navigator._OnlineCurrState == panel) Navigator.OnlineTransitionToState(MainMenuUIPanelState.MainMenuScreen, AnimationType.LEFTENTRY);
    }

    static string? SceneOf(GameMode mode) => mode switch
    {
        GameMode.Online => "OnlineModeScene",
        GameMode.VsCom => "GameScene",
        GameMode.Local => "LocalModeScene",
        _ => null,
    };

    static void Open(GameMode mode, MainMenuUIPanelState panel)
    {
        GameManager.Instance.gameMode = mode;
        Navigator.OnlineTransitionToState(panel, isblackBgOn: false, argFlash: false);
    }
}
