namespace Strivane.Game;

/// <summary>The menu's way into a room of team-up, by its code or by an invitation.</summary>
public static class TeamRoomWay
{
    /// <summary>Opens the teams' line to the lobby's server and asks for a seat. It waits as long as the connections take.</summary>
    public static IEnumerable<Wait> Join(string lobbyId, string gameId, Node owner, Action<PVPCreateRoomRootObject> callBack)
    {
        yield return Wait.Until(static () => ThirdParty.Instance.IsInternetAvailable() && Needs.IsConnected);
        ParallelSocketManager.CreateSocket(NetworkConstant.GetTeamupServerUrl(lobbyId), NetworkConstant.GetTeamupLobbyHeader(lobbyId));
        yield return Wait.Until(static () => ParallelSocketManager.IsConnected);
        ParallelSocketManager.EmitJoinRoom(gameId, answer =>
        {
            if (answer.status != NetworkConstant.responseSuccessCode) ParallelSocketManager.DisconnectSocket();
            if (owner.Alive) callBack(answer);
        });
    }
}
