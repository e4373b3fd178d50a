namespace Strivane.Carrom.Legacy;

/// <summary>What the rules have made of a shot.</summary>
public sealed class RulesOutput
{
    public const string QueenTooEarly = "Pocket your pucks first before Queen!";
    public const string QueenLeft = "Queen not pocketed";
    public const string OpponentsPuck = "Opponent's Puck potted";

    /// <summary>For the caller: the rules never set it.</summary>
    public bool removeQueenFromBoard;

    public GameOutcomes curOutcome;
    public InGameNotificationsOutcomes inGameNotificationsOutComes;
    public string msgGameOver = "";

    /// <summary>The next shooter must go for the queen.</summary>
    public bool potQueen;

    public bool PassesTurn =>
        curOutcome is GameOutcomes.FOUL or GameOutcomes.PASS or GameOutcomes.NO_QUEEN_COVERED or GameOutcomes.OPPONENT_COIN;
    public bool EndsMatch => curOutcome is GameOutcomes.FINISHED or GameOutcomes.OPPONENT_WIN;
}
