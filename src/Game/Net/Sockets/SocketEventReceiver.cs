/*
 * Listens on the global socket that MySocketManager holds and passes what arrives to the features,
 * as raw text or as a record. InitAllReceiver ties the handlers to one socket, so it has to run
 * for each new one, once myGlobalSocket is set. The handlers of connect and disconnect keep
 * isGlobalConnect up to date; together with the error handler they stop or restart a single retry
 * routine, which asks MySocketManager for a new socket. After a connect, data may be refreshed and
 * an interrupted match taken up again.
 */
using Newtonsoft.Json.Linq;
using Strivane.Wire;

namespace Strivane.Game;

/// <summary>Hears the app-wide line: hands each event to its feature, and sees to it that a line that ends is opened again.</summary>
public sealed partial class SocketEventReceiver(MySocketManager mySocketManager) : Node("SocketEventReceiver")
{
    /// <summary>What is logged for an error, by its code; all others are the server's.</summary>
    static readonly string[] errorKinds =
    [
        "Unknown Transport Exception", "UnknownSid Exception", "Bad Handshake Exception", "Bad Request Execption",
        "Server Exception", "Internal Exception", "User Exception",
    ];

    /// <summary>Seconds between two attempts.</summary>
    public int delayOfReconect = 1;

    Routine? tryToReconnect;

    static GameManager Hub => GameManager.Instance;
    static APIPlayerProfileData Profile => Hub.dataManager.PlayerProfileData;

    /// <summary>For each new socket: every event that is heard outside a match, one on a line.</summary>
    public void InitAllReceiver()
    {
        On(NetworkConstant.connect, OnConnectGlobal);
        On(NetworkConstant.disconnect, OnDisConnectGlobal);
        On(NetworkConstant.error, OnErrorGlobal);
        On(NetworkConstant.autoLogout, OnAutoLogout);
        // A method named on an object is bound to that object here and now, so the manager's
        // socket objects have to exist before this runs, and one put in their place later would
        // not be called.
        On<SocketPlayerCountData>(NetworkConstant.playerCount, mySocketManager.socketPlayerCount.OnPlayerCount);
        On<LocalPush.Message>(LocalPush.EventName, App.Get<LocalPush>().OnPushMessage);
        On<QueenChestCount>(NetworkConstant.queenChestCount, SocketQueenChest.OnQueenChestCount);
        On<SlotUpdateData>(GachaUtils.EVENT_NAME, GachaService.Instance.OnChestSlotsDataUpdated);
        On<GOALS.GoalDataT<GOALS.GoalNotificationData>>(
            NetworkConstant.socketGoalNotification, GOALS.SocketGoalNotification.OnGoalNotification);
        On<RootOfAddBuddy>(NetworkConstant.addBuddy, mySocketManager.socketAddBuddy.OnAddBuddy);
        On<RootAcceptDeclineBuddyReq>(
            Social.SocketEventNames.AcceptDeclineBuddyReq, mySocketManager.eventAcceptDeclineRequest.OnAcceptDeclineBuddyReq);
        On<RemoveBuddyRoot>(Social.SocketEventNames.RemoveBuddy, mySocketManager.socketRemoveBuddy.OnRemoveBuddy);
        On<RootNotificationToOnlineBuddies>(
            NetworkConstant.sendNotificationToOnlineBuddies,
            mySocketManager.socketOnlineBuddyNotification.OnSendNotificationToOnlineBuddies);
        On<JoinGame>(NetworkConstant.joinGame, mySocketManager.socketJoinGame.OnJoinGame);
        On<SocketGiftResponse>(NetworkConstant.inGameGift, SocketGift.OnInGameGift);
        On<LastGameId>(NetworkConstant.lastGameId, OnLastGameId);
        On<RootLobbyServer>(NetworkConstant.teamupLobbyURLList, SocketTeamup.OnLobbyServerReceived);
        On<RootRunningGame>(NetworkConstant.teamupRunningGame, SocketTeamup.OnRunningGame);
        On(NetworkConstant.exitGame, OnExitGame);
        // exitGame and gameSync are each registered twice, with separate handlers that both get
        // the undecoded text.
        On(NetworkConstant.exitGame, OnTurnUnseen);
        On(NetworkConstant.gameSync, OnTurnUnseen);
        On(NetworkConstant.playAgain, mySocketManager.socketExitGame.OnPlayAgainReceived);
        On(NetworkConstant.challengeRecieved, SocketPVPChallenge.OnChallengeRecieved);
        On<SocketResposeData>(NetworkConstant.challengeAccept, OnChallengeAccept);
        On(NetworkConstant.gameSync, OnGameSync);
        // The lambda looks up socketChatMsg at each arrival, whereas socketEmoji below is looked
        // up once, at registration.
        OnInOlderMatch<ChatClass>(NetworkConstant.EmitChatMsg, chat => mySocketManager.socketChatMsg.OnChatReceived(chat));
        OnInOlderMatch<UpdatedPosition>(NetworkConstant.updatePosition, OnUpdatePosition);
        OnInOlderMatch<GameTimer>(NetworkConstant.gameTimer, OnGameTimer);
        OnInOlderMatch<SocketResposeData>(NetworkConstant.startGame, OnStartGame);
        OnInOlderMatch<SocketEmoji.InGameEmoji>(NetworkConstant.inGameEmoji, mySocketManager.socketEmoji.OnInGameEmoji);
    }

