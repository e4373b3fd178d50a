namespace Strivane.Game;

/// <summary>
/// The second event line, for the teams' search, rooms and matches. It stands only while it is needed, also across scenes.
/// </summary>
public sealed partial class ParallelSocketManager : Node
{
    const float delayOfReconect = 5;

    /// <summary>A match borrows its connection, and so follows each new socket by itself.</summary>
    public readonly SocketHandler socketHandler;

    /// <summary>The last table that has come; once a match is about to begin, its table.</summary>
    public EventJoinGame? mEventJoinGame;

    // All event objects are null before the first opening, and new after each.
    public TeamupEventResumeGame? mEventResumeGame;
    public TeamupEventConnected? mEventConnected;
    public TeamupEventDisconnected? mEventDisconnected;
    public TeamupEventConnectionError? mEventConnectionError;
    public TeamupEventExitGame? mEventGameExit;
    public TeamupEventLeaveLobbyServer? mEventLeaveLobbyServer;
    public TeamupEventExitLobby? mEventExitLobby;
    public TeamupEventExitRoom? mEventExitRoom;
    public TeamupEventJoinRoom? mEventJoinRoom;
    public TeamupEventPlayerInfo? mEventPlayerInfo;
    public TeamupEventSwitchPlayer? mEventPlayerSwitch;
    public TeamupEventRejoinRoom? mEventRejoinRoom;
    public TeamupEventStartGame? mEventStartGame;

    bool isAllowedToDisconnect = true;
    Routine? retryConnectionRoutine;
    string lobbyUrl = "", lobbyHeader = "";

    public ParallelSocketManager() : base("ParallelSocketManager")
    {
        socketHandler = new(this);
        socketHandler.Init(new Connection());
    }

    public static ParallelSocketManager instance => MySocketManager.Instance.parallelSocketManager;

    public bool isConnected { get; private set; }

    /// <summary>The line stands, outside a match: who listens to one of its events must now do so anew.</summary>
    public Signal onSocketReconnect { get; } = new();

    /// <summary>Told false when a change of the teams is sent, true when it is answered.</summary>
    public Signal<bool> switchPlayerEventAction { get; } = new();

    static GameManager Hub => GameManager.Instance;

    public bool IsRequired() => !isAllowedToDisconnect;

    /// <summary>Opens the line to a lobby's server. A lobby that no server has is without an address, and nothing happens.</summary>
    public void CreateSocket(string argUrl, string argLobbyHeader)
    {
        if (argUrl == "") return;
        isAllowedToDisconnect = false;
        WatchUse();
        if (isConnected && argUrl == lobbyUrl)
        {
            App.Log.Info("parallel socket already connected");
            Hub.resumeGameFunctionality.OnParallelSocketConnectAction.Raise();
            return;
        }
        // It is being opened already. The server may ask for it again meanwhile, on the first line.
        if (socketHandler.pSocketManager!.IsOpening && argUrl == lobbyUrl) return;
        Stop(retryConnectionRoutine);
        lobbyUrl = argUrl;
        lobbyHeader = argLobbyHeader;
        isConnected = false;
        socketHandler.Clear();
        socketHandler.Init(argUrl, Query());
        SocketEventNames.joinGameV1 = NetworkConstant.joinGame;
        CreateEvents(socketHandler.pSocket);
    }

    /// <summary>For a routine: opens the line as soon as the first one stands, and waits until this one does.</summary>
    public IEnumerable<Wait> Connect(string url, string header)
    {
        yield return Wait.Until(IsOnline);
        CreateSocket(url, header);
        yield return Wait.Until(() => isConnected);
    }

    /// <summary>Closes for good and gives up the seat, unless the player is to come back to it.</summary>
    public void DisconnectSocket()
    {
        if (!Hub.canResumeTeamupGame) mEventLeaveLobbyServer?.EmitData();
        DisconnectSocketDontLeaveLobby();
    }

    public void DisconnectSocketDontLeaveLobby()
    {
        isAllowedToDisconnect = true;
        Stop(retryConnectionRoutine);
        socketHandler.pSocketManager!.Close();
    }

    protected override void OnHide()
    {
        socketHandler.Clear();
        DisconnectSocketDontLeaveLobby();
        isConnected = false;
    }

    static bool IsOnline() => ThirdParty.Instance.IsInternetAvailable() && Needs.IsConnected;

    OrderedDictionary<string, string> Query() => new()
    {
        ["token"] = Hub.dataManager.PlayerProfileData.s_access_token,
        ["socketVersion"] = NetworkConstant.parallelSocketVersion,
        ["bconnectafterlogin"] = $"{MySocketManager.Instance.bconnectafterlogin}",
        ["n_app_version"] = NetworkConstant.GetAppVersion(),
        ["s_device_type"] = NetworkConstant.GetPlatfromCode(),
        ["lobby"] = lobbyHeader,
    };

    void CreateEvents(EventSocket? socket)
    {
        var table = new TeamupEventJoinGame(socket, "{}");
        SocketEvent[] all =
        [
            mEventConnected = new(socket),
            mEventDisconnected = new(socket),
            mEventConnectionError = new(socket),
            mEventJoinGame = table,
            mEventResumeGame = new(socket),
            mEventGameExit = new(socket),
            mEventExitLobby = new(socket),
            mEventExitRoom = new(socket),
            mEventPlayerInfo = new(socket),
            mEventPlayerSwitch = new(socket),
            mEventStartGame = new(socket),
            mEventJoinRoom = new(socket),
            mEventRejoinRoom = new(socket),
            mEventLeaveLobbyServer = new(socket),
        ];
        foreach (var one in all) socketHandler.Register(one);
        mEventConnected.onReceived.Add(this, OnConnected);
        mEventDisconnected.onReceived.Add(this, OnDisconnected);
        mEventConnectionError.onReceived.Add(this, OnConnectionError);
        table.onReceived.Add(this, () => OnJoinGame(table));
    }

    void OnConnected()
    {
        isConnected = true;
        App.Log.Info("parallel socket Connected");
        if (GameUtility.GetActiveScene() == SceneState.OMP) return;
        Hub.resumeGameFunctionality.OnParallelSocketConnectAction.Raise();
        onSocketReconnect.Raise();
    }

    void OnDisconnected()
    {
        isConnected = false;
        RetryConnection();
    }

    void OnConnectionError() => OnDisconnected();

    static void OnJoinGame(EventJoinGame table) => SocketTeamup.Instance.OnTeamUpJoinGame(table);

    void RetryConnection()
    {
        if (isAllowedToDisconnect) return;
        Stop(retryConnectionRoutine);
        retryConnectionRoutine = Run(Retry());

        IEnumerable<Wait> Retry()
        {
            yield return Wait.Seconds(delayOfReconect);
            yield return Wait.Until(IsOnline);
            retryConnectionRoutine = null;
            if (IsRequired() && !isConnected) CreateSocket(lobbyUrl, lobbyHeader);
        }
    }
}
