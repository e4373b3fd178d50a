namespace Strivane.Game;

/// <summary>Leads to a match of two against two: knows the lobbies' servers, asks for a seat, and takes the tables that come.</summary>
public sealed partial class SocketTeamup(MySocketManager mySocketManager) : Node("SocketTeamup")
{
    public const string MatchScene = "Teamup";

    /// <summary>Seconds that a table waits for the screen which is to show it.</summary>
    const float HandOverDelay = 0.5f;

    static readonly Dictionary<OMPGameType, TeamUpRoomMode> roomModes = new()
    {
        [OMPGameType.TeamUpFBfriends2P] = TeamUpRoomMode.FB_2_VS_GLOBLE,
        [OMPGameType.TeamUpFBfriends4P] = TeamUpRoomMode.FB_4_FRIEDS,
        [OMPGameType.TeamUpPrivateCode2P] = TeamUpRoomMode.PRIVATE_2_VS_GLOBLE,
        [OMPGameType.TeamUpPrivateCode4P] = TeamUpRoomMode.PRIVATE_4_FRIENDS,
    };

    public static SocketTeamup Instance => MySocketManager.Instance.socketTeamup;

    /// <summary>The players of each table, for the seats that are shown.</summary>
    public Signal<List<EventJoinGame.PlayerInfo>> OnTeamUpJoinGameAction { get; } = new();

    static GameManager Hub => GameManager.Instance;
    static ParallelSocketManager Line => ParallelSocketManager.instance;

    /// <summary>The view of the teams, while it is shown.</summary>
    SearchingPlayerTeamup? Panel => App.Find<SearchingPlayerTeamup>() is { Visible: true } panel ? panel : null;

    /// <summary>Asks for a seat, or by the hub's kind for a new room.</summary>
    public static void EmitTeamUpJoinGame(string gameType, string lobbyID,
        string argReceiverId, string argSenderId, string argFbId, Action<PVPCreateRoomRootObject>? argCallback = null)
    {
        App.Current.Log.Info($"{nameof(EmitTeamUpJoinGame)} {gameType} {lobbyID} {argReceiverId} {argSenderId} {argFbId}");
        MySocketManager.Instance.joinGameTeamup?.finalJoinGameReceived = false;
        Dictionary<string, object?> request = new()
        {
            ["gameType"] = gameType,
            ["lobbyId"] = lobbyID,
            ["n_app_version"] = NetworkConstant.GetAppVersion(),
            ["s_device_type"] = NetworkConstant.GetPlatfromCode(),
            ["roomMode"] = $"{(int)roomModes.GetValueOrDefault(Hub.ompGameType)}",
        };
        Line.EmitJoinGameData(request, json =>
        {
            TeamUpJoinGameCallback(json);
            argCallback?.Invoke(ParallelSocketManager.Read<PVPCreateRoomRootObject>(json));
        });
    }

    /// <summary>On to the match of the held table.</summary>
    public static void PlayGame()
    {
        SocketEventNames.joinGameV1 = NetworkConstant.joinGame;
        Line.mEventJoinGame = MySocketManager.Instance.joinGameTeamup;
        Line.ForgetRoom();
        Hub.dataManager._RootRunningGame = new();
        BannerAdsController.onDidBannerShow(BannerScreen.BANNER_NONE, false);
        App.Current.Scenes.Load(MatchScene);
    }

    public void OnTeamUpJoinGame(EventJoinGame argData)
    {
        var held = mySocketManager.joinGameTeamup;
        var isSeated = held is { finalJoinGameReceived: true };
        if (isSeated && held!.data._id == argData.data._id)
        {
            App.Log.Error("Same join table received");
            return;
        }
        // The news of a search that still waits may be older than the table that is about to begin.
        if (isSeated && Panel != null && argData.data.Status != GameOverStatus.RUNNING) return;
        // A copy: the next table overwrites the event.
        mySocketManager.joinGameTeamup = new(null, Json.Write(argData));
        Sound_handler.Instance.stopSearchingSpin();
        Cancel(HandOver);
        if (Panel != null) HandOver();
        else After(HandOverDelay, HandOver);
    }

