namespace Strivane.Server;

// A player's goals, and the stars that they have brought.
public sealed partial class Player
{
    /// <summary>By their place on the screen; null until the first ones are dealt.</summary>
    public List<HeldGoal>? Goals { get; set; }

    public int Stars { get; set; }

    /// <summary>The milestones that he has collected, and the stars that have gone into them.</summary>
    public int Milestones { get; set; }
    public int StarsSpent { get; set; }
}

/// <param name="LastMatch">Where a deed that counts once in a match was last counted.</param>
public sealed record HeldGoal(string Id, int Achieved = 0, string LastMatch = "");
