namespace Strivane.Game;

/// <summary>The player's goals.</summary>
public static class GoalService
{
    /// <summary>Whether a reward waits. It is kept in the profile, with which the server tells it.</summary>
    public static bool IsNotify
    {
        get => GameManager.Instance.dataManager.PlayerProfileData.gBadge;
        set => GameManager.Instance.dataManager.PlayerProfileData.gBadge = value;
    }
}
