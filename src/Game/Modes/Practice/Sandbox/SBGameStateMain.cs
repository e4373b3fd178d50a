namespace Strivane.Game.Modes.Practice;

/// <summary>
/// The scene of the sandbox: the player lays pucks in the editor, plays them, and may go back and forth between two shots.
/// </summary>
public sealed class SBGameStateMain : PracticeScene
{
    public const string SceneName = "Sandbox";

    static readonly Dictionary<OutcomeType, SBResultType> endings = new()
    {
        [OutcomeType.QueenNotCovered] = SBResultType.QUEEN_NOT_COVER,
        [OutcomeType.Foul] = SBResultType.FOUL,
        [OutcomeType.FoulQueenCover] = SBResultType.FOUL,
        [OutcomeType.QueenNotCoveredStrikerFoul] = SBResultType.FOUL_QUEEN_COVER,
        [OutcomeType.QueenNotPocketedStrikerFoul] = SBResultType.FOUL_QUEEN_POCKET,
    };

    readonly SBStateGameRunning running;

    public SBGameStateMain() : base("SBGameStateMain")
    {
        Add(NetWatch = new NetWatch(this)).Found.Add(this, OnInternetFound);
        running = new SBStateGameRunning(this);
        SetStates(
            new SBStateGameLoading(this),
            running,
            new SBStateGamePause(this),
            new SBGameStateCompleted(this),
            new SBStatePlayAgain(this));
        inGameAnalytics = new(this);
        pScreenController.Add(new SBGameLoadingScreen());
        pScreenController.Add(new SBGameRunningScreen(this));
        pScreenController.Add(new SBQuitGameScreen(this));
        pScreenController.Add(new SBPowerupStore(this, () => hudHandler.EnableDisablePowerUpButton(true)));
        pScreenController.Add(new SBScreenNoInternet(this));
        pScreenController.Add(new SBScreenSyncInProgress(this));
        pScreenController.Add(new SBGameOver(this));
    }

    public static SBGameStateMain? Instance => App.Current.Find<SBGameStateMain>();
    public static bool IsTutorialDone => App.Current.Settings.GetInt(Constant.prefSandboxFtueDone) > 0;

    public SandboxMode sandboxMode { get; } = Hub.sandBoxMode == SandboxMode.Puck9 ? SandboxMode.Puck9 : SandboxMode.Puck6;
    public bool IsSmall => sandboxMode == SandboxMode.Puck6;

    /// <summary>How many pucks the mode has. Reports name the board by this number.</summary>
    public int Size => IsSmall ? 13 : 19;

    /// <summary>
    /// Whether the board is played with the player's own stock of pucks, and shows adverts. The small one is, but not in its tutorial.
    /// </summary>
    public bool UsesStock => IsSmall && IsTutorialDone;

    public SBMainHudHandler hudHandler => (SBMainHudHandler)Hud!;
    public override SBInGameEvents pInGameEvents { get; } = new();
    public SBInGameAnalytics inGameAnalytics { get; }
    public NetWatch NetWatch { get; }
    public SandboxBoard Pucks { get; private set; } = null!;
    public SBEditorScreen Editor { get; private set; } = null!;
    public SBFTUEStateRunning? FtueStateRunning { get; private set; }
    public SBResultType resultType { get; private set; } = SBResultType.NONE;

    /// <summary>The white and black pucks on the board.</summary>
    public int PlainPucks => Pucks.Placed.Count(static puck => puck.tag != CarromItemTag.Q);

    /// <summary>A shot is under way.</summary>
    public bool IsGameRunning => Match.Phase != MatchPhase.Aiming;

    /// <summary>For the loading state: takes the pucks off the board that it has laid, and makes the editor for them.</summary>
    public void OpenEditor()
    {
        Pucks = new(Match);
        Match.EndsWhen = IsGameOver;
        Editor = new(this);
        pScreenController.RegisterScreen(Screens.ScreenSandBoxEditor, pScreenController.Add(Editor));
    }

    public void ShowSanboxScreen() => ShowScreen(Screens.ScreenSandBoxEditor);

    public void ShowRunningGameScreen()
    {
        // A new turn would take away a power-up that is paid for.
        if (Board.Power.Armed == PowerUpType.NONE) Match.BeginAnew();
        ShowScreen(Screens.ScreenGameRunning);
        inGameAnalytics.FireGameStart();
    }

    public override void ShowQuitGameScreen()
    {
        if (FtueStateRunning != null) ShowToast(Constant.strBackKeyBlock);
        else if (MayAskToQuit()) base.ShowQuitGameScreen();
    }

    /// <summary>Leaves, after an advert if one is due. On the big board that can only be after the result.</summary>
    public void GoHome() => WayOut.Take(IsAdvertDue, OnQuitScreenYes);

