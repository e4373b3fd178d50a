using static Strivane.Game.Modes.Tutorial.TutorialGameStateRunning;

namespace Strivane.Game.Modes.Tutorial;

/// <summary>The last step: if the puck was pocketed, the tutorial ends. Otherwise the player tries again.</summary>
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
