namespace Strivane.Carrom;

/// <summary>How the computer's level follows the score; the names are keys of the configuration.</summary>
public sealed record AdaptiveAiStats
{
    /// <summary>1 switches it on.</summary>
    public int enable_adaptive_ai { get; set; } = 1;

    /// <summary>Shots between two steps of the level.</summary>
    public int change_difficulty_after_turns { get; set; } = 5;

    /// <summary>The lead in pucks that leaves the level alone.</summary>
    public int adaptive_ai_max_puck_difference { get; set; } = 3;
}
