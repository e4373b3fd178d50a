using static Strivane.Carrom.CarromItemTag;
using static Strivane.Game.Modes.Practice.SBFTUEState;
using Act = Strivane.Game.Modes.Practice.FTUEAction;

namespace Strivane.Game.Modes.Practice;

/// <summary>The sandbox's tutorial: it walks through its steps, and tells the editor what the present one allows.</summary>
public sealed class SBFTUEStateRunning : Node
{
    /// <summary>How far from its target a puck may be laid, in world units.</summary>
    public const float Tolerance = 1;
    const float Pause = 1, CompletionDelay = 0.5f;

    readonly SBGameStateMain stateMain;
    readonly SBFTUEUIHandler ui;
    readonly Queue<SBFTUEStep> coming;
    bool isOver;

    public SBFTUEStateRunning(SBGameStateMain stateMain) : base("SBFTUEStateRunning")
    {
        this.stateMain = stateMain;
        coming = new(Steps(stateMain.Editor, stateMain.IsSmall));
        ui = stateMain.hudHandler.Table.Top.Add(new SBFTUEUIHandler(stateMain));
        ui.Clicked.Add(this, () => FTUEActionPerformed(Act.TapAnywhere));
        ui.SkipButton.Clicked.Add(this, OnClickSkip);
    }

    /// <summary>None between two steps, and after the last.</summary>
    public SBFTUEStep? Step { get; private set; }

    public bool MayTrash => GetCurrentState() == TrashPuck;
    public bool MayPlay => GetCurrentState() == PressPlay;

    static GameManager Hub => GameManager.Instance;

    public SBFTUEState GetCurrentState() => Step?.State ?? (coming.Count == 0 ? Completed : Waiting);
    public bool MayTake(CarromItemTag colour) => Step?.State == DragPucks && Step.Colour == colour;
    public bool IsSelectedPuckValid(CarromItemTag colour) => Step?.State is MovePuck or TrashPuck && Step.Colour == colour;
    public bool IsSpawnLocationValid(Vec2 spot) => Step?.Target is { } target && Vec2.Distance(spot, target) <= Tolerance;

    public void FTUEActionPerformed(Act action)
    {
        if (Step is not { } done || done.EndsBy != action) return;
        if (done.Done != null) SBGameStateMain.Report(done.Done);
        Show(null);
        if (coming.Count == 0) Complete();
        else if (done.Pauses) After(Pause, Next);
        else Next();
    }

    protected override void OnStart()
    {
        Hub.firebaseManager.FireSandboxFtue(stateMain.IsSmall, FirebaseManager.SandboxFtueState.Start);
        Next();
    }

    static SBFTUEStep[] Steps(SBEditorScreen editor, bool isSmall) =>
    [
        new(DragPucks, Act.DragPuckAndSpawn, "_Drag a white puck into the ring.", "drag_white_puck", "drag_white_puck_skip")
            { Colour = W, Target = new(-2, 1.6f), Lit = [editor.Piles[0]], Pauses = true },
        new(DragPucks, Act.DragPuckAndSpawn, "_Now a black one.", "drag_black_puck", "drag_black_puck_skip")
            { Colour = B, Target = new(2, -1.6f), Lit = [editor.Piles[1]], Pauses = true },
        new(MovePuck, Act.SelectPlacedPuck, "_Press and hold the white puck.", "hold_to_drag", "hold_to_drag_skip") { Colour = W },
        new(MovePuck, Act.DragPuckAndSpawn, "_Move it into the ring by the pocket.", null, "hold_to_drag_skip")
            { Colour = W, Target = new(4.1f, 3.9f), Pauses = true },
        new(TrashPuck, Act.TrashPuck, "_Drag the black puck to the bin.", "drag_to_trash", "drag_to_trash_skip")
            { Colour = B, Lit = [editor.Trash], Pauses = true },
        Tour("_Take a change back, or make it again.", "undo&redo", editor.Undo, editor.Redo),
        Tour("_This returns all pucks to the tray.", "return_pucks", editor.Clear),
        Tour(isSmall ? "_Click here to place a 6 puck game." : "Click here to place a\n9 puck game.", "centre_circle", editor.Layout),
        Tour("_The numbers tell how many pucks you have left.", "represent_pucks", editor.Piles),
        Tour(isSmall ? "_Click here to add pucks to your collection." : "Click here to add pucks to your collection in 13 pucks mode.",
            "add_pucks", editor.AddPucks) with { Pauses = true },
        new(PressPlay, Act.Play, "_Your board is ready. Press Play!", "play_tap", "play_skip") { Lit = [editor.Play] },
        new(PocketPuck, Act.Pocket, "_Pull the striker back, and pocket the puck.", null, null),
    ];

    static SBFTUEStep Tour(string text, string key, params Node[] lit) => new(TapAnywhere, Act.TapAnywhere, text, key, $"{key}_skip") { Lit = lit };

    void Next() => Show(coming.Dequeue());

    void Show(SBFTUEStep? step)
    {
        ui.Show(Step = step);
        stateMain.Editor.Refresh();
    }

    void Complete()
    {
        stateMain.Board.Aim.Locks.Hold(this);
        ui.SkipButton.Active = false;
        After(CompletionDelay, () =>
        {
            stateMain.hudHandler.HideQueenRelatedMsg();
            stateMain.hudHandler.EnableFirework(true);
            stateMain.pScreenController.Add(new SBFTUECompleted(OnClickNext));
        });
    }

    void OnClickNext()
    {
        SBGameStateMain.Report("tutorial_complete_next");
        Hub.firebaseManager.FireSandboxFtue(stateMain.IsSmall, FirebaseManager.SandboxFtueState.Complete);
        Skip();
    }

    void OnClickSkip()
    {
        if (stateMain.IsGameRunning) return;
        Hub.firebaseManager.FireSandboxFtue(stateMain.IsSmall, FirebaseManager.SandboxFtueState.Skip);
        if (Step?.Skipped is { } key) SBGameStateMain.Report(key);
        Skip();
    }

    // A first tutorial leads to a fresh board, one that was asked for again back to the menu.
    void Skip()
    {
        if (isOver) return;
        isOver = true;
        CancelAll();
        stateMain.hudHandler.EnableFirework(false);
        App.Settings.Set(Constant.prefSandboxFtueDone, 1);
        (GameProperties.SandboxPromotion, SBAnalyticsStats.FirstGame, Hub.SBSkipAdAfterFTUE) = (1, true, !Hub.ReplayingSandboxFTUE);
        if (Hub.ReplayingSandboxFTUE) stateMain.OnQuitScreenYes();
        else stateMain.hudHandler.RestartChallenge();
    }
}
