using System.Net;
using System.Text.Json;
using System.Threading.Channels;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Http.Extensions;
using Strivane.Wire;

namespace Strivane.Server.Tests;

/// <summary>Our two ends against programs that we didn't write, over real sockets.</summary>
public sealed class PeerTests : IAsyncLifetime
{
    const string Token = "a&b=c +é";

    static readonly string?[] arguments =
    [
        null, "null", "\"a \\\"text\\\"\"", """{"name":"प्रियंका 🎯","at":[-1.5,0,true]}""",
        .. "abc".Select(letter => $"\"{new string(letter, 100_000)}{new string('€', 30_000)}\""),
    ];

    readonly Channel<RealLine<ServerLine>> callers = Channel.CreateUnbounded<RealLine<ServerLine>>();
    Listener listener = null!;

    string Address => $"http://{listener.At}";

    public async Task InitializeAsync() => listener = await Listener.Open(new(IPAddress.Loopback, 0), Serve);

    public async Task DisposeAsync() => await listener.DisposeAsync();

    [NodePeer.Fact]
    public async Task The_client_of_npm_talks_to_our_server_end()
    {
        using var npm = new NodePeer("client.js", Address, Token);
        using var ours = await Caller();
        Assert.Equal(Token, ours.Line.Query["token"]);
        ours.Line.Accept();
        var hello = await ours.Hear("hello");
        hello.Answer!(hello.Json);
        Assert.Equal(("connect", """answer {"from":"npm"}"""), (await npm.Says(), await npm.Says()));

        await Converse(ours);
        await Ping(ours);
        ours.Line.Close();
        Assert.Equal("disconnect io server disconnect", await npm.Says());
    }

    [NodePeer.Fact]
    public async Task The_client_of_npm_understands_our_refusal_and_we_its_leaving()
    {
        using var stranger = new NodePeer("client.js", Address, "unknown");
        (await Caller()).Line.Refuse("""{"message":"auto_logout"}""");
        Assert.Equal("refused auto_logout", await stranger.Says());

        using var guest = new NodePeer("client.js", Address, Token);
        using var ours = await Caller();
        ours.Line.Accept();
        ours.Line.Emit("leave");
        await ours.Until(() => ours.Line.IsClosed);
    }

    [NodePeer.Fact]
    public async Task Our_client_end_talks_to_the_server_of_npm()
    {
        using var npm = new NodePeer("server.js");
        using var ours = Real.Dial(int.Parse((await npm.Says())!), Token);
        await ours.Hear("connect");
        var hello = await ours.Hear("hello");
        hello.Answer!(hello.Json);
        Assert.Equal($"answer \"{Token}\"", await npm.Says());

        // It tells this when three of its pings have been answered.
        await ours.Hear("pongs");
        await Converse(ours);
        ours.Line.Emit("print", "\"last words\"");
        ours.Line.Close();
        Assert.Equal("last words", await npm.Says());
        Assert.StartsWith("disconnect", await npm.Says());
    }

    [NodePeer.Fact]
    public async Task Our_client_end_understands_how_the_server_of_npm_refuses_closes_and_dies()
    {
        RealLine<ClientLine> last;
        using (var npm = new NodePeer("server.js"))
        {
            var port = int.Parse((await npm.Says())!);
            var error = JsonDocument.Parse((await Real.Dial(port, "unknown").Hear("error")).Json!).RootElement;
            Assert.Equal(7, error.GetProperty("code").GetInt32());
            Assert.Equal("""{"message":"auto_logout"}""", error.GetProperty("message").GetString());

            var sentAway = Real.Dial(port, Token);
            await sentAway.Hear("connect");
            sentAway.Line.Emit("leave");
            await sentAway.Until(() => sentAway.Line.IsClosed);
            await (last = Real.Dial(port, Token)).Hear("connect");
        }
        await last.Until(() => last.Line.IsClosed);
    }

    [Fact]
    public async Task The_client_of_NuGet_talks_to_our_server_end()
    {
        using var nuget = new SocketIOClient.SocketIO(Address, new SocketIOClient.SocketIOOptions
        {
            Path = Real.LinePath.TrimEnd('/'),
            Transport = SocketIOClient.Transport.TransportProtocol.WebSocket,
            Reconnection = false,
            Query = [new("token", "known")],
        });
        nuget.On("ask", asked => asked.CallbackAsync(asked.GetValue<JsonElement>()));
        var connecting = nuget.ConnectAsync();
        using var ours = await Caller();
        ours.Line.Accept();
        await connecting.WaitAsync(Real.Patience);

        var answered = new TaskCompletionSource<int>();
        await nuget.EmitAsync("hello", answer => answered.SetResult(answer.GetValue<int>()), new { from = "NuGet" });
        var hello = await ours.Hear("hello");
        hello.Answer!("7");
        Assert.Equal(("known", """{"from":"NuGet"}"""), (ours.Line.Query["token"], hello.Json));
        Assert.Equal(7, await answered.Task.WaitAsync(Real.Patience));
        var large = $"\"{new string('a', 100_000)}\"";
        Assert.Equal(large, await ours.Ask("ask", large));
        await nuget.DisconnectAsync();
        await ours.Until(() => ours.Line.IsClosed);
    }

    /// <summary>
    /// Every kind of argument comes back whole and in order, though all are sent at once; and again as an acknowledgement.
    /// </summary>
    static async Task Converse<TLine>(RealLine<TLine> ours) where TLine : EventLine
    {
        foreach (var json in arguments) ours.Line.Emit("echo", json);
        foreach (var json in arguments) Assert.Equal(json, (await ours.Hear("echo")).Json);
        foreach (var json in arguments.Skip(1)) Assert.Equal(json, await ours.Ask("ask", json));
    }

    /// <summary>A ping that hadn't been answered would close the line in the next round.</summary>
    static async Task Ping(RealLine<ServerLine> ours)
    {
        for (var round = 0; round < 3; round++)
        {
            ours.Line.Step(ServerLine.PingInterval);
            Assert.True(ours.Line.IsOpen);
            await ours.Ask("ask", "1");
        }
    }

    /// <summary>The next client, when it asks to be let in.</summary>
    async Task<RealLine<ServerLine>> Caller()
    {
        var caller = await callers.Reader.ReadAsync().AsTask().WaitAsync(Real.Patience);
        var asked = false;
        caller.Line.Asked += () => asked = true;
        await caller.Until(() => asked);
        return caller;
    }

    async Task Serve(HttpContext context)
    {
        var socket = await context.WebSockets.AcceptWebSocketAsync();
        var transport = new WebSocketTransport();
        callers.Writer.TryWrite(new(transport, new(transport, new(context.Request.GetEncodedUrl()))));
        await transport.Carry(socket);
    }
}
