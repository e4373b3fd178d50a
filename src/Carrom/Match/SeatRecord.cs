namespace Strivane.Carrom;

/// <summary>What the judge knows of a seat.</summary>
public sealed record SeatRecord
{
    /// <summary>The ids of the pucks that count for it; a side's tally is made of those of its seats.</summary>
    public int[] Coins { get; init; } = [];

    /// <summary>Turns that its player let run out: each costs him a heart.</summary>
    public int Missed { get; init; }

    /// <summary>
    /// Why its player is gone, <see cref="GameOverReason.Left"/> or <see cref="GameOverReason.TimeOut"/>; null while he plays.
    /// </summary>
    public GameOverReason? Gone { get; init; }
}
