using System.Net;
using Microsoft.AspNetCore.Http;

namespace Strivane.Server;

/// <summary>From which address something comes. Programs of this machine have none, and so no bounds.</summary>
static class Sender
{
    const string NamedByProxy = "X-Forwarded-For";

    /// <summary>
    /// Behind a proxy on this machine, it is the address that the proxy has added; what stands before it anybody may write.
    /// </summary>
    public static string Of(HttpContext context)
    {
        var sender = Of(context.Connection.RemoteIpAddress);
        if (sender != "") return sender;
        var named = $"{context.Request.Headers[NamedByProxy]}".Split(',')[^1].Trim();
        return IPEndPoint.TryParse(named, out var client) ? Of(client.Address) : named;
    }

    public static string Of(IPAddress? address) => address == null || IPAddress.IsLoopback(address) ? "" : $"{address}";
}