    /// <summary>Hands over the record of each such event whose status is 200, until the socket is replaced.</summary>
    public void On<T>(string name, Action<T> handler) where T : class, new() => On(name, json =>
    {
        // When ReadSuccess gives null the event is dropped here, so a handler needs no null check
        // of its own.
        if (mySocketManager.ReadSuccess<T>(json) is { } record) handler(record);
    });

    /// <summary>
    /// Waits before each attempt, the first included: with a delay of 1, a line lost at second 0 is
    /// asked for at about 1, 2, 3 and so on. It ends by itself once the line is connected or nobody
    /// is logged in, and OnConnectGlobal stops it from outside.
    /// </summary>
    public IEnumerable<Wait> TryToReconnect()
    {
        while (true)
        {
            yield return Wait.Seconds(delayOfReconect);
            var scene = GameUtility.GetActiveScene();
            var needsLine = scene is SceneState.LOADER or SceneState.MAINMENU or SceneState.OMP
                or SceneState.TUTORIAL or SceneState.TUTORIALMATCH or SceneState.SANDBOX;
            // Another scene only postpones the attempt: the loop goes on waiting, and tries within
            // one delay of the return to a listed scene.
            if (!needsLine) continue;
            if (mySocketManager.isGlobalConnect || Profile.loginType == LoginType.None) yield break;
            mySocketManager.CreateGlobalSocketRef();
        }
    }

    /// <summary>For debugging: shows the latency that a packet such as ["pong", 42] tells.</summary>
    public void OnPong(string packet)
    {
        // The first packet builds the canvas and its label; later ones find that label by its path
        // and only change the text.
        var label = Find("SocketCanvas/TextLatency") as Label
            ?? Add(new Node("SocketCanvas") { Layer = Layers.Notices }).Add(new Label("TextLatency")
            {
                Style = Letter.Tab,
                Verbatim = true,
            });
        // Element 0 is the event's name, so ["pong", 42] shows 42; an array with fewer than two
        // elements throws.
        label.Text = $"{JArray.Parse(packet)[1]}";
    }

    /// <summary>
    /// Stops the earlier routine first, so that an error and a disconnect in a row leave one loop
    /// running, with its wait begun anew.
    /// </summary>
    internal void RestartReconnect()
    {
        tryToReconnect?.Stop();
        tryToReconnect = Run(TryToReconnect());
    }

    void On(string name, Action<string?> handler) => mySocketManager.myGlobalSocket![name].Add(this, handler);

