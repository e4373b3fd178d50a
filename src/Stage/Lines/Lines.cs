using Strivane.Wire;

namespace Strivane.Stage;

/// <summary>Opens the event lines of an App and lets them speak in each frame, in game time.</summary>
public sealed class Lines(Func<Uri, ITransport> dial)
{
    readonly List<EventSocket> sockets = [];

    /// <summary>Begins an attempt, of which nothing is told before the next frame; an address that is none ends in "error".</summary>
    /// <param name="address">Such as "http://127.0.0.1:3000/v5/socket.io/".</param>
    public EventSocket Open(string address, IEnumerable<KeyValuePair<string, string>> query)
    {
        var socket = new EventSocket(ClientLine.Locate(address, query) is { } uri ? dial(uri) : MemoryTransport.Nowhere());
        sockets.Add(socket);
        return socket;
    }

    internal void Frame(float seconds)
    {
        for (int i = 0, count = sockets.Count; i < count; i++) sockets[i].Step(seconds);
        sockets.RemoveAll(static socket => socket.IsClosed);
    }

    internal void CloseAll()
    {
        foreach (var socket in sockets.ToArray()) socket.Close();
    }
}
