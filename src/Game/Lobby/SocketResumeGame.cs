namespace Strivane.Game;

/// <summary>Asks for the match that still runs. Without online matches no answer comes.</summary>
public static class SocketResumeGame
{
    public static void EmitResumeGame() => App.Current.Log.Info(nameof(EmitResumeGame));
}
