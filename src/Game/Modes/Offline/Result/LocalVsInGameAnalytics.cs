using static Strivane.Game.FirebaseConstants;

namespace Strivane.Game.Modes.Offline;

/// <summary>What a match on one device reports as it begins and ends, and what its end adds to the profile.</summary>
public sealed class LocalVsInGameAnalytics
{
    readonly LocalVsGameStateMain main;
    readonly string mode;

    public LocalVsInGameAnalytics(LocalVsGameStateMain main)
    {
        this.main = main;
        mode = IsComputer ? "Comp" : "P&P";
        if (main.FirstMatch == null) main.pInGameEvents.onGameOver.Add(main, FireBaseInternetEvent);
        main.pInGameEvents.onGameOver.Add(main, GameResultAnalytics);
        main.pInGameEvents.onGameOver.Add(main, GameCompleteAnalytics);
        main.pInGameEvents.onGameEntry.Add(main, OnGameEntry);
    }

    static GameManager Hub => GameManager.Instance;
    static FirebaseManager Reports => Hub.firebaseManager;
    bool IsComputer => main.Kind == SceneState.COMPUTER; // the first match is reported as one of two friends
    bool IsFreeStyle => !main.Match.Settings.isBlackWhite;
    string ComputerMode => IsFreeStyle ? modeCompFree : modeCompBW;
    string Level => AI.mAiLevels[(int)main.Match.Settings.Seats[1].Computer!.Value - 1];

    /// <summary>Reports whether the device was online at the match's start and is so now.</summary>
    public void FireBaseInternetEvent()
    {
        var before = Hub.isInternetOnStartGame;
        var now = main.IsInternetAvailable();
        var status = (before, now) switch
        {
            (true, true) => "Online",
            (false, false) => "Offline",
            _ => "OffOn",
        };
        Reports.FireOnlineOfflineStatus((IsComputer ? "Comp-" : "PNP-") + status);
    }

    /// <summary>The match is left before its end; against the computer that is a loss.</summary>
    public void OnLeft(bool forChallenge = false)
    {
        if (main.FirstMatch != null) Reports.FireFirstTimeFTUE(keyGachaSkipOmp);
        else if (IsComputer)
        {
            Reports.FireCompExit(IsFreeStyle);
            var profile = Hub.dataManager.PlayerProfileData;
            if (IsFreeStyle) profile.offlineCOMFSL++;
            else profile.offlineCOMBWL++;
            Hub.dataManager.SavePlayerProfile();
        }
        else Reports.FireLocalExit(IsFreeStyle);
        if (!forChallenge || !IsComputer)
        {
            StrivaneAllEvents.GameEnd(Hub.gameType, "E");
            return;
        }
        var left = $"Comp-{(IsFreeStyle ? "Freestyle" : "Black&White")}-{Level}-Exit";
        Reports.FireCompWinLoseExit(left);
        StrivaneAllEvents.GameEnd(left);
    }

    void OnGameEntry()
    {
        StrivaneAllEvents.GameStarted(mode);
        Reports.FireModeType(mode);
        Reports.FireFirstTenGamesStart();
        if (!main.IsComputerMode()) return; // the computer's level is told for the first match too
        Reports.FireModeEvent($"{ComputerMode}-{Level}");
        Reports.FireModeEvent(ComputerMode);
    }

    void GameResultAnalytics()
    {
        Reports.FireFirstTenGamesEnd();
        if (IsComputer) ComputerRecord.Add(main.Completed.Result.Winner, IsFreeStyle, Level);
    }

    void GameCompleteAnalytics()
    {
        if (IsComputer) Reports.FireCompGameComplete(IsFreeStyle);
        else Reports.FireLocalGameComplete(IsFreeStyle);
    }
}
