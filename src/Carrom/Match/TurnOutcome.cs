namespace Strivane.Carrom;

/// <summary>The one word for a whole turn; its number is the "outcome" of a turn record.</summary>
public enum TurnOutcome
{
    Foul = 0,
    Pass = 1,
    Continue = 2,
    Finished = 3,
    Queen = 4,
    QueenCovered = 5,
    QueenNotCovered = 6,
    OpponentsPuck = 7,
}
