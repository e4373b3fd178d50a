using System.Net;
using System.Text;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Connections;
using Microsoft.AspNetCore.Hosting.Server;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Http.Features;
using Microsoft.AspNetCore.Server.Kestrel.Core;
using Microsoft.AspNetCore.Server.Kestrel.Transport.Sockets;
using Microsoft.AspNetCore.WebSockets;
using Microsoft.Extensions.Logging.Abstractions;
using Microsoft.Extensions.Options;

namespace Strivane.Server;

/// <summary>HTTP and WebSockets on one port: Kestrel without the web host, which would take three times as long to start.</summary>
public sealed class Listener : IHttpApplication<HttpContext>, IAsyncDisposable
{
    /// <summary>Of one address. Some of a game's rest between two calls.</summary>
    const int MostOfAnAddress = 2 * Doors.MostOpen;

    /// <summary>Of one address that are let in together. A game opens several, and a school's may all come back at once.</summary>
    const int MostAtOnce = 64;

    /// <summary>So there is room for programs of this machine, and for those who are being refused.</summary>
    const int MostConnections = Doors.MostOfAll + 2000;

    /// <summary>Bytes of a request that are read before its time to be served has come: enough for the longest headers.</summary>
    const int MostReadAhead = 32 << 10;

    /// <summary>Bytes of a request's first line. A game's has 250, and 2000 if it asks for a hundred new pictures.</summary>
    const int LongestLine = 2 << 10;

    /// <summary>Kestrel waits for whoever stays connected.</summary>
    static readonly TimeSpan LongestStop = TimeSpan.FromSeconds(0.5);

    readonly KestrelServer kestrel;
    readonly WebSocketMiddleware sockets;
    readonly Shares connections = new(MostOfAnAddress, Doors.MostOfAll);
    readonly Turns comers = new(MostAtOnce, 2 * MostAtOnce, TimeSpan.FromSeconds(0.01));
    ListenOptions listening = null!;

    Listener(IPEndPoint at, RequestDelegate serve)
    {
        var options = new KestrelServerOptions
        {
            AddServerHeader = false,
            Limits =
            {
                MaxRequestBodySize = Request.Largest,
                MaxRequestLineSize = LongestLine,
                MaxConcurrentConnections = MostConnections,
                MaxConcurrentUpgradedConnections = MostConnections,
            },
        };
        options.Listen(at, listen =>
        {
            listening = listen;
            listen.Protocols = HttpProtocols.Http1;
            listen.Use(next => connection => Admit(connection, next));
        });
        var silent = NullLoggerFactory.Instance;
        var transport = Options.Create(new SocketTransportOptions { MaxReadBufferSize = MostReadAhead });
        kestrel = new(Options.Create(options), new SocketTransportFactory(transport, silent), silent);
        sockets = new(serve, Options.Create(new WebSocketOptions { KeepAliveInterval = TimeSpan.Zero }), silent);
    }

    /// <summary>With the port that the system gave, if 0 was asked for.</summary>
    public IPEndPoint At => listening.IPEndPoint!;

    /// <exception cref="IOException">The port is taken.</exception>
    /// <exception cref="System.Net.Sockets.SocketException">The address isn't this machine's, or the port is forbidden.</exception>
    public static async Task<Listener> Open(IPEndPoint at, RequestDelegate serve)
    {
        var listener = new Listener(at, serve);
        await listener.kestrel.StartAsync(listener, default);
        return listener;
    }

    public async ValueTask DisposeAsync()
    {
        using var limit = new CancellationTokenSource(LongestStop);
        await kestrel.StopAsync(limit.Token);
        kestrel.Dispose();
    }

    async Task Admit(ConnectionContext connection, ConnectionDelegate serve)
    {
        var sender = Sender.Of((connection.RemoteEndPoint as IPEndPoint)?.Address);
        using var share = connections.Take(sender, connection.Abort);
        if (share == null)
        {
            await Refuse(connection);
            return;
        }
        // What Kestrel itself refuses takes no other turn, and behind a proxy none at all.
        (await comers.Wait(sender, connection.ConnectionClosed))?.Dispose();
        await serve(connection);
    }

    static async Task Refuse(ConnectionContext connection)
    {
        // By then he has sent his request: before that, the answer would be lost.
        await Task.Delay(Doors.BeforeRefusal, connection.ConnectionClosed);
        var answer = Doors.TooMany;
        var head = $"HTTP/1.1 {answer.Status} Too Many Requests\r\nConnection: close\r\nContent-Type: {answer.ContentType}\r\n";
        var whole = $"{head}Content-Length: {answer.Body.Length}\r\n\r\n{answer.Text}";
        await connection.Transport.Output.WriteAsync(Encoding.UTF8.GetBytes(whole));
    }

    HttpContext IHttpApplication<HttpContext>.CreateContext(IFeatureCollection features) => new DefaultHttpContext(features);

    Task IHttpApplication<HttpContext>.ProcessRequestAsync(HttpContext context)
    {
        if (context.Features.Get<IHttpUpgradeFeature>() is { IsUpgradableRequest: true } upgrade)
            context.Features.Set<IHttpUpgradeFeature>(new CountedPings(upgrade));
        return sockets.Invoke(context);
    }

    void IHttpApplication<HttpContext>.DisposeContext(HttpContext context, Exception? exception) { }
}
