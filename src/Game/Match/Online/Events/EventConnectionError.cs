namespace Strivane.Game;

/// <summary>An attempt to connect has come to nothing.</summary>
public class EventConnectionError(EventSocket? socket) : RecordEvent(SocketEventNames.error, socket)
{
    public override void OnReceived(string? json)
    {
        if (json == null) return;
        App.Current.Log.Info($"{nameof(EventConnectionError)} : {json}");
        onReceived.Raise();
    }
}
