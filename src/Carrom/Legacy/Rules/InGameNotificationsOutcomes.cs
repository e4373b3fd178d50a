namespace Strivane.Carrom.Legacy;

/// <summary>The banner that a shot of the older match earns.</summary>
public enum InGameNotificationsOutcomes
{
    None,
    QUEEN,
    COVER_QUEEN,
    NO_QUEEN_COVERED,
    OPPONENT_COIN,
    FINISHED,
    TWO_COINS,
    THREE_COINS,
    FOUL,
}
