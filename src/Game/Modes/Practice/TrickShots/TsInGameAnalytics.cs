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
    static FirebaseManager Reports => Hub.firebaseManager;

    public void FireGameComplete() => Reports.FireTrickShotLevelEnd(main.LevelIndex);

    public void FireGameFailed() => Reports.FireTrickShotLevelFailed(main.LevelIndex);

    /// <summary>Reports an opened level, by its index, once the result tells of it.</summary>
    public void AdUnlockLevelListener(int levelNo) =>
        main.pInGameEvents.onLevelUnlock.Add(main, () => Reports.FireTrickShotUnlockEvent(levelNo));

    void OnGameEntry()
    {
        StrivaneAllEvents.GameStarted(Mode);
        Reports.FireModeType(Mode);
        Reports.FireTrickShotModeCount(main.LevelIndex);
        Reports.FireFirstTenGamesStart();
    }

    void OnGameOverInternetEvent()
    {
        Reports.FireFirstTenGamesEnd();
        var before = Hub.isInternetOnStartGame;
        var now = main.IsInternetAvailable();
        Reports.FireOnlineOfflineStatus((before, now) switch
        {
            (true, true) => FirebaseConstants.keyTrickshotOnilne,
            (false, false) => FirebaseConstants.keyTrickshotOffline,
            _ => FirebaseConstants.keyTrickshotOffOn,
        });
    }

    // Reports the level that comes now, which after "Next level" is another one.
    static void OnPlayAgain() => Reports.FireTrickShotPlayAgainEvent(Hub.currentLevelNumber);
}
