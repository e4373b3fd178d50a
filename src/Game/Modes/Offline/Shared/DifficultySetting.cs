namespace Strivane.Game;

/// <summary>How strong the computer plays, by the player's level and streak.</summary>
public sealed class DifficultySetting
{
    public List<DifficultyLevel> ai_difficulty = [];
    public int defaultAiLevel = 1;
}

/// <summary>The level at which the computer starts, for players up to a level of their own.</summary>
public sealed class DifficultyLevel
{
    public int user_level;
    public int consecutive_win_lost;
    public int start_level;
}
