using System.Buffers;
using System.Collections.Concurrent;
using System.Net.WebSockets;
using System.Text;
using System.Threading.Channels;

namespace Strivane.Wire;

/// <summary>Frames over a real WebSocket. Workers read and write; its owner never waits, whatever the other end does.</summary>
public sealed class WebSocketTransport : ITransport
{
    /// <summary>Characters that may wait in either direction; an end that lets more pile up doesn't read.</summary>
    const int MostWaiting = 4 << 20;

    /// <summary>Bytes in a message of a server. The game reads each within one frame.</summary>
    const int LargestFromServer = 1 << 20;

    /// <summary>How long a closed way may take to send what is left.</summary>
    static readonly TimeSpan Farewell = TimeSpan.FromSeconds(2);

    readonly ConcurrentQueue<string> arrived = new();
    readonly Channel<string> leaving = Channel.CreateUnbounded<string>(new() { SingleReader = true });
    readonly CancellationTokenSource given = new();
    int waitingIn, waitingOut;
    string? ended;

    /// <summary>Bytes in a message that arrives, at most.</summary>
    public int Largest { get; init; } = MostWaiting;

    /// <summary>Asked with the size of each message that arrives; false ends the way.</summary>
    public Func<int, bool>? Admits { get; init; }

    /// <summary>Called on a worker when there is a frame to take, or the way has ended.</summary>
    public Action? Arrived { get; set; }

    public string? Ended => Volatile.Read(ref ended);

    /// <summary>Calls a server, on a worker.</summary>
    public static WebSocketTransport Dial(Uri address) => Dial(_ => Task.FromResult(address));

    /// <summary>Calls a server as soon as its address is known.</summary>
    public static WebSocketTransport Dial(Func<CancellationToken, Task<Uri>> address)
    {
        var transport = new WebSocketTransport { Largest = LargestFromServer };
        Task.Run(() => transport.Call(address));
        return transport;
    }

    public string? Take()
    {
        if (!arrived.TryDequeue(out var frame)) return null;
        Interlocked.Add(ref waitingIn, -frame.Length);
        return frame;
    }

    public void Send(string frame)
    {
        if (Interlocked.Add(ref waitingOut, frame.Length) > MostWaiting) GiveUp("The other end doesn't read");
        else leaving.Writer.TryWrite(frame);
    }

    public void Close()
    {
        if (leaving.Writer.TryComplete()) given.CancelAfter(Farewell);
    }

    /// <summary>Carries frames over an open socket until the way has ended, and disposes of it.</summary>
    public async Task Carry(WebSocket socket)
    {
        using (socket)
        using (given.Token.Register(socket.Abort))
        {
            var writing = Guard(Write(socket));
            await Guard(Read(socket)).ConfigureAwait(false);
            Close();
            await writing.ConfigureAwait(false);
        }
    }

    async Task Call(Func<CancellationToken, Task<Uri>> address)
    {
        using var socket = new ClientWebSocket();
        // The line has pings of its own.
        socket.Options.KeepAliveInterval = TimeSpan.Zero;
        await Guard(Connect()).ConfigureAwait(false);
        if (Ended == null) await Carry(socket).ConfigureAwait(false);

        async Task Connect()
        {
            var uri = await address(given.Token).ConfigureAwait(false);
            if (uri.IsLoopback) socket.Options.Proxy = null;
            await socket.ConnectAsync(uri, given.Token).ConfigureAwait(false);
        }
    }

    async Task Read(WebSocket socket)
    {
        var message = new ArrayBufferWriter<byte>();
        while (Ended == null)
        {
            var part = await socket.ReceiveAsync(message.GetMemory(1024), default).ConfigureAwait(false);
            message.Advance(part.Count);
            if (part.MessageType == WebSocketMessageType.Close) End("Closed by the other end");
            else if (part.MessageType == WebSocketMessageType.Binary) GiveUp("A message isn't text");
            else if (message.WrittenCount > Largest) GiveUp("A message is too large");
            else if (part.EndOfMessage)
            {
                Keep(message.WrittenSpan);
                message.ResetWrittenCount();
            }
        }
    }

    void Keep(ReadOnlySpan<byte> message)
    {
        var frame = Encoding.UTF8.GetString(message);
        if (Admits?.Invoke(message.Length) == false || Interlocked.Add(ref waitingIn, frame.Length) > MostWaiting)
        {
            GiveUp("The other end sends too much");
            return;
        }
        arrived.Enqueue(frame);
        Arrived?.Invoke();
    }

    async Task Write(WebSocket socket)
    {
        await foreach (var frame in leaving.Reader.ReadAllAsync().ConfigureAwait(false))
        {
            var bytes = Encoding.UTF8.GetBytes(frame).AsMemory();
            await socket.SendAsync(bytes, WebSocketMessageType.Text, true, default).ConfigureAwait(false);
            Interlocked.Add(ref waitingOut, -frame.Length);
        }
        await socket.CloseOutputAsync(WebSocketCloseStatus.NormalClosure, null, default).ConfigureAwait(false);
    }

    async Task Guard(Task work)
    {
        try { await work.ConfigureAwait(false); }
        catch (Exception e) when (e is WebSocketException or IOException or OperationCanceledException or ObjectDisposedException)
        {
            GiveUp(e.Message);
        }
    }

    void GiveUp(string why)
    {
        End(why);
        leaving.Writer.TryComplete();
        given.CancelAfter(0);
    }

    void End(string why)
    {
        if (Interlocked.CompareExchange(ref ended, why, null) == null) Arrived?.Invoke();
    }
}
