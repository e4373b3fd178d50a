namespace Strivane.Game;

/// <summary>Asks for the state of the older online match. Without that match no answer comes.</summary>
public static class SocketGameSync
{
    public static void EmitGetGameSync() => App.Current.Log.Info(nameof(EmitGetGameSync));
}
