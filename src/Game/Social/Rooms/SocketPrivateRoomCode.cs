/*
 * Sends the requests about private rooms through MySocketManager and hands the typed answers to
 * the callers' callbacks. Making and joining leave the answer to the caller; ExitRoom handles its
 * own and clears what was stored about the match.
 */
namespace Strivane.Game;

/// <summary>Makes, joins and closes rooms by code, on the app-wide line.</summary>
public static class SocketPrivateRoomCode
{
    static MySocketManager Sockets => MySocketManager.Instance;
    static GameManager Hub => GameManager.Instance;

    public static void CreateRoom(OMPGameType oMPGameType, string argGameType, string argLobby, Action<PVPCreateRoomRootObject> argCallback)
    {
        // Without the global connection nothing is sent and argCallback isn't run.
        if (!Sockets.isGlobalConnect) return;
        var request = new { gameType = argGameType, lobbyId = argLobby, isVipLobby = oMPGameType.IsVip ? "1" : "0" };
        Sockets.Ask(NetworkConstant.pvpPrivateCreateRoom, request, Sockets, argCallback);
    }

    public static void JoinRoom(int argRoomCode, Action<PVPCreateRoomRootObject> argCallback)
    {
        var request = new { roomCode = argRoomCode, isVipLobby = Hub.IsVipMatch() };
        Sockets.Ask(NetworkConstant.pvpPrivateJoinRoom, request, Sockets, argCallback);
    }

    public static void ExitRoom()
    {
        var roomCode = GameProperties.OnlinePrivateRoomCode.GetValue();
        // No stored code of a room means there is nothing to leave.
        if (roomCode <= 0) return;
        Sockets.Ask<PVPCreateRoomRootObject>(NetworkConstant.pvpPrivateExitRoom, new { roomCode }, Sockets, OnExitRoom);
    }

    /// <summary>Closes a room that was made for a player who doesn't wait for it any more.</summary>
    public static void GiveBack(PVPCreateRoomRootObject room)
    {
        // Emitted without a callback, so the stored match stays untouched, unlike after ExitRoom.
        if (room.data.roomCode > 0) Sockets.Emit(NetworkConstant.pvpPrivateExitRoom, new { room.data.roomCode });
    }

    static void OnExitRoom(PVPCreateRoomRootObject answer)
    {
        // Unless the server confirms, the stored id, code and status stay.
        if (answer.status != NetworkConstant.responseSuccessCode) return;
        GameProperties.OnlineGameId.DeleteKey();
        GameProperties.OnlinePrivateRoomCode.DeleteKey();
        App.Current.Settings.Set(Constant.lastGameStatus, "");
        Hub.dataManager.pvpCreateRoom = answer;
    }
}
