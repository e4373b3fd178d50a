namespace Strivane.Game;

/// <summary>The machine's own word on its connection. A server on this very machine needs no network, and counts as one.</summary>
public sealed class InternetCheck() : Node("InternetCheck")
{
    const float LooksEvery = 2;

    bool? found, reported;

    public static bool IsConnected => App.Current.Get<InternetCheck>().Connected;

    /// <summary>Told "true" or "false" at each change.</summary>
    public Signal<string> onConnectionUpdate { get; } = new();

    bool Connected => reported ?? (found ??= Look());

    /// <summary>Reports the connection, "true" or "false"; it holds until the machine finds a change.</summary>
    public void currentNetworkStatus(string status)
    {
        reported = status == "true";
        onConnectionUpdate.Raise(status);
    }

    protected override void OnStart() => Every(LooksEvery, LookAgain);

    void LookAgain()
    {
        var before = found;
        var now = Look();
        found = now;
        if (before == !now) currentNetworkStatus(now ? "true" : "false");
    }

    bool Look() => (Uri.TryCreate(App.Server, UriKind.Absolute, out var server) && server.IsLoopback) || App.Machine.IsInNetwork();
}
