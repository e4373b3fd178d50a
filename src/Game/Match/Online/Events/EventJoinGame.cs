namespace Strivane.Game;

/// <summary>The join record of the running match, and later that of its rematch.</summary>
public partial class EventJoinGame : RecordEvent
{
    public Data data = new();
    public string flag = "";
    public bool finalJoinGameReceived;

    /// <summary>Begins with the join table that the app-wide line has kept.</summary>
    public EventJoinGame(EventSocket? socket) : this(socket, Json.Write(MySocketManager.Instance.joinGame)) { }

    public EventJoinGame(EventSocket? socket, string json) : base(SocketEventNames.joinGameV1, socket) => Take(json);

    /// <summary>Asks for a seat; the answer is taken in like a push.</summary>
    public void EmitData(Dictionary<string, object?> map) => CallBack(OnReceived, map);

    public void EmitData(Action<string?> ack, Dictionary<string, object?> map) => CallBack(ack, map);

    protected override void PostProcess()
    {
        if (!data.Number()) return;
        Constant.DeletKeyPrefs(Constant.chatBlocked1Vs1);
        Constant.DeletKeyPrefs(Constant.chatBlocked2Vs2);
    }
}
