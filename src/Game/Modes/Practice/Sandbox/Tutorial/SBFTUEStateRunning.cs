/*
 * Leads the player through the tutorial as a state machine whose lessons each hold a few hints.
 * Entering a lesson calls Show, which stores the hint in step; the checks on what may be taken or
 * laid, and FTUEActionPerformed, go by that field. When the expected action comes in, the lesson's
 * Advance picks the next hint or state and returns here through ChangeState or
 * ChangeStateWithDelay. The run begins in OnStart and ends in Skip, by the skip button or the
 * final screen.
 */
using static Strivane.Game.Modes.Practice.SBFTUEState;

namespace Strivane.Game.Modes.Practice;

/// <summary>The sandbox's tutorial: it leads through its states, and tells the editor what the present hint allows.</summary>
public sealed class SBFTUEStateRunning : Node
{
    /// <summary>How far from its target a puck may be laid, in world units.</summary>
    public const float Tolerance = 1;
    const float Pause = 1;

    readonly SBGameStateMain stateMain;
    readonly StateController controller;
    SBFTUEStep? step;
    bool isOver;

    public SBFTUEStateRunning(SBGameStateMain stateMain) : base("SBFTUEStateRunning")
    {
        var editor = stateMain.Editor;
        this.stateMain = stateMain;
        // A lesson's Entry uses UI, which is set only further down, so no state may be entered
        // before that.
        controller = new(new SBFTUEStateDragPucks(this, editor));
        iState[] others =
        [
            new SBFTUEStateWaiting(),
            new SBFTUEStateMovePuck(this),
            new SBFTUEStateTrashPuck(this, editor),
            new SBFTUEStateTapAnywhere(this, editor, stateMain.IsSmall),
            new SBFTUEStatePressPlay(this, editor),
            new SBFTUEStatePocketPuck(this),
            new SBFTUEStateCompleted(this, stateMain),
        ];
        Array.ForEach(others, controller.Register);
        UI = stateMain.hudHandler.Table.Top.Add(new SBFTUEUIHandler(stateMain));
        UI.Clicked.Add(this, () => FTUEActionPerformed(FTUEAction.TapAnywhere));
        UI.SkipButton.Clicked.Add(this, OnClickSkip);
    }

    public SBFTUEUIHandler UI { get; }
    public bool MayTrash => GetCurrentState() == TrashPuck;
    public bool MayPlay => GetCurrentState() == PressPlay;

    static GameManager Hub => GameManager.Instance;

    public SBFTUEState GetCurrentState() => (SBFTUEState)controller.GetCurrnetState();
    public iState GetState(SBFTUEState state) => controller.GetState((byte)state);
    public void ChangeState(SBFTUEState nextState) => controller.ChangeState(GetState(nextState));

    public void ChangeStateWithDelay(SBFTUEState nextState)
    {
        // Leaving the lesson clears step, so actions during the pause end no hint.
        ChangeState(Waiting);
        After(Pause, () => ChangeState(nextState));
    }

    public bool MayTake(CarromItemTag colour) => GetCurrentState() == DragPucks && step?.Colour == colour;
    /// <summary>
    /// The colour must match in both states: "or" belongs to the pattern, and &amp;&amp; applies to
    /// its result.
    /// </summary>
    public bool IsSelectedPuckValid(CarromItemTag colour) => GetCurrentState() is MovePuck or TrashPuck && step?.Colour == colour;
    /// <summary>
    /// A hint without a target accepts no spot. For the target (-2, 1.6), the spot (-2, 2.2) is 0.6
    /// away and passes; (-2, 2.8) is 1.2 away and doesn't.
    /// </summary>
    public bool IsSpawnLocationValid(Vec2 spot) => step?.Target is { } target && Vec2.Distance(spot, target) <= Tolerance;

    public void FTUEActionPerformed(FTUEAction action)
    {
        // Lessons set step on entry and clear it on leaving, so the cast holds while a hint is up.
        // Any other action is ignored, such as a tap during a drag hint.
        if (step?.EndsBy == action) ((SBFTUELesson)GetState(GetCurrentState())).Advance();
    }

    public void Show(SBFTUEStep? next)
    {
        step = next;
        UI.Show(next);
        stateMain.Editor.Refresh();
    }

    public void Report(FirebaseManager.SandboxFtueState moment) => Hub.firebaseManager.FireSandboxFtue(stateMain.IsSmall, moment);

    public void OnClickNext()
    {
        if (isOver) return;
        SBInGameAnalytics.Fire("tutorial_complete_next");
        Skip();
    }

    protected override void OnStart()
    {
        controller.Start();
        Report(FirebaseManager.SandboxFtueState.Start);
    }

    void OnClickSkip()
    {
        if (isOver || stateMain.IsGameRunning) return;
        Report(FirebaseManager.SandboxFtueState.Skip);
        // The pause has no hint, and PocketPuck's hint has no skip key, so these leave only a log
        // line.
        if (step?.Skipped is { } key) SBInGameAnalytics.Fire(key);
        else App.Log.Info($"SB FTUE skip analytics state not handled: {GetCurrentState()}");
        Skip();
    }

    // After the first tutorial a new board begins; after one that was played again, the menu opens.
    void Skip()
    {
        isOver = true;
        // A change still waiting from ChangeStateWithDelay must not enter a lesson after the end.
        CancelAll();
        controller.Stop();
        App.Settings.Set(Constant.prefSandboxFtueDone, 1);
        GameProperties.SandboxPromotion = 1;
        SBAnalyticsStats.FirstGame = true;
        Hub.SBSkipAdAfterFTUE = !Hub.ReplayingSandboxFTUE;
        if (Hub.ReplayingSandboxFTUE) stateMain.OnQuitScreenYes();
        else stateMain.hudHandler.RestartChallenge();
    }
}
