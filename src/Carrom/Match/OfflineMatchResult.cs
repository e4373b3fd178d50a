namespace Strivane.Carrom;

/// <summary>Why a match is over.</summary>
public enum GameOverReason
{
    /// <summary>Free style: one seat has more than half of the points, or both have half.</summary>
    Points,

    /// <summary>Black and white: a colour is off the board, and the queen was earned.</summary>
    PucksGone,

    /// <summary>Black and white: a colour is off the board, but nobody has earned the queen.</summary>
    QueenNotCaptured,

    /// <summary>The other seat used up its time.</summary>
    TimeOut,
}

/// <summary>How a match ended.</summary>
/// <param name="Winner">The winning seat; null for a draw.</param>
/// <param name="Tallies">The pucks of each seat as a result table shows them, the last one included.</param>
public sealed record OfflineMatchResult(int? Winner, GameOverReason Reason, Tally[] Tallies);
