namespace Strivane.Game;

/// <summary>
/// The machine's own word on its connection. The game's server can run on this very machine, so it counts as connected
/// until somebody reports otherwise.
/// </summary>
public sealed class InternetCheck() : Node("InternetCheck")
{
    bool connected = true;

    public static bool IsConnected => App.Current.Get<InternetCheck>().connected;

    /// <summary>Told "true" or "false" at each report.</summary>
    public Signal<string> onConnectionUpdate { get; } = new();

    /// <summary>Reports the connection: "true" or "false".</summary>
    public void currentNetworkStatus(string status)
    {
        connected = status == "true";
        onConnectionUpdate.Raise(status);
    }
}
