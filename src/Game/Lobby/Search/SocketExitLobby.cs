namespace Strivane.Game;

/// <summary>Asks the server what has become of a search: now and then while it runs, and when it is left.</summary>
public sealed class SocketExitLobby(MySocketManager mySocketManager) : Node("SocketExitLobby")
{
    /// <param name="callBack">Without one, the stored match follows the answer.</param>
    public void EmitExitLobby(string userId, string lobbyId, string gameType, Action<EmitexitLobbyCallbackResponse>? callBack = null)
    {
        var request = new { userId, lobbyId, gameType, _id = GameProperties.OnlineGameId.GetValue() };
        mySocketManager.Ask(NetworkConstant.exitLobby, request, this, callBack ?? EmitexitLobbyCallback);
    }

    internal static void EmitexitLobbyCallback(EmitexitLobbyCallbackResponse answer)
    {
        if (answer.status == "") return;
        App.Current.Settings.Set(Constant.lastGameStatus, answer.status);
        if (answer.status == nameof(GameOverStatus.RUNNING)) GameProperties.OnlineGameId.SetValue(answer._id);
        else GameProperties.OnlineGameId.DeleteKey();
    }
}

/// <summary>The state of the match that the search has led to, if to any.</summary>
public sealed class EmitexitLobbyCallbackResponse
{
    public string status = "";
    public string _id = "";
}
