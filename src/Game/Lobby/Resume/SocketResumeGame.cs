namespace Strivane.Game;

/// <summary>Asks the server about a match that may still run, and leads back to its table.</summary>
public sealed class SocketResumeGame(MySocketManager mySocketManager) : Node("SocketResumeGame")
{
    public const string MatchScene = "RefactoredGame";

    const float RequestGuard = 5, LongestCheck = 10;

    /// <summary>A request was sent in the last five seconds, and for which match.</summary>
    bool _ResumeRequestSent;
    string requested = "";

    /// <summary>A running check waits for its answer.</summary>
    bool canResumeGame;

    static SocketResumeGame Instance => Sockets.socketResumeGame;
    static MySocketManager Sockets => MySocketManager.Instance;
    static GameManager Hub => GameManager.Instance;

    public static void EmitResumeGame()
    {
        var id = GameProperties.OnlineGameId.GetValue();
        if (!ThirdParty.Instance.IsInternetAvailable() || !Needs.IsConnected || !Instance.MayAsk(id)) return;
        var request = Utils.EncodeData(new { gid = id });
        Sockets.myGlobalSocket!.Emit(NetworkConstant.resumeGameV2, request, Instance, json => Instance.OnResumeAnswer(id, json));
    }

    /// <summary>The player wants to go back: does the match still run?</summary>
    public static void EmitIsRunning()
    {
        var handler = Instance;
        handler.BeginCheck();
        var request = new { gameId = GameProperties.OnlineGameId.GetValue() };
        Sockets.Ask<SocketResposeData>(NetworkConstant.isRunning, request, handler, handler.OnRunningAnswer);
    }

    /// <summary>The same for team-up, on its own line.</summary>
    public static void EmitResumeGameV2()
    {
        if (Instance.canResumeGame) return;
        Instance.BeginCheck();
        var request = new { gid = Hub.dataManager._RootRunningGame.data.gameId };
        ParallelSocketManager.instance.mEventResumeGame?.EmitCurrentState(Instance.OnTeamUpAnswer, request);
    }

    public static void DisableResumePanel() =>
        PopupPriority.Instance?.ShowPopup(new(PriorityPanelState.PanelResumeGame, entry: false, PopupAnimationType.Flash));

    /// <summary>On to the match of the kept join table.</summary>
    public static void LoadOnlineMode()
    {
        if (App.Current.Input.Fingers > 1) return;
        if (Hub._CodeBase == CodeBase.Legacy)
        {
            LoadingScreenManager.LoadScene("OnlineModeScene");
            return;
        }
        SocketEventNames.joinGameV1 = NetworkConstant.joinGame;
        LoadingScreenManager.HideBannerOnScreenTransation();
        App.Current.Scenes.Load(MatchScene);
    }

    // What was asked on the former line gets no answer any more, so the new line may ask at once.
    protected override void OnWake() => mySocketManager.ConnectionChanged.Add(this, _ => EndGuard());

    void BeginCheck()
    {
        canResumeGame = true;
        Cancel(GiveUpCheck);
        After(LongestCheck, GiveUpCheck);
    }

    /// <summary>False if the answer is late, and nobody waits for it any more.</summary>
    bool EndCheck()
    {
        if (!canResumeGame) return false;
        canResumeGame = false;
        Cancel(GiveUpCheck);
        return true;
    }

    bool MayAsk(string id)
    {
        if (_ResumeRequestSent && requested == id) return false;
        EndGuard();
        _ResumeRequestSent = true;
        requested = id;
        After(RequestGuard, EndGuard);
        return true;
    }

    void EndGuard()
    {
        Cancel(EndGuard);
        _ResumeRequestSent = false;
    }

