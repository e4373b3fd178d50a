namespace Strivane.Game;

/// <summary>The menu's way into a room of team-up, by its code or by an invitation.</summary>
public static class TeamRoomWay
{
    /// <summary>Opens the teams' line to the lobby's server and asks for a seat. It waits as long as the connections take.</summary>
    /// <param name="owner">Who waits for the seat, as long as it is shown.</param>
    public static IEnumerable<Wait> Join(string lobbyId, string gameId, Node owner, Action<PVPCreateRoomRootObject> callBack)
    {
        var line = ParallelSocketManager.instance;
        var server = NetworkConstant.GetTeamupServerUrl(lobbyId);
        var header = NetworkConstant.GetTeamupLobbyHeader(lobbyId);
        foreach (var wait in line.Connect(server, header)) yield return wait;
        line.EmitJoinRoom(gameId, json =>
        {
            var answer = Json.Read<PVPCreateRoomRootObject>(Utils.DecodeData(json) ?? "{}");
            // A seat that nobody waits for any more is given back.
            if (answer.status != NetworkConstant.responseSuccessCode || !owner.Visible) line.DisconnectSocket();
            if (owner.Visible) callBack(answer);
        });
    }
}
