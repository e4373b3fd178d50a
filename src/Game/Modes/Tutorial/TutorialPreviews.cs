/*
 * Each preview goes through Start, which loads the tutorial scene and, a moment later, runs an
 * action that drives it to the wanted state. ToShot is shared by the two previews of the shot.
 */
using static Strivane.Game.Modes.Tutorial.TutorialGameStateRunning;

namespace Strivane.Game.Modes.Tutorial;

/// <summary>The tutorial, step by step.</summary>
static class TutorialPreviews
{
    [Preview("tutorial-turn", After = 0.8f)]
    static Node Turn() => Start(static _ => { });

    [Preview("tutorial-slide", After = 0.9f)]
    static Node Slide() => Start(static main => main.Running.ChangeState(SubState.SliderMovement));

    [Preview("tutorial", After = 1.7f)]
    static Node Shoot() => Start(ToShot);

    [Preview("tutorial-aim", After = 2.5f)]
    static Node Aim() => Start(static main =>
    {
        ToShot(main);
        var board = main.Board;
        var input = main.App.Input;
        // Counted from this action, which itself runs 0.2 seconds after loading: the finger goes
        // down at about 0.8 and moves at 0.9. It is never lifted, so the pull is still held
        // afterwards.
        main.After(0.6f, () => input.Press(0, board.ToCanvas(board.ToView(LessonShot.Striker))));
        main.After(0.7f, () => input.Move(0, board.ToCanvas(board.ToView(LessonShot.Grip))));
    });

    [Preview("tutorial-done", After = 2.5f)]
    static Node Done() => Start(static main => main.ChangeState(GameState.Completed));

    [Preview("tutorial-no-internet", After = 2)]
    static Node NoInternet() => Start(static main => main.OpenSceneIfInternetAvailable());

    static void ToShot(TutorialGameStateMain main)
    {
        main.Running.ChangeState(SubState.SliderMovement);
        main.Board.Engine.SetStrikerPosBasedOnBounds(1);
        main.Running.ChangeState(SubState.FingerMovement);
    }

    static Node Start(Action<TutorialGameStateMain> then)
    {
        App.Current.Scenes.Load(Lessons.Tutorial);
        // The scene is looked up inside the delayed action, because it must exist by then.
        App.Current.Root.After(0.2f, () => then(TutorialGameStateMain.Instance!));
        return new Node();
    }
}
