namespace Strivane.Game;

/// <summary>Leaves a match of one against one. Without online matches there is none to leave.</summary>
public static class SocketExitGame
{
    public static void EmitExitGame() => App.Current.Log.Info(nameof(EmitExitGame));
}
