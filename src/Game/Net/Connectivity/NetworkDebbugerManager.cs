namespace Strivane.Game;

/// <summary>For developers: event line, internet and the time of an echo, in a corner above every scene.</summary>
public sealed class NetworkDebbugerManager : Well
{
    const float delayForLoop = 1;

    readonly NetworkDebuggerItems[] itemLists;

    public NetworkDebbugerManager(bool enableDebug = false) : base("NetworkDebugger", 0.9f)
    {
        Persistent = true;
        Layer = Layers.Notices;
        Radius = 24;
        Place = Place.Box(24, 150, 360, 152);
        var lines = Add(new Column("Lines") { Fits = false });
        NetworkDebugType[] types = [NetworkDebugType.Socket, NetworkDebugType.Internet, NetworkDebugType.Ping];
        itemLists = [.. types.Select(type => lines.Add(new NetworkDebuggerItems(type) { enableDebug = enableDebug }))];
    }

    protected override void OnStart() => Every(delayForLoop, Refresh);

    void Refresh()
    {
        foreach (var item in itemLists) item.Refresh();
    }
}
