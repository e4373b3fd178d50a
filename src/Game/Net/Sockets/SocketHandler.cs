namespace Strivane.Game;

/// <summary>The event objects of one match, by name. While its owner lives, they move along to each new socket of its connection.</summary>
public sealed class SocketHandler(Node owner)
{
    readonly Dictionary<string, SocketEvent> dictEvents = [];

    public EventSocket? pSocket { get; private set; }
    public Connection? pSocketManager { get; private set; }

    /// <summary>Opens a connection of its own, or opens that anew: who has borrowed it follows.</summary>
    public void Init(string uri, IEnumerable<KeyValuePair<string, string>> options)
    {
        Init(pSocketManager ?? new());
        pSocketManager!.Open(uri, options);
    }

    /// <summary>Borrows a connection.</summary>
    public void Init(Connection socketManager)
    {
        pSocketManager?.Replaced.Remove(RefreshSocket);
        pSocketManager = socketManager;
        pSocket = socketManager.Socket;
        socketManager.Replaced.Add(owner, RefreshSocket);
    }

    /// <summary>An earlier object of that name is forgotten, but listens on until it is told to stop.</summary>
    public T Register<T>(T socketEvent) where T : SocketEvent
    {
        dictEvents[socketEvent.pEventName] = socketEvent;
        return socketEvent;
    }

    public SocketEvent GetEventObject(string eventName) => dictEvents[eventName];

    public void RefreshSocket(EventSocket socket)
    {
        pSocket = socket;
        foreach (var registered in dictEvents.Values) registered.RefreshSocket(socket);
    }

    public void Clear()
    {
        foreach (var registered in dictEvents.Values) registered.RemoveListner();
        dictEvents.Clear();
    }

    public bool IsSocketOpen() => pSocket is { IsOpen: true };

    public void DisconnectSocket()
    {
        if (pSocket is not { IsOpen: true } open) return;
        pSocket = null;
        open.Close();
    }
}
