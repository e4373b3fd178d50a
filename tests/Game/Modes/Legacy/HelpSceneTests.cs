/*
 * Plays the older lesson through its steps, Turn, Slide and Shoot, once by keys and once by
 * dragging, in an upright and a wide window. SVHelpController holds the progress in stepCounter,
 * and the tests read it after an input to see whether the step was passed. The steps build on one
 * another, so the inputs must come in this order. The drag helpers turn board positions and angles
 * into canvas points, which lets the same numbers serve both window shapes.
 */
using System.Numerics;
using Strivane.Carrom.Legacy;
using Strivane.Game.Modes.Legacy;

namespace Strivane.Game.Tests;

/// <summary>The older lesson.</summary>
public sealed class HelpSceneTests
{
    static TestStage Open(float width, float height)
    {
        var stage = new TestStage(static app =>
        {
            GameServices.StartPastSignIn(app);
            app.Scenes.Load("Help");
        }, width, height);
        stage.See("Hand");
        return stage;
    }

    [Theory]
    [InlineData(1080, 1920)]
    [InlineData(1920, 1080)]
    public void It_is_learnt_by_keys_alone(float width, float height)
    {
        using var stage = Open(width, height);
        var help = stage.App.Get<SVHelpController>();
        stage.Press(Key.Left, times: 18);
        Assert.Equal(SVHelpController.Slide, help.stepCounter);
        for (var taps = 0; taps < 24; taps++)
        {
            stage.Press(Key.Right);
            stage.Wait(0.6f);
        }
        Assert.Equal(SVHelpController.Shoot, help.stepCounter);
        Aim();
        // Back drops the aim without a shot, so the velocity is still zero and Aim has to be
        // repeated before Enter can shoot.
        stage.Back();
        Assert.Equal(default, help.helpStriker.Body.velocity);
        Aim();
        stage.Press(Key.Enter);
        stage.See("BtnOk");
        stage.Wait(1);
        stage.Press(Key.Enter);
        stage.See("BtnVsComputer");

        void Aim()
        {
            stage.Press(Key.Up);
            stage.Press(Key.Right, times: 10);
            stage.Press(Key.Up, times: 10);
        }
    }

    [Theory]
    [InlineData(1080, 1920)]
    [InlineData(1920, 1080)]
    public void Every_step_can_be_failed_and_passed_and_the_last_leads_to_the_menu(float width, float height)
    {
        using var stage = Open(width, height);
        var help = stage.App.Get<SVHelpController>();
        var striker = help.helpStriker.Body;
        stage.Back();
        Assert.True(stage.Says("You can't go back here!"));

        // Fifty degrees are too few: the step stays at Turn and the hand is hidden for the moment.
        // Its return is awaited before the turn of 130 that passes.
        Turn(50);
        Assert.Equal((SVHelpController.Turn, null), (help.stepCounter, stage.Shown("Hand")));
        stage.See("Hand");
        Turn(130);

        // A slide to 2.9 falls short and the striker goes back to 0, while 3.1 passes and leaves
        // it at 3.3, not at the spot where it was let go.
        Slide(2.9f);
        stage.Wait(0.5f);
        Assert.Equal((SVHelpController.Slide, 0), (help.stepCounter, striker.position.X));
        Slide(3.1f);
        Assert.Equal((SVHelpController.Shoot, 3.3f), (help.stepCounter, striker.position.X));

        // A pull of 0.5 is too short to shoot. The one at yaw 122 shoots but misses, after which
        // striker and puck must stand on their starting spots again for the good shot at yaw 10.
        Pull(10, 0.5f);
        Assert.Equal(default, striker.velocity);
        Pull(122, 2);
        stage.Until(() => stage.Says("So close!"));
        Assert.Equal((BoardFrame.At(3.3f, -3.84f), help.coinInitialPos), (striker.position, help.helpCoin.Body.position));
        Assert.Contains(stage.App.Log.Lines, line => line.EndsWith("SetAimerAngle PlayShot: 750"));

        Pull(10, 2);
        stage.Click("BtnOk");
        stage.See("BtnVsComputer");

        void Turn(float degrees) => stage.Drag(Knob(0), Knob(degrees), 1);
        Vector2 Knob(float degrees) => stage.App.Do(() => help.Table.Board.ToCanvas(LessonDial.KnobAt(degrees)));
        Vector2 OnScreen(Vector3 point) => stage.App.Do(() => help.ToScreen(point));

        void Pull(float yaw, float length)
        {
            // The finger is drawn away from the target, so the end of the drag lies opposite to
            // the yaw in which the striker is to run.
            var back = striker.position - BoardFrame.Forward(yaw) * length;
            stage.Drag(OnScreen(striker.position), OnScreen(back));
        }

        void Slide(float x)
        {
            var slider = (PlacementSlider)stage.See("StrikerSlider/Slider");
            // The knob travels only between the insets, so x is scaled to half the width less the
            // inset: 0 gives the middle and Most the right end of the travel.
            stage.Drag(stage.Middle(slider), slider.ToCanvas(new(x / slider.Most * (slider.Width / 2 - slider.Inset), 0)));
        }
    }
}
