/*
 * Defines the tutorial's course as data: a lesson only lists its hints, and SBFTUELesson shows
 * them and moves on. After its last hint a lesson goes to its own id plus one, so the course
 * follows the values of SBFTUEState, from DragPucks (2) to Completed (8), and a new lesson needs
 * its value at the right place there. A hint with Pauses goes through Waiting first; the others
 * lead on at once. Waiting and Completed have no hint, so no player action advances them: a timer
 * ends the first, OnClickNext the second.
 */
using static Strivane.Carrom.CarromItemTag;
using static Strivane.Game.Modes.Practice.SBFTUEState;
using Act = Strivane.Game.Modes.Practice.FTUEAction;

namespace Strivane.Game.Modes.Practice;

/// <summary>The second between two hints. No hint is shown, so the overlay swallows every tap.</summary>
public sealed class SBFTUEStateWaiting() : MatchState((byte)Waiting);

/// <summary>A white and a black puck go from the tray to the board.</summary>
public sealed class SBFTUEStateDragPucks(SBFTUEStateRunning running, SBEditorScreen editor) : SBFTUELesson(DragPucks, running,
    new(Act.DragPuckAndSpawn, "_Drag a white puck into the ring.", "drag_white_puck", "drag_white_puck_skip")
    { Colour = W, Target = new(-2, 1.6f), Lit = [editor.Piles[0]], Pauses = true },
    new(Act.DragPuckAndSpawn, "_Now a black one.", "drag_black_puck", "drag_black_puck_skip")
    { Colour = B, Target = new(2, -1.6f), Lit = [editor.Piles[1]], Pauses = true });

/// <summary>The white one is lifted and moved.</summary>
public sealed class SBFTUEStateMovePuck(SBFTUEStateRunning running) : SBFTUELesson(MovePuck, running,
    new(Act.SelectPlacedPuck, "_Press and hold the white puck.", "hold_to_drag", "hold_to_drag_skip") { Colour = W },
    new(Act.DragPuckAndSpawn, "_Move it into the ring by the pocket.", null, "hold_to_drag_skip")
    { Colour = W, Target = new(4.1f, 3.9f), Pauses = true });

/// <summary>The black one goes into the bin.</summary>
public sealed class SBFTUEStateTrashPuck(SBFTUEStateRunning running, SBEditorScreen editor) : SBFTUELesson(TrashPuck, running,
    new SBFTUEStep(Act.TrashPuck, "_Drag the black puck to the bin.", "drag_to_trash", "drag_to_trash_skip")
    { Colour = B, Lit = [editor.Trash], Pauses = true });

/// <summary>A tour of the tools, a tap for each.</summary>
public sealed class SBFTUEStateTapAnywhere(SBFTUEStateRunning running, SBEditorScreen editor, bool isSmall)
    : SBFTUELesson(TapAnywhere, running,
        Tour("_Take a change back, or make it again.", "undo&redo", editor.Undo, editor.Redo),
        Tour("_This returns all pucks to the tray.", "return_pucks", editor.Clear),
        Tour(isSmall ? "_Click here to place a 6 puck game." : "_Click here to place a\n9 puck game.", "centre_circle", editor.Layout),
        Tour("_The numbers tell how many pucks you have left.", "represent_pucks", editor.Piles),
        Tour(
            isSmall ? "_Click here to add pucks to your collection." : "_Click here to add pucks to your collection in 13 pucks mode.",
            "add_pucks", editor.AddPucks) with
        { Pauses = true })
{
    // One key gives both reports: "add_pucks" is sent when the hint is done, "add_pucks_skip" when
    // the tutorial is skipped there. The hand points at the last control in lit, so for undo and
    // redo it taps Redo.
    static SBFTUEStep Tour(string text, string key, params Node[] lit) => new(Act.TapAnywhere, text, key, $"{key}_skip") { Lit = lit };
}

/// <summary>The board is played.</summary>
public sealed class SBFTUEStatePressPlay(SBFTUEStateRunning running, SBEditorScreen editor) : SBFTUELesson(PressPlay, running,
    new SBFTUEStep(Act.Play, "_Your board is ready. Press Play!", "play_tap", "play_skip") { Lit = [editor.Play] });

/// <summary>Shots, until one pockets the puck.</summary>
public sealed class SBFTUEStatePocketPuck(SBFTUEStateRunning running) : SBFTUELesson(PocketPuck, running,
    new SBFTUEStep(Act.Pocket, "_Pull the striker back, and pocket the puck.", null, null));

/// <summary>Fireworks, and the way on.</summary>
public sealed class SBFTUEStateCompleted(SBFTUEStateRunning running, SBGameStateMain stateMain) : MatchState((byte)Completed)
{
    const float Delay = 0.5f;

    public override void Entry()
    {
        // The aim is locked at once and not after the delay, so that no further shot begins before
        // the final screen is up.
        stateMain.Board.Aim.Locks.Hold(running);
        // The lessons are done by now, and a skip would be reported as one. From here the way out
        // is the final screen.
        running.UI.SkipButton.Active = false;
        // The timer belongs to running, whose Skip cancels what is still pending there.
        running.After(Delay, () =>
        {
            stateMain.hudHandler.HideQueenRelatedMsg();
            stateMain.hudHandler.EnableFirework(true);
            // OnClickNext ignores a second press, since the first one has already set isOver.
            stateMain.pScreenController.Add(new SBFTUECompleted(running.OnClickNext));
        });
    }

    public override void Exit()
    {
        stateMain.hudHandler.EnableFirework(false);
        // Completion is reported on leaving this state, so reaching the final screen doesn't count
        // by itself.
        running.Report(FirebaseManager.SandboxFtueState.Complete);
    }
}
