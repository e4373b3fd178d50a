namespace Strivane.Game.Modes.Practice;

/// <summary>A level in play, until its last puck falls or its time is up.</summary>
public sealed class TsStateGameRunning : PracticeRunning
{
    public TsStateGameRunning(TsGameStateMain stateMain) : base(stateMain) => SetSteps(
        new TsSubstateWaitingForTurn(),
        new TsSubstateWaitingForShot(stateMain),
        new TsSubstateInLoop(),
        new TsSubstateRulesApplied(),
        new TsSubstateTurnResult(this, stateMain));
}

/// <summary>The pieces are at rest, and the match places the striker.</summary>
public sealed class TsSubstateWaitingForTurn() : MatchState((byte)PracticeRunning.SubState.WaitingForTurn);

/// <summary>The player places the striker and aims.</summary>
public sealed class TsSubstateWaitingForShot(TsGameStateMain stateMain) : PracticeWaitingForShot(stateMain);

/// <summary>The pieces roll; the board shows that by itself.</summary>
public sealed class TsSubstateInLoop() : MatchState((byte)PracticeRunning.SubState.InLoop);

/// <summary>The match has judged the shot, and put back what must return.</summary>
public sealed class TsSubstateRulesApplied() : MatchState((byte)PracticeRunning.SubState.RulesApplied);

/// <summary>Tells what the shot has brought, and writes it into the log.</summary>
public sealed class TsSubstateTurnResult(TsStateGameRunning stateRunning, TsGameStateMain stateMain) : PracticeTurnResult(stateRunning)
{
    public override void Exit() => stateMain.SaveResultStatus();
}
