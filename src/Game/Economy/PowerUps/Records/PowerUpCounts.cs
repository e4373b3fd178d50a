namespace Strivane.Game;

/// <summary>What the answers to a purchase and to a use share: the kind, and the new counts. -1 means unchanged.</summary>
public abstract class PowerUpCounts
{
    public int god_finger = -1, powder = -1, assistance = -1, laser_line = -1;
    public int category = -1;

    public void WriteInto(PlayerProfilePowerUps owned)
    {
        if (god_finger >= 0) owned.god_finger = god_finger;
        if (powder >= 0) owned.powder = powder;
        if (assistance >= 0) owned.assistance = assistance;
        if (laser_line >= 0) owned.laser_line = laser_line;
    }
}
