using System.Buffers;
using System.Collections.Concurrent;
using System.Net.WebSockets;
using System.Text;
using System.Threading.Channels;

namespace Strivane.Wire;

/// <summary>Frames over a real WebSocket. Workers read and write; its owner never waits, whatever the other end does.</summary>
public sealed class WebSocketTransport : ITransport
{
    /// <summary>How long a closed way may take to send what is left.</summary>
    static readonly TimeSpan Farewell = TimeSpan.FromSeconds(2);

    readonly ConcurrentQueue<string> arrived = new();
    readonly Channel<string> leaving = Channel.CreateUnbounded<string>(new() { SingleReader = true });
    readonly CancellationTokenSource given = new();
    int waitingIn, waitingOut;
    string? ended;

    /// <summary>Characters that may wait in either direction; an end that lets more pile up doesn't read.</summary>
    public int MostWaiting { get; init; } = 4 << 20;

    /// <summary>While more characters than this wait to leave, nothing is taken: who doesn't read isn't heard.</summary>
    public int MostUnread { get; init; } = int.MaxValue;

    /// <summary>What waits here and on other ways together; null doesn't count it.</summary>
    public Backlog? Backlog { get; init; }

    /// <summary>Bytes in a message that arrives, at most.</summary>
    public int Largest { get; init; } = 4 << 20;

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
        var transport = new WebSocketTransport();
        Task.Run(() => transport.Call(address));
        return transport;
    }

    public string? Take()
    {
        if (Volatile.Read(ref waitingOut) > MostUnread || !arrived.TryDequeue(out var frame)) return null;
        Change(ref waitingIn, -frame.Length);
        return frame;
    }

    public void Send(string frame)
    {
        if (Change(ref waitingOut, frame.Length) > MostWaiting) GiveUp("The other end doesn't read");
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
        using (Backlog?.Join(this))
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
        if (Admits?.Invoke(message.Length) == false || Change(ref waitingIn, frame.Length) > MostWaiting)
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
            var left = Change(ref waitingOut, -frame.Length);
            var isHeardAgain = left <= MostUnread && left + frame.Length > MostUnread;
            if (isHeardAgain) Arrived?.Invoke();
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

    int Change(ref int waiting, int length)
    {
        Backlog?.Change(this, length);
        return Interlocked.Add(ref waiting, length);
    }

    internal void GiveUp(string why)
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
