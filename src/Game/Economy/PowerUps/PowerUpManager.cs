namespace Strivane.Game;

/// <summary>The power-up that the player has chosen.</summary>
public sealed class PowerUpManager
{
    public PowerUpType powerUpType = PowerUpType.NONE;
}
