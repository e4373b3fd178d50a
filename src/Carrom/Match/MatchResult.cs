namespace Strivane.Carrom;

/// <summary>Why a match is over.</summary>
public enum GameOverReason
{
    /// <summary>Free style: one side has more than half of the points, or both have half.</summary>
    Points,

    /// <summary>Black and white: the winner has cleared its colour, and the queen was earned.</summary>
    PucksGone,

    /// <summary>Black and white: the loser took its last puck while nobody had earned the queen.</summary>
    QueenNotCaptured,

    /// <summary>Black and white: the loser pocketed the winner's last puck.</summary>
    OpponentsLastPuck,

    /// <summary>The loser used up its time.</summary>
    TimeOut,

    /// <summary>The loser has left.</summary>
    Left,
}

/// <summary>How a match ended.</summary>
/// <param name="Winner">The winning side, which at a board for two is the seat; null for a draw.</param>
/// <param name="Tallies">The pucks of each side, those of the last shot included.</param>
public sealed record MatchResult(int? Winner, GameOverReason Reason, Tally[] Tallies);
