namespace Strivane.Game;

/// <summary>The latest turn record. Every arrival overwrites it, so nobody keeps anything of their own in it.</summary>
public partial class EventGameSync(EventSocket? socket) : RecordEvent(SocketEventNames.gameSync, socket)
{
    public Data data = new();
    public int flag;

    /// <summary>Takes in a record that came under another name; nobody is told.</summary>
    public void SetInitialData(string json) => Take(json);

    /// <summary>Reports a shot: the record of its turn, with what the shot has made of it.</summary>
    public void EmitCurrentState(Action<Data> fillIn)
    {
        var report = Json.Read<Data>(Json.Write(data));
        fillIn(report);
        Emit(report);
    }

    protected override void PostProcess() => data.Number();
}
