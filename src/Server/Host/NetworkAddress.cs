using System.Net;
using System.Net.NetworkInformation;
using System.Net.Sockets;

namespace Strivane.Server;

/// <summary>By which of its addresses the other machines of a network reach this one.</summary>
static class NetworkAddress
{
    /// <summary>Null if none does. It is looked up each time, since a laptop changes its network.</summary>
    /// <param name="listening">Where the server listens.</param>
    public static IPAddress? Of(IPAddress listening)
    {
        if (IPAddress.IsLoopback(listening)) return null;
        if (!listening.Equals(IPAddress.Any) && !listening.Equals(IPAddress.IPv6Any)) return listening;

        // People share a cable or the air. Beside those there are tunnels, and the bridges to this machine's own guests.
        var own = NetworkInterface.GetAllNetworkInterfaces()
            .Where(static network => network.OperationalStatus == OperationalStatus.Up)
            .OrderBy(static network => !IsShared(network))
            .ThenBy(static network => network.GetIPProperties().GatewayAddresses.Count == 0)
            .SelectMany(static network => network.GetIPProperties().UnicastAddresses, static (_, address) => address.Address)
            .Where(static address => !IPAddress.IsLoopback(address));
        if (own.FirstOrDefault(static address => address.AddressFamily == AddressFamily.InterNetwork) is { } usual) return usual;

        // One that holds on a single cable would have to be dialled with the name that the caller gives to his end of it.
        return listening.Equals(IPAddress.IPv6Any) ? own.FirstOrDefault(static address => !address.IsIPv6LinkLocal) : null;
    }

    static bool IsShared(NetworkInterface network) =>
        network.NetworkInterfaceType is NetworkInterfaceType.Ethernet or NetworkInterfaceType.Wireless80211
        && !Directory.Exists($"/sys/class/net/{network.Name}/bridge");
}
