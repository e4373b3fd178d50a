using static Strivane.Game.Modes.Tutorial.TutorialGameStateRunning;

namespace Strivane.Game.Modes.Tutorial;

/// <summary>The second step: the striker goes to the right end of its baseline.</summary>
public sealed class TutorialSubsateSliderMovement(TutorialGameStateRunning stateRunning)
    : TutorialStep(stateRunning, SubState.SliderMovement)
{
    const int Released = 2;
    const float End = 0.999f; // not 1, for the value is computed back from the striker's place

    Node goal = null!;

    PlacementSlider Slider => Board.Placement.SliderAt(Edge.Bottom);

    public override void Entry()
    {
        Hud.ShowStep(Lesson.Slide);
        Board.Placement.onStrikerPosOnSliderUpdated.Add(Main, OnSliderValueChanged);
        Board.Aim.Activate();
        Board.HighLighter.Hide(); // its ring would invite the player to touch the striker itself
        goal = Slider.Add(new Box("Goal") { Fill = BoardInk.Goal, Border = Palette.Ivory, BorderWidth = 5, Radius = 26 });
        goal.Place = Place.Right(-36, 0, 52, 52); // beyond the last tick, so whoever drags to it reaches the end
        Running.EnableDisableSlider(true);
        Running.pEntityWhite.isShown = true;
        PlaySliderAnimation();
    }

    public override void Exit()
    {
        Board.Placement.onStrikerPosOnSliderUpdated.Remove(OnSliderValueChanged);
        Running.EnableDisableSlider(false);
        Slider.FadeTo(0, 0.3f); // on the wide table it would lie where the player pulls
        Hud.Hand.Rest();
    }

    public void OnSliderValueChanged(float value, int tap)
    {
        goal.Active = value < End;
        if (tap != Released) Hud.Hand.Rest();
        else if (value >= End)
        {
            Report(FirebaseConstants.ftueKeyTutorialStrikerMove);
            Running.ChangeState(SubState.FingerMovement);
        }
        else if (!Board.Placement.IsByKeys)
        {
            Slider.Value = 0.5f;
            Hud.ShowStep(Lesson.SlideFurther);
            PlaySliderAnimation();
        }
    }

    void PlaySliderAnimation() => Hud.Hand.Play(part => Slider.ToCanvas(new(part * (Slider.Width / 2 - Slider.Inset), 0)), isLow: true);
}
