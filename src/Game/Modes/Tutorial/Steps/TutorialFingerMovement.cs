/*
 * Lets the player aim and shoot, and hands over to InLoop once the engine reports the striker as
 * triggered. The first entry stores where striker and puck lie; later ones, after a miss, run
 * UpdateValues to bring both back there before Begin allows aiming again. Exit undoes whatever
 * Entry and Begin set up, even if the way back is still running.
 */
using System.Numerics;
using static Strivane.Game.Modes.Tutorial.TutorialGameStateRunning;

namespace Strivane.Game.Modes.Tutorial;

/// <summary>The third step: aim and shoot, at half power. After a miss, puck and striker first go back to their places.</summary>
public sealed class TutorialFingerMovement(TutorialGameStateRunning stateRunning) : TutorialStep(stateRunning, SubState.FingerMovement)
{
    const float PowerCap = 0.5f, PuckTime = 0.3f, StrikerAway = 0.45f;

    Vec2 strikerPos, coinPos;
    LessonGuide? guide;
    Routine? returning;

    public override void Entry()
    {
        Board.Engine.eventData.onStrikerTriggered += OnStrikerTriggered;
        Board.Aim.onPointerDown.Add(Main, OnPointerDown);
        Board.Aim.onPointerUp.Add(Main, OnPointerUp);
        Board.Aim.SetMaxPossiblePower(PowerCap);
        // Compares the old count, then adds one: 0 on the first entry, 1 after the first miss. The
        // count thus already includes the coming shot.
        if (Running.totalShotTaken++ == 0)
        {
            strikerPos = Running.pEnityStriker.ipos;
            coinPos = Running.pEntityWhite.ipos;
            Hud.ShowStep(Lesson.Shoot);
            Begin();
        }
        else
        {
            Hud.ShowStep(Lesson.ShootAgain);
            returning = Main.Run(UpdateValues());
        }
    }

    public override void Exit()
    {
        returning?.Stop();
        guide?.Destroy();
        Hud.Hand.Rest();
        Board.Aim.Deactivate();
        Board.Engine.eventData.onStrikerTriggered -= OnStrikerTriggered;
        Board.Aim.onPointerDown.Remove(OnPointerDown);
        Board.Aim.onPointerUp.Remove(OnPointerUp);
    }

    void Begin()
    {
        // A new guide for each try, as Exit destroys the last one. It lies directly above the
        // pockets.
        guide = Board.Insert(Board.Pockets.Index + 1, new LessonGuide(Board));
        Board.Aim.Activate();
        Running.EnableDisableStriker(true);
        OnPointerUp();
    }

    IEnumerable<Wait> UpdateValues()
    {
        var striker = Running.pEnityStriker;
        var puck = Running.pEntityWhite;
        // Kept apart because the puck's own position changes with each call of Put, while Lerp
        // needs a fixed start.
        var from = Running.pEntityWhite.ipos;
        striker.isShown = false;
        Hud.PlaceStrikerBack(striker.ipos, strikerPos);
        Main.Count(0, 1, PuckTime, part => Put(puck, Vec2.Lerp(from, coinPos, part)), Ease.InOutQuad);
        // By 0.45 seconds the puck has arrived, after 0.3. The pale striker glides for 0.5, so the
        // real one appears just before it vanishes and the place is not left empty.
        yield return Wait.Seconds(StrikerAway);
        Board.Engine.SetTurn(0);
        Put(striker, strikerPos);
        striker.isShown = true;
        Begin();

        static void Put(Entity piece, Vec2 at) => piece.setXY(at.x, at.y);
    }

    void OnPointerDown()
    {
        StrivaneAllEvents.FirstTimeUserEngagementMoveSticker = true;
        Hud.Hand.Rest();
    }

    /// <summary>
    /// Shows the pull again whenever the finger is lifted: part 0 is the striker's place, 1 the
    /// grip.
    /// </summary>
    void OnPointerUp() =>
        Hud.Hand.Play(part => Board.ToCanvas(Vector2.Lerp(Board.ToView(strikerPos), Board.ToView(LessonShot.Grip), part)), isLow: true);

    void OnStrikerTriggered(Striker _) => Running.ChangeState(SubState.InLoop);
}
