namespace Strivane.Server;

/// <summary>The whole answer to who has opened a room, or typed its code.</summary>
static class RoomAnswer
{
    public static object Of(string gameId, int code, TeamRoomMode mode, Terms terms, TimeSpan left) => new
    {
        status = 200,
        message = "",
        msg = "",
        flag = 0,
        lobbyId = terms.LobbyId,
        data = new
        {
            game_id = gameId,
            roomCode = code,
            roomMode = (int)mode,
            exipresAt = (int)left.TotalSeconds,
            gameType = terms.GameType,
            ownerId = terms.OwnerId,
        },
    };
}
