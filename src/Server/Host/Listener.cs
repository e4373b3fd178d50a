using System.Net;
using Microsoft.AspNetCore.Builder;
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
    const int MostConnections = 10_000;

    /// <summary>Kestrel waits for whoever stays connected.</summary>
    static readonly TimeSpan LongestStop = TimeSpan.FromSeconds(0.5);

    readonly KestrelServer kestrel;
    readonly WebSocketMiddleware sockets;
    ListenOptions listening = null!;

    Listener(IPEndPoint at, RequestDelegate serve)
    {
        var options = new KestrelServerOptions
        {
            AddServerHeader = false,
            Limits =
            {
                MaxRequestBodySize = Request.Largest,
                MaxConcurrentConnections = MostConnections,
                MaxConcurrentUpgradedConnections = MostConnections,
            },
        };
        options.Listen(at, listen => (listening = listen).Protocols = HttpProtocols.Http1);
        var silent = NullLoggerFactory.Instance;
        kestrel = new(Options.Create(options), new SocketTransportFactory(Options.Create(new SocketTransportOptions()), silent), silent);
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

    HttpContext IHttpApplication<HttpContext>.CreateContext(IFeatureCollection features) => new DefaultHttpContext(features);

    Task IHttpApplication<HttpContext>.ProcessRequestAsync(HttpContext context) => sockets.Invoke(context);

    void IHttpApplication<HttpContext>.DisposeContext(HttpContext context, Exception? exception) { }
}
