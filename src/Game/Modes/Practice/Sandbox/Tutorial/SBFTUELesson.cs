namespace Strivane.Game.Modes.Practice;

/// <summary>A state of the sandbox's tutorial: it shows its hints one after the other, and hands over to the next state.</summary>
public abstract class SBFTUELesson(SBFTUEState id, SBFTUEStateRunning stateRunning, params SBFTUEStep[] steps) : MatchState((byte)id)
{
    int stage;

    public override void Entry() => stateRunning.Show(steps[stage]);
    public override void Exit() => stateRunning.Show(null);

    /// <summary>The present hint was followed.</summary>
    public void Advance()
    {
        var done = steps[stage++];
        var isLast = stage == steps.Length;
        var next = (SBFTUEState)(isLast ? pId + 1 : pId);
        if (done.Done != null) SBInGameAnalytics.Fire(done.Done);
        if (done.Pauses) stateRunning.ChangeStateWithDelay(next);
        else stateRunning.ChangeState(next);
    }
}
