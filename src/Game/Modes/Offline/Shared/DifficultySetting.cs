namespace Strivane.Game;

/// <summary>How strong the computer plays, by the player's level and streak.</summary>
public sealed class DifficultySetting
{
    public List<DifficultyLevel> ai_difficulty = [];
    public int defaultAiLevel = 1;
}

/// <summary>The computer's first level for players up to a level.</summary>
public sealed class DifficultyLevel
{
    public int user_level;
    public int consecutive_win_lost;
    public int start_level;
}
