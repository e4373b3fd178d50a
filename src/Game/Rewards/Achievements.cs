namespace Strivane.Game;

/// <summary>Reports the victories over the computer to the play platform, at each arrival in the menu.</summary>
public sealed class Achievements() : Node("Achievements")
{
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
    }

    protected override void OnStart() => SetAchievements();
}
