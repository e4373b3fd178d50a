namespace Strivane.Game;

/// <summary>
/// The root of every match mode: its states, sounds and screens, and the way back to the menu. The mode's first state builds
/// the board and hands it to <see cref="Open"/>; from then on the scene moves the match.
/// </summary>
public abstract class MatchScene : Node, IMainState
{
    const float PreloadDelay = 1, SwitchDelay = 0.2f;

    StateController stateController = null!;
    Match? match;
    bool isAlreadyIntroLoaded;

    protected MatchScene(string name) : base(name)
    {
        Add(Background = new Background());
        Add(pSoundHandler = new SoundHandler());
        Add(WayOut = new WayOut());
        Add(pScreenController = new InGameUIHandler { Layer = 1 });
    }

    public Background Background { get; }
    public SoundHandler pSoundHandler { get; }
    public WayOut WayOut { get; }

    /// <summary>The mode adds its screens to it as it is built.</summary>
    public InGameUIHandler pScreenController { get; }

    public InGameNotificationHandler pInGameNotificationHandler { get; } = new();
    public IReadOnlyList<GameResourcesData> coinFormationInfo { get; set; } = [];

    public BoardView Board { get; private set; } = null!;

    /// <summary>Null in a mode that has only a board.</summary>
    public MatchHud? Hud { get; private set; }

    public GameState currentState => GetCurrentState();
    public bool isGameOver => currentState is GameState.Over or GameState.Completed;

    /// <summary>Its end is known, though the last banner may still be telling it.</summary>
    public bool IsDecided => isGameOver || match is { Result: not null };

    /// <summary>The player has chosen to go: nothing more happens in this match, however long the way out takes.</summary>
    public bool IsLeft { get; private set; }

    /// <summary>The scene that is prepared behind the match.</summary>
    protected virtual string NextScene => "IntroScene";

    /// <summary>Shows a match on its table, in place of the one before.</summary>
    public void Open(Match match, MatchHud hud)
    {
        Hud?.Fireworks.Destroy();
        Hud?.Destroy();
        this.match = match;
        Hud = hud;
        Open(hud.Board);
        Add(hud);
        Add(hud.Fireworks).Layer = 2;
    }

    /// <summary>Makes a board the scene's own. A mode without rules places and moves it by itself.</summary>
    public void Open(BoardView board)
    {
        Board = board;
        GameManager.Instance.engine = board.Engine;
        coinFormationInfo = board.Engine.settings.coinFormationInfo;
    }

    public void ChangeState(GameState nextState) => stateController.ChangeState(GetState(nextState));
    public iState GetState(GameState stateId) => stateController.GetState((byte)stateId);
    public GameState GetCurrentState() => (GameState)stateController.GetCurrnetState();
    public virtual bool IsInternetAvailable() => ThirdParty.Instance.IsInternetAvailable();
    public virtual bool IsSocketAvailable() => true;
    public void ShowToast(string msg) => GameManager.Instance.toastMsg.ShowToast(msg);

    /// <summary>Shows a screen; "back" leads from it to the present one.</summary>
    public void ShowScreen(Screens screen) => pScreenController.GoNext(screen, ScreenLoadType.HIDE_PREV_UPDATE_FLAG_PREV);

    public virtual void ShowQuitGameScreen()
    {
        if (!IsDecided) ShowScreen(Screens.ScreenQuit);
    }

    /// <summary>The player closes the window. True: the match asks first whether to leave it.</summary>
    public virtual bool AsksBeforeClosing() => false;

    /// <summary>Prepares the next scene behind the match, once.</summary>
    public void LoadAsyncScene()
    {
        if (isAlreadyIntroLoaded) return;
        isAlreadyIntroLoaded = true;
        OnPreload();
        GameUtility.Instance.LoadSceneAsync(NextScene);
    }

    /// <summary>Ends the match and its states where they stand.</summary>
    public void LeaveMatch()
    {
        IsLeft = true;
        stateController.Stop();
        InGameNotification.isInvetred = false;
        GameManager.Instance.StopInGameNotification();
    }

    /// <summary>Leaves at once. A mode that shows an advert first goes by its <see cref="WayOut"/>.</summary>
    public virtual void ExitToMainMenu()
    {
        LeaveMatch();
        DelaySceneSwitch();
    }

    /// <summary>Leaves for a friend's challenge: at once, and with all that leaving means in this mode.</summary>
    public virtual void LeaveForChallenge()
    {
        if (IsLeft) return;
        LoadAsyncScene();
        ExitToMainMenu();
    }

    /// <summary>Lets the prepared scene take over.</summary>
    public static void DelaySceneSwitch() => GameUtility.Instance.LoadScene();

    /// <summary>The same, once a click has been heard.</summary>
    public void SceneSwitchAfterSomeTime() => After(SwitchDelay, DelaySceneSwitch);

    /// <summary>For the mode's constructor. The first state is entered before the first frame.</summary>
    protected void SetStates(iState first, params IEnumerable<iState> others)
    {
        stateController = new(first);
        foreach (var state in others) stateController.Register(state);
    }

    /// <summary>The next scene begins to load.</summary>
    protected virtual void OnPreload() { }

    /// <summary>The adverts' rules go by this count; each mode says when it rises.</summary>
    protected void CountGame() => App.Settings.Set(Constant.prefasInGameCount, App.Settings.GetInt(Constant.prefasInGameCount) + 1);

    protected override void OnWake()
    {
        GameUtility.currentSceneState = GameUtility.GetActiveScene();
        GameManager.Instance.isInternetOnStartGame = IsInternetAvailable();
        GameManager.Instance._bLastGameStatus = false;
        Sound_handler.Instance.Stop_IntroSound();
        if (GameConstants.pIsSoundOn) pSoundHandler.SetSoundOn();
        After(PreloadDelay, LoadAsyncScene);
    }

    protected override void OnStart()
    {
        if (!IsLeft) stateController.Start();
    }

    protected override void OnFrame(float time)
    {
        if (IsLeft) return;
        match?.Update(time);
        stateController.Update();
    }

    protected override void OnDestroy()
    {
        if (GameManager.Instance is { } hub && hub.engine == Board?.Engine) hub.engine = null;
    }
}
