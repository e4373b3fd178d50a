using System.Net;
using System.Net.Sockets;
using System.Net.WebSockets;
using Strivane.Wire;

namespace Strivane.Server.Tests;

/// <summary>Lines on real sockets whose other ends don't read, or never end what they say.</summary>
public sealed class UnreadLineTests : IDisposable
{
    readonly CancellationTokenSource patience = new(Real.Patience);
    readonly List<IDisposable> open = [];

    public void Dispose() => open.ForEach(one => one.Dispose());

    [Fact]
    public async Task Who_doesnt_read_isnt_heard_until_he_does()
    {
        var (way, arrived, client) = await Open(new(int.MaxValue));
        way.Send(new('x', 500_000));
        await client.SendAsync("asked"u8.ToArray(), WebSocketMessageType.Text, true, patience.Token);
        await arrived.WaitAsync(patience.Token);
        Assert.Null(way.Take());

        var part = new byte[100_000];
        for (var read = 0; read < 500_000;) read += (await client.ReceiveAsync(part.AsMemory(), patience.Token)).Count;
        await arrived.WaitAsync(patience.Token);
        Assert.Equal("asked", way.Take());
    }

    [Fact]
    public async Task When_too_much_waits_on_all_lines_only_the_one_with_most_of_it_ends()
    {
        var backlog = new Backlog(1_000_000);
        var (heavy, _, _) = await Open(backlog);
        var (light, _, _) = await Open(backlog);
        heavy.Send(new('x', 800_000));
        light.Send(new('x', 100_000));
        Assert.Null(heavy.Ended);
        light.Send(new('x', 300_000));
        Assert.Equal((true, false), (heavy.Ended != null, light.Ended != null));
        light.Send(new('x', 300_000));
        Assert.Null(light.Ended);
    }

    [Fact]
    public async Task Nobody_pays_for_a_stranger_with_many_networks()
    {
        var backlog = new Backlog(100_000);
        var (player, _, _) = await Open(backlog, "player");
        var (neighbour, _, _) = await Open(backlog, "region", "neighbour");
        player.Send(new('x', 30_000));
        neighbour.Send(new('x', 20_000));
        List<WebSocketTransport> ways = [];
        for (var network = 0; network < 10; network++)
        {
            ways.Add((await Open(backlog, "region", "stranger", $"network {network}")).Way);
            ways[^1].Send(new('x', 15_000));
        }
        Assert.Equal((null, null), (player.Ended, neighbour.Ended));
        Assert.Contains(ways, static way => way.Ended != null);
    }

    [Fact]
    public async Task What_has_come_of_a_message_counts_although_the_rest_never_comes()
    {
        var backlog = new Backlog(100_000);
        var (honest, arrived, player) = await Open(backlog);
        honest.Send(new('x', 40_000));
        var anyEnded = new SemaphoreSlim(0);
        for (var i = 0; i < 10; i++)
        {
            var (way, _, client) = await Open(backlog, "stranger");
            way.Arrived = () => anyEnded.Release();
            await client.SendAsync(new byte[10_000], WebSocketMessageType.Text, endOfMessage: false, patience.Token);
        }
        await anyEnded.WaitAsync(patience.Token);

        // He has more on one line than the stranger, but less on all.
        Assert.Null(honest.Ended);
        await player.SendAsync("heard"u8.ToArray(), WebSocketMessageType.Text, endOfMessage: true, patience.Token);
        await arrived.WaitAsync(patience.Token);
        Assert.Null(honest.Ended);
    }

    [Fact]
    public async Task What_has_come_counts_until_it_is_read_although_its_sender_is_gone()
    {
        var backlog = new Backlog(100_000);
        List<WebSocketTransport> ways = [];
        for (var i = 0; i < 10; i++)
        {
            var (way, arrived, client) = await Open(backlog);
            ways.Add(way);
            await client.SendAsync(new byte[15_000], WebSocketMessageType.Text, endOfMessage: true, patience.Token);
            await arrived.WaitAsync(patience.Token);
            client.Abort();
            while (way.Ended == null) await arrived.WaitAsync(patience.Token);
        }
        Assert.Equal(6, ways.Count(static way => way.Take() != null));
    }

