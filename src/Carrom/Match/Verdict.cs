namespace Strivane.Carrom;

/// <summary>What a turn came to.</summary>
/// <param name="Seat">From whose baseline it was played.</param>
/// <param name="Shooter">Who played it.</param>
public sealed record Verdict(int Seat, int Shooter, TurnOutcome Outcome)
{
    /// <summary>All that the rules found, the newest first.</summary>
    public OutcomeType[] Outcomes { get; init; } = [];

    /// <summary>Those of them that are announced.</summary>
    public OutcomeType[] Notices { get; init; } = [];

    /// <summary>Whether a banner announces several pucks at once; the next turn waits until it was read.</summary>
    public bool HasBanner => Array.Exists(Notices, static notice => notice.HasBanner());

    /// <summary>What fell, the striker too, in the order of falling.</summary>
    public Entity[] Pocketed { get; init; } = [];

    /// <summary>The pucks that went to a tally.</summary>
    public Coin[] Earned { get; init; } = [];

    /// <summary>The pucks that lie on the board again.</summary>
    public Coin[] Returned { get; init; } = [];

    /// <summary>How long the pieces of a shot that the judge played itself roll on a screen.</summary>
    public float Seconds { get; init; }
}