    /// <summary>A table that runs is final, and begins the way to its match.</summary>
    public void CheckForGameRunning()
    {
        var held = mySocketManager.joinGameTeamup;
        if (held == null) return;
        held.finalJoinGameReceived = held.data.status == nameof(GameOverStatus.RUNNING);
        if (held.finalJoinGameReceived) App.Calls = Phrase.Of("_Opponent found");
        Panel?.OnTable(held.data, held.finalJoinGameReceived);
    }

    public static void OnLobbyServerReceived(RootLobbyServer servers) => Hub.dataManager._RootLobbyServer = servers;

    public static void OnRunningGame(RootRunningGame running)
    {
        var former = Hub.dataManager._RootRunningGame.data;
        var hasRun = former.status == nameof(GameOverStatus.RUNNING);
        Hub.dataManager._RootRunningGame = running;
        var status = WireName.Parse<GameOverStatus>(running.data.status);
        if (status == GameOverStatus.RUNNING)
        {
            GameManager.ForgetOlderMatches(running.data.gameId);
            Hub.resumeGameFunctionality.OnResumeGameAction.Raise();
        }
        if (status == GameOverStatus.ROOMWAITING) Instance.Run(LeaveRoom(running));
        var scene = GameUtility.GetActiveScene();
        var isAway = scene is SceneState.LOADER or SceneState.MAINMENU or SceneState.TUTORIAL && !ResumeGameFunctionality.IsSearchShown;
        if (hasRun && status == GameOverStatus.None && isAway) OnEndedUnseen(former.gameId);
    }

    static void TeamUpJoinGameCallback(string? json)
    {
        App.Current.Log.Info($"{nameof(TeamUpJoinGameCallback)} : {json}");
        if (ParallelSocketManager.Read<SocketResposeData>(json) is { status: 400 } refusal) SocketJoinGame.Instance.OnRefused(refusal);
    }

    /// <summary>A match that the player hasn't gone back to is over, and his mate may have won it: the purse shows that.</summary>
    static void OnEndedUnseen(string gameId)
    {
        Line.DisconnectSocketDontLeaveLobby();
        if (GameProperties.OnlineGameId.GetValue() == gameId) GameManager.ForgetMatch();
        SessionManager.Instance.OnMatchEndedUnseen();
        Hub.resumeGameFunctionality.OnMatchOver(gameId);
    }

    /// <summary>The server keeps a seat in a room that this game has forgotten.</summary>
    static IEnumerable<Wait> LeaveRoom(RootRunningGame running)
    {
        // After a restart the news comes before the menu.
        yield return Wait.While(static () => GameUtility.GetActiveScene() == SceneState.LOADER);
        if (!IsForgotten()) yield break;
        var room = running.data;
        foreach (var wait in Line.Connect(room.url + NetworkConstant.parallelSocketEndPoint, room.header)) yield return wait;
        if (IsForgotten()) Line.EmitExitRoom(room.gameId);

        bool IsForgotten() => Hub.dataManager._RootRunningGame == running && GameUtility.IsInMenu && !ResumeGameFunctionality.IsSearchOpen;
    }

    void HandOver()
    {
        var table = mySocketManager.joinGameTeamup!.data;
        if (Panel == null && table.Status == GameOverStatus.RUNNING) Run(LeadBackToRoom());
        if (Panel == null) return;
        OnTeamUpJoinGameAction.Raise(table.players);
        CheckForGameRunning();
    }

    // The match of his room begins while the player looks at a friend's profile, or has accepted another friend's challenge there.
    // Back in the room, he asks for its table.
    static IEnumerable<Wait> LeadBackToRoom()
    {
        const MainMenuUIPanelState profile = MainMenuUIPanelState.OtherPlayerStats;
        if (LoadUnloadOnlineModePannel.GetInstance() is not { } menu || !ResumeGameFunctionality.IsSearchOpen) yield break;
        if (menu.OpenedFrom(MainMenuUIPanelState.SearchingPlayerPannel) == profile)
            SerchingPlayer.Instance!.searchingPlayerGlobal.LeaveChallenge();
        yield return Wait.While(() => menu.inTransition);
        if (menu.Alive && ResumeGameFunctionality.IsSearchOpen) menu.GoBackFrom(profile);
    }
}
