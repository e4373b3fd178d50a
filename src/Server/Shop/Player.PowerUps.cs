namespace Strivane.Server;

// What the server remembers of a player's use of power-ups.
public sealed partial class Player
{
    /// <summary>Until then, one aimer in a trick shot is free.</summary>
    public bool HasUsedPowerUp { get; set; }

    /// <summary>The VIP match in which he last used an aimer, and how many.</summary>
    public string AimerMatch { get; set; } = "";
    public int AimersInMatch { get; set; }
}
