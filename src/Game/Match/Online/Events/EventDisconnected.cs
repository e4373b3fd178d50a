/*
 * Raises its signal on each disconnect without reading the payload, even null.
 */
namespace Strivane.Game;

/// <summary>The line has ended.</summary>
public class EventDisconnected(EventSocket? socket) : RecordEvent(SocketEventNames.disconnect, socket)
{
    public override void OnReceived(string? json) => onReceived.Raise();
}
