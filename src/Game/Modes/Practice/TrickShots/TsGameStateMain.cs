namespace Strivane.Game.Modes.Practice;

/// <summary>The scene of one try at a trick shot: the level that the hub names, its clock, and the ways out.</summary>
public sealed class TsGameStateMain : PracticeScene
{
    public const string SceneName = "ChallengerSeries";
    public const float ResultDelay = 2;

    /// <summary>The first levels are never followed by an advert or an offer.</summary>
    const int FirstIndexWithAdverts = 3;

    readonly TsGameOverScreen result;

    public TsGameStateMain() : base("TsGameStateMain")
    {
        SetStates(
            new TsStateGameLoading(this),
            new TsStateGameRunning(this),
            new TsStateGameOver(this),
            new TsGameStateCompleted(this),
            new TsStatePlayAgain(this));
        pScreenController.Add(new TsGameLoadingScreen(this));
        pScreenController.Add(new TsGameRunningScreen(this));
        pScreenController.Add(new TsQuitGameScreen(this));
        pScreenController.Add(new TsPowerupStore(
            this,
            pauseTime: () => hudHandler.PauseTime(),
            resumeTime: () => hudHandler.ResumeTime(),
            enablePowerUpButton: () => hudHandler.EnableDisablePowerUpButton(true)));
        pScreenController.Add(result = new TsGameOverScreen(this));
    }

    public static TsGameStateMain? Instance => App.Current.Find<TsGameStateMain>();

    /// <summary>Whether the level that the hub names is one after which adverts may come.</summary>
    public static bool HasAdverts => Hub.currentLevelNumber >= FirstIndexWithAdverts;

    public MainHudHandler hudHandler => (MainHudHandler)Hud!;
    public override TsInGameEvents pInGameEvents { get; } = new();
    public TsInGameAnalytics pInGameAnalytics { get; private set; } = null!;
    public PlayLog Log { get; private set; } = null!;

    /// <summary>The index of this level. The hub's changes as soon as "Next level" is tapped.</summary>
    public int LevelIndex { get; private set; }
    public LevelDetails Level { get; private set; } = null!;

    /// <summary>The level's seconds; 0 if it has no limit.</summary>
    public int TargetTime => int.TryParse(Level.time, out var seconds) ? Math.Max(0, seconds) : 0;

    /// <summary>Whether an advert is due after this level. Each call counts as one level.</summary>
    public static bool IsAdvertDue()
    {
        var isDue = HasAdverts && Hub.dataManager.checkAdForShowing.CanShowTrickShotAd(true);
        return isDue && PVPNotificationHandler.instance.CanShowAd;
    }

    public override void ShowQuitGameScreen()
    {
        if (currentState != GameState.Running || IsLeft) return;
        hudHandler.PauseTime();
        base.ShowQuitGameScreen();
    }

    public override void ExitToMainMenu()
    {
        StrivaneAllEvents.GameEnd($"Trick short Level = {LevelIndex}", "None", "E", Hub.gameType);
        App.Log.Info("========ExitToMainMenu=========");
        EndPractice();
        WayOut.Take(ShowsAdvert, Leave);

        bool ShowsAdvert()
        {
            var isDue = IsAdvertDue();
            App.Log.Info(isDue ? "========Showing========" : "========Not Showing========");
            return isDue;
        }

        void Leave()
        {
            App.Log.Info("========TsGameStateMain DelaySceneSwitch=========");
            DelaySceneSwitch();
        }
    }

    /// <summary>The level is solved. Its stars are stored now, so that nothing in the seconds before the result can lose them.</summary>
    public void GameCompleteFlow()
    {
        After(ResultDelay, ShowGameCompleted);
        hudHandler.EndTimeOnComplete();
        Log.SaveUnfinished();
        SaveResultStatus();
        result.Settle();
    }

    public void SaveResultStatus() => Log.Append(Match, totalStrikeCount, TargetTime - hudHandler.GetCurrentTime());

    /// <summary>Shows the result, of a level that is solved or not.</summary>
    public void ShowGameCompleted()
    {
        if (IsLeft || !isGameOver) return;
        ShowScreen(Screens.ScreenGameOver);
        BannerAdsController.onDidBannerShow(BannerScreen.BANNER_OFFLINE_RESULT, true);
        MoveBoardUpDown(true);
    }

    public override void MoveBoardUpDown(bool isUp)
    {
        base.MoveBoardUpDown(isUp);
        if (!isUp) hudHandler.ResetHud();
    }

    protected override void OnWake()
    {
        base.OnWake();
        var last = Math.Min(Hub.GetLevel().challenge.Count, TrickShotProgress.Levels.Count) - 1;
        LevelIndex = Math.Clamp(Hub.currentLevelNumber, 0, last);
        Hub.currentLevelNumber = LevelIndex;
        Level = Hub.GetLevel().challenge[LevelIndex];
        coinFormationInfo = Level.coinInfo;
        Log = new(LevelIndex, Level.coinCount);
        pInGameAnalytics = new(this);
        pInGameEvents.onGameEntry.Raise();
    }

    protected override void OnStart()
    {
        base.OnStart();
        var previousStars = Hub.dataManager.PlayerProfileData.tsLevelStars.ElementAtOrDefault(LevelIndex);
        Hub.trickshotAnalytics.LevelStart(LevelIndex + 1, previousStars);
    }

    protected override void OnPreload() => CountGame();
}
