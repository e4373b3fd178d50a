namespace Strivane.Game;

/// <summary>Finds the events of the running match for callers outside it.</summary>
public static class GetSocket
{
    /// <summary>Null unless an online match runs.</summary>
    public static SocketHandler? GetParrellelSocket() =>
        GameUtility.GetActiveScene() == SceneState.OMP ? (MainStateHandler.GetMainStateObject() as IOnlineMatch)?.pSocketHandler : null;
}