    // Whoever has only played the tutorial again has still done it, and the menu goes to the challenge, not back to the help.
    public override void LeaveForChallenge()
    {
        if (Hub.ReplayingSandboxFTUE) App.Settings.Set(Constant.prefSandboxFtueDone, 1);
        Hub.ReplayingSandboxFTUE = false;
        base.LeaveForChallenge();
    }

    public override void ExitToMainMenu() => OnQuitScreenYes();

    public override void OnQuitScreenYes()
    {
        inGameAnalytics.FireGameExit();
        LoadAsyncScene();
        base.OnQuitScreenYes();
    }

    public void ShowBanner(bool show)
    {
        if (IsSmall) BannerAdsController.onDidBannerShow(BannerScreen.BANNER_SANDBOX, show && IsTutorialDone);
    }

    protected override void OnWake()
    {
        base.OnWake();
        Hub.gameMode = GameMode.SandBox;
        Hub.sandBoxMode = sandboxMode;
        SandboxManager.instance.OnConsumePuck.Add(this, OnConsumePucks);
        if (IsTutorialDone && !Hub.ReplayingSandboxFTUE)
        {
            CountGame();
            App.Settings.Set(Constant.prefasSBInGameCount, App.Settings.GetInt(Constant.prefasSBInGameCount) + 1);
        }
        if (UsesStock) AdjustUIForBannerAd();
        pInGameEvents.onGameEntry.Raise();
    }

    protected override void OnStart()
    {
        base.OnStart();
        if (!IsTutorialDone) FtueStateRunning = Add(new SBFTUEStateRunning(this));
        // Without a countdown for missing pucks, no profile has come since the start of the game, and the store would sell none.
        var lacksProfile = PuckPrices.Owned < PuckPrices.FullStock && SandboxManager.instance.timer == 0;
        if (UsesStock && lacksProfile) SessionManager.Instance.GetProfile();
        Editor.Refresh();
        Run(LoadBannerAd());
        ShowOpeningAdvert();
    }

    bool MayAskToQuit() => (Editor.Active || !IsGameRunning) && !PopupPriority.Instance!._IapLoadingScreen.IsScreenOpen();

    bool IsAdvertDue() => (IsSmall || isGameOver) && Hub.dataManager.checkAdForShowing.CanShowSBAd(AdPlacement.WF);

    // The room is made before the banner comes, so the board doesn't move under a puck in the hand.
    void AdjustUIForBannerAd() => Add(new UIAdSetting { Screen = BannerScreen.BANNER_SANDBOX });

    IEnumerable<Wait> LoadBannerAd()
    {
        yield return Run(BannerAdsController.WaitForBannerAds());
        ShowBanner(pScreenController.currScreen == Screens.ScreenGameRunning || Editor is { Active: true, Children.Count: 0 });
    }

    void ShowOpeningAdvert()
    {
        var isSpared = Hub.SBSkipAdAfterFTUE && Hub.dataManager.appJSONData.ads_setting.SBOX.ftue < 1;
        Hub.SBSkipAdAfterFTUE = false;
        if (isSpared || !UsesStock || HeaderNotificationManager.Instance.AcceptBtnClicked) return;
        if (!Hub.dataManager.checkAdForShowing.CanShowSBAd(AdPlacement.RTB)) return;
        InterstitialAnalytics.FireBeforeInterstitialAdOpen();
        AdController.instance.ShowInterstitial(static status =>
        {
            if (status == AdStatus.OPENED) WayOut.ReportOpened();
            if (status == AdStatus.CLOSED) AdController.instance.RequestInterstitial(null);
        });
    }

    // Of several fouls in the last shot, the first one names the result.
    bool IsGameOver()
    {
        if (FtueStateRunning != null || PlainPucks > 0) return false;
        var plain = Pucks.IsAnyPuckOnBoard() ? SBResultType.COVER_NOT_AVIL : SBResultType.BOARD_CLEAR;
        resultType = running.roundResult!.Outcomes.Where(endings.ContainsKey).Select(static foul => endings[foul]).LastOrDefault(plain);
        return true;
    }

    // The result stays open, for its button reports the pucks again.
    void OnConsumePucks(bool success)
    {
        if (success) OnInternetFound();
        else if (currentState == GameState.Running && FtueStateRunning == null && !IsLeft) ShowScreen(Screens.ScreenNoInternet);
    }

    // The internet may be back and the server not, so the screen stays until the pucks are reported.
    // While pieces roll it stays too, for the editor can't be opened then.
    void OnInternetFound()
    {
        var isWaiting = pScreenController.currScreen is Screens.ScreenNoInternet or Screens.ScreenSyncInProgress;
        if (!isWaiting || IsGameRunning) return;
        SandboxAPI.Instance.SynchFailPuckData();
        if (!SandboxAPI.Instance.rqstList.IsEmpty()) return;
        App.Log.Info($"CheckInternetInGame & ScreenNoInternet/ScreenSyncInProgress {pScreenController.currScreen}");
        ShowSanboxScreen();
    }
}
