namespace Strivane.Game;

/// <summary>Rooms by code. Without them none is made, and there is none to leave.</summary>
public static class SocketPrivateRoomCode
{
    public static void CreateRoom(OMPGameType kind, string gameType, string lobbyId, Action<PVPCreateRoomRootObject> callBack) =>
        App.Current.Log.Info($"{nameof(CreateRoom)} {kind} {gameType} {lobbyId}");

    public static void ExitRoom() => App.Current.Log.Info(nameof(ExitRoom));
}
