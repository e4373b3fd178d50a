namespace Strivane.Game;

/// <summary>The second event socket, of the teams' rooms and matches.</summary>
public static class ParallelSocketManager
{
    /// <summary>Without team-up nobody opens it.</summary>
    public static bool IsConnected => false;

    public static void DisconnectSocket() => App.Current.Log.Info(nameof(DisconnectSocket));
}
