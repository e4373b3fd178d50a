namespace Strivane.Game;

/// <summary>An emoji that a player shows.</summary>
public class EventEmoji(EventSocket? socket) : RecordEvent(SocketEventNames.inGameEmoji, socket)
{
    public Data data = new();

    public override void OnReceived(string? json)
    {
        if (json != null) GiftAnimation.DestroyGift(isSelf: data.userId == GameProperties.StrOnlinePlayerId);
        base.OnReceived(json);
    }

    public sealed class Data
    {
        public int msg; // the emoji's id
        public string userId = "";
        public string recieverId = "";
    }
}
