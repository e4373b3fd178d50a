namespace Strivane.Game;

/// <summary>A line of talk. The own ones come back like everybody's.</summary>
public class EventChatMsg(EventSocket? socket, string name = SocketEventNames.inGameChat) : RecordEvent(name, socket)
{
    public Data data = new();

    public enum SourceType { IN_GAME, RESULT_SCREEN, CUSTOM_CHAT }

    public class Data
    {
        public string game_id = "";
        public string userId = ""; // the sender
        public string msg = "";
        public string s_profile = "";
        public string s_name = "";
        public int src;
        public int loginType;

        public SourceType GetSrcType() => (SourceType)src;
    }
}