    void OnResumeAnswer(string id, string? json)
    {
        // A match that was named meanwhile, or a table that has come, is newer than what was asked for.
        if (id != GameProperties.OnlineGameId.GetValue()) return;
        if (mySocketManager.socketJoinGame.IsStarting || GameUtility.GetActiveScene() == SceneState.OMP) return;
        var answer = mySocketManager.ReadSuccess<JoinGame>(json);
        // While the id is stored, every Play asks for this match instead of searching.
        if (Utils.DecodeData(json) == null || answer is { data.status: "" }) GameProperties.OnlineGameId.DeleteKey();
        if (answer is not { data.status: not "" }) return;
        mySocketManager.joinGame = answer;
        mySocketManager.gameSyncCallback = Json.Read<GameSyncCallback>(json!);
        var table = answer.data;
        Hub.TakeStakes(table);
        if (table.Status != GameOverStatus.RUNNING) Hub.resumeGameFunctionality.OnMatchOver(id);
        if (table.Status == GameOverStatus.WAITING) OnWaiting(table);
        else if (table.Status == GameOverStatus.DESTROYED) OnDestroyed(table);
        else OnPlayed(table);
    }

    static void OnWaiting(JoinGame.Data table)
    {
        var isLeftRoom = table.roomMode == JoinGame.PrivateRoom && !ResumeGameFunctionality.IsSearchShown;
        if (isLeftRoom) SocketPrivateRoomCode.ExitRoom();
        if (isLeftRoom || table.roomMode == JoinGame.Challenge) GameProperties.OnlineGameId.DeleteKey();
    }

    static void OnDestroyed(JoinGame.Data table)
    {
        if (table.roomMode == JoinGame.PrivateRoom) SocketPrivateRoomCode.ExitRoom();
        if (GameUtility.IsInMenu || table.IsAmongFriends) GameProperties.OnlineGameId.DeleteKey();
    }

    static void OnPlayed(JoinGame.Data table)
    {
        Hub.TakeEquipment(table);
        var user = table.GetUser();
        if (user != null) table.s = new() { x = user.s.x, z = user.s.z };
        if (table.Status != GameOverStatus.RUNNING || user == null)
        {
            if (GameUtility.IsInMenu || table.Status == GameOverStatus.RUNNING) GameProperties.OnlineGameId.DeleteKey();
            if (table.Status == GameOverStatus.FINISHED) SessionManager.Instance.GetCurrency();
            return;
        }
        GameManager.RememberMatch(table);
        Hub.gameType = table.gameType;
        if (table.IsAmongFriends && GameUtility.IsInMenu && !ResumeGameFunctionality.IsSearchShown)
            Hub.ompGameType = OMPGameType.PlayWithFBfriends;
        PanelResumeGame.Offer(table._id);
    }

    void OnRunningAnswer(SocketResposeData answer)
    {
        if (!EndCheck()) return;
        var runs = answer.status == NetworkConstant.responseSuccessCode;
        if (runs && ResumeGameFunctionality.MayOffer)
        {
            Run(Return(LoadOnlineMode));
            return;
        }
        DisableResumePanel();
        Hub.isInResumeFlow = false;
        if (!runs) Hub.resumeGameFunctionality.TellEnd();
    }

    // The popup stays until menu or tutorial have gone. Otherwise the next one in the queue would open, and stay over the match.
    IEnumerable<Wait> Return(Action toMatch)
    {
        while (App.Input.Fingers > 1) yield return Wait.Frame;
        toMatch();
        yield return Wait.While(static () => ResumeGameFunctionality.MayOffer);
        DisableResumePanel();
    }

    void GiveUpCheck()
    {
        canResumeGame = false;
        DisableResumePanel();
        SessionManager.Instance.GetCurrency();
        Needs.Server();
    }

    void OnTeamUpAnswer(string? json)
    {
        var table = mySocketManager.ReadSuccess<JoinGame>(json)?.data;
        if (table == null || !EndCheck()) return;
        if (table.Status != GameOverStatus.RUNNING)
        {
            App.Log.Info("Table Destroyed.");
            Hub.resumeGameFunctionality.TellEnd();
            ParallelSocketManager.instance.DisconnectSocket();
        }
        else if (mySocketManager.joinGameTeamup is { finalJoinGameReceived: true, data._id: var kept } && (kept == "" || kept == table._id))
        {
            App.Log.Info("Same join table received");
            DisableResumePanel();
        }
        else
        {
            mySocketManager.joinGameTeamup = new(null, json!);
            Hub.gameType = table.gameType == GameType.blackAndWhite ? GameType.blackAndWhite : GameType.freeStyle;
            Run(Return(SocketTeamup.PlayGame));
        }
    }
}
