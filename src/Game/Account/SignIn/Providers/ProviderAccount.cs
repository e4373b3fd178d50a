using System.Security.Cryptography;
using System.Text;

namespace Strivane.Game;

/// <summary>An account at one of the stand-ins. Name and word alone give its id and token, so it opens on any machine.</summary>
public sealed record ProviderAccount(string Id, string Token, string Name)
{
    /// <summary>How ids begin: they must never be taken for the number of an avatar.</summary>
    public const string IdMark = "account-";

    const int Rounds = 50_000;

    public static ProviderAccount Of(Provider provider, string name, string word)
    {
        var id = SHA256.HashData(Encoding.UTF8.GetBytes($"{provider.Name}:{name.Normalize().ToLowerInvariant()}"))[..12];
        var token = Rfc2898DeriveBytes.Pbkdf2(word.Normalize(), id, Rounds, HashAlgorithmName.SHA256, 32);
        return new(IdMark + Convert.ToHexStringLower(id), Convert.ToHexStringLower(token), name);
    }

    // Keeps the token out of every log.
    public override string ToString() => Id;
}
