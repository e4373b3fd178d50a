/*
 * Runs the lesson as a state machine of its own inside the Running state. The steps go from the
 * puck to the slider, the shot, the rolling pieces and the result, and a miss leads from the
 * result back to the shot. They share the shot count and isCoinPocketed, and reach board and hud
 * through this object.
 */
namespace Strivane.Game.Modes.Tutorial;

/// <summary>The lesson itself. It goes through its five steps, and holds what they share.</summary>
public sealed class TutorialGameStateRunning(TutorialGameStateMain stateMain) : MatchState(GameState.Running)
{
    public enum SubState : byte { CoinsRotation, SliderMovement, FingerMovement, InLoop, ShotResult }

    StateController stateController = null!;

    public TutorialGameStateMain pGameStateMain => stateMain;
    public SubState Current => (SubState)stateController.GetCurrnetState();
    public Striker pEnityStriker => Board.Engine.turnHandler.currentStriker;
    public Entity pEntityWhite => Board.Engine.entityManager.GetEntityByTag(CarromItemTag.W)!;
    public bool isCoinPocketed { get; set; }
    public int totalShotTaken { get; set; }

    BoardView Board => stateMain.Board;

    /// <summary>
    /// Steps are registered under the byte value of their SubState, so the cast finds them.
    /// </summary>
    public void ChangeState(SubState next) => stateController.ChangeState(stateController.GetState((byte)next));

    /// <summary>Lets the player place the striker by the slider, or not.</summary>
    public void EnableDisableSlider(bool enable)
    {
        // The lesson is played in turn 0; -1 matches no turn, so the striker cannot be placed.
        Board.Engine.turnHandler.allowStrikerInteractionForTurnNo = enable ? 0 : -1;
        if (enable) Board.Placement.Show();
        else Board.Placement.Hide();
    }

    public void EnableDisableStriker(bool enable)
    {
        if (enable) Board.Aim.Locks.Release(stateMain);
        else Board.Aim.Locks.Hold(stateMain);
    }

    public override void Entry()
    {
        pEntityWhite.isShown = false;
        Board.ViewOf(pEntityWhite).Follow(time: 1); // hidden at once, instead of fading out
        stateController = new(new TutorialSubstateCoinRotation(this));
        iState[] later =
        [
            new TutorialSubsateSliderMovement(this),
            new TutorialFingerMovement(this),
            new TutorialInLoop(this),
            new TutorialShotResult(this),
        ];
        // All steps must be registered before Start, since each one looks up its successor by id.
        foreach (var step in later) stateController.Register(step);
        stateMain.ShowScreen(Screens.ScreenGameRunning);
        stateController.Start();
    }

    public override void Exit()
    {
        // Stopped first, so that the lock on the striker is set after the step has cleaned up.
        stateController.Stop();
        EnableDisableStriker(false);
    }
}
