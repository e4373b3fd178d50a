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

    /// <summary>A record that seats more or fewer than this table is dropped: all that is shown counts on its seats.</summary>
    public override void OnReceived(string? json)
    {
        var told = Utils.DecodeData(json) is { } text ? Json.Parse(text).GetValueOrDefault(nameof(data)) as JsonTree : null;
        var players = told?.GetValueOrDefault(nameof(Data.players)) as List<object?>;
        if (players == null || data.players.Count == 0 || players.Count == data.players.Count) base.OnReceived(json);
    }

    protected override void PostProcess()
    {
        if (!data.Number()) return;
        Constant.DeletKeyPrefs(Constant.chatBlocked1Vs1);
        Constant.DeletKeyPrefs(Constant.chatBlocked2Vs2);
    }
}
