using System.Net;
using System.Net.Sockets;
using Microsoft.AspNetCore.Http;

namespace Strivane.Server;

/// <summary>
/// From which address something comes. Programs of this machine have none, and so no bounds. With IPv6 a machine has as many as it
/// likes in its network, so there the network counts: the first half of the address.
/// </summary>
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

    public static string Of(IPAddress? address)
    {
        if (address is { IsIPv4MappedToIPv6: true }) address = address.MapToIPv4();
        if (address == null || IPAddress.IsLoopback(address)) return "";
        return address.AddressFamily == AddressFamily.InterNetworkV6 ? NetworkOf(address) : $"{address}";
    }

    static string NetworkOf(IPAddress address)
    {
        var bytes = address.GetAddressBytes();
        Array.Clear(bytes, bytes.Length / 2, bytes.Length / 2);
        return $"{new IPAddress(bytes)}";
    }
}
