namespace Strivane.Game.Modes.Practice;

/// <summary>The level is solved: the last puck was pocketed in time.</summary>
public sealed class TsGameStateCompleted(TsGameStateMain stateMain) : MatchState(GameState.Completed)
{
    public override void Entry()
    {
        stateMain.pInGameNotificationHandler.ShowNotification(InGameNotificationType.COMPLETED);
        stateMain.pInGameAnalytics.FireGameComplete();
        stateMain.GameCompleteFlow();
    }
}
