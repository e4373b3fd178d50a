namespace Strivane.Carrom;

/// <summary>What a match waits for.</summary>
public enum MatchPhase
{
    /// <summary>The starting formation can be turned; <see cref="Match.FixFormation"/> ends it.</summary>
    Formation,

    /// <summary>The striker is on its way to the seat that shoots next.</summary>
    TurnChange,

    /// <summary>A person, here or elsewhere, or the computer places the striker and aims.</summary>
    Aiming,

    /// <summary>Pieces roll.</summary>
    Rolling,

    /// <summary>The pieces rest, and a referee elsewhere has not yet spoken.</summary>
    Waiting,

    Over,
}
