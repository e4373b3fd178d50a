namespace Strivane.Game;

/// <summary>An emoji that a player shows.</summary>
public class EventEmoji(EventSocket? socket) : RecordEvent(SocketEventNames.inGameEmoji, socket)
{
    public Data data = new();

    public sealed class Data
    {
        public int msg; // the emoji's id
        public string userId = "";
        public string recieverId = "";
    }
}
