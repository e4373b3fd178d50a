/*
 * Shares one session request among the callers of GetUniqueSessionId. The first caller without an
 * id starts it if there is a connection, later ones wait in routines of their own, and OnSession
 * stores the id and releases them.
 */
namespace Strivane.Game;

/// <summary>Gets one session id for the run from the server, and hands it to whoever asks.</summary>
public sealed class SessionGenerator() : Node("SessionGenerator")
{
    const string SessionRetrieveParentKey = "d", SessionRetrieveKey = "sid";

    /// <summary>
    /// Empty as long as there is no id; FaultOf writes it through its out parameter, also on
    /// failure.
    /// </summary>
    string _sessionId = "";
    bool _inProcess;

    public static SessionGenerator SessionGeneratorReference => App.Current.Get<SessionGenerator>();
    public static string DeviceId => Device.Id;

    /// <summary>If no id can be had, nothing is told, and the next one who asks tries again.</summary>
    public void GetUniqueSessionId(Action<string> onComplete) => Run(GenerateUniqueSessionId(onComplete));

    IEnumerable<Wait> GenerateUniqueSessionId(Action<string> onComplete)
    {
        if (_sessionId == "" && !_inProcess && ThirdParty.Instance.IsInternetAvailable())
        {
            // Set before the request, because an answer given during the call would otherwise
            // clear the flag first and leave it set for good.
            _inProcess = true;
            SessionManager.Instance.GenerateSession(OnSession);
        }
        if (_inProcess) yield return Wait.While(() => _inProcess);
        if (_sessionId != "") onComplete(_sessionId);
    }

    void OnSession(Reply reply)
    {
        // Cleared before the reply is judged, so that the waiting routines end on failure too.
        _inProcess = false;
        if (FaultOf(reply, out _sessionId) is { } fault)
        {
            App.Log.Info(fault);
            return;
        }
        App.Log.Info("_sessionId " + _sessionId);
        GameManager.Instance.firebaseManager.FireSessionIdCrashTrack(_sessionId);
    }

    static string? FaultOf(Reply reply, out string id)
    {
        id = "";
        // Tested before Succeeded, so that an empty reply without an error gets its own message.
        if (reply.Answer.Error == null && reply.Text == "") return "Unable to get data ";
        if (!reply.Succeeded) return "Unable to create session ";
        var data = reply.Read<Session>()?.d;
        if (data == null) return $"key ={SessionRetrieveParentKey} does not exist .";
        id = data.sid;
        return id == "" ? $"key ={SessionRetrieveKey} does not exist ." : null;
    }

    sealed class Session
    {
        public Data? d = null;

        public sealed class Data
        {
            public string sid = "";
        }
    }
}
