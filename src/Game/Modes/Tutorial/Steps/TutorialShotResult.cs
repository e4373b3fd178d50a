using static Strivane.Game.Modes.Tutorial.TutorialGameStateRunning;

namespace Strivane.Game.Modes.Tutorial;

/// <summary>The last step: a puck that has fallen ends the tutorial, anything else is another try.</summary>
public sealed class TutorialShotResult(TutorialGameStateRunning stateRunning) : TutorialStep(stateRunning, SubState.ShotResult)
{
    public override void Entry()
    {
        if (!Running.isCoinPocketed)
        {
            Running.ChangeState(SubState.FingerMovement);
            return;
        }
        Report(FirebaseConstants.ftueKeyTutorialCoinPocket);
        Main.ChangeState(GameState.Completed);
    }
}
