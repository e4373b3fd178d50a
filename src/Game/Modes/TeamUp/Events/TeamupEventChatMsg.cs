namespace Strivane.Game.Modes.TeamUp;

/// <summary>A line or an emoji of one of the four. It comes without an envelope, and replaces the one before entirely.</summary>
public sealed class TeamupEventChatMsg(EventSocket? socket) : EventChatMsg(socket, SocketEventNames.inGameChatV2)
{
    /// <summary>The two values of <see cref="Data.type"/>.</summary>
    public const int Emoji = 1, Line = 2;

    public override void OnReceived(string? json)
    {
        var text = Utils.DecodeData(json);
        if (text == null) return;
        var said = Json.Read<Data>(text);
        said.userId = said.sender;
        data = said;
        onReceived.Raise();
    }

    public new sealed class Data : EventChatMsg.Data
    {
        public int type;
        public string sender = "";
        public int index; // the emoji's id

        public bool IsEmoji => msg == "" && index >= 0;
    }
}