    /// <summary>
    /// The flag is set before ConnectionChanged is raised, so listeners that read it already see
    /// the line as open. Stopping the routine matters in scenes that need no line, where its loop
    /// would otherwise go on. Resume comes last and is left out during maintenance.
    /// </summary>
    void OnConnectGlobal(string? _)
    {
        App.Log.Info(nameof(OnConnectGlobal));
        mySocketManager.isGlobalConnect = true;
        mySocketManager.bconnectafterlogin = 0;
        mySocketManager.OnTokenKnown();
        tryToReconnect?.Stop();
        App.Settings.Set(Constant.prefasJoinGameIdNotAvailable, 0);
        var scene = GameUtility.GetActiveScene();
        if (scene is SceneState.LOADER or SceneState.MAINMENU or SceneState.TUTORIAL) Refresh();
        mySocketManager.ConnectionChanged.Raise(true);
        if (!SessionManager.Instance.IsUnderMaintenanceAvailable()) Resume(scene);
    }

    static void Refresh()
    {
        if (Profile._id != "") SocketAddBuddy.EmitRequestBuddyList(Profile.loginType == LoginType.Facebook, true, true, true);
        SessionManager.Instance.CallGetJsonData();
    }

    // The present matches hear "connect" themselves, and the menu's waiting buttons watch the line.
    static void Resume(SceneState scene)
    {
        // An older match takes this branch even if it has finished; then nothing is sent, and the
        // stored match below is not offered either.
        if (scene == SceneState.OMP && Hub._CodeBase == CodeBase.Legacy)
        {
            var runs = GameProperties.OnlineGameId.GetValue() != "" && Constant.OnGetStringPrefs(Constant.lastGameStatus) != "FINISHED";
            if (runs) MySocketManager.Instance.socketGameSync.EmitGetGameSync();
        }
        else if (scene == SceneState.MAINMENU && Hub.ompGameType == OMPGameType.PlayWithPrivateCode
            && LoadUnloadOnlineModePannel.GetInstance()?._OnlineCurrState == MainMenuUIPanelState.SearchingPlayerPannel)
        {
            SocketResumeGame.EmitResumeGame();
        }
        // Without a line nobody could say whether the stored match has ended, and the next click would only find that out.
        else if (ResumeGameFunctionality.KnowsMatch) Hub.resumeGameFunctionality.OnResumeGameAction.Raise();
    }

    /// <summary>
    /// The flag has to fall before anything else, as the retry routine gives up when it finds it
    /// set. After an automatic logout no retry is started, but listeners are still told that the
    /// line is gone.
    /// </summary>
    void OnDisConnectGlobal(string? _)
    {
        mySocketManager.isGlobalConnect = false;
        if (!mySocketManager.fbAutoLogout) RestartReconnect();
        mySocketManager.ConnectionChanged.Raise(false);
        PVPNotificationHandler.instance.OnClose();
    }

    /// <summary>
    /// An argument that is no JSON object is read as "{}", which leaves code at -1 and the message
    /// blank. Each error counts as a failed attempt, a refusal included.
    /// </summary>
    void OnErrorGlobal(string? json)
    {
        var error = Json.Read<Error>(Utils.DecodeData(json) ?? "{}");
        mySocketManager.FailedAttempts++;
        App.Log.Info($"====OnErrorGlobal====  :  {error.code} {error.message}");
        if (error.code != ClientLine.Refused)
        {
            // The code is the index into errorKinds: 2 logs "Bad Handshake Exception", while -1 or
            // 7 lies outside the table and falls back to "Server Exception".
            App.Log.Info($"{errorKinds.ElementAtOrDefault(error.code) ?? "Server Exception"} - Global");
            mySocketManager.DisconnectGlobalSocketRef();
            // Only errors other than a refusal lead to a retry here.
            RestartReconnect();
        }
        else if (Json.Read<Error>(Utils.DecodeData(error.message) ?? "{}").message == "auto_logout") OnTokenRefused();
        SocketPVPFacebook.Instance.mLastFetchTime = App.Now;
    }

    sealed class Error
    {
        public int code = -1;
        public string message = "";
    }
}
