namespace Strivane.Game;

/// <summary>The pieces rest: the shooter reports, everybody waits for the server's judgement, and is told it.</summary>
public class SubStateTurnResult : MatchState
{
    const float Patience = 5;

    readonly OnlineRunning stateRunning;
    readonly OnlineScene game;
    Delayed? routineWaitingForGameSync;

    // It listens from the start: a turn without a shot is judged too, but never enters this step.
    public SubStateTurnResult(OnlineRunning stateRunning) : base((byte)OnlineRunning.SubState.TurnResult)
    {
        this.stateRunning = stateRunning;
        game = stateRunning.pGame;
        game.Match.Reported += Report;
        game.Match.Judged += OnGameSyncDataReceived;
    }

    Screens Shown => game.pScreenController.currScreen;

    public override void Entry()
    {
        if (!game.Match.IsOwnTurn) routineWaitingForGameSync = stateRunning.Owner.After(Patience, WaitingFroGameSync);
        else if (stateRunning.turnNo < game.Record.turnNo)
            game.App.Log.Error("User turn is exhusted by server. Reseting to previous State");
    }

    public override void Exit() => CancelWaitingForGameSync();

    // If my own line is down, it isn't the opponent who is late.
    void WaitingFroGameSync()
    {
        if (Shown is Screens.ScreenNoInternet or Screens.ScreenSyncInProgress) return;
        game.App.Log.Error("User Is Waiting for opponent to finish the turn");
        game.ShowScreen(Screens.ScreenWaitingForOpponent);
    }

    void CancelWaitingForGameSync()
    {
        routineWaitingForGameSync?.Cancel();
        if (Shown == Screens.ScreenWaitingForOpponent) game.pScreenController.GoBack();
    }

    void Report(ShotReport report) => game.Events.GameSync.EmitCurrentState(record =>
    {
        var shot = report.Shot;
        var aim = stateRunning.WaitingForShot.Aim;
        record.turnNo = report.TurnNo;
        record.events = [.. report.Events];
        record.gameData = GameData.Of(report.Pucks);
        record.fp = [.. report.FreeSpots.SelectMany(static spot => new[] { spot.x, spot.y })];
        record.shot = new()
        {
            gameId = record._id,
            x = shot.Spot.x,
            y = shot.Spot.y,
            vx = shot.Velocity.x,
            vy = shot.Velocity.y,
            angle = aim.Angle,
            aimLength = aim.Length,
            shotPlayed = 1,
        };
    });

    void OnGameSyncDataReceived(Judgement judgement)
    {
        game.App.Log.Info($"Outcome: {game.Record.gameOutcome}");
        var hud = stateRunning.Hud;
        hud.ShowRecord();
        if (judgement.Notice is not { } outcome || !stateRunning.Owner.Alive) return;
        var isOurs = Seats.SideOf(judgement.Shooter) == Seats.SideOf(game.Match.OwnSeat);
        // What the other side does with the queen is heard, but not spelt out.
        if (isOurs || outcome == OutcomeType.Foul) hud.ShowNotification(judgement.Shooter, outcome);
        else if (outcome == OutcomeType.FoulOpponentsCoin)
            hud.ShowQueenRelatedMsg("FOUL: Opponent pocketed your puck", judgement.Shooter, isBad: true);
        else if (Notice.Standard[outcome].Sound is { } clip) game.pSoundHandler.Play((int)clip, clip);
    }
}
