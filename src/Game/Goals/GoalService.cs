namespace Strivane.Game;

/// <summary>The player's goals.</summary>
public static class GoalService
{
    /// <summary>Whether a reward waits; without goals none does.</summary>
    public static bool IsNotify => false;
}
