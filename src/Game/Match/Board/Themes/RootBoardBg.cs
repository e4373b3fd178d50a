namespace Strivane.Game;

/// <summary>Which board and background each lobby plays on. Lobbies are compared exactly; the first entry of one counts.</summary>
public sealed class RootBoardBg
{
    public List<BoardBgData> teamup = [];
    public List<BoardBgData> online = [];

    public string GetBoardForLobbyOnline(string lobbyId) => Of(online, lobbyId)?.Board ?? "";
    public string GetBGForLobbyOnline(string lobbyId) => Of(online, lobbyId)?.BG ?? "";
    public string GetBoardForLobbyTeamUp(string lobbyId) => Of(teamup, lobbyId)?.Board ?? "";
    public string GetBgForLobbyTeamUp(string lobbyId) => Of(teamup, lobbyId)?.BG ?? "";

    static BoardBgData? Of(List<BoardBgData>? looks, string lobbyId) => looks?.Find(look => look.lobby == lobbyId);
}
