namespace Strivane.Game.Modes.TeamUp;

/// <summary>One of the four has the turn. If I play it for my mate, the board turns until his baseline lies before me.</summary>
public sealed class TeamUpSubStateWaitingForShot(TeamUpStateRunning stateRunning, TeamUpGame game) : SubStateWaitingForShot(stateRunning)
{
    public bool isBoardRotated { get; private set; }

    public override void Entry()
    {
        game.App.Log.Info($"Turn {game.Match.Record.TurnNo}: seat {game.Match.Record.Shooter} shoots from seat {game.Match.Turn}");
        base.Entry();
        var isForMate = isUserTurn && game.Match.Turn != game.Match.OwnSeat;
        if (isForMate == isBoardRotated) return;
        isBoardRotated = isForMate;
        game.pHudHandler.RotateCameraBasedOnChance(isForMate);
        if (isForMate) game.pInGameNotificationHandler.ShowNotification(InGameNotificationType.TEAMMATE_LEFT, game.teammatesName);
    }
}
