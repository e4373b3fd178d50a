using static Strivane.Carrom.OutcomeType;
using static Strivane.Game.Modes.Offline.LocalVsGameStateRunning;

namespace Strivane.Game.Modes.Offline;

/// <summary>Tells what a shot has brought.</summary>
public sealed class LocalVsSubStateTurnResult(LocalVsGameStateRunning stateRunning) : MatchState((byte)SubState.TurnResult)
{
    /// <summary>The first seat has pocketed the queen.</summary>
    public Signal OnQueenPocketed { get; } = new();

    /// <summary>The first seat has pocketed a puck. Raised twice for a shot that pocketed several.</summary>
    public Signal OnCoinPocketed { get; } = new();

    internal int Shooter { get; set; }

    List<OutcomeType> roundResult => stateRunning.ApplyRule.Outcomes;

    public override void Entry()
    {
        foreach (var outcome in stateRunning.ApplyRule.Notices) stateRunning.pGameStateMain.hudHandler.ShowNotification(Shooter, outcome);
        if (Shooter == 0) ProcessFTUEEvents();
    }

    public override void Exit()
    {
        roundResult.Clear();
        stateRunning.ApplyRule.Notices.Clear();
    }

    void ProcessFTUEEvents()
    {
        if (Has(CoinPottedQ)) OnQueenPocketed.Raise();
        if (Has(TwoPocketed, ThreePocketed, FourPocketed))
        {
            OnCoinPocketed.Raise();
            OnCoinPocketed.Raise();
        }
        else if (Has(CoinPottedW, CoinPottedB)) OnCoinPocketed.Raise();
    }

    bool Has(params OutcomeType[] any) => any.Any(roundResult.Contains);
}
