namespace Strivane.Wire;

/// <summary>One of two ends joined in memory, for one thread: what one sends, the other can take at once.</summary>
public sealed class MemoryTransport : ITransport
{
    readonly Queue<string> arrived = new();
    MemoryTransport? other;

    MemoryTransport() { }

    public static (MemoryTransport Client, MemoryTransport Server) Pair()
    {
        MemoryTransport client = new(), server = new();
        client.other = server;
        server.other = client;
        return (client, server);
    }

    /// <summary>A way to an address where nobody listens.</summary>
    public static MemoryTransport Nowhere() => new() { Ended = "Nobody answers there" };

    public string? Ended { get; private set; }

    public string? Take() => arrived.TryDequeue(out var frame) ? frame : null;

    public void Send(string frame)
    {
        if (Ended == null) other?.arrived.Enqueue(frame);
    }

    public void Close()
    {
        Ended ??= "Closed";
        other?.Ended ??= "Closed by the other end";
    }

    /// <summary>Pulls the cable: nothing passes any more, and neither end is told.</summary>
    public void Cut()
    {
        other?.other = null;
        other = null;
    }
}
