namespace Strivane.Server;

/// <summary>One change of a purse; a player's lines add up to what he has.</summary>
public sealed record LedgerLine(string Why, int Coins, int Cash)
{
    public DateTime At { get; init; }

    /// <summary>The id of the same player's line before this one.</summary>
    public string? Before { get; init; }
}
