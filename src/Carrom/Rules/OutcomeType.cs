namespace Strivane.Carrom;

/// <summary>What one shot meant under the rules.</summary>
public enum OutcomeType
{
    None = 0,
    Pass = 1,
    CoinPottedW = 2,
    CoinPottedB = 3,
    CoinPottedQ = 4,
    QueenCovered = 5,
    QueenNotCovered = 6,
    TwoPocketed = 7,
    ThreePocketed = 8,
    FourPocketed = 9,
    Foul = 10,
    FoulQueenCover = 11,
    FoulOpponentsCoin = 12,
    FoulFirstQueenPotted = 13,
    QueenNotCoveredStrikerFoul = 14,
    QueenNotPocketedStrikerFoul = 15,
}

public static class OutcomeTypes
{
    /// <summary>Several pucks at once are announced by a banner, which takes longer to read.</summary>
    public static bool HasBanner(this OutcomeType outcome) =>
        outcome is OutcomeType.TwoPocketed or OutcomeType.ThreePocketed or OutcomeType.FourPocketed;
}
