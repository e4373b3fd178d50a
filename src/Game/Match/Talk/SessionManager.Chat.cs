namespace Strivane.Game;

// A line of chat in a match of one against one.
public partial class SessionManager
{
    public void Emitchat(string message) => Sockets.Emit(NetworkConstant.EmitChatMsg, new ChatClassEmit
    {
        game_id = Sockets.joinGame.data._id,
        userId = GameProperties.StrOnlinePlayerId,
        msg = message,
    });
}

/// <summary>Who says what in which match.</summary>
public sealed class ChatClassEmit
{
    public string game_id = "";
    public string userId = "";
    public string msg = "";
}
