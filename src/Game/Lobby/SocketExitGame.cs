namespace Strivane.Game;

/// <summary>Gives up the seat at a table. Without online matches there is none.</summary>
public static class SocketExitGame
{
    public static void EmitExitGame() => App.Current.Log.Info(nameof(EmitExitGame));
}
