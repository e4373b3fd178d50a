using static Strivane.Game.EventGameSync;
using Status = Strivane.Game.EventJoinGame.PlayerInfo.Status;

namespace Strivane.Game.Modes.TeamUp;

/// <summary>Two against two in play: whoever leaves gives his turns to his mate, and the match goes on.</summary>
public sealed class TeamUpStateRunning(TeamUpGame game) : OnlineRunning(game)
{
    const float ExhaustedDelay = 0.5f;

    public override void Entry()
    {
        var join = game.Join;
        game.isGlobalMode = join.roomCode != "" && join.GetRoomMode() == TeamUpRoomMode.GLOBLE;
        GameProperties.OnlineGameId.SetValue(join._id);
        base.Entry();
    }

    protected override (SubStateWaitingForTurn, SubStateWaitingForShot, SubStateInLoop, SubStateTurnResult) CreateSteps() => (
        new TeamUpSubStateWaitingForTurn(),
        new TeamUpSubStateWaitingForShot(this, game),
        new TeamUpSubStateInLoop(),
        new TeamUpSubStateTurnResult(this));

    protected override void OnGameExit()
    {
        var leaver = ((TeamupEventExitGame)Events.ExitGame).Leaver;
        var player = game.Join.GetPlayer(leaver.userId);
        if (player == null)
        {
            game.App.Log.Info($"{leaver.userId} has left, but had no seat here");
            return;
        }
        game.pHudHandler.OnAnyPlayerLeftEvent(player.placementId);
        // Without this status an exit, even my own, only updates the HUD here.
        if (player.IsUser && leaver.status == TeamupEventExitGame.TurnExhausted) OnTurnsExhausted();
    }

    protected override void OnGameSyncReceived()
    {
        var record = game.Record;
        if (record.pGameStatus == GameStatus.DESTROYED) ParallelSocketManager.instance.DisconnectSocket();
        var leavers = record.players.Where(static player => player.IsGone);
        // A record can list earlier leavers again, so the HUD may hear of the same player more
        // than once.
        foreach (var leaver in leavers) game.pHudHandler.OnAnyPlayerLeftEvent(leaver.placementId);
        // My turns may have run out while my line was down. Then the message that says so has never come.
        if (record.GetUser() is { IsGone: true }) OnTurnsExhausted();
        // Comes last, so that isTurnExhausted is already set when the base handles the record.
        base.OnGameSyncReceived();
    }

    protected override InGameNotificationType? BannerOf(Status? mine, GameOverReasonType reason)
    {
        if (reason != GameOverReasonType.TurnExausted) return base.BannerOf(mine, reason);
        return game.isTurnExhausted ? null : InGameNotificationType.DRAW;
    }

    protected override GameResult ResultOf(Data record)
    {
        if (TeamUpGame.IsDraw(record)) return GameResult.None;
        if (game.isTurnExhausted) return GameResult.Lost;
        // One WON is enough, even if the other status is LOST. A player missing from the record
        // gives null, which matches neither.
        Status?[] ours = [record.GetUser()?.GetStatus(), record.GetTeammate()?.GetStatus()];
        if (ours.Contains(Status.WON)) return GameResult.Won;
        return ours.Contains(Status.LOST) ? GameResult.Lost : GameResult.None;
    }

    void OnTurnsExhausted()
    {
        // The exit message and the record can both lead here; the flag lets the result be booked
        // only once.
        if (game.isTurnExhausted) return;
        game.isTurnExhausted = true;
        game.SetLastGameStatus();
        BookResult();
        ShowGameOverScreen(ExhaustedDelay);
    }
}
