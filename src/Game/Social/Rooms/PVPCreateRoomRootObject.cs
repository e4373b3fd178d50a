namespace Strivane.Game;

/// <summary>The answer to making a room.</summary>
public sealed class PVPCreateRoomRootObject
{
    public int status;
    public PVPCreateRoomData data = new();
    public string message = "";
    public string msg = "";
    public int flag;
    public string lobbyId = "";
}

/// <summary>The room, its code and its owner.</summary>
public sealed class PVPCreateRoomData
{
    public string game_id = "";
    public int roomCode;
    public TeamUpRoomMode roomMode;
    public long exipresAt;
    public string gameType = "";
    public string ownerId = "";
}
