using System.Net;
using Strivane.Wire;

namespace Strivane.Game;

/// <summary>The guest whom another server's profile on this machine knows. Perhaps it is the same server, at its former address.</summary>
/// <param name="Address">Where that server was.</param>
/// <param name="Looks">How he looks.</param>
/// <param name="Kept">What makes him known again, as <see cref="Constant.SpareKeys"/> names it.</param>
public sealed record GuestElsewhere(string Address, Looks Looks, IReadOnlyDictionary<string, string> Kept)
{
    /// <summary>The same for each address at which he was let in.</summary>
    internal string Key => Kept[Constant.deviceId];

    /// <summary>Whom a server is asked about: all that it learns of him, unless it knows him.</summary>
    internal string Name => GuestProof.HashOf(Key)[..GuestProof.Digits];

    /// <summary>Whether one of the proofs can only be that of the server which knows him, and stands where the game has joined it.</summary>
    internal bool IsProvenBy(IEnumerable<string> proofs, string question, string server)
    {
        var joined = new Uri(server);
        return IPAddress.TryParse(joined.Host, out var number)
            && proofs.Contains(GuestProof.Of(GuestProof.HashOf(Key), question, new(number, joined.Port)));
    }
}
