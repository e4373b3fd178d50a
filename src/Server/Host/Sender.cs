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
    const string NamedByProxy = "X-Forwarded-For", SchemeAtProxy = "X-Forwarded-Proto";

    /// <summary>Bytes of an IPv6 address.</summary>
    const int OfNetwork = 8, OfHousehold = 7, OfRegion = 6;

    /// <summary>
    /// Behind a proxy on this machine, it is the address that the proxy has added; what stands before it anybody may write.
    /// </summary>
    public static string Of(HttpContext context)
    {
        var sender = Of(context.Connection.RemoteIpAddress);
        if (sender != "") return sender;
        var named = Added(context, NamedByProxy);
        return IPEndPoint.TryParse(named, out var client) ? Of(client.Address) : named;
    }

    /// <summary>By HTTPS it comes only to a proxy on this machine, which says so.</summary>
    public static string SchemeOf(HttpContext context) =>
        Of(context.Connection.RemoteIpAddress) == "" && Added(context, SchemeAtProxy) == Uri.UriSchemeHttps
            ? Uri.UriSchemeHttps
            : Uri.UriSchemeHttp;

    public static string Of(IPAddress? address)
    {
        if (address is { IsIPv4MappedToIPv6: true }) address = address.MapToIPv4();
        if (address == null || IPAddress.IsLoopback(address)) return "";
        return address.AddressFamily == AddressFamily.InterNetworkV6 ? Beginning(address, OfNetwork) : $"{address}";
    }

    /// <summary>The largest block of addresses that one customer is usually given. With IPv4 that is a single one.</summary>
    public static string RegionOf(string sender) => BlockOf(sender, OfRegion);

    /// <summary>
    /// All blocks of addresses in which it lies, the largest first: its region, its household where many share one, and itself.
    /// </summary>
    public static string[] BlocksOf(string sender) => [.. new[] { RegionOf(sender), BlockOf(sender, OfHousehold), sender }.Distinct()];

    static string Added(HttpContext context, string header) => $"{context.Request.Headers[header]}".Split(',')[^1].Trim();

    static string BlockOf(string sender, int length) =>
        IPAddress.TryParse(sender, out var address) && address.AddressFamily == AddressFamily.InterNetworkV6
            ? $"{Beginning(address, length)}/{8 * length}"
            : sender;

    static string Beginning(IPAddress address, int length)
    {
        var bytes = address.GetAddressBytes();
        bytes.AsSpan(length).Clear();
        return $"{new IPAddress(bytes)}";
    }
}
