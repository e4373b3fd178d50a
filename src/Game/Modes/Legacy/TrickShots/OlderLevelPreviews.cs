/*
 * Previews an older trick shot by playing its real scene. Play prepares the hub, loads the scene
 * and, 3.5 seconds later, hands the running level to the preview's own step, such as a back press.
 * Each After has to be later than that, with time for the step to show.
 */
namespace Strivane.Game.Modes.Legacy;

/// <summary>An older trick shot, from its table to its result.</summary>
static class OlderLevelPreviews
{
    [Preview("older-trick", After = 4)]
    static Node Running() => Play(15, static _ => { });

    [Preview("older-trick-quit", After = 4.5f)]
    static Node Quit() => Play(11, static level => level._ChallengeSceneButtonHandeller.OnclickEsc());

    [Preview("older-trick-physics", After = 4.5f)]
    static Node Physics() => Play(1, static level => level.Add(new PhysicsEditorChallenges(level.Physics)).OnClickEditPhysics());

    [Preview("older-trick-break", After = 4.5f)]
    static Node Break() => Play(11, static level => level.TakeBreak.panelTakeBreak.Active = true);

    [Preview("older-trick-result", After = 10.5f)]
    static Node Solved() => Play(15, static level =>
    {
        // Starts the rest test, which leads to the judgement. After the 3.5 seconds come 2 until
        // the first test and 3 of ResultDelay, so the result is asked for at 8.5 at the earliest,
        // and 10.5 leaves time for the stars.
        level.SetPowerOff();
        foreach (var (i, coin) in level._ListCoins.Index()) coin.position = level.World.Nets[i % level.World.Nets.Count].position;
    });

    static Node Play(int number, Action<ChallengesGameController> then)
    {
        var app = App.Current;
        var hub = GameManager.Instance;
        hub._CodeBase = CodeBase.Legacy;
        // Previews count levels from 1, the hub from 0.
        hub.currentLevelNumber = number - 1;
        hub.dataManager.tsCompletedLevels.data = [2, 1, 2, 1, 3, 1, 1, 2, 1, 3];
        app.Scenes.Load("ChallengerSeries");
        app.Root.After(3.5f, () => then(ChallengesGameController.GetInstance()!));
        return new Node();
    }
}
