namespace Strivane.Game;

/// <summary>
/// What the menu had chosen to play, and the room in which the player waited, before he went to wait for a friend.
/// It is put back if no match comes of that.
/// </summary>
public sealed class MenuChoice
{
    readonly OMPGameType kind = Hub.ompGameType;
    readonly GameMode mode = Hub.gameMode;
    readonly string gameType = Hub.gameType;
    readonly int lobby = Hub.currLobby;
    readonly long fee = Hub.onlineLobbyAmt;
    readonly long prize = Hub.onlineWinAmt;
    readonly string room = GameProperties.OnlineGameId.GetValue();

    static GameManager Hub => GameManager.Instance;

    public void PutBack()
    {
        Hub.ompGameType = kind;
        Hub.gameMode = mode;
        Hub.gameType = gameType;
        Hub.currLobby = lobby;
        Hub.onlineLobbyAmt = fee;
        Hub.onlineWinAmt = prize;
        if (room != "") GameProperties.OnlineGameId.SetValue(room);
    }
}
