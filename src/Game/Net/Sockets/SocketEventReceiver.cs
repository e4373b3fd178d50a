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
    }

    /// <summary>Hands over the record of each such event whose status is 200, until the socket is replaced.</summary>
    public void On<T>(string name, Action<T> handler) where T : class, new() => On(name, json =>
    {
        if (mySocketManager.ReadSuccess<T>(json) is { } record) handler(record);
    });

    public IEnumerable<Wait> TryToReconnect()
    {
        while (true)
        {
            yield return Wait.Seconds(delayOfReconect);
            var scene = GameUtility.GetActiveScene();
            if (scene is not (SceneState.LOADER or SceneState.MAINMENU or SceneState.OMP or SceneState.TUTORIALMATCH or SceneState.SANDBOX)) continue;
            if (mySocketManager.isGlobalConnect || Profile.loginType == LoginType.None) yield break;
            mySocketManager.CreateGlobalSocketRef();
        }
    }

    internal void RestartReconnect()
    {
        tryToReconnect?.Stop();
        tryToReconnect = Run(TryToReconnect());
    }

    void On(string name, Action<string?> handler) => mySocketManager.myGlobalSocket![name].Add(this, handler);

    void OnConnectGlobal(string? _)
    {
        App.Log.Info(nameof(OnConnectGlobal));
        (mySocketManager.isGlobalConnect, mySocketManager.bconnectafterlogin) = (true, 0);
        tryToReconnect?.Stop();
        App.Settings.Set(Constant.prefasJoinGameIdNotAvailable, 0);
        mySocketManager.ConnectionChanged.Raise(true);
    }

    void OnDisConnectGlobal(string? _)
    {
        mySocketManager.isGlobalConnect = false;
        if (!mySocketManager.fbAutoLogout) RestartReconnect();
        mySocketManager.ConnectionChanged.Raise(false);
    }

    void OnErrorGlobal(string? json)
    {
        var error = Json.Read<Error>(Utils.DecodeData(json) ?? "{}");
        mySocketManager.FailedAttempts++;
        App.Log.Info($"====OnErrorGlobal====  :  {error.code} {error.message}");
        if (error.code != ClientLine.Refused)
        {
            App.Log.Info($"{errorKinds.ElementAtOrDefault(error.code) ?? "Server Exception"} - Global");
            mySocketManager.DisconnectGlobalSocketRef();
            RestartReconnect();
        }
    }

    void OnAutoLogout(string? json) => App.Log.Info($"OnAutoLogout : {json}");

    sealed class Error
    {
        public int code = -1;
        public string message = "";
    }
}
