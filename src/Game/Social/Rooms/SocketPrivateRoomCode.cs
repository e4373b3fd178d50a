namespace Strivane.Game;

/// <summary>Rooms by code. Without them there is none to leave.</summary>
public static class SocketPrivateRoomCode
{
    public static void ExitRoom() => App.Current.Log.Info(nameof(ExitRoom));
}
