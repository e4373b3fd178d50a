namespace Strivane.Game.Modes.Practice;

/// <summary>What a board of the sandbox reports. Its keys name the board by the number of its pucks.</summary>
public sealed class SBInGameAnalytics(SBGameStateMain main)
{
    bool enteredPlayModeOnce, hasLeft;

    static GameManager Hub => GameManager.Instance;

    public static void Fire(string key) => Hub.firebaseManager.FireSandboxEvent(key);

    public void FireSized(string key) => Fire(string.Format(key, main.Size));

    /// <summary>Only the first Play of a board counts.</summary>
    public void FireGameStart()
    {
        if (enteredPlayModeOnce) return;
        enteredPlayModeOnce = true;
        FireGame("start");
        if (SBAnalyticsStats.FirstGame) Hub.firebaseManager.FireSandboxFirstGame(main.IsSmall);
        SBAnalyticsStats.FirstGame = false;
    }

    public void FireGameExit()
    {
        if (!hasLeft) FireGame("exit");
        hasLeft = true;
    }

    void FireGame(string moment)
    {
        var level = Hub.dataManager.PlayerProfileData.level;
        Hub.firebaseManager.FireModeEvent(string.Format(FirebaseConstants.keySandboxGame, main.Size, level, moment));
    }
}
