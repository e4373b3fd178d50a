/*
 * Ties the match's events to the steps of a shot while the game is in play. Entry subscribes and
 * starts the step controller, and Exit undoes both. In between, the events move the steps on,
 * while Update watches the HUD's status to leave for Completed or Over. The mode's constructor
 * must call SetSteps before Entry, for there is no controller until then.
 */
namespace Strivane.Game.Modes.Practice;

/// <summary>A game for one in play. This state follows the match through the five steps of a shot, and each step shows its part.</summary>
public abstract class PracticeRunning(PracticeScene stateMain) : MatchState(GameState.Running)
{
    public enum SubState : byte { WaitingForTurn, WaitingForShot, InLoop, RulesApplied, TurnResult }

    StateController stateController = null!;

    public PracticeScene pGameStateMain => stateMain;
    public SubState currentState => (SubState)stateController.GetCurrnetState();

    /// <summary>What the rules have made of the last shot.</summary>
    public Verdict? roundResult { get; private set; }

    SoloMatch Match => stateMain.Match;

    /// <summary>
    /// A step is looked up by the byte of its SubState, the same that it hands to MatchState in its
    /// constructor.
    /// </summary>
    public void ChangeState(SubState next) => stateController.ChangeState(stateController.GetState((byte)next));

    public override void Entry()
    {
        stateMain.PracticeHud.currentRunningStatus = GameRuningStatus.Running;
        Match.TurnBegan += OnTurnBegan;
        Match.Engine.eventData.onStrikerTriggered += OnStrikerTriggered;
        Match.ShotJudged += OnShotJudged;
        Match.Ended += OnEnded;
        stateController.Start();
        stateMain.ShowScreen(Screens.ScreenGameRunning);
        GameManager.Instance.SetSelectedStrikerPhysics();
    }

    public override void Update()
    {
        var status = stateMain.PracticeHud.currentRunningStatus;
        if (status == GameRuningStatus.Completed) stateMain.ChangeState(GameState.Completed);
        else if (status == GameRuningStatus.Over) stateMain.ChangeState(GameState.Over);
    }

    public override void Exit()
    {
        Match.TurnBegan -= OnTurnBegan;
        Match.Engine.eventData.onStrikerTriggered -= OnStrikerTriggered;
        Match.ShotJudged -= OnShotJudged;
        Match.Ended -= OnEnded;
        stateController.Stop();
        stateMain.Board.Aim.Locks.Hold(stateMain);
    }

    /// <summary>For the mode's constructor: its five steps, the first one first.</summary>
    protected void SetSteps(params iState[] steps)
    {
        stateController = new(steps[0]);
        foreach (var step in steps) stateController.Register(step);
    }

    void OnTurnBegan(TurnChange change)
    {
        // This step gives way within the same call, so whatever it has to show must be done in its
        // Entry.
        ChangeState(SubState.WaitingForTurn);
        ChangeState(SubState.WaitingForShot);
    }

    void OnStrikerTriggered(Striker striker) => ChangeState(SubState.InLoop);

    void OnShotJudged(Verdict verdict)
    {
        // Set before the steps change, because PracticeTurnResult reads it in its Entry without a
        // null check.
        roundResult = verdict;
        ChangeState(SubState.RulesApplied);
        ChangeState(SubState.TurnResult);
    }

    /// <summary>
    /// Only marks the end; the next Update changes the state. If Over was set before, the setter
    /// ignores this.
    /// </summary>
    void OnEnded(MatchResult result) => stateMain.PracticeHud.currentRunningStatus = GameRuningStatus.Completed;
}
