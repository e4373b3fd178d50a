using System.Buffers;
using System.Collections.Concurrent;
using System.Net.WebSockets;
using System.Text;
using System.Threading.Channels;

namespace Strivane.Wire;

/// <summary>Frames over a real WebSocket. Workers read and write; its owner never waits, whatever the other end does.</summary>
public sealed class WebSocketTransport : ITransport
{
    /// <summary>Bytes in a message of a server. The game reads each within one frame.</summary>
    const int LargestFromServer = 1 << 20;

    /// <summary>Who is done with a way.</summary>
    const int Owner = 1, Socket = 2;

    /// <summary>Bytes that a way keeps for the next message.</summary>
    const int MostIdle = 4 << 10;

    /// <summary>
    /// Bytes for which a part of an unfinished message counts at least, or it could go on for ever in empty ones. A game sends no
    /// parts, and what comes slowly is still read in pieces of a kilobyte.
    /// </summary>
    const int LeastPart = 256;

    /// <summary>Characters for which a message that waits to be taken counts at least: the shortest takes as much memory.</summary>
    const int LeastMessage = 32;

    /// <summary>How long a closed way may take to send what is left.</summary>
    static readonly TimeSpan Farewell = TimeSpan.FromSeconds(2);

    readonly ConcurrentQueue<string> arrived = new();
    readonly Channel<string> leaving = Channel.CreateUnbounded<string>(new() { SingleReader = true });
    readonly CancellationTokenSource given = new();
    int waitingIn, waitingOut, done;
    volatile bool isExpelled;
    string? ended;

    /// <summary>Characters that may wait in either direction; an end that lets more pile up doesn't read.</summary>
    public int MostWaiting { get; init; } = 4 << 20;

    /// <summary>While more characters than this wait to leave, nothing is taken: who doesn't read isn't heard.</summary>
    public int MostUnread { get; init; } = int.MaxValue;

    /// <summary>What waits here and on other ways together; null doesn't count it.</summary>
    public Backlog? Backlog { get; init; }

    /// <summary>Whose way it is, for the backlog: the blocks of addresses in which he lies, the largest first, and his own.</summary>
    public string[] Blocks { get; init; } = [""];

    /// <summary>Bytes in a message that arrives, at most. Asked on a worker.</summary>
    public Func<int> Largest { get; init; } = static () => LargestFromServer;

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
        if (isExpelled || Volatile.Read(ref waitingOut) > MostUnread || !arrived.TryDequeue(out var frame)) return null;
        Change(ref waitingIn, -SizeOf(frame));
        return frame;
    }

    public void Send(string frame)
    {
        if (Change(ref waitingOut, frame.Length) > MostWaiting) Expel("The other end doesn't read");
        else leaving.Writer.TryWrite(frame);
    }

    public void Close()
    {
        Finish();
        IsDone(Owner);
    }

    /// <summary>Closes the way for somebody else than its owner, who may still take what has come.</summary>
    public void Finish()
    {
        if (leaving.Writer.TryComplete()) given.CancelAfter(Farewell);
    }

    /// <summary>Carries frames over an open socket until the way has ended, and disposes of it.</summary>
    public async Task Carry(WebSocket socket)
    {
        Backlog?.Join(this);
        using (socket)
        using (given.Token.Register(socket.Abort))
        {
            var writing = Guard(Write(socket));
            await Guard(Read(socket)).ConfigureAwait(false);
            Finish();
            await writing.ConfigureAwait(false);
        }
        IsDone(Socket);
    }

    static int SizeOf(string frame) => Math.Max(frame.Length, LeastMessage);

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
        var unfinished = 0;
        while (Ended == null)
        {
            var part = await socket.ReceiveAsync(message.GetMemory(1024), default).ConfigureAwait(false);
            message.Advance(part.Count);
            var size = unfinished + part.Count;
            if (part.MessageType == WebSocketMessageType.Close) End("Closed by the other end");
            else if (part.MessageType == WebSocketMessageType.Binary) Expel("A message isn't text");
            else if (size > Largest()) Expel("A message is too large");
            else if (part.EndOfMessage)
            {
                Change(ref waitingIn, -unfinished);
                Keep(message.WrittenSpan, size);
                unfinished = 0;
                if (message.Capacity > MostIdle) message = new();
                else message.ResetWrittenCount();
            }
            else
            {
                // The rest may never come.
                var counted = Math.Max(part.Count, LeastPart);
                Change(ref waitingIn, counted);
                unfinished += counted;
            }
        }
    }

    void Keep(ReadOnlySpan<byte> message, int size)
    {
        var frame = Encoding.UTF8.GetString(message);
        var isAdmitted = Admits?.Invoke(size) != false;

        // First, so that it goes too if counting it expels the way.
        if (isAdmitted) arrived.Enqueue(frame);
        if (isAdmitted && Change(ref waitingIn, SizeOf(frame)) <= MostWaiting) Arrived?.Invoke();
        else Expel("The other end sends too much");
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

    /// <summary>Ends a way that is too much, with all that has come on it.</summary>
    internal void Expel(string why)
    {
        isExpelled = true;
        GiveUp(why);
        while (arrived.TryDequeue(out var frame)) Change(ref waitingIn, -SizeOf(frame));
    }

    /// <summary>
    /// What has come counts until the owner has read it, though its sender may long be gone. What the owner leaves is forgotten.
    /// </summary>
    void IsDone(int who)
    {
        var before = Interlocked.Or(ref done, who);
        if ((before | who) != (Owner | Socket)) return;
        arrived.Clear();
        Backlog?.Leave(this);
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
