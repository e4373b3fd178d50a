namespace Strivane.Carrom;

/// <summary>What happens to the computer's level after a player's turn.</summary>
public enum AiCases
{
    None,
    Increse1Level,
    Increase2Level,
    Decrease1Level,
    Decrease2Level,
    MaxLevel,
    MinLevel,
    VeryEasy,
    Easy,
    Medium,
    Hard,
    VeryHard,
}

/// <summary>A rule for the computer's level: applies to a turn with at most so many pucks and exactly so many misses.</summary>
public sealed record AiModsData(AiCases toDo, int coinPocketedByPlayer, int noOfConsequtiveTurnMissed);
