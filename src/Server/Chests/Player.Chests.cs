namespace Strivane.Server;

// A player's chests.
public sealed partial class Player
{
    public List<HeldChest> Chests { get; set; } = [];

    /// <summary>Where he stands in the round of bronze, silver and gold.</summary>
    public int ChestsWon { get; set; }

    /// <summary>Numbers his chests, won or bought.</summary>
    public int ChestsMade { get; set; }

    /// <summary>The dearest lobby that he has won in: a bought chest holds its cards.</summary>
    public int BestLobby { get; set; } = 1;

    public OpenedChest? LastChest { get; set; }

    /// <summary>The chests whose mystery card still waits for its video, each with its lobby.</summary>
    public Dictionary<string, int> MysteryCards { get; set; } = [];

    /// <summary>Those of them that were bought.</summary>
    public List<string> BoughtMysteryCards { get; set; } = [];
}

/// <summary>A chest in a slot. It is locked until it has its moment.</summary>
public sealed record HeldChest(string Id, int Type, int Slot, int Lobby, bool IsVip, bool IsFirst, DateTime Since,
    DateTime? UnlocksAt = null, int Videos = 0);

/// <summary>The chest opened last: a request that comes again gets these cards, and one more of its kind may be on offer.</summary>
public sealed record OpenedChest(string Id, string Request, int Type, int Lobby, ChestCard[] Cards, ChestOffer Offer);

public enum ChestOffer { None, AnotherWon, AnotherSold }
