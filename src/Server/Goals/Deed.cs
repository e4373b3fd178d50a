namespace Strivane.Server;

/// <summary>Something that a player has done, as the goals count it: see <see cref="Goals.Count"/>.</summary>
/// <param name="SubType">The kind of an item, or of a friendly deed.</param>
sealed record Deed(DeedType Type, int SubType = 0)
{
    public static Deed Gift => new(DeedType.Social, 2);
    public static Deed MatchWithFriend => new(DeedType.Social, 3);
    public static Deed BuddyRequest => new(DeedType.Social, 4);

    /// <summary>In the words of a goal's filter; empty away from a table.</summary>
    public string GameMode { get; init; } = "";
    public string GameType { get; init; } = "";

    /// <summary>-1 for a chest from the store, whose kinds have numbers of their own.</summary>
    public int ChestType { get; init; } = -1;

    /// <summary>A deed that counts only once in a match names it here.</summary>
    public string OnceIn { get; init; } = "";

    /// <summary>It comes shot after shot: only the step that finishes a goal is worth a banner.</summary>
    public bool IsQuiet => Type == DeedType.SandboxPucks;

    public static Deed ChatLine(string matchId) => new(DeedType.Social, 1) { OnceIn = matchId };
    public static Deed Chest(int type) => new(DeedType.OpenChest) { ChestType = type };

    public static Deed At(Terms table, DeedType type) =>
        new(type) { GameMode = table.Seats > 2 ? "2v2" : "1v1", GameType = table.GameType };

    /// <summary>In the first match, which looks like one online.</summary>
    public static Deed AtFirst(DeedType type) => new(type) { GameMode = "1v1", GameType = MatchSettings.BlackWhite };
}

/// <summary>What a goal counts, by its number in the table.</summary>
enum DeedType
{
    PlayMatch = 1, WinMatch, CoverQueen, PocketPucks, OpenChest, UpgradeStriker, Equip, UsePowerUp, WinCoins, WatchVideo, Social,
    TrickShotStars, SandboxPucks, SignIn,
}
