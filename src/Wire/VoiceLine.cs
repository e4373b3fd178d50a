using System.Collections.Concurrent;
using System.Net.WebSockets;
using System.Text;
using System.Threading.Channels;

namespace Strivane.Wire;

/// <summary>
/// One end of a line for speech: packets of sound, and a few <see cref="VoiceWord"/>s about who is there. No member waits, and none
/// throws. What arrives is told on the line's reader, or in memory inside the other end's call; so set the handlers first.
/// </summary>
public sealed class VoiceLine
{
    public const string Path = "/voice", TokenHeader = "Voice-Token", ChannelHeader = "Voice-Channel";

    /// <summary>The reason of a line that wasn't let in.</summary>
    public const string Refused = "Refused";

    /// <summary>Bytes in a message; a larger one ends the line.</summary>
    public const int Largest = 400;

    const int PacketsWaiting = 10, WordsWaiting = 4096;

    static readonly TimeSpan Farewell = TimeSpan.FromSeconds(2);

    // Late speech is worth nothing, so packets give way to newer ones. Words never do.
    readonly Channel<byte[]> packets = Channel.CreateBounded<byte[]>(
        new BoundedChannelOptions(PacketsWaiting) { FullMode = BoundedChannelFullMode.DropOldest });
    readonly ConcurrentQueue<string> words = new();
    readonly Channel<bool> bell = Channel.CreateBounded<bool>(1);
    readonly CancellationTokenSource given = new();
    VoiceLine? other;
    string? ended;

    public Action<byte[]>? PacketHeard { get; set; }
    public Action<VoiceWord>? WordHeard { get; set; }

    /// <summary>Told once, with the reason, whichever end has ended it.</summary>
    public Action<string>? Ended { get; set; }

    /// <summary>Asked with the size of each message that arrives; false ends the line.</summary>
    public Func<int, bool>? Admits { get; init; }

    /// <summary>How long a server may take to let it in.</summary>
    public TimeSpan Patience { get; init; } = TimeSpan.FromSeconds(10);

    public bool IsOver => Volatile.Read(ref ended) != null;

    public void Send(byte[] packet)
    {
        if (IsOver) return;
        if (other != null) other.Hear(packet, isText: false);
        else if (packets.Writer.TryWrite(packet)) bell.Writer.TryWrite(true);
    }

    public void Say(VoiceWord word)
    {
        if (IsOver) return;
        if (other != null) other.Hear(Encoding.UTF8.GetBytes($"{word}"), isText: true);
        else if (words.Count >= WordsWaiting) End("The other end doesn't read");
        else
        {
            words.Enqueue($"{word}");
            bell.Writer.TryWrite(true);
        }
    }

    /// <summary>Ends the line, after what was said has left.</summary>
    public void End(string why = "Closed")
    {
        if (Interlocked.CompareExchange(ref ended, why, null) != null) return;
        bell.Writer.TryComplete();
        given.CancelAfter(Farewell);
        other?.End("Closed by the other end");
        Ended?.Invoke(why);
    }

    /// <summary>Makes the other end, in memory and for one thread.</summary>
    public VoiceLine Pair() => other = new() { other = this };

    /// <summary>Pulls the cable of a pair: nothing passes any more, and neither end is told.</summary>
    public void Cut()
    {
        other?.other = null;
        other = null;
    }

    /// <summary>Calls a server on a worker, as soon as its address is known.</summary>
    public void Dial(Func<CancellationToken, Task<Uri>> address, string token, string channel) => Task.Run(async () =>
    {
        using var socket = new ClientWebSocket { Options = { CollectHttpResponseDetails = true } };
        using var limit = CancellationTokenSource.CreateLinkedTokenSource(given.Token);
        limit.CancelAfter(Patience);
        try
        {
            var uri = await address(limit.Token).ConfigureAwait(false);
            if (uri.IsLoopback) socket.Options.Proxy = null;
            socket.Options.SetRequestHeader(TokenHeader, token);
            socket.Options.SetRequestHeader(ChannelHeader, channel);
            await socket.ConnectAsync(uri, limit.Token).ConfigureAwait(false);
        }
        catch (Exception e) when (IsLoss(e) || e is ArgumentException)
        {
            End(socket.HttpStatusCode == System.Net.HttpStatusCode.Forbidden ? Refused : e.Message);
            return;
        }
        await Carry(socket).ConfigureAwait(false);
    });

    /// <summary>Carries the line over an open socket until it has ended, and disposes of that.</summary>
    public async Task Carry(WebSocket socket)
    {
        using (socket)
        using (given.Token.Register(socket.Abort))
            await Task.WhenAll(Guard(Write(socket)), Guard(Read(socket))).ConfigureAwait(false);
    }

    static bool IsLoss(Exception e) => e is WebSocketException or IOException or OperationCanceledException or ObjectDisposedException;

    void Hear(byte[] message, bool isText)
    {
        if (IsOver) return;
        if (message.Length > Largest) End("A message is too large");
        else if (Admits?.Invoke(message.Length) == false) End("The other end sends too much");
        else if (!isText) PacketHeard?.Invoke(message);
        else if (VoiceWord.Read(Encoding.UTF8.GetString(message)) is { } word) WordHeard?.Invoke(word);
    }

    async Task Read(WebSocket socket)
    {
        var message = new byte[Largest];
        while (!IsOver)
        {
            var part = await socket.ReceiveAsync(message.AsMemory(), default).ConfigureAwait(false);
            if (part.MessageType == WebSocketMessageType.Close) End("Closed by the other end");
            else if (part.EndOfMessage) Hear(message[..part.Count], part.MessageType == WebSocketMessageType.Text);
            // It is longer, or comes in parts, and empty ones would never end.
            else End("A message is too large");
        }
    }

    async Task Write(WebSocket socket)
    {
        await foreach (var _ in bell.Reader.ReadAllAsync().ConfigureAwait(false))
        {
            while (words.TryDequeue(out var word))
            {
                var bytes = Encoding.UTF8.GetBytes(word).AsMemory();
                await socket.SendAsync(bytes, WebSocketMessageType.Text, true, default).ConfigureAwait(false);
            }
            while (packets.Reader.TryRead(out var packet))
                await socket.SendAsync(packet.AsMemory(), WebSocketMessageType.Binary, true, default).ConfigureAwait(false);
        }
        await socket.CloseOutputAsync(WebSocketCloseStatus.NormalClosure, null, default).ConfigureAwait(false);
    }

    async Task Guard(Task work)
    {
        try { await work.ConfigureAwait(false); }
        catch (Exception e) when (IsLoss(e)) { End(e.Message); }
    }
}
