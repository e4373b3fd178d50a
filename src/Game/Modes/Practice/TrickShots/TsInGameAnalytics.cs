namespace Strivane.Game.Modes.Practice;

/// <summary>What a try at a trick shot reports as it begins and ends.</summary>
public sealed class TsInGameAnalytics
{
    const string Mode = "Trick";

    readonly TsGameStateMain main;

    public TsInGameAnalytics(TsGameStateMain main)
    {
        this.main = main;
        main.pInGameEvents.onGameEntry.Add(main, OnGameEntry);
        main.pInGameEvents.onGameOver.Add(main, OnGameOverInternetEvent);
        main.pInGameEvents.onPlayAgain.Add(main, OnPlayAgain);
    }

    static GameManager Hub => GameManager.Instance;
    static FirebaseManager Report => Hub.firebaseManager;

    public void FireGameComplete() => Report.FireTrickShotLevelEnd(main.LevelIndex);

    public void FireGameFailed() => Report.FireTrickShotLevelFailed(main.LevelIndex);

    /// <summary>Has a level index reported when the result tells what it has opened.</summary>
    public void AdUnlockLevelListener(int levelNo) => main.pInGameEvents.onLevelUnlock.Add(main, () => Report.FireTrickShotUnlockEvent(levelNo));

    void OnGameEntry()
    {
        StrivaneAllEvents.GameStarted(Mode);
        Report.FireModeType(Mode);
        Report.FireTrickShotModeCount(main.LevelIndex);
        Report.FireFirstTenGamesStart();
    }

    void OnGameOverInternetEvent()
    {
        Report.FireFirstTenGamesEnd();
        var before = Hub.isInternetOnStartGame;
        var now = main.IsInternetAvailable();
        Report.FireOnlineOfflineStatus(before && now ? FirebaseConstants.keyTrickshotOnilne
            : before || now ? FirebaseConstants.keyTrickshotOffOn
            : FirebaseConstants.keyTrickshotOffline);
    }

    // It names the level that comes, which after "Next level" is another one.
    static void OnPlayAgain() => Report.FireTrickShotPlayAgainEvent(Hub.currentLevelNumber);
}
