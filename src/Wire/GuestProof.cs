using System.Net;
using System.Security.Cryptography;
using System.Text;

namespace Strivane.Wire;

/// <summary>
/// How a server shows that it knows a guest, before his game hands it his only key. It keeps the hash of that key; with this it signs
/// the game's question, which is a new random number each time, and the address at which it was reached. So a stranger has no
/// answer, and who passes the question on to the right server gets one that names the wrong address.
/// </summary>
public static class GuestProof
{
    /// <summary>So many digits of the hash say whom a game asks about: hardly two guests share them, and nobody can sign with them.</summary>
    public const int Digits = 10;

    /// <summary>What the server keeps of a guest's key.</summary>
    public static string HashOf(string key) => Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(key)));

    public static string Of(string hash, string question, IPEndPoint reached)
    {
        var signed = Encoding.UTF8.GetBytes($"{question} {Plain(reached)}");
        return Convert.ToHexStringLower(HMACSHA256.HashData(Encoding.UTF8.GetBytes(hash), signed));
    }

    /// <summary>Both ends write one address alike, though one of them may see it as IPv6, or name its cable.</summary>
    static IPEndPoint Plain(IPEndPoint reached)
    {
        var address = reached.Address.IsIPv4MappedToIPv6 ? reached.Address.MapToIPv4() : reached.Address;
        return new(new IPAddress(address.GetAddressBytes()), reached.Port);
    }
}
