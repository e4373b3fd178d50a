namespace Strivane.Game;

/// <summary>Sent, it leaves the room; received, it says that the room is gone.</summary>
public sealed class TeamupEventExitRoom(EventSocket? socket) : TeamupRoomEvent(SocketEventNames.exitRoom, socket)
{
    public int status;
    public Data data = new();

    public sealed class Data
    {
        public string status = "";
    }
}
