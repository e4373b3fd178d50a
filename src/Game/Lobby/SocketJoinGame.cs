namespace Strivane.Game;

/// <summary>Asks for a seat at a table. Without online matches no answer comes.</summary>
public static class SocketJoinGame
{
    public static void EmitJoinGame(string gameType, string lobbyId) => App.Current.Log.Info($"{nameof(EmitJoinGame)} {gameType} {lobbyId}");
}
