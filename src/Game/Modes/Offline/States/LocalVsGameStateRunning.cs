/*
 * Drives a match by its events. A new turn leads through WaitingForTurn to WaitingForShot, the
 * striker's shot to InLoop, and the judged shot through RulesApplied to TurnResult; Ended closes
 * the match. ApplyRule collects the outcomes that TurnResult shows, and TurnResult clears them
 * when it is left.
 */
namespace Strivane.Game.Modes.Offline;

/// <summary>The match in play. This state follows the match through the five steps of a turn, and each step shows its part.</summary>
public sealed class LocalVsGameStateRunning : MatchState
{
    /// <summary>
    /// Each step hands its value to MatchState as its number, and ChangeState finds the step by
    /// that number.
    /// </summary>
    public enum SubState : byte { WaitingForTurn, WaitingForShot, InLoop, RulesApplied, TurnResult }

    readonly StateController stateController;

    public LocalVsGameStateRunning(LocalVsGameStateMain stateMain) : base(GameState.Running)
    {
        pGameStateMain = stateMain;
        WaitingForShot = new(this);
        ApplyRule = new(this);
        TurnResult = new(this);
        stateController = new(new LocalVsSubStateWaitingForTurn(this));
        iState[] laterSteps = [WaitingForShot, new LocalVsSubStateInLoop(), ApplyRule, TurnResult];
        foreach (var step in laterSteps) stateController.Register(step);
    }

    public LocalVsGameStateMain pGameStateMain { get; }
    public LocalVsSubStateWaitingForShot WaitingForShot { get; }
    public LocalVsSubStateApplyRule ApplyRule { get; }
    public LocalVsSubStateTurnResult TurnResult { get; }

    public SubState Current => (SubState)stateController.GetCurrnetState();
    public int playerTurnIndex => Match.Turn;

    OfflineMatch Match => pGameStateMain.Match;

    /// <summary>
    /// Asks only for seat 1, so it is also true when a friend sits there.
    /// </summary>
    public bool IsComputerTurn() => playerTurnIndex == 1;

    public void ChangeState(SubState next) => stateController.ChangeState(stateController.GetState((byte)next));

    public override void Entry()
    {
        Match.TurnBegan += OnTurnBegan;
        Match.Engine.eventData.onStrikerTriggered += OnStrikerTriggered;
        Match.Noticed += ApplyRule.Note;
        // Take moves on to TurnResult, which shows the notices on entry, so Noticed has to come
        // before ShotJudged.
        Match.ShotJudged += ApplyRule.Take;
        Match.Ended += OnEnded;
        pGameStateMain.ShowScreen(Screens.ScreenGameRunning);
        // True only when two people share the device and seat 1 begins; against the computer it
        // stays false.
        InGameNotification.isInvetred = !pGameStateMain.IsComputerMode() && playerTurnIndex == 1;
        pGameStateMain.hudHandler.ShowGameStartNotification();
        stateController.Start();
    }

    // This also ends the current step. Otherwise the clock of a turn would run on behind the result.
    public override void Exit()
    {
        Match.TurnBegan -= OnTurnBegan;
        Match.Engine.eventData.onStrikerTriggered -= OnStrikerTriggered;
        Match.Noticed -= ApplyRule.Note;
        Match.ShotJudged -= ApplyRule.Take;
        Match.Ended -= OnEnded;
        stateController.Stop();
    }

    void OnTurnBegan(TurnChange change)
    {
        // Leaving TurnResult here clears the last shot's outcomes, and WaitingForTurn sets the HUD
        // and striker for the seat before the wait for its shot begins.
        ChangeState(SubState.WaitingForTurn);
        ChangeState(SubState.WaitingForShot);
    }

    void OnStrikerTriggered(Striker striker) => ChangeState(SubState.InLoop);

    void OnEnded(MatchResult result) => pGameStateMain.ChangeState(GameState.Completed);
}
