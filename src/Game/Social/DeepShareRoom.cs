namespace Strivane.Game;

/// <summary>A room that the player was led to by a shared link.</summary>
public sealed class DeepShareRoom(string roomCode, int gameType)
{
    public bool isDeepLinked = !string.IsNullOrEmpty(roomCode);
    public bool hasJoinedRoom;
    public string roomCode = roomCode;
    public int gameType = gameType;

    public void ClearRoomData()
    {
        isDeepLinked = false;
        hasJoinedRoom = false;
        roomCode = "";
        gameType = -1;
    }
}
