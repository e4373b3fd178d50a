namespace Strivane.Carrom;

/// <summary>
/// A match between two turns, as plain values: all that <see cref="MatchJudge.Restore"/> needs to go on to the same bits.
/// </summary>
/// <param name="Credits">For each side the ids of its pucks, in the order in which they would pay for a foul.</param>
public sealed record StoredMatch(
    MatchSettings Settings,
    GameResourcesData[] Pucks,
    int Turn,
    int TurnNo,
    SeatRecord[] Seats,
    int[][] Credits,
    bool IsQueenCovered,
    MatchResult? Result);
