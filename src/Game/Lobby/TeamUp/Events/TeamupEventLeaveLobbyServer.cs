namespace Strivane.Game;

/// <summary>The last word on a line that is closed for good: it gives up whatever seat the player has there.</summary>
public sealed class TeamupEventLeaveLobbyServer(EventSocket? socket) : TeamupRoomEvent(SocketEventNames.leaveLobbyServer, socket)
{
    public void EmitData() => CallBack(OnReceived);
}
