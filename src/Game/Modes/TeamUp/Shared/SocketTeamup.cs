namespace Strivane.Game;

/// <summary>Leads to a match of two against two. Without team-up no table comes.</summary>
public static class SocketTeamup
{
    public static void PlayGame() => App.Current.Log.Info(nameof(PlayGame));

    public static void EmitTeamUpJoinGame(
        string gameType, string lobbyID, string argReceiverId, string argSenderId, string argFbId, Action<PVPCreateRoomRootObject> argCallback) =>
        App.Current.Log.Info($"{nameof(EmitTeamUpJoinGame)} {gameType} {lobbyID}");
}
