namespace Strivane.Game;

/// <summary>The player's wins, losses and draws against the computer.</summary>
public static class ComputerRecord
{
    /// <summary>Counts a match that was played to its end, and reports a win or a loss.</summary>
    /// <param name="winner">0 is the player; null for a draw.</param>
    /// <param name="isFreeStyle">Else black and white.</param>
    /// <param name="level">The name of the computer's level.</param>
    public static void Add(int? winner, bool isFreeStyle, string level)
    {
        var hub = GameManager.Instance;
        var profile = hub.dataManager.PlayerProfileData;
        switch (winner, isFreeStyle)
        {
            case (0, true): profile.offlineCOMFSW++; break;
            case (0, false): profile.offlineCOMBWW++; break;
            case (1, true): profile.offlineCOMFSL++; break;
            case (1, false): profile.offlineCOMBWL++; break;
            default: profile.offlineCOMFSD++; break;
        }
        hub.dataManager.SavePlayerProfile();
        if (winner == null) return;
        var mode = isFreeStyle ? FirebaseConstants.modeCompFree : FirebaseConstants.modeCompBW;
        var end = winner == 0 ? "Win" : "Loss";
        hub.firebaseManager.FireCompWinLoseExit($"{mode}-{level}-{end}");
        hub.firebaseManager.FireCompWinLoseExit($"{mode}-{end}");
        StrivaneAllEvents.GameEnd($"{mode}-{level}-{end}");
    }
}
