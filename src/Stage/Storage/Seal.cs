using System.Security.Cryptography;
using System.Text;

namespace Strivane.Stage;

/// <summary>Encrypts texts with a key that only this installation has.</summary>
/// <param name="keys">What any of them has closed can be opened, and the first one closes.</param>
sealed class Seal(IReadOnlyList<byte[]> keys) : IDisposable
{
    const int NonceSize = 12, TagSize = 16;

    readonly AesGcm[] ciphers = [.. keys.Select(static key => new AesGcm(key, TagSize))];

    public IReadOnlyList<byte[]> Keys => keys;

    /// <summary>The name is sealed in, so that a value opens only under the name it was written for.</summary>
    public byte[] Close(string name, string text)
    {
        var plain = Encoding.UTF8.GetBytes(text);
        var secret = new byte[NonceSize + TagSize + plain.Length];
        RandomNumberGenerator.Fill(secret.AsSpan(0, NonceSize));
        ciphers[0].Encrypt(Nonce(secret), plain, Body(secret), Tag(secret), Encoding.UTF8.GetBytes(name));
        return secret;
    }

    public string Open(string name, byte[] secret)
    {
        if (secret.Length < NonceSize + TagSize) throw new CryptographicException("Too short");
        var plain = new byte[secret.Length - NonceSize - TagSize];
        foreach (var cipher in ciphers)
        {
            try
            {
                cipher.Decrypt(Nonce(secret), Body(secret), Tag(secret), plain, Encoding.UTF8.GetBytes(name));
                return Encoding.UTF8.GetString(plain);
            }
            catch (AuthenticationTagMismatchException) { }
        }
        throw new CryptographicException("No key opens it");
    }

    public void Dispose()
    {
        foreach (var cipher in ciphers) cipher.Dispose();
    }

    static Span<byte> Nonce(byte[] secret) => secret.AsSpan(0, NonceSize);
    static Span<byte> Tag(byte[] secret) => secret.AsSpan(NonceSize, TagSize);
    static Span<byte> Body(byte[] secret) => secret.AsSpan(NonceSize + TagSize);
}
