namespace Strivane.Game;

/// <summary>Leads back into a match that still runs.</summary>
public sealed class ResumeGameFunctionality() : Node("ResumeGameFunctionality")
{
    /// <summary>What <see cref="CanResumeGame"/> answers.</summary>
    public const int Nothing = 0, OneAgainstOne = 1, TeamUp = 2;

    /// <summary>The place in the queue of the question, and of the word how the match ended.</summary>
    internal const int Priority = 3;

    /// <summary>The menu has come up, or the server has named a running match: it may be offered now.</summary>
    public Signal OnResumeGameAction { get; } = new();

    /// <summary>Team-up's line stands.</summary>
    public Signal OnParallelSocketConnectAction { get; } = new();

    /// <summary>The match that the player was asked about last.</summary>
    internal string Offered { get; set; } = "";

    /// <summary>A match of one against one is stored, and not as ended.</summary>
    internal static bool KnowsMatch => (GameProperties.OnlineGameId.GetValue() != "" || GameProperties.OnlineJoinGameId.GetValue() != "")
        && Constant.OnGetStringPrefs(Constant.lastGameStatus) is "" or nameof(GameOverStatus.RUNNING);

    internal static bool IsSearchShown =>
        LoadUnloadOnlineModePannel.GetInstance()?._OnlineCurrState == MainMenuUIPanelState.SearchingPlayerPannel;

    /// <summary>The same, or a friend's profile that was opened from there: its room still waits.</summary>
    internal static bool IsSearchOpen => IsSearchShown || LoadUnloadOnlineModePannel.GetInstance() is { } menu
        && menu.OpenedFrom(menu._OnlineCurrState) == MainMenuUIPanelState.SearchingPlayerPannel;

    internal static bool MayOffer => GameUtility.GetActiveScene() is SceneState.MAINMENU or SceneState.TUTORIAL;

    /// <summary>The match whose end the player hasn't seen yet. If he misses it, the menu tells him how it came out.</summary>
    internal static string Unseen
    {
        get => App.Current.Settings.GetString(Constant.unseenMatch);
        set => App.Current.Settings.Set(Constant.unseenMatch, value);
    }

    /// <summary>The player may be about to become somebody else, who knows nothing of the match.</summary>
    static bool IsSigningIn => SessionManager.Instance.isWebAPILoginRunning
        || LoadUnloadOnlineModePannel.GetInstance()?._OnlineCurrState == MainMenuUIPanelState.SelectLoginScreen;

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
        else PanelResumeGame.Offer(RunningGame.gameId);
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

    /// <summary>A match is over. If the player is still being asked about it, the question closes, and he reads how it ended.</summary>
    internal void OnMatchOver(string id)
    {
        if (id == Offered && PopupPriority.Instance?.IsAskedFor(PriorityPanelState.PanelResumeGame) == true) TellEnd();
    }

    /// <summary>The same when he has just answered it, and wants to go back.</summary>
    internal void TellEnd()
    {
        PopupPriority.Instance?.Withdraw(PriorityPanelState.PanelResumeGame);
        if (Offered == "") return;
        if (GameProperties.OnlineGameId.GetValue() == Offered) GameManager.ForgetMatch();
        AwaitEnd(Offered);
        Offered = "";
        SessionManager.Instance.GetProfile();
    }

    /// <summary>The player is to learn how this match ends. If it is called off, he is told of the coins that came back.</summary>
    internal static void AwaitEnd(string id)
    {
        // What still waits to be told of an earlier match would be told of this one.
        PopupPriority.Instance?.Withdraw(PriorityPanelState.PanelMatchEnded);
        PopupPriority.Instance?.Withdraw(PriorityPanelState.PanelCoinsReturned);
        Unseen = id;
        App.Current.Settings.Set(Constant.lastGameId, id);
    }

    protected override void OnWake()
    {
        OnResumeGameAction.Add(this, ShowResumeGamePanel);
        SessionManager.Instance.onProfileFetched.Add(this, OnProfileFetched);
        OnProfileFetched(); // the loader's has come before
    }

    // The loader fetches the profile before there is a menu, and by now he may be doing something else.
    void OnProfileFetched()
    {
        Cancel(OnProfileFetched);
        var game = Hub.dataManager.PlayerProfileData.lastGame;
        if (game._id == "" || game._id != Unseen || game.status == nameof(GameOverStatus.RUNNING)) return;
        if (!GameUtility.IsInMenu || IsSearchOpen || IsSigningIn)
        {
            After(1, OnProfileFetched);
            return;
        }
        Unseen = "";
        // Who has left it himself knows. An older server tells nobody's outcome, but only the others can have won something.
        var hasLeft = game is { coins: 0, outcome: "" or nameof(GameOverStatus.EXIT) };
        if (game.status == nameof(GameOverStatus.FINISHED) && !hasLeft)
            PopupPriority.Offer(Priority, PriorityPanelState.PanelMatchEnded);
    }
}
