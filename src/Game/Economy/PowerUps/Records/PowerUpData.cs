namespace Strivane.Game;

/// <summary>So many of one power-up. The player's own counts stand in the profile.</summary>
public sealed class PowerUpData
{
    public PowerUpType type;
    public int count;
}
