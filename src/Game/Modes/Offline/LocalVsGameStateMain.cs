namespace Strivane.Game.Modes.Offline;

/// <summary>The scene of a match on one device, against the computer or for two: it moves the match, and leads in and out of it.</summary>
public sealed class LocalVsGameStateMain : Node, IMainState
{
    readonly LocalModeType localModeType;
    readonly StateController stateController;
    bool isAlreadyIntroLoaded, isLeft;

    public LocalVsGameStateMain(LocalModeType localModeType) : base("LocalVsGameStateMain")
    {
        this.localModeType = localModeType;
        Completed = new(this);
        stateController = new(new EmptyState((byte)GameState.Loading));
        stateController.Register(new EmptyState((byte)GameState.Running));
        stateController.Register(Completed);
        Add(new Background());
        Add(pSoundHandler = new SoundHandler());
    }

    public static LocalVsGameStateMain? Instance => App.Current.Find<LocalVsGameStateMain>();

    /// <summary>The match itself; the screens only mirror it.</summary>
    public OfflineMatch Match { get; private set; } = null!;
    public BoardView Board { get; private set; } = null!;
    public LocalVsMainHudHandler hudHandler { get; private set; } = null!;
    public InGameUIHandler pScreenController { get; private set; } = null!;
    public SoundHandler pSoundHandler { get; }
    public LocalVsInGameEvents pInGameEvents { get; } = new();
    public InGameNotificationHandler pInGameNotificationHandler { get; } = new();

    public LocalVsInGameAnalytics Analytics { get; private set; } = null!;

    /// <summary>The end of the match, and what the result screen shows of it.</summary>
    public LocalVsGameStateCompleted Completed { get; }

    public GameState currentState => GetCurrentState();
    public bool isGameOver => Match.Phase == MatchPhase.Over;

    public IReadOnlyList<GameResourcesData> coinFormationInfo { get; set; } = [];

    SceneState Scene => IsComputerMode() ? SceneState.COMPUTER : SceneState.LMP;

    public bool IsComputerMode() => localModeType is LocalModeType.PlayingWithComputerTwo or LocalModeType.PlayingWithComputerFour;

    protected override void OnWake()
    {
        var hub = GameManager.Instance;
        GameUtility.currentSceneState = Scene;
        Match = OfflineMatchMaker.Make(Scene);
        hub.engine = Match.Engine;
        coinFormationInfo = Match.Settings.coinFormationInfo;
        Match.TurnBegan += OnTurnBegan;
        Match.Ended += _ => ChangeState(GameState.Completed);
        TakeStriker(Match.Turn);

        Board = new BoardView(Match, OfflineMatchMaker.Look(Match));
        Add(hudHandler = new LocalVsMainHudHandler(this, Match, Board));
        pScreenController = new InGameUIHandler();
        pScreenController.Add(new LocalVsGameRunningScreen(this));
        pScreenController.Add(new LocalVsGameQuitScreen(this));
        pScreenController.Add(new LocalVsGameOverScreen(this));
        Add(pScreenController);
        Add(hudHandler.Fireworks);

        hub.isInternetOnStartGame = IsInternetAvailable();
        Sound_handler.Instance.Stop_IntroSound();
        if (GameConstants.pIsSoundOn) pSoundHandler.SetSoundOn();
        ShowAdvertBefore();
        CountGame();
        Analytics = new(this);
        pInGameEvents.onGameEntry.Raise();
        After(1, LoadAsyncScene);
    }

    protected override void OnStart()
    {
        stateController.Start();
        ChangeState(GameState.Running);
        pScreenController.GoNext(Screens.ScreenGameRunning, ScreenLoadType.HIDE_PREV_UPDATE_FLAG_PREV);
    }

    protected override void OnFrame(float time)
    {
        if (isLeft) return;
        Match.Update(time);
        stateController.Update();
    }

    protected override void OnDestroy()
    {
        var hub = GameManager.Instance;
        if (hub?.engine == Match.Engine) hub.engine = null;
    }

    public void ChangeState(GameState nextState) => stateController.ChangeState(GetState(nextState));
    public iState GetState(GameState stateId) => stateController.GetState((byte)stateId);
    public GameState GetCurrentState() => (GameState)stateController.GetCurrnetState();
    public bool IsInternetAvailable() => ThirdParty.Instance.IsInternetAvailable();
    public bool IsSocketAvailable() => true;
    public void ShowToast(string msg) => GameManager.Instance.toastMsg.ShowToast(msg);

    public void ShowQuitGameScreen()
    {
        if (!isGameOver) pScreenController.GoNext(Screens.ScreenQuit, ScreenLoadType.HIDE_PREV_UPDATE_FLAG_PREV);
    }

    /// <summary>Prepares the main menu behind the match, once.</summary>
    public void LoadAsyncScene()
    {
        if (isAlreadyIntroLoaded) return;
        isAlreadyIntroLoaded = true;
        CountGame();
        GameUtility.Instance.LoadSceneAsync("IntroScene");
        GameManager.Instance._bLastGameStatus = false;
    }

    /// <summary>Nothing more happens in this match, however long the way out takes.</summary>
    public void LeaveMatch() => isLeft = true;

    public void ExitToMainMenu()
    {
        LeaveMatch();
        stateController.Stop();
        pInGameEvents.RemoveAllListners();
        GameManager.Instance.StopInGameNotification();
        GameUtility.Instance.LoadScene();
    }

    void CountGame() => App.Settings.Set(Constant.prefasInGameCount, App.Settings.GetInt(Constant.prefasInGameCount) + 1);

    void OnTurnBegan(TurnChange change)
    {
        TakeStriker(change.Seat);
        pSoundHandler.Play((int)SoundClips.TurnChange, SoundClips.TurnChange, volume: GameConstants.VOLUME_TURN_CHANGE);
    }

    /// <summary>The computer, and two friends, play with the plain striker.</summary>
    void TakeStriker(int seat)
    {
        if (IsComputerMode() && seat == 0) GameManager.Instance.SetSelectedStrikerPhysics();
        else GameManager.Instance.SetSelectedStrikerPhysics(0, 1);
    }

    void ShowAdvertBefore()
    {
        if (!GameManager.Instance.dataManager.checkAdForShowing.CanShowOfflineModeAd(AdPlacement.RTB)) return;
        InterstitialAnalytics.FireBeforeInterstitialAdOpen();
        AdController.instance.ShowInterstitial(1);
    }
}
