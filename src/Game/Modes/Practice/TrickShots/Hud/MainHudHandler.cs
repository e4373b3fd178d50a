using System.Numerics;

namespace Strivane.Game.Modes.Practice;

/// <summary>The table of a trick shot: its clock with the stars that are still within reach, its reward, and the pucks to go.</summary>
public sealed class MainHudHandler : PracticeHud
{
    const float BannerTime = 2;

    readonly TsGameStateMain stateMain;
    readonly TrickShotUIElements uiElements;
    TimerUI? timeMain;
    StarMarks marks;
    int mTimerTime;

    public MainHudHandler(TsGameStateMain stateMain, BoardView board)
        : base("MainHudHandler", stateMain, board, LocalizationManager.Instance.GetTerm("_Level :", $"{stateMain.LevelIndex + 1}"), PowerUpRules.TrickShots)
    {
        this.stateMain = stateMain;
        uiElements = new(Table, board.Look);
        challengeCanvasReference = Add(new ChallengeCanvasReference(uiElements.Clock));
        PowerUpPanel.Used.Add(this, kind => TsPowerUpReport.Used(kind, GetCurrentTime()));
    }

    public static MainHudHandler? Instance => App.Current.Find<MainHudHandler>();

    public ChallengeCanvasReference challengeCanvasReference { get; }

    /// <summary>The coins for three stars, as they stood when the level began.</summary>
    public int levelReward { get; private set; }
    public int levelNumber => stateMain.LevelIndex;

    /// <summary>As of the clock's last second: none before the first, and one in a level without a clock.</summary>
    public int starEarned { get; private set; } = 1;

    static GameManager Hub => GameManager.Instance;

    /// <summary>Nothing begins behind the first hint, or behind an advert.</summary>
    bool IsCovered => challengeCanvasReference.traFTUEtimer.Active || Hub.isTsReplayAdOpen;

    public void UpdateCoinCounts(Tally goal) => uiElements.Counters.SetGoal(goal);

    public void SetTimer(int timeSet)
    {
        starEarned = 0;
        Hub.tsUserPwrUPCount = 0;
        mTimerTime = timeSet;
        timeMain = new(timeSet);
        uiElements.Clock.PositionStarAndPoints(marks = new(timeSet, TrickShotProgress.Levels[levelNumber]));
        uiElements.Reward.Amount = levelReward = Hub.dataManager.GetTrickShotReward(levelNumber + 1);
        ResetHud();
        Run(CountDown(timeMain));
    }

    /// <summary>Seconds left; 0 without a clock.</summary>
    public int GetCurrentTime() => mTimerTime;

    public int GetTotalTime() => timeMain?.totalTime ?? 0;

    public int GetStarEarnedInCurrentLevel() => starEarned;

    public void EndTimeOnComplete() => timeMain?.EndTime();

    public void PauseTime() => timeMain?.PauseTime(true);

    public void ResumeTime()
    {
        timeMain?.PauseTime(false);
        currentRunningStatus = GameRuningStatus.Running;
    }

    public void ResetHud()
    {
        uiElements.Counters.Show(new());
        uiElements.Clock.Show(GetTotalTime(), TrickShotProgress.MostStars);
    }

    /// <summary>The purse of the result takes the reward's place.</summary>
    public void HideReward() => uiElements.Reward.Active = false;

    /// <summary>Plays the opening banner once the level can be seen; the striker waits for its end.</summary>
    public void ShowInGameStartAnimation() => Run(Open());

    public void ShowChallangeList()
    {
        Hub.loadChallangeList = true;
        stateMain.ExitToMainMenu();
    }

    public override void RestartChallenge()
    {
        if (TsGameStateMain.IsAdvertDue())
        {
            Hub.firebaseManager.FireTrickShotRetry();
            Hub.isTsReplayAdOpen = true;
            AdController.instance.ShowInterstitial(OncalbackShowInterstitial);
        }
        else PVPNotificationHandler.instance.CanShowAd = true;
        base.RestartChallenge();
    }

    protected override void ShowTallies() => uiElements.Counters.Show(stateMain.Match.Earned);

    protected override Vector2 GetHudCoinAnimPos(int shooter, CarromItemTag kind) => uiElements.Counters.ImageOf(kind).CanvasPosition;

    protected override void OnStart() => Run(AskForBannerAdvert());

    protected override void OnFrame(float time)
    {
        if (timeMain == null || stateMain.IsLeft || currentRunningStatus is GameRuningStatus.Over or GameRuningStatus.Completed) return;
        switch (timeMain.CurrentStatus)
        {
            case TimeStatus.Started when timeMain.currentTime != mTimerTime:
                OnTimeValueChange(mTimerTime = timeMain.currentTime);
                break;
            case TimeStatus.Pause:
                currentRunningStatus = GameRuningStatus.Paused;
                break;
            case TimeStatus.Expires:
                uiElements.Clock.Show(mTimerTime = 0, starEarned);
                currentRunningStatus = GameRuningStatus.Over;
                break;
        }
    }

    // It outlives this scene.
    static void OncalbackShowInterstitial(AdStatus status)
    {
        if (status == AdStatus.OPENED) WayOut.ReportOpened();
        if (status == AdStatus.CLOSED) AdController.instance.RequestInterstitial(null);
        if (status is AdStatus.CLOSED or AdStatus.FAILED_TO_SHOW or AdStatus.FAILED_TO_LOAD or AdStatus.LOADING_TIMEOUT) Hub.isTsReplayAdOpen = false;
    }

    void OnTimeValueChange(int left)
    {
        starEarned = marks.StarsAt(left);
        uiElements.Clock.Show(left, starEarned);
        uiElements.Reward.IsWithinReach = starEarned == TrickShotProgress.MostStars;
    }

    IEnumerable<Wait> CountDown(TimerUI timer)
    {
        if (IsCovered) yield return Wait.While(() => IsCovered);
        yield return Run(timer.StartTimer());
    }

    IEnumerable<Wait> AskForBannerAdvert()
    {
        yield return Run(BannerAdsController.WaitForBannerAds());
        if (stateMain is { currentState: GameState.Running, IsLeft: false }) BannerAdsController.onDidBannerShow(BannerScreen.BANNER_TRICKSHOT_INGAME, true);
    }

    IEnumerable<Wait> Open()
    {
        Board.Aim.Locks.Hold(this);
        yield return IsCovered ? Wait.While(() => IsCovered) : Wait.Seconds(PracticeScene.panCameraTime);
        if (!stateMain.IsLeft) ShowLevelStartNotification();
        yield return Wait.Seconds(BannerTime);
        Board.Aim.Locks.Release(this);
    }

    void ShowLevelStartNotification()
    {
        const InGameNotificationColor green = InGameNotificationColor.GREEN, blue = InGameNotificationColor.BLUE;
        var message = Phrase.Of("Only {0}% of the players won 3 stars", TrickShotProgress.Levels[levelNumber].info);
        Hub._InGameNotificationData.tsStart = true;
        Hub._InGameNotificationData.SetInGameNotificationSettings(green, green, blue, blue, "LEVEL START", message, "");
        Hub.PlayInGameNotification();
    }
}
