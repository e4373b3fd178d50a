/*
 * Entry puts the striker to sleep, switches off striker and slider, and lays a dial on the board
 * whose signals drive the teaching hand and the check for completion. Exit wakes the striker and
 * takes the dial away, so it relies on Entry having made one.
 */
using static Strivane.Game.Modes.Tutorial.TutorialGameStateRunning;

namespace Strivane.Game.Modes.Tutorial;

/// <summary>The first step: a quarter turn of the pucks, clockwise.</summary>
public sealed class TutorialSubstateCoinRotation(TutorialGameStateRunning stateRunning) : TutorialStep(stateRunning, SubState.CoinsRotation)
{
    const int Least = 80, Most = 100;

    LessonDial coinGroup = null!;

    public override void Entry()
    {
        Hud.ShowStep(Lesson.Turn);
        Board.Engine.SetTurn(0);
        Board.IsStrikerAsleep = true;
        Running.EnableDisableStriker(false);
        Running.EnableDisableSlider(false);
        coinGroup = Board.Add(new LessonDial(Board));
        coinGroup.Taken.Add(Main, Hud.Hand.Rest);
        coinGroup.Turned.Add(Main, CheckForActionCompletion);
        coinGroup.LetGo.Add(Main, PlayHandAnimation);
        PlayHandAnimation();
    }

    public override void Exit()
    {
        Board.IsStrikerAsleep = false;
        Hud.Hand.Rest();
        coinGroup.Leave();
    }

    void PlayHandAnimation() => Hud.Hand.Play(part => Board.ToCanvas(LessonDial.KnobAt(LessonDial.Quarter * part)));

    void CheckForActionCompletion(int coinGroupAngle)
    {
        // Both bounds count as done: an angle of 80 or 100 ends the step, while 79 or 101 leaves
        // the player turning.
        if (coinGroupAngle is < Least or > Most) return;
        Running.ChangeState(SubState.SliderMovement);
        Report(FirebaseConstants.ftueKeyTutorialPuckMove);
    }
}
