/*
 * Listens to the engine while the pieces roll, and changes to ShotResult when the physics loop is
 * over. There isCoinPocketed decides between the end and another try. Exit removes both handlers,
 * or they would pile up with each retry.
 */
using static Strivane.Game.Modes.Tutorial.TutorialGameStateRunning;

namespace Strivane.Game.Modes.Tutorial;

/// <summary>The fourth step: the pieces roll.</summary>
public sealed class TutorialInLoop(TutorialGameStateRunning stateRunning) : TutorialStep(stateRunning, SubState.InLoop)
{
    public override void Entry()
    {
        Board.Engine.eventData.onPhysicsLoopCompleted += OnPhysicsLoopOver;
        Board.Engine.eventData.onPocketed += OnCoinPocketed;
        Board.Trail.SetColor(GameManager.Instance.dataManager.PlayerProfileData.trail);
        Board.Trail.Show();
        // The first shot gives number 1, as the count was raised before it.
        var key = string.Format(FirebaseConstants.ftueKeyTutorialStrikerMoveToPocket, Running.totalShotTaken);
        GameManager.Instance.firebaseManager.FireFirstTimeFTUE(key);
    }

    public override void Exit()
    {
        Board.Trail.Hide();
        Board.Engine.eventData.onPhysicsLoopCompleted -= OnPhysicsLoopOver;
        Board.Engine.eventData.onPocketed -= OnCoinPocketed;
    }

    void OnPhysicsLoopOver() => Running.ChangeState(SubState.ShotResult);

    void OnCoinPocketed(Pocket pocket, Entity entity)
    {
        // With |= a striker that falls after the puck cannot clear the success.
        Running.isCoinPocketed |= entity.tag == CarromItemTag.W;
        Board.Pockets.Play(pocket);
    }
}