    [Fact]
    public async Task What_its_owner_has_left_unread_is_forgotten()
    {
        var (near, far) = await Connect();
        var arrived = new SemaphoreSlim(0);
        var way = new WebSocketTransport { Arrived = () => arrived.Release() };
        var carrying = way.Carry(far);
        var client = WebSocket.CreateFromStream(near.GetStream(), new());
        await client.SendAsync("unread"u8.ToArray(), WebSocketMessageType.Text, endOfMessage: true, patience.Token);
        await arrived.WaitAsync(patience.Token);
        near.Dispose();
        await carrying.WaitAsync(patience.Token);
        way.Close();
        Assert.Null(way.Take());
    }

    [Fact]
    public async Task Short_messages_count_for_the_memory_that_they_take()
    {
        var (way, arrived, client) = await Open(new(10_000));
        for (var i = 0; i < 1000 && way.Ended == null; i++)
        {
            await client.SendAsync("6"u8.ToArray(), WebSocketMessageType.Text, endOfMessage: true, patience.Token);
            await arrived.WaitAsync(patience.Token);
        }
        Assert.NotNull(way.Ended);
    }

    [Fact]
    public async Task A_message_may_come_byte_by_byte_but_not_in_parts_without_end()
    {
        var (near, far) = await Connect();
        var arrived = new SemaphoreSlim(0);
        var way = new WebSocketTransport { Largest = () => ServerLine.LargestMessage, Arrived = () => arrived.Release() };
        _ = way.Carry(far);
        byte[] head = [0x81, 0x80 | 126, 1000 >> 8, 1000 & 0xff, 0, 0, 0, 0];
        foreach (var letter in head.Concat(Enumerable.Repeat((byte)'x', 1000)))
            await near.GetStream().WriteAsync(new[] { letter }, patience.Token);
        await arrived.WaitAsync(patience.Token);
        Assert.Equal(new string('x', 1000), way.Take());

        await SendEmptyParts(near, 200);
        await arrived.WaitAsync(patience.Token);
        Assert.Equal("A message is too large", way.Ended);
    }

    [Fact]
    public async Task Speech_comes_in_no_parts()
    {
        var (near, far) = await Connect();
        var ended = new TaskCompletionSource();
        _ = new VoiceLine { Ended = _ => ended.SetResult() }.Carry(far);
        await SendEmptyParts(near, 1);
        await ended.Task.WaitAsync(patience.Token);
    }

    Task SendEmptyParts(TcpClient from, int parts)
    {
        byte[] begin = [0x01, 0x80, 0, 0, 0, 0], another = [0x00, 0x80, 0, 0, 0, 0];
        byte[] message = [.. begin, .. Enumerable.Repeat(another, parts - 1).SelectMany(static part => part)];
        return from.GetStream().WriteAsync(message, patience.Token).AsTask();
    }

    /// <summary>A way whose sockets hold next to nothing, told of what has arrived.</summary>
    async Task<(WebSocketTransport Way, SemaphoreSlim Arrived, WebSocket Client)> Open(
        Backlog backlog, params string[] blocks)
    {
        var (near, far) = await Connect();
        var arrived = new SemaphoreSlim(0);
        var way = new WebSocketTransport
        {
            Backlog = backlog,
            Blocks = blocks is [] ? [""] : blocks,
            MostUnread = 1000,
            Arrived = () => arrived.Release(),
        };
        _ = way.Carry(far);
        return (way, arrived, WebSocket.CreateFromStream(near.GetStream(), new()));
    }

    async Task<(TcpClient Near, WebSocket Far)> Connect()
    {
        const int Small = 4096;
        using var listener = new TcpListener(IPAddress.Loopback, 0);
        listener.Start();
        var near = new TcpClient { ReceiveBufferSize = Small };
        await near.ConnectAsync((IPEndPoint)listener.LocalEndpoint, patience.Token);
        var far = await listener.AcceptTcpClientAsync(patience.Token);
        far.SendBufferSize = Small;
        open.AddRange([near, far]);
        return (near, WebSocket.CreateFromStream(far.GetStream(), new() { IsServer = true }));
    }
}
