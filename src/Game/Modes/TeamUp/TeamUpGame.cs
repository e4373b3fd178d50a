namespace Strivane.Game.Modes.TeamUp;

/// <summary>The scene of a match of two against two. It is played on the second line.</summary>
public sealed class TeamUpGame : OnlineScene
{
    /// <summary>The table has a room's code, and a search has filled the other seats.</summary>
    public bool isGlobalMode;

    /// <summary>I have missed too many turns, and am out of the match.</summary>
    public bool isTurnExhausted;

    public TeamUpGame() : base("TeamUpGame")
    {
        SetStates(new TeamUpStateLoading(this), new TeamUpStateRunning(this), new EmptyState((byte)GameState.Pause),
            new TeamUpStateGameOver(this), new TeamUpStatePlayAgain(this));
        Add(new UIAdSetting(is2v2Mode: true));
        Talk = Add(new TeamUpTalk(this));
        Node[] screens =
        [
            new TeamUpScreenGameRunning(this),
            new TeamUpScreenGameOver(this),
            new TeamUpScreenPlayerStats(this),
            new TeamUpScreenReportPlayer(this),
            new TeamUpScreenChatAndEmoji(this),
            new TeamUpScreenGroupChat(this),
            new ScreenGift(this, GameUtility.GetTeamupCoins),
            new TeamUpScreenQuitGame(this),
            new TeamUpScreenAutomoveInfo(this),
            new TeamUpScreenNoInternet(this),
            new TeamUpScreenSyncInProgress(this),
            new TeamUpScreenWaitingForOpponet(this),
            new TeamUpScreenRematchPlayerJoining(this),
        ];
        foreach (var screen in screens) pScreenController.Add(screen);
    }

    public static TeamUpGame? Instance => App.Current.Find<TeamUpGame>();

    public ITalk Talk { get; }
    public override TeamUpInGameEvents pInGameEvents { get; } = new();
    public TeamupHudHandler pHudHandler => (TeamupHudHandler)Hud!;
    public TeamupPlayersControllerWrapper pPlayersController => pHudHandler.Seating;
    public TeamUpInGameAnalytics pInGameAnalytics { get; private set; } = null!;
    public string teammatesName => GameUtility.FilterName(Join.GetTeammate()?.name);

    /// <summary>At least two of the four have chosen each other.</summary>
    public bool IsAmongFriends => Join.GetRoomMode() is >= TeamUpRoomMode.PRIVATE_2_VS_GLOBLE and <= TeamUpRoomMode.FB_4_FRIEDS;

    /// <summary>The record ends the match, and nobody has won.</summary>
    public static bool IsDraw(EventGameSync.Data record)
    {
        if (!record.IsEnded) return false;
        return record.pGameOverReasonType is EventGameSync.GameOverReasonType.TurnExausted or EventGameSync.GameOverReasonType.EqualPoints
            || record.players.Exists(static player => player.GetStatus() == EventJoinGame.PlayerInfo.Status.DRAW);
    }

    /// <summary>The last line or emoji that has come.</summary>
    public TeamupEventChatMsg.Data LastSaid => (TeamupEventChatMsg.Data)Events.ChatMsg.data;

    protected override int SeatCount => 4;
    protected override Connection Line => ParallelSocketManager.instance.socketHandler.pSocketManager!;

    public override void OnAutoLogout() => ((TeamUpScreenQuitGame)pScreenController.GetScreenObj(Screens.ScreenQuit)).OnAutoLogout();

    /// <summary>
    /// Forgets the running match, unless it can be resumed: I have agreed to a rematch, which may have begun, or the line was lost,
    /// and the server has told since then that the match goes on.
    /// </summary>
    public override void ExitToMainMenu()
    {
        var hub = GameManager.Instance;
        var isLineLost = pScreenController.currScreen == Screens.ScreenNoInternet;
        if (!hub.canResumeTeamupGame && !isLineLost) hub.dataManager._RootRunningGame = new();
        base.ExitToMainMenu();
    }

    /// <summary>
    /// On the result this also closes the line, and takes back my agreement to a rematch, for the others shouldn't wait for me.
    /// </summary>
    public override void LeaveForChallenge()
    {
        if (isGameOver && !IsLeft)
        {
            GameManager.Instance.canResumeTeamupGame = false;
            SetLastGameStatus();
            ParallelSocketManager.instance.DisconnectSocket();
        }
        base.LeaveForChallenge();
    }

    /// <summary>Two of the four shoot from the sides, so the side walls turn a piece as the other two walls do.</summary>
    protected internal override CarromCustomPhyConfig PhysicsOf(CarromCustomPhyConfig pyValues)
    {
        var physics = base.PhysicsOf(pyValues);
        physics.striker.wsAngleSideWall = true;
        physics.coins.wsAngleSideWall = true;
        return physics;
    }

    protected override void OnWake()
    {
        base.OnWake();
        pInGameAnalytics = new(this);
    }

    protected override MatchEvents CreateEvents(EventSocket? socket, string? joinRecord) => new(
        new TeamupEventConnected(socket),
        new TeamupEventDisconnected(socket),
        new TeamupEventConnectionError(socket),
        CreateJoinEvent(socket, joinRecord),
        new TeamupEventGameSync(socket),
        new TeamupEventUpdatePosition(socket),
        new TeamupEventExitGame(socket),
        new TeamupEventGameTimer(socket),
        new TeamupEventGetGameSync(socket),
        new TeamupEventPlayAgain(socket),
        new TeamupEventChatMsg(socket),
        new TeamupEventEmoji(socket));

    TeamupEventJoinGame CreateJoinEvent(EventSocket? socket, string? joinRecord)
    {
        if (IsMadeUp && joinRecord == null) return new(socket);
        return new(socket, joinRecord ?? Json.Write(ParallelSocketManager.instance.mEventJoinGame!));
    }

    protected override IEnumerable<SocketEvent> CreateOwnEvents(EventSocket? socket) => [new TeamupEventGift(socket)];

    protected override OnlineHud CreateHud(BoardView board) => new TeamupHudHandler(this, board);
}
