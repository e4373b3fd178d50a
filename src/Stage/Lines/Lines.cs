using System.Diagnostics;
using Strivane.Wire;

namespace Strivane.Stage;

/// <summary>Opens the event lines of an App and lets them speak in each frame, in game time.</summary>
public sealed class Lines(Func<Uri, ITransport> dial)
{
    readonly List<EventSocket> sockets = [];
    long frameBegan;

    /// <summary>
    /// How long a frame may read of what has come, on the lines or as answers: a steady stream would else hold up the window.
    /// Null reads all, as suits made-up time.
    /// </summary>
    public TimeSpan? ReadingTime { get; set; }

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
        frameBegan = Stopwatch.GetTimestamp();
        for (int i = 0, count = sockets.Count; i < count; i++) sockets[i].Step(seconds, IsLate);
        sockets.RemoveAll(static socket => socket.IsClosed);
    }

    /// <summary>This frame has read long enough.</summary>
    internal bool IsLate() => ReadingTime is { } most && Stopwatch.GetElapsedTime(frameBegan) >= most;

    internal void CloseAll()
    {
        foreach (var socket in sockets.ToArray()) socket.Close();
    }
}
