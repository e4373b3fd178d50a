namespace Strivane.Game.Modes.Offline;

/// <summary>The scene of a match on one device, against the computer or for two.</summary>
public sealed class LocalVsGameStateMain : MatchScene
{
    readonly LocalModeType localModeType;

    public LocalVsGameStateMain(LocalModeType localModeType, TutorialMatchManager? firstMatch = null) : base("LocalVsGameStateMain")
    {
        this.localModeType = localModeType;
        FirstMatch = firstMatch;
        Running = new(this);
        Completed = new(this);
        SetStates(new LocalVsGameStateLoading(this), Running, new LocalVsGameStateGameQuit(), Completed, new LocalVsGameStatePlayAgain());
        pScreenController.Add(new LocalVsGameRunningScreen(this));
        pScreenController.Add(new LocalVsGameQuitScreen(this));
        foreach (var screen in firstMatch?.CreateScreens(this) ?? [new LocalVsGameOverScreen(this)]) pScreenController.Add(screen);
        if (firstMatch != null) Add(new UIAdSetting(isTutorial: true));
        if (Kind != SceneState.COMPUTER) return;
        pScreenController.Add(new LocalVsPowerupStore(this));
        pScreenController.Add(new LocalVsPowerupInfo(this));
    }

    public static LocalVsGameStateMain? Instance => App.Current.Find<LocalVsGameStateMain>();

    /// <summary>The match itself. States and screens only show what it does.</summary>
    public OfflineMatch Match { get; private set; } = null!;

    /// <summary>Null in every match but a newcomer's first.</summary>
    public TutorialMatchManager? FirstMatch { get; }

    public SceneState Kind
    {
        get
        {
            if (FirstMatch != null) return SceneState.TUTORIALMATCH;
            return IsComputerMode() ? SceneState.COMPUTER : SceneState.LMP;
        }
    }

    public LocalVsMainHudHandler hudHandler => (LocalVsMainHudHandler)Hud!;
    public LocalVsInGameEvents pInGameEvents { get; } = new();
    public LocalVsInGameAnalytics Analytics { get; private set; } = null!;

    /// <summary>The match in play: its turns, and the signals that tell of them.</summary>
    public LocalVsGameStateRunning Running { get; }

    /// <summary>The end of the match, and what the result screen shows of it.</summary>
    public LocalVsGameStateCompleted Completed { get; }

    public bool IsComputerMode() => localModeType is LocalModeType.PlayingWithComputerTwo or LocalModeType.PlayingWithComputerFour;

    public bool IsPlayerBot(int playerIndex) => IsComputerMode() && playerIndex != 0;

    public void ShowPowerUpScreen() => ShowScreen(Screens.ScreenPowerupInfo);

    /// <summary>A second click on the window's cross is a yes.</summary>
    public override bool AsksBeforeClosing()
    {
        if (FirstMatch != null || IsLeft || IsDecided) return false;
        var isAsked = pScreenController.currScreen == Screens.ScreenQuit;
        WayOut.ClosesWindow = true;
        if (isAsked) ((QuitScreen)pScreenController.GetScreenObj(Screens.ScreenQuit)).OnClickOk();
        else ShowQuitGameScreen();
        return true;
    }

    public override void ExitToMainMenu()
    {
        pInGameEvents.RemoveAllListners();
        base.ExitToMainMenu();
    }

    public override void LeaveForChallenge()
    {
        if (!IsLeft && !isGameOver) Analytics.OnLeft(forChallenge: true);
        base.LeaveForChallenge();
    }

    protected override void OnWake()
    {
        base.OnWake();
        Match = OfflineMatchMaker.Make(Kind, FirstMatch?.SelectedBot.name);
        if (FirstMatch == null) ShowAdvertBefore();
        else GameManager.Instance.firebaseManager.FireGachaFTUE(FirebaseConstants.keyGachaFtueStart);
        CountGame();
        Analytics = new(this);
        pInGameEvents.onGameEntry.Raise();
    }

    // Counts the match a second time: the rules for adverts expect two counts for each match on one device.
    protected override void OnPreload() => CountGame();

    static void ShowAdvertBefore()
    {
        if (!GameManager.Instance.dataManager.checkAdForShowing.CanShowOfflineModeAd(AdPlacement.RTB)) return;
        InterstitialAnalytics.FireBeforeInterstitialAdOpen();
        AdController.instance.ShowInterstitial(1);
    }
}
