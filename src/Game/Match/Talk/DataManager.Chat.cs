namespace Strivane.Game;

public partial class DataManager
{
    /// <summary>The preset lines that come with the game. A match takes its own from the configuration.</summary>
    public static ChatRoot LoadDefaultChatJson() =>
        Json.Read<ChatRoot>(SVResourceHandler.Instance.GetTextAsset("JsonFile_Chat_PresetMessage") ?? "{}");
}

public sealed class ChatRoot
{
    public int status;
    public string message = "";
    public ChatMessages data = new();
}

public sealed class ChatMessages
{
    public int version;
    public List<string> inGameValues = [], postGameValues = [];
}
