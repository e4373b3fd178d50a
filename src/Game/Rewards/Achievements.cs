namespace Strivane.Game;

/// <summary>
/// Reports the victories over the computer to the play platform, at each arrival in the menu and before the platform shows them.
/// </summary>
public sealed class Achievements() : Node("Achievements")
{
    /// <summary>The leaderboards, by the terms that tell a score.</summary>
    internal const string FreeStyle = "_Wins against the computer, free style: {0}",
        BlackWhite = "_Wins against the computer, black and white: {0}";

    static readonly int[] wins = [10, 50, 100, 250, 500];

    public static void SetAchievements()
    {
        var profile = GameManager.Instance.dataManager.PlayerProfileData;
        var platform = ThirdParty.Instance;
        foreach (var count in wins)
        {
            if (profile.COMFSW >= count) platform.ReportAchievements($"achievement_freestyle_{count}", $"Freestyle: {count} Wins");
            if (profile.COMBWW >= count) platform.ReportAchievements($"achievement_black_white_{count}", $"B&W: {count} Wins");
        }
        Report(profile.COMFSW + profile.offlineCOMFSW, FreeStyle);
        Report(profile.COMBWW + profile.offlineCOMBWW, BlackWhite);

        void Report(int score, string leaderboard)
        {
            if (score > 0) platform.ReportScoreFunc(score, leaderboard);
        }
    }

    protected override void OnStart() => SetAchievements();
}
