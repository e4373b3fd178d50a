namespace Strivane.Game;

/// <summary>The app-wide event line to the game server, which stands for as long as a login exists.</summary>
/// <remarks>
/// A feature keeps its handler in a field of this class, and has its line in <see cref="SocketEventReceiver.InitAllReceiver"/>.
/// </remarks>
public sealed partial class MySocketManager : Node
{
    public ServerType serverType = ServerType.DEV_LOCAL_1;

    /// <summary>The envelope of the last push or acknowledgement.</summary>
    public SocketResposeData callBackData = new();

    /// <summary>1 from a login's answer until the next connection stands.</summary>
    public int bconnectafterlogin;

    /// <summary>An opponent was found during the search, and which of the match's players I am.</summary>
    public bool isPlayerFound;
    public uint myTurn;

    public readonly Connection globalSocketManagerRef = new();
    public readonly SocketEventReceiver socketEventReceiver;

    /// <summary>The server has logged the player out, and the sign-in screen has yet to say so. Nothing reconnects meanwhile.</summary>
    public bool fbAutoLogout;

    public MySocketManager() : base("MySocketManager") => Add(socketEventReceiver = new SocketEventReceiver(this));

    public static MySocketManager Instance => App.Current.Get<MySocketManager>();

    public EventSocket? myGlobalSocket { get; private set; }
    public bool isGlobalConnect { get; set; }

    /// <summary>How many attempts have come to nothing in this run.</summary>
    public int FailedAttempts { get; internal set; }

    /// <summary>The query of the last attempt.</summary>
    public OrderedDictionary<string, string> options { get; private set; } = [];

    /// <summary>Told true when the line stands, false when it has ended.</summary>
    public Signal<bool> ConnectionChanged { get; } = new();

    static string Token => GameManager.Instance.dataManager.PlayerProfileData.s_access_token;

    /// <summary>
    /// Connects. Without a network it keeps trying; without a login it logs in first. The probe isn't asked:
    /// it may be the line that proves it wrong.
    /// </summary>
    public void CreateGlobalSocketRef()
    {
        // A line that was opened with another token may be another account's.
        var isCurrent = options.GetValueOrDefault("token") == Token;
        if (!InternetCheck.IsConnected || (isGlobalConnect && isCurrent))
        {
            if (!isCurrent) DisconnectGlobalSocketRef();
            socketEventReceiver.RestartReconnect();
        }
        else if (Token == "" && GameProperties.MainMenuCount > 1)
        {
            if (SessionManager.BecomesGuest) SessionManager.Instance.LoginWithGuestToServer();
        }
        else if (!(isCurrent && globalSocketManagerRef.IsOpening))
        {
            globalSocketManagerRef.Open(NetworkConstant.socketPort + NetworkConstant.socketEndPoint, options = Query());
            ConnectToGlobalSocket();
        }
    }

    /// <summary>Binds the app's handlers to a new socket. A match's <see cref="SocketHandler"/> follows the connection by itself.</summary>
    public void ConnectToGlobalSocket()
    {
        if (myGlobalSocket == globalSocketManagerRef.Socket) return;
        myGlobalSocket = globalSocketManagerRef.Socket;
        socketEventReceiver.InitAllReceiver();
    }

    /// <summary>Also gives up an attempt: after a log-out it would connect the account that has just left.</summary>
    public void DisconnectGlobalSocketRef() => globalSocketManagerRef.Close();

    /// <summary>Sends an event with a table, a record or a text; while the line doesn't stand, it is lost.</summary>
    public void Emit(string name, object? argument = null) => myGlobalSocket?.Emit(name, Utils.EncodeData(argument));

    /// <summary>
    /// The handler gets the acknowledgement's record, or null unless its status is 200. A line that ends brings no answer.
    /// </summary>
    public void Emit<T>(string name, Dictionary<string, object?>? fields, Node owner, Action<T?> handler) where T : class, new() =>
        myGlobalSocket?.Emit(name, Utils.EncodeData(fields), owner, json => handler(ReadSuccess<T>(json)));

    /// <summary>The same, whatever the status: for those who read a refusal, or whose answer has no envelope.</summary>
    public void Ask<T>(string name, object? argument, Node owner, Action<T> handler) where T : class, new() =>
        myGlobalSocket?.Emit(name, Utils.EncodeData(argument), owner, json => handler(Read<T>(json)));

    internal T? ReadSuccess<T>(string? json) where T : class, new()
    {
        var record = Read<T>(json);
        if (callBackData is { status: NetworkConstant.responseSuccessCode } or { s: NetworkConstant.responseSuccessCode }) return record;
        App.Log.Info($"Error Response  :  {callBackData.status}");
        return null;
    }

    protected override void OnHide()
    {
        myGlobalSocket?.RemoveAllHandlers();
        globalSocketManagerRef.Close();
        isGlobalConnect = false;
    }

    T Read<T>(string? json) where T : class, new()
    {
        var tree = Json.Parse(Utils.DecodeData(json) ?? "{}");
        callBackData = Json.Merge(new SocketResposeData(), tree);
        return Json.Merge(new T(), tree);
    }

    OrderedDictionary<string, string> Query()
    {
        var query = new OrderedDictionary<string, string>
        {
            ["token"] = Token,
            ["after_login"] = $"{bconnectafterlogin}",
            ["version"] = NetworkConstant.GetAppVersion(),
        };
        if (App.Settings.GetInt(Constant.prefasJoinGameIdNotAvailable) == 1) query["last_game"] = "1";
        if (GameUtility.currentSceneState == SceneState.OMP)
        {
            query["gConnect"] = "1";
            query["gid"] = GameProperties.OnlineGameId.GetValue();
        }
        query["device"] = NetworkConstant.GetPlatfromCode();
        if (GameManager.Instance._CodeBase == CodeBase.Legacy) query["codeBase"] = "0";
        return query;
    }
}
