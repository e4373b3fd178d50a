namespace Strivane.Game;

/// <summary>Somebody has left. Each mode reads by itself what that means.</summary>
public class EventExitGame(EventSocket? socket) : RecordEvent(SocketEventNames.exitGame, socket)
{
    /// <summary>The last push, whole.</summary>
    public string data = "";

    public override void OnReceived(string? json)
    {
        var text = Utils.DecodeData(json);
        if (text == null) return;
        data = text;
        onReceived.Raise();
    }
}
