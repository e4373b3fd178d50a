namespace Strivane.Carrom;

/// <summary>How well the computer plays; a player chooses from <see cref="VeryEasy"/> to <see cref="VeryHard"/>.</summary>
public enum AiLevel
{
    LetPlayerWin,
    VeryEasy,
    Easy,
    Medium,
    Hard,
    VeryHard,
    Expert,
}
