namespace Strivane.Carrom.Legacy;

/// <summary>One shot, as the rules are told of it.</summary>
public sealed class RulesInput
{
    /// <summary>The striker was pocketed.</summary>
    public bool isFoul;

    public bool isQueenPotted;
    public int curTurn;
    public bool isFreestyle;
    public GameOutcomes prevOutcome = GameOutcomes.None;

    /// <summary>All that fell, the striker too, in that order.</summary>
    public IReadOnlyList<IPiece> listPottedObjects = [];
}
