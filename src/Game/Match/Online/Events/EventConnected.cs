/*
 * Raises its signal on each connect without reading the payload, even null.
 */
namespace Strivane.Game;

/// <summary>The line stands again.</summary>
public class EventConnected(EventSocket? socket) : RecordEvent(SocketEventNames.connect, socket)
{
    public override void OnReceived(string? json) => onReceived.Raise();
}
