namespace Strivane.Game;

/// <summary>The root of a match that a server judges, for two seats or four. Its rematches are played in the same scene.</summary>
public abstract class OnlineScene : MatchScene, IOnlineMatch
{
    public readonly InGameChatHistory inGameChatHistory = new();
    public readonly ReportedPlayer reportedPlayer = new();

    protected OnlineScene(string name) : base(name)
    {
        pSocketHandler = new(this);
        Add(NetWatch = new NetWatch(this));
        // The table is laid within one frame, so there is nothing to look at meanwhile.
        pScreenController.Add(new Node(nameof(Screens.ScreenGameLoading)) { Active = false });
    }

    public SocketHandler pSocketHandler { get; }
    public virtual InGameEvents pInGameEvents { get; } = new();
    public NetWatch NetWatch { get; }

    /// <summary>Events, match, board and HUD are made anew for a rematch: a screen asks for them each time it is shown.</summary>
    public MatchEvents Events { get; private set; } = null!;

    /// <summary>The board as this device plays it, which may be a shot behind the server.</summary>
    public LockstepMatch Match { get; private set; } = null!;

    /// <summary>The join record; once a rematch is agreed, already that of the rematch.</summary>
    public EventJoinGame.Data Join => Events.JoinGame.data;

    /// <summary>The server's latest turn record; in the end, the result.</summary>
    public EventGameSync.Data Record => Events.GameSync.data;

    /// <summary>Me, as the join record has me.</summary>
    public EventJoinGame.PlayerInfo User => Join.GetUser()!;

    public OnlineRunning Running => (OnlineRunning)GetState(GameState.Running);

    /// <summary>How many play in this mode.</summary>
    protected abstract int SeatCount { get; }

    /// <summary>The line on which the match is played.</summary>
    protected abstract Connection Line { get; }

    /// <summary>The player has come back to a match that was running already.</summary>
    internal bool IsResumed { get; private set; }

    /// <summary>A <see cref="MadeUpMatch"/> plays the server, and needs no connection.</summary>
    internal bool IsMadeUp { get; set; }

    public override bool IsSocketAvailable() => IsMadeUp || pSocketHandler.IsSocketOpen();
    public override bool IsInternetAvailable() => IsMadeUp || base.IsInternetAvailable();

    /// <summary>Whether something can be sent now; if not, the player is told why.</summary>
    public bool NeedsLine()
    {
        if (!IsInternetAvailable()) ShowToast(Constant.strNoInterNet);
        else if (!IsSocketAvailable()) ShowToast(Constant.strConnectingtoserver);
        else return true;
        return false;
    }

    /// <summary>The answer to something that I have paid for at the table: profile, record and my seat show what is left.</summary>
    /// <remarks>The menu fetches the profile by itself, so an answer that comes after the match can be dropped.</remarks>
    public TAnswer? TakeBalance<TAnswer>(string? json) where TAnswer : EmojiEmitResponse, new()
    {
        var text = Utils.DecodeData(json);
        if (!Alive || text == null) return null;
        var answer = Json.Read<TAnswer>(text);
        answer.Apply();
        if (answer is not { cType: 0, amt: { } coins }) return answer;
        Join.SetTempCoinValue(coins);
        Running.Hud.Seating.players[0].SetWalletBalance(coins);
        return answer;
    }

    public abstract void OnAutoLogout();

    /// <summary>The match is over for me, and I know it: nobody offers to resume it, or tells how it has ended.</summary>
    public void SetLastGameStatus()
    {
        GameManager.ForgetMatch();
        ResumeGameFunctionality.Unseen = "";
    }

    /// <summary>Back to the board, unless the result is shown.</summary>
    public void ForceSetGameRunningScreen()
    {
        if (pScreenController.currScreen != Screens.ScreenGameOver) ShowScreen(Screens.ScreenGameRunning);
    }

    /// <summary>Leaves the table without a word to the server, by an advert if one is due.</summary>
    public override void ExitToMainMenu()
    {
        pSocketHandler.Clear();
        LeaveMatch();
        pInGameEvents.RemoveAllListners();
        BannerAdsController.onDidBannerShow(BannerScreen.BANNER_NONE, false);
        WayOut.Take(IsAdvertDue, DelaySceneSwitch);

        static bool IsAdvertDue() =>
            PVPNotificationHandler.instance.CanShowAd && GameManager.Instance.dataManager.checkAdForShowing.CanShowOMPAd();
    }

    public override void LeaveForChallenge()
    {
        if (IsLeft) return;
        if (isGameOver)
        {
            ExitToMainMenu();
            return;
        }
        var hub = GameManager.Instance;
        var join = Join;
        ((QuitScreen)pScreenController.GetScreenObj(Screens.ScreenQuit)).OnClickOk();
        var isFreeStyle = !Match.Settings.isBlackWhite;
        if (join.IsAmongFriends || join.GetRoomMode() != TeamUpRoomMode.GLOBLE)
        {
            hub.firebaseManager.FirePVPExit(isFBFriends: join.roomMode != JoinGame.PrivateRoom, isFreeStyle, join.lobbyId);
            return;
        }
        hub.firebaseManager.FireOMPExit(isFreeStyle, join.lobbyId);
        StrivaneAllEvents.GameEnd("OMP", join.lobbyId, "E", hub.gameType);
    }

    /// <summary>Binds the match's events and lays its table; false if the record has no seat for me.</summary>
    /// <param name="joinRecord">Of a rematch, as a text. The first match has the one that led here.</param>
    internal bool LayTable(string? joinRecord)
    {
        IsResumed &= joinRecord == null;
        pSocketHandler.Clear();
        pSocketHandler.Init(Line);
        Events = CreateEvents(pSocketHandler.pSocket, joinRecord);
        Events.Register(pSocketHandler);
        foreach (var own in CreateOwnEvents(pSocketHandler.pSocket)) pSocketHandler.Register(own);
        if (Join.GetUser() == null || Join.GetPlayersCount() != SeatCount || Join.GetCurrentTurnId(Join.cTurn) < 0) return false;
        var settings = OnlineMatchMaker.Settings(Join) with { physics = PhysicsOf(Join.pyValues) };
        Match = new(settings, User.turnId, OnlineMatchMaker.Turn(Join, Record));
        Open(Match, CreateHud(new BoardView(Match, OnlineMatchMaker.Look(Join))));
        return true;
    }

    /// <summary>What the board plays with, given the server's values.</summary>
    protected internal virtual CarromCustomPhyConfig PhysicsOf(CarromCustomPhyConfig pyValues) => pyValues.Copy();

    protected abstract MatchEvents CreateEvents(EventSocket? socket, string? joinRecord);

    /// <summary>Those that only this mode has.</summary>
    protected virtual IEnumerable<SocketEvent> CreateOwnEvents(EventSocket? socket) => [];

    protected abstract OnlineHud CreateHud(BoardView board);

    protected override void OnWake()
    {
        base.OnWake();
        CountGame();
        IsResumed = GameManager.Instance.isInResumeFlow;
        GameManager.Instance.isInResumeFlow = false;
    }

    // A scene may also end without the way out, and its events listen until they are told to stop.
    protected override void OnDestroy()
    {
        pSocketHandler.Clear();
        base.OnDestroy();
    }
}
