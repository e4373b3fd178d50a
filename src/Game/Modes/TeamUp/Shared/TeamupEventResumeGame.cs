namespace Strivane.Game;

/// <summary>Asks for the join record of a match of four that still runs.</summary>
public sealed class TeamupEventResumeGame(EventSocket? socket) : RecordEvent(SocketEventNames.resumeGame, socket)
{
    /// <summary>The last message of this event, as text.</summary>
    public string data = "";

    public void EmitCurrentState(Action<string?> ack, object payload) => CallBack(ack, payload);

    public override void OnReceived(string? json)
    {
        var text = Utils.DecodeData(json);
        if (text == null) return;
        data = text;
        onReceived.Raise();
    }
}
