namespace Strivane.Server;

// How far a player has come with the free rewards.
public sealed partial class Player
{
    /// <summary>How many daily rewards he has had, and the day of the last.</summary>
    public int DaysRewarded { get; set; }
    public DateOnly RewardedOn { get; set; }

    public DateTime FreeSpinAt { get; set; }

    /// <summary>The slice of his next spin, once it has been chosen.</summary>
    public int? NextSlice { get; set; }

    /// <summary>Spins that he was given; they don't wait for the clock.</summary>
    public int GrantedSpins { get; set; }

    /// <summary>How often he has spun the wheel.</summary>
    public int Spins { get; set; }

    /// <summary>By "coins" and "cash".</summary>
    public Dictionary<string, Climb> Ladders { get; set; } = [];

    /// <summary>He was offered coins for a video, and keeps that offer whatever his purse does meanwhile.</summary>
    public bool IsRescueOffered { get; set; }

    public int QueenChests { get; set; }

    /// <summary>The version whose thank-you he has had.</summary>
    public string LastClaimVersion { get; set; } = "";
}

/// <summary>The next tier of a ladder of videos; after the last, when it begins anew and how often that was brought forward.</summary>
public sealed record Climb(int Tier = 0, DateTime OpensAt = default, int Skips = 0);
