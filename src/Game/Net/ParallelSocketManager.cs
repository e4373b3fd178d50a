namespace Strivane.Game;

/// <summary>The second event socket, of the teams' rooms and matches.</summary>
public static class ParallelSocketManager
{
    /// <summary>Without team-up nobody opens it.</summary>
    public static bool IsConnected => false;

    public static SocketEvent? mEventResumeGame => null;

    public static void CreateSocket(string url, string header) => App.Current.Log.Info($"{nameof(CreateSocket)} {url}");

    public static void EmitExitGameRefactored(string gameId, string userId) => App.Current.Log.Info($"{nameof(EmitExitGameRefactored)} {gameId}");

    public static void DisconnectSocket() => App.Current.Log.Info(nameof(DisconnectSocket));
}
