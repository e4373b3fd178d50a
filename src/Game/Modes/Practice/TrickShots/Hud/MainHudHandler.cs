/*
 * Runs the display of a trick-shot level and ends the game when its time is up. SetTimer makes the
 * clock and its star marks; until it is called, OnFrame does nothing. CountDown starts the clock
 * once nothing covers the level, and OnFrame then carries each new second to the stars, the clock
 * face and the reward. An expired clock sets the status to Over, which PracticeRunning picks up. A
 * restart may open an advert that outlasts the scene, so its flag is kept in the GameManager.
 */
using System.Numerics;

namespace Strivane.Game.Modes.Practice;

/// <summary>The table of a trick shot: its clock with the stars that are still within reach, its reward, and the pucks to go.</summary>
public sealed class MainHudHandler : PracticeHud
{
    const float BannerTime = 2;

    /// <summary>
    /// The same scene as the base class holds privately, but typed so that the level's own members
    /// can be reached.
    /// </summary>
    readonly TsGameStateMain stateMain;
    readonly TrickShotUIElements uiElements;
    TimerUI? timeMain;
    StarMarks marks;
    /// <summary>
    /// The second shown last. OnFrame compares the clock with it, so the display changes once a
    /// second and not in every frame.
    /// </summary>
    int mTimerTime;

    public MainHudHandler(TsGameStateMain stateMain, BoardView board)
        : base("MainHudHandler", stateMain, board, TitleOf(stateMain), PowerUpRules.TrickShots)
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
    /// <summary>
    /// Counts from 0 in spite of its name, so the title and the reward's lookup add 1.
    /// </summary>
    public int levelNumber => stateMain.LevelIndex;

    /// <summary>
    /// The stars still within reach at the clock's last second: none before its first, and one in a level without a clock.
    /// </summary>
    public int starEarned { get; private set; } = 1;

    static GameManager Hub => GameManager.Instance;
    /// <summary>
    /// Static, because the base constructor needs the title before stateMain is assigned here.
    /// </summary>
    static string TitleOf(TsGameStateMain level) => Phrase.Of("_Level :", level.LevelIndex + 1);

    /// <summary>The first hint or an advert covers the level. Clock and banner wait until it is gone.</summary>
    bool IsCovered => challengeCanvasReference.traFTUEtimer.Active || Hub.isTsReplayAdOpen;

    public void UpdateCoinCounts(Tally goal) => uiElements.Counters.SetGoal(goal);

    public void SetTimer(int timeSet)
    {
        // Stays 0 until OnFrame sees a second other than timeSet: with 60, the stars are first
        // reckoned at 59.
        starEarned = 0;
        Hub.tsUserPwrUPCount = 0;
        mTimerTime = timeSet;
        timeMain = new(timeSet);
        marks = new(timeSet, TrickShotProgress.Levels[levelNumber]);
        levelReward = Hub.dataManager.GetTrickShotReward(levelNumber + 1);
        uiElements.Clock.PositionStarAndPoints(marks);
        uiElements.Reward.Amount = levelReward;
        // Must follow the making of timeMain, from which it reads the total time; without it the
        // clock would show 0.
        ResetHud();
        Run(CountDown(timeMain));
    }

    /// <summary>Seconds left; 0 without a clock.</summary>
    public int GetCurrentTime() => mTimerTime;

    public int GetTotalTime() => timeMain?.totalTime ?? 0;

    public int GetStarEarnedInCurrentLevel() => starEarned;

    public void EndTimeOnComplete() => timeMain?.EndTime();

    /// <summary>
    /// Stops the clock only. OnFrame notices that and sets the status to Paused.
    /// </summary>
    public void PauseTime() => timeMain?.PauseTime(true);

    public void ResumeTime()
    {
        timeMain?.PauseTime(false);
        // Set by hand, for OnFrame never goes back to Running. After Over or Completed it has no
        // effect.
        currentRunningStatus = GameRuningStatus.Running;
    }

    public void ResetHud()
    {
        uiElements.Counters.Show(new());
        uiElements.Clock.Show(GetTotalTime(), TrickShotProgress.MostStars);
    }

    /// <summary>Hides the reward, for the result shows its purse in the same place.</summary>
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
            // Raised before the advert is asked for, so that an answer that comes at once can
            // still clear it. The other way round it would stay set, and the new level's clock
            // would never start.
            Hub.isTsReplayAdOpen = true;
            AdController.instance.ShowInterstitial(OncalbackShowInterstitial);
        }
        else PVPNotificationHandler.instance.CanShowAd = true;
        // The reload doesn't wait for the advert; the new level holds its clock and banner back
        // through IsCovered.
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
                mTimerTime = timeMain.currentTime;
                OnTimeValueChange(mTimerTime);
                break;
            case TimeStatus.Pause:
                currentRunningStatus = GameRuningStatus.Paused;
                break;
            case TimeStatus.Expires:
                mTimerTime = 0;
                // The Started case no longer runs, so the zero is drawn here. The stars keep their
                // value from the last second reckoned.
                uiElements.Clock.Show(0, starEarned);
                currentRunningStatus = GameRuningStatus.Over;
                break;
        }
    }

    // Static, for the advert ends after this scene.
    static void OncalbackShowInterstitial(AdStatus status)
    {
        if (status == AdStatus.OPENED) WayOut.ReportOpened();
        if (status == AdStatus.CLOSED) AdController.instance.RequestInterstitial(null);
        // Failures count as an end too, or the reloaded level would go on waiting for an advert
        // that never showed.
        var hasEnded = status is AdStatus.CLOSED or AdStatus.FAILED_TO_SHOW or AdStatus.FAILED_TO_LOAD or AdStatus.LOADING_TIMEOUT;
        if (hasEnded) Hub.isTsReplayAdOpen = false;
    }

    void OnTimeValueChange(int left)
    {
        starEarned = marks.StarsAt(left);
        uiElements.Clock.Show(left, starEarned);
        // The coins are for three stars only, so the reward is out of reach as soon as two are
        // left.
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
        // Checked after the wait, during which the level may have ended or been left.
        var isPlaying = stateMain is { currentState: GameState.Running, IsLeft: false };
        if (isPlaying) BannerAdsController.onDidBannerShow(BannerScreen.BANNER_TRICKSHOT_INGAME, true);
    }

    IEnumerable<Wait> Open()
    {
        Board.Aim.Locks.Hold(this);
        // An uncovered level waits 0.6 seconds for the board to come nearer, and 2 more for the
        // banner, so the striker is held for about 2.6 seconds.
        yield return IsCovered ? Wait.While(() => IsCovered) : Wait.Seconds(PracticeScene.panCameraTime);
        if (!stateMain.IsLeft) ShowLevelStartNotification();
        yield return Wait.Seconds(BannerTime);
        // Reached even if the player has left and no banner was shown. It must name the same
        // holder as the Hold above.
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
