/*
 * Ends the match as failed, saves and reports that, and brings up the result after a pause.
 */
namespace Strivane.Game.Modes.Practice;

/// <summary>The time is up. A shot that is still under way doesn't count.</summary>
public sealed class TsStateGameOver(TsGameStateMain stateMain) : MatchState(GameState.Over)
{
    public override void Entry()
    {
        stateMain.Match.EndByTimeOut();
        GameManager.Instance.dataManager.SaveTsLevelCompletedData();
        stateMain.pInGameNotificationHandler.ShowNotification(InGameNotificationType.FAILED);
        stateMain.pInGameAnalytics.FireGameFailed();
        // ShowGameCompleted checks again when the delay is over, and shows nothing if the player
        // has left.
        stateMain.After(TsGameStateMain.ResultDelay, stateMain.ShowGameCompleted);
    }

    public override void Exit()
    {
        stateMain.ShowScreen(Screens.None);
        stateMain.MoveBoardUpDown(false);
    }
}
