namespace Strivane.Carrom.Legacy;

/// <summary>What a shot of the older match comes to; also the values of a turn record's outcome.</summary>
public enum GameOutcomes
{
    None = -1,
    FOUL,
    PASS,
    CONTINUE,
    FINISHED,

    /// <summary>The next shot must cover the queen.</summary>
    QUEEN,
    COVER_QUEEN,
    NO_QUEEN_COVERED,
    OPPONENT_COIN,
    NO_QUEEN_COVERED_WITH_TURN,

    /// <summary>The shooter has lost.</summary>
    OPPONENT_WIN,
}
