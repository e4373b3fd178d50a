/*
 * Brings the help scene to a chosen step for a preview. Start loads the scene, waits half a second
 * and runs the given action on its controller; Turn plays a finger on the dial to get past the
 * first step.
 */
using System.Numerics;

namespace Strivane.Game.Modes.Legacy;

/// <summary>The help scene at its steps.</summary>
static class HelpPreviews
{
    [Preview("older-help")]
    static Node Turning() => Start(static _ => { });

    [Preview("older-help-slide", After = 2)]
    static Node Sliding() => Start(Turn);

    [Preview("older-help-done", After = 2)]
    static Node Done() => Start(static help =>
    {
        Turn(help);
        // Reports the puck as pocketed without any shot.
        help.After(0.3f, help.OnCoinPocketed);
    });

    static void Turn(SVHelpController help)
    {
        Vector2 KnobAt(float degrees) => help.Table.Board.ToCanvas(LessonDial.KnobAt(degrees));
        help.App.Input.Press(0, KnobAt(0));
        help.App.Input.Move(0, KnobAt(LessonDial.Quarter));
        help.App.Input.Release(0, KnobAt(LessonDial.Quarter));
    }

    static Node Start(Action<SVHelpController> then)
    {
        App.Current.Scenes.Load(SVHelpController.SceneName);
        App.Current.Root.After(0.5f, () => then(SVHelpController.Instance!));
        return new Node();
    }
}
