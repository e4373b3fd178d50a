namespace Strivane.Server;

/// <summary>The end of a match for one of its players, as <see cref="Feature.MatchEnded"/> tells it.</summary>
/// <param name="Status">Won, lost, drawn, or gone before the end, in the words of <see cref="Server.Status"/>.</param>
/// <param name="Pucks">Those that count for his seat; a queen among them was covered, unless the match broke off.</param>
public sealed record MatchEnd(string MatchId, Terms Terms, string Status, GameOverReason Reason, Tally Pucks)
{
    public bool HasWon => Status == Server.Status.Won;

    /// <summary>Whether he won without a shot of his own. That brings its prize and nothing else.</summary>
    public bool IsGift { get; init; }

    /// <summary>The chest that the result shows him; who gives one says so here.</summary>
    public ChestBox Chest { get; set; } = ChestBox.None;
}

/// <summary>A chest that a match has brought, and whether it found no free slot.</summary>
public sealed record ChestBox(int chestType, bool chestSlotFull)
{
    public static readonly ChestBox None = new(-1, false);
}
