/*
 * Counts the level down second by second and ends it in one of two ways. OnTicTime fails it when
 * the time is used up with pucks left, and CurrentTurnComplete, called when a shot has been
 * judged, settles it as solved if the pocketed pucks equal the total. Both ways stop the clock,
 * announce the end and ask for the result ResultDelay seconds later. SetupStraAndSticks has to
 * make the star marks before the first second is counted.
 */
namespace Strivane.Game.Modes.Legacy;

// The level's clock, and how the level ends: failed or solved.
public sealed partial class ChallengesGameController
{
    const float ResultDelay = 3;

    /// <summary>The time has run out with pucks left.</summary>
    public bool _IsGameOver { get; private set; }

    public bool _IsBoardSetupFinished;

    StarMarks marks;
    int mTargettime;
    bool isGameOverNotificationShown;

    public override bool IsOver => isGameOverNotificationShown;

    /// <summary>Nothing begins, and no time passes, behind a popup or the first hint, or before the board is in place.</summary>
    bool IsHeld => _ScenePatch.Scale == 1 || _ChallengeCanvasReference.traFTUEtimer.Active || !_IsBoardSetupFinished;

    void StartTimer()
    {
        // The old tick is cancelled first, so that a second start can't count double. With
        // mTargettime at 0 there is no tick, and the level can't run out.
        StopTimer();
        if (mTargettime > 0) Every(1, OnTicTime);
    }

    void StopTimer() => Cancel(OnTicTime);

    void SetupStraAndSticks()
    {
        marks = new(mTargettime, TrickShotProgress.Levels[_GamePlayinfo.currentLevelnumber]);
        uiElements.Clock.PositionStarAndPoints(marks);
        uiElements.Clock.Show(mTargettime, TrickShotProgress.MostStars);
    }

    void ShowInGameStartAnimation()
    {
        if (IsHeld)
        {
            After(1, ShowInGameStartAnimation);
            return;
        }
        var colors = (InGameNotificationColor.GREEN, InGameNotificationColor.GREEN, InGameNotificationColor.BLUE);
        Announce(colors, "LEVEL START", "Pocket any puck");
    }

    void OnTicTime()
    {
        if (IsHeld) return;
        if (mTargettime > 0)
        {
            mTargettime--;
            var stars = marks.StarsAt(mTargettime);
            uiElements.Clock.Show(mTargettime, stars);
            uiElements.Reward.IsWithinReach = stars == TrickShotProgress.MostStars;
        }
        // With 1 second left and 3 of 5 pucks down, this tick reaches 0 and fails the level. If
        // all 5 are down, the shot that is still rolling decides. Should its foul bring a puck
        // back, the next tick finds 0 seconds and a missing puck, and fails the level then.
        if (mTargettime > 0 || _GamePlayinfo.pocketCoinCount >= _GamePlayinfo.totalCoinCount) return;
        Hub.dataManager.SaveTsLevelCompletedData();
        UpdateData();
        GameOver();
    }

    void GameOver()
    {
        StopTimer();
        AnnounceEnd(InGameNotificationType.FAILED);
        _IsGameOver = true;
        After(ResultDelay, OnLevelFailed);
    }

    void CurrentTurnComplete()
    {
        UpdateData();
        // Fouls have already put their pucks back here. A shot that comes to rest after the time
        // ran out can't solve the level any more.
        if (_IsGameOver || _GamePlayinfo.pocketCoinCount != _GamePlayinfo.totalCoinCount)
        {
            StrikerController.SetTurn(0);
            return;
        }
        // The clock stops before its seconds are read, and winTime is written before the result is
        // settled, because the star rating reads it.
        StopTimer();
        OnChallengeComplete();
        _ResultPannel.Settle();
        AnnounceEnd(InGameNotificationType.COMPLETED);
        After(ResultDelay, OnCompleteChallenge);
    }

    void AnnounceEnd(InGameNotificationType banner)
    {
        // The first ending keeps its banner. The flag also makes IsOver true and silences the
        // banner of the shot itself.
        if (!isGameOverNotificationShown) banners.ShowNotification(banner);
        isGameOverNotificationShown = true;
    }

    void OnChallengeComplete() => ChallangeComplete(mTargettime);

    void ChallangeComplete(int time)
    {
        var mTotalStarCounter = TrickShotProgress.Total;
        var open = TrickShotProgress.Levels.Index().Where(row => row.Item.requiredStar <= mTotalStarCounter);
        Hub.challengesUnlocked += open.Sum(static row => row.Index);
        ShowResultStatus(time);
    }

    void ShowResultStatus(int time)
    {
        App.Settings.Set(Constant.ChallangeUnlocked, Hub.challengesUnlocked);
        // The seconds used: a level of 60 seconds with 22 left took 38.
        _GamePlayinfo.winTime = marks.Total - time;
        log.CreateList();
    }

    void OnLevelFailed() => ShowResult("_Try Again", "_TRICK SHOTS LEVEL FAILED");

    void OnCompleteChallenge()
    {
        AdController.instance.RequestInterstitial(null);
        ShowResult("_CONGRATULATIONS!", "_TRICK SHOTS LEVEL COMPLETE");
        Sound_handler.Instance.Play_GameWinner();
    }

    void ShowResult(string title, string verdict)
    {
        var sentence = $"{Phrase.Of("_TRICK SHOTS LEVEL RESULT")} {_GamePlayinfo.currentLevelnumber + 1} {Phrase.Of(verdict)}";
        _ChallengeSceneButtonHandeller.ShowResultPannel(title, sentence);
    }
}
