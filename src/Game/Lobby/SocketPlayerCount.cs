namespace Strivane.Game;

/// <summary>Asks who plays where, and how many challenges wait. Without lobbies and challenges there is nothing to count.</summary>
public static class SocketPlayerCount
{
    public static void EmitPlayerCount() => App.Current.Log.Info(nameof(EmitPlayerCount));
    public static void GetChallengeCount() => App.Current.Log.Info(nameof(GetChallengeCount));
}
