namespace Strivane.Game;

/// <summary>The answer to a claim of the free aimer.</summary>
public sealed class TrickshotFreePowerupRoot
{
    public TrickshotFreePowerupParent d = new();
}

/// <summary>The power-ups that the player has now.</summary>
public sealed class TrickshotFreePowerupParent
{
    public PlayerProfilePowerUps powerUps = new();
}
