namespace Strivane.Game;

/// <summary>Puts the players of the join record on their seats, and keeps hearts and clocks in step with the server.</summary>
/// <remarks>Pucks and points are the match's tallies, which the HUD shows when the pucks have flown to them.</remarks>
public abstract class OnlineSeats(OnlineScene game, IEnumerable<OnlineSeat> seats) : Node("PlayersController")
{
    /// <summary>Seconds by which another player's clock runs longer: his shot has to travel, too.</summary>
    const float OpponentsBuffer = 3;

    const int NoTime = -1;

    /// <summary>By placement: the first is mine.</summary>
    public IReadOnlyList<OnlineSeat> players { get; } = [.. seats];

    /// <summary>The seat of the shooter; -1 before the first turn.</summary>
    public int currTurnId { get; private set; } = -1;

    public void Init()
    {
        foreach (var who in game.Join.players) SetPlayerInfo(players[who.placementId], who);
        game.Events.GameTimer.onReceived.Add(this, OnReceivedGameTimer);
    }

    public void TurnChanged(int turnId)
    {
        currTurnId = turnId;
        StopClocks();
        var seat = players.First(player => player.id == turnId);
        if (game.Events.GameTimer.data.turnNo == game.Running.turnNo) OnReceivedGameTimer();
        else seat.SetRemainingTimeToTakeShot(NoTime);
        seat.ActivateTimerTakeShot();
    }

    public void StopClocks()
    {
        foreach (var seat in players) seat.StopTimerTakeShot();
    }

    /// <summary>Once for each judged turn, when the board shows it: a record that is only repeated earns nothing again.</summary>
    public virtual void OnGameSyncReceived()
    {
        foreach (var seat in players)
        {
            var who = game.Record.GetPlayer(seat.user_id);
            if (who != null) seat.ShowMissed(who.missed);
        }
        players[0].ShowXpAnimation(game.Record.GetUser()?.cXp ?? 0);
    }

    public void OnClickProfilePic(int id) => game.Running.Hud.OnClickProfilePic(id);

    public void OnClickAutomoveInfo() => game.Running.Hud.ShowAutoMoveInfo();

    protected virtual void SetPlayerInfo(OnlineSeat p, EventJoinGame.PlayerInfo playerInfo)
    {
        p.Init();
        p.SetId(playerInfo.turnId);
        p.SetUserID(playerInfo.userId);
        p.SetLocalUser(playerInfo.IsUser);
        p.isTurnTickSound = playerInfo.IsUser;
        p.SetName(playerInfo.name);
        p.SetProfilePic(playerInfo);
        p.SetMaxTimeToTakeShot(game.Join.waitTime);
        p.SetWalletBalance(playerInfo.tmpCoins);
        p.SetFrameSprite(playerInfo.GetFrameSprite());
        p.UpdateAutoMoveUI(playerInfo.missed);
        p.SetExtraBufferTime(p.isLocalUser ? 0 : OpponentsBuffer);
        if (!p.isLocalUser) return;
        var data = GameManager.Instance.dataManager;
        data.PlayerProfileData.coins = playerInfo.tmpCoins;
        data.SavePlayerProfile();
    }

    // A clock of the next turn may come while this device still shows the last.
    void OnReceivedGameTimer()
    {
        var timer = game.Events.GameTimer.data;
        foreach (var seat in players) seat.IsAway = timer.away.Contains(seat.user_id);
        if (timer.turnNo != game.Running.turnNo) return;
        var shooter = game.Join.GetPlayer(timer.cTurn);
        if (shooter == null)
        {
            App.Log.Info($"The clock runs for {timer.cTurn}, who has no seat here");
            return;
        }
        players[shooter.placementId].SetMaxTimeToTakeShot(timer.waitTime);
        players[shooter.placementId].SetRemainingTimeToTakeShot(timer.t);
    }
}
