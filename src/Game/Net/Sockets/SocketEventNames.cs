/*
 * Gathers the event names that matches and team-up rooms listen for and emit under, mostly as
 * aliases of NetworkConstant. The join event alone can be renamed while the game runs; its name is
 * kept in MySocketManager.
 */
namespace Strivane.Game;

/// <summary>The names of the events of matches and team-up rooms.</summary>
public static class SocketEventNames
{
    public const string connect = NetworkConstant.connect;
    public const string disconnect = NetworkConstant.disconnect;
    public const string error = NetworkConstant.error;
    public const string gameSync = NetworkConstant.gameSync;
    public const string updatePosition = NetworkConstant.updatePosition;
    public const string exitGame = NetworkConstant.exitGame;
    public const string gameTimer = NetworkConstant.gameTimer;
    public const string getGameSync = NetworkConstant.getGameSync;
    /// <summary>
    /// The alias drops the V2 of its source, while playAgainV1 adds a V1 that its source lacks, so
    /// go by the right-hand side when tracing an event.
    /// </summary>
    public const string resumeGame = NetworkConstant.resumeGameV2;
    public const string playAgainV1 = NetworkConstant.playAgain;
    public const string inGameChat = NetworkConstant.EmitChatMsg;
    public const string inGameEmoji = NetworkConstant.inGameEmoji;
    public const string inGameGift = NetworkConstant.inGameGift;
    public const string exitLobby = NetworkConstant.exitLobby;
    public const string joinRoom = NetworkConstant.pvpPrivateJoinRoom;
    public const string exitRoom = NetworkConstant.pvpPrivateExitRoom;
    public const string startGame = NetworkConstant.startGame;
    public const string switchPlayer = NetworkConstant.switchPlayers;
    public const string inGameChatV2 = "inGameChatV2";
    public const string rejoinRoom = "rejoinRoom";
    public const string playerInfo = "playerInfo";
    public const string leaveLobbyServer = "leaveLobbyServer";

    /// <summary>Who starts a match may name another event for its join record.</summary>
    public static string joinGameV1
    {
        // Looked up at each use, but a SocketEvent keeps the name it was built with, so another
        // name has to be set before the join event is built.
        get => MySocketManager.Instance.joinEventName;
        set => MySocketManager.Instance.joinEventName = value;
    }
}

public sealed partial class MySocketManager
{
    internal string joinEventName = NetworkConstant.joinGame;
}
