namespace Strivane.Game;

/// <summary>A seat has the turn: my aim and my shot go out, or the shooter's come in.</summary>
public class SubStateWaitingForShot : MatchState
{
    const int Vibration = 110;

    readonly OnlineRunning stateRunning;
    readonly OnlineScene game;
    readonly LockstepMatch match;

    /// <summary>One message for the whole match: a shot bears the aim that was sent last.</summary>
    readonly Dictionary<string, object?> data = [];

    // It listens in every step: the match may be a turn behind, and keeps for the next one what comes early.
    public SubStateWaitingForShot(OnlineRunning stateRunning) : base((byte)OnlineRunning.SubState.WaitingForShot)
    {
        this.stateRunning = stateRunning;
        game = stateRunning.pGame;
        match = stateRunning.pGame.Match;
        game.Events.UpdatePosition.onReceived.Add(stateRunning.Owner, OnStrikerPosReceivedFromServer);
        game.Events.GameTimer.onReceived.Add(stateRunning.Owner, OnTimerReceived);
        game.Board.Aim.onValueChange.Add(stateRunning.Owner, OnStrikerPowerValuChange);
        match.Aimed += UpdateStrikerPosToServer;
        match.ShotPlayed += OnStrikerTriggered;
    }

    /// <summary>This step runs, and I am its shooter.</summary>
    public bool isUserTurn { get; private set; }

    /// <summary>The clock of my turn has spoken, and hasn't run out.</summary>
    public bool isStrikerEnabled => isUserTurn && match.HasTime;

    /// <summary>The aim with which my last shot left.</summary>
    internal StrikerAim Aim { get; private set; }

    public override void Entry()
    {
        isUserTurn = match.IsOwnTurn;
        Aim = default;
        stateRunning.SelectStrikerPhysics();
        stateRunning.Hud.TurnChanged(match.Record.Shooter);
        if (isUserTurn && stateRunning.turnId != stateRunning.prevTurnId) FeedBackManager.Vibrate(Vibration);
        if (stateRunning.prevTurnId != "")
            game.pSoundHandler.Play((int)SoundClips.TurnChange, SoundClips.TurnChange, volume: GameConstants.VOLUME_TURN_CHANGE);
    }

    public override void Update() => game.Board.IsStrikerAsleep = isUserTurn && match is { Phase: MatchPhase.Aiming, CanShoot: false };

    public override void Exit()
    {
        isUserTurn = false;
        game.Board.IsStrikerAsleep = false;
        game.pInGameNotificationHandler.isDisplayed = false;
        stateRunning.Hud.TurnEnded();
    }

    void OnTimerReceived() => match.TakeClock(game.Events.GameTimer.data.turnNo, game.Events.GameTimer.data.t / 1000f);

    void OnStrikerPowerValuChange(float angle, float aimLength)
    {
        match.TakeOwnAim(new(angle, aimLength));
        if (aimLength > 0) Aim = new(angle, aimLength);
    }

    void OnStrikerPosReceivedFromServer()
    {
        var told = game.Events.UpdatePosition.data;
        if (told.shotPlayed != 1)
        {
            match.TakeAim(new(new(told.x, told.y), new(told.angle, told.aimLength)));
            return;
        }
        game.App.Log.Info($"A shot has come: {told.vx}, {told.vy}");
        match.TakeShot(new(told.x, told.y), new(told.vx, told.vy));
    }

    void UpdateStrikerPosToServer(Stance stance)
    {
        data["angle"] = stance.Aim.Angle;
        data["aimLength"] = stance.Aim.Length;
        Send(stance.Spot, 0, 0, shotPlayed: 0);
    }

    void OnStrikerTriggered(Shot shot)
    {
        game.App.Log.Info($"A shot has left: {shot.Velocity.x}, {shot.Velocity.y}");
        Send(shot.Spot, shot.Velocity.x, shot.Velocity.y, shotPlayed: 1);
    }

    void Send(Vec2 spot, object vx, object vy, int shotPlayed)
    {
        data["gameId"] = game.Join._id;
        data["x"] = spot.x;
        data["y"] = spot.y;
        data["vx"] = vx;
        data["vy"] = vy;
        data["shotPlayed"] = shotPlayed;
        game.Events.UpdatePosition.Emit(data);
    }
}
