using System.Net;

namespace Strivane.Server;

/// <summary>At which of its own addresses a game has reached this server.</summary>
static class Reached
{
    /// <summary>Of this machine, of a network that isn't the world's, and of the world.</summary>
    const int Here = 0, Near = 1, Far = 2;

    static readonly IPNetwork[] near =
    [
        IPNetwork.Parse("10.0.0.0/8"), IPNetwork.Parse("172.16.0.0/12"), IPNetwork.Parse("192.168.0.0/16"), IPNetwork.Parse("fc00::/7"),
        IPNetwork.Parse("169.254.0.0/16"), IPNetwork.Parse("fe80::/10"), IPNetwork.Parse("100.64.0.0/10"),
    ];

    /// <summary>
    /// Null if the game comes from farther than anybody can call that address: then it has called a proxy or a router in between. Many
    /// networks number their machines alike, so where the player sits this may be a stranger's address.
    /// </summary>
    public static IPEndPoint? Of(IPAddress? own, int port, string sender) =>
        own == null || DistanceOf(sender) > DistanceOf(Sender.Of(own)) ? null : new(own, port);

    static int DistanceOf(string sender)
    {
        if (sender == "") return Here;
        return IPAddress.TryParse(sender, out var address) && near.Any(network => network.Contains(address)) ? Near : Far;
    }
}
