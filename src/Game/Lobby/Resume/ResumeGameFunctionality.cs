namespace Strivane.Game;

/// <summary>Leads back into a match that still runs.</summary>
public sealed class ResumeGameFunctionality() : Node("ResumeGameFunctionality")
{
    /// <summary>What <see cref="CanResumeGame"/> answers.</summary>
    public const int Nothing = 0, OneAgainstOne = 1, TeamUp = 2;

    /// <summary>The menu has come up, or the server has named a running match: it may be offered now.</summary>
    public Signal OnResumeGameAction { get; } = new();

    /// <summary>Team-up's line stands.</summary>
    public Signal OnParallelSocketConnectAction { get; } = new();

    /// <summary>A match of one against one is stored, and not as ended.</summary>
    internal static bool KnowsMatch => (GameProperties.OnlineGameId.GetValue() != "" || GameProperties.OnlineJoinGameId.GetValue() != "")
        && Constant.OnGetStringPrefs(Constant.lastGameStatus) is "" or nameof(GameOverStatus.RUNNING);

    internal static bool IsSearchShown =>
        LoadUnloadOnlineModePannel.GetInstance()?._OnlineCurrState == MainMenuUIPanelState.SearchingPlayerPannel;

    /// <summary>The same, or a friend's profile that was opened from there: its room still waits.</summary>
    internal static bool IsSearchOpen => IsSearchShown || LoadUnloadOnlineModePannel.GetInstance() is { } menu
        && menu.OpenedFrom(menu._OnlineCurrState) == MainMenuUIPanelState.SearchingPlayerPannel;

    internal static bool MayOffer => GameUtility.GetActiveScene() is SceneState.MAINMENU or SceneState.TUTORIAL;

    static GameManager Hub => GameManager.Instance;
    static ClassRunningGame RunningGame => Hub.dataManager._RootRunningGame.data;

    public int CanResumeGame()
    {
        if (WireName.Parse<GameOverStatus>(RunningGame.status) == GameOverStatus.RUNNING) return TeamUp;
        return KnowsMatch ? OneAgainstOne : Nothing;
    }

    public void ShowResumeGamePanel()
    {
        if (!MayOffer || IsSearchShown) return;
        switch (CanResumeGame())
        {
            case TeamUp:
                OnParallelSocketConnectAction.Remove(CallResumeOnSocketConnect);
                OnParallelSocketConnectAction.Add(this, CallResumeOnSocketConnect);
                ParallelSocketManager.instance.CreateSocket(RunningGame.url + NetworkConstant.parallelSocketEndPoint, RunningGame.header);
                break;
            case OneAgainstOne when !IsSearchOpen:
                AskForMatch();
                break;
        }
    }

    public void CallResumeOnSocketConnect()
    {
        if (!ThirdParty.Instance.IsInternetAvailable()) return;
        OnParallelSocketConnectAction.Remove(CallResumeOnSocketConnect);
        if (CanResumeGame() != TeamUp) return;
        Hub.gameMode = GameMode.Online;
        if (IsSearchShown) OnClickResume();
        else PanelResumeGame.Offer();
    }

    /// <summary>Resumes without asking.</summary>
    public void OnClickResume()
    {
        var kind = CanResumeGame();
        if (kind == TeamUp) SocketResumeGame.EmitResumeGameV2();
        else if (kind == OneAgainstOne) SocketResumeGame.EmitIsRunning();
        Hub.dataManager._RootRunningGame = new();
    }

    /// <summary>Asks the server about the stored match of one against one.</summary>
    internal static void AskForMatch()
    {
        if (GameProperties.OnlineGameId.GetValue() == "") GameProperties.OnlineGameId.SetValue(GameProperties.OnlineJoinGameId.GetValue());
        GameProperties.OnlineJoinGameId.DeleteKey();
        Hub.gameMode = GameMode.Online;
        SocketResumeGame.EmitResumeGame();
    }

    protected override void OnWake() => OnResumeGameAction.Add(this, ShowResumeGamePanel);
}
