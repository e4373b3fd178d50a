/*
 * Lets the player drag the striker along its baseline and ends the step once it is past FarEnough.
 * Each change of the slider moves the striker's body; letting go leads to OnPointerUp, which
 * either starts the run back in OnFrame or hides the slider and begins the shooting. When the run
 * back reaches zero, the hints play again.
 */
using Strivane.Carrom.Legacy;

namespace Strivane.Game.Modes.Legacy;

/// <summary>The second step: the striker goes to the right end of its baseline. Let go too early, the slider runs back.</summary>
public sealed class HelpSliderController : HelpStrikerSlider
{
    /// <summary>
    /// BackStep is taken off per frame, not per second, in the slider's own units.
    /// </summary>
    const float FarEnough = 3, BackStep = 0.2f, GhostAlpha = 0.55f;

    readonly SVHelpController help;
    readonly Image StriekrAnimation;
    readonly Node goal;
    bool bSetSliderValueToInitial;

    public HelpSliderController(SVHelpController help) : base(help.Table.Board.Look.Striker(0))
    {
        this.help = help;
        Active = false;
        StriekrAnimation = help.Table.Board.Add(new Image("GhostStriker") { Picture = sliderStriker.Striker, Active = false });
        Add(goal = new Box("Goal")
        {
            Fill = BoardInk.Goal,
            Border = Palette.Ivory,
            BorderWidth = 5,
            Radius = 26,
            Place = Place.Right(-36, 0, 52, 52),
        });
        sliderStriker.Changed.Add(this, OnSliderValueChanged);
        sliderStriker.Released.Add(this, _ => OnPointerUp());
    }

    LessonHand HandAnimation => help.helpControllerUI.HandAnimation;

    public void OnSliderValueChanged(float argValue)
    {
        HandAnimation.Rest();
        StriekrAnimation.Active = false;
        goal.Active = argValue <= FarEnough;
        var striker = help.helpStriker.Body;
        // Only X follows the slider; outside the sliding step the slider is held at 0 and the
        // striker is left alone.
        if (help.stepCounter == SVHelpController.Slide) striker.position = striker.position with { X = argValue };
        else sliderStriker.Value = 0;
    }

    public void OnPointerUp()
    {
        // The limit itself is not enough: 3 runs back, 3.1 passes.
        if (sliderStriker.Value <= FarEnough)
        {
            bSetSliderValueToInitial = true;
            help.helpControllerUI.Say(Lesson.SlideFurther);
            return;
        }
        // Set to the very end, so that shooting starts from the same place however far past the
        // limit it was let go.
        sliderStriker.Value = sliderStriker.Most;
        Active = false;
        help.helpControllerUI.dummySlider.FadeTo(0, 0.3f); // on the wide table it would lie over the pull
        help.BeginShooting();
    }

    protected override void OnShow()
    {
        App.Input.Steps.Player = this;
        PlayHints();
    }

    /// <summary>Keys never let go: the striker stays where they have put it, until it has got far enough.</summary>
    protected override bool OnStep(Key key, bool shift)
    {
        if (key is not (Key.Left or Key.Right)) return false;
        // Stops a run back that is under way, which would otherwise undo the key's step.
        bSetSliderValueToInitial = false;
        sliderStriker.Step(key == Key.Right ? 1 : -1, shift);
        // Asked only past the limit, so a key never brings the demand to slide further or the run
        // back.
        if (sliderStriker.Value > FarEnough) OnPointerUp();
        return true;
    }

    protected override void OnFrame(float time)
    {
        // A finger that takes the slider again pauses the run back.
        if (!bSetSliderValueToInitial || sliderStriker.Held) return;
        var value = sliderStriker.Value;
        // Moves towards 0 from either side: 2.5 becomes 2.3 and -1 becomes -0.8. Within one step
        // it is set to exactly 0, as it might otherwise swing around 0 and never meet the test
        // below.
        sliderStriker.Value = Math.Abs(value) <= BackStep ? 0 : value - MathF.CopySign(BackStep, value);
        if (sliderStriker.Value == 0) PlayHints();
    }

    // A pale striker follows the hand.
    void PlayHints()
    {
        bSetSliderValueToInitial = false;
        StriekrAnimation.Active = true;
        StriekrAnimation.Alpha = 0;
        // One part from 0 to 1 drives both: the pale striker goes from the middle to the slider's
        // end in board measures, while the returned point moves the hand along the slider on the
        // canvas.
        HandAnimation.Play(part =>
        {
            var board = help.Table.Board;
            var at = board.ToView(new(part * sliderStriker.Most, HelpStriker.positionZ));
            var size = 2 * BoardFrame.StrikerRadius * board.Unit;
            StriekrAnimation.Place = Place.At(at.X, at.Y, size, size);
            StriekrAnimation.Alpha = GhostAlpha * HandAnimation.Alpha;
            return sliderStriker.ToCanvas(new(part * (sliderStriker.Width / 2 - sliderStriker.Inset), 0));
        }, isLow: true);
    }
}
