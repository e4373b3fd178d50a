using Strivane.Wire;

namespace Strivane.Server.Tests;

/// <summary>What the tests on real sockets share.</summary>
static class Real
{
    public const string LinePath = "/v5/socket.io/";

    /// <summary>Only a test that fails waits so long.</summary>
    public static readonly TimeSpan Patience = TimeSpan.FromSeconds(60);

    public static Uri LineAt(int port, string token) => ClientLine.Locate($"http://127.0.0.1:{port}{LinePath}", [new("token", token)])!;

    public static RealLine<ClientLine> Dial(int port, string token)
    {
        var transport = WebSocketTransport.Dial(LineAt(port, token));
        return new(transport, new(transport));
    }
}
