namespace Strivane.Game.Modes.Practice;

/// <summary>The last puck has fallen in time.</summary>
public sealed class TsGameStateCompleted(TsGameStateMain stateMain) : MatchState(GameState.Completed)
{
    public override void Entry()
    {
        stateMain.pInGameNotificationHandler.ShowNotification(InGameNotificationType.COMPLETED);
        stateMain.pInGameAnalytics.FireGameComplete();
        stateMain.GameCompleteFlow();
    }
}
