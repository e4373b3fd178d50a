using static Strivane.Game.Modes.Offline.LocalVsGameStateRunning;

namespace Strivane.Game.Modes.Offline;

/// <summary>Gathers what the rules have made of a shot, and hands it on.</summary>
public sealed class LocalVsSubStateApplyRule(LocalVsGameStateRunning stateRunning) : MatchState((byte)SubState.RulesApplied)
{
    /// <summary>All outcomes of the shot, the newest first.</summary>
    internal List<OutcomeType> Outcomes { get; } = [];

    /// <summary>Those of them that the player is told.</summary>
    internal List<OutcomeType> Notices { get; } = [];

    public override void Entry() => stateRunning.ChangeState(SubState.TurnResult);

    internal void Note(int seat, OutcomeType outcome) => Notices.Add(outcome);

    internal void Take(int seat, IReadOnlyCollection<OutcomeType> outcomes)
    {
        Outcomes.AddRange(outcomes);
        stateRunning.TurnResult.Shooter = seat;
        stateRunning.ChangeState(SubState.RulesApplied);
    }
}
