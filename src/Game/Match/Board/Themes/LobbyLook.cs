namespace Strivane.Game;

/// <summary>Gives a match the look of its lobby.</summary>
public static class LobbyLook
{
    extension(GameManager)
    {
        public static CustomInGameScriptableObject inGameCustomDatas => Tables.Get<CustomInGameScriptableObject>("tables/InGameThemes");
    }

    /// <summary>The picture of the board that a lobby plays on.</summary>
    public static string BoardOf(string lobbyId, bool isTeamUp)
    {
        var looks = Tables.Get<RootBoardBg>("tables/LobbyLooks");
        var id = isTeamUp ? looks.GetBoardForLobbyTeamUp(lobbyId) : looks.GetBoardForLobbyOnline(lobbyId);
        return GameManager.inGameCustomDatas.GetBoardDataBasedOnId(id)?.picture ?? "board";
    }

    /// <summary>Takes board and background from the lobby's entry; what has none stays as it is.</summary>
    public static void Apply(string lobbyId, bool isTeamUp, BoardView board, Background? background = null)
    {
        var looks = Tables.Get<RootBoardBg>("tables/LobbyLooks");
        var boardId = isTeamUp ? looks.GetBoardForLobbyTeamUp(lobbyId) : looks.GetBoardForLobbyOnline(lobbyId);
        var backgroundId = isTeamUp ? looks.GetBgForLobbyTeamUp(lobbyId) : looks.GetBGForLobbyOnline(lobbyId);
        board.App.Log.Info($"Lobby {lobbyId}: board {boardId}, background {backgroundId}");
        var wood = GameManager.inGameCustomDatas.GetBoardDataBasedOnId(boardId);
        var behind = GameManager.inGameCustomDatas.GetColorDataBasedOnId(backgroundId);
        if (wood != null) board.Wood.Picture = wood.picture;
        if (behind != null) background?.Picture = behind.picture;
    }
}
