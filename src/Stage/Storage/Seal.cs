using System.Security.AccessControl;
using System.Security.Cryptography;
using System.Security.Principal;
using System.Text;

namespace Strivane.Stage;

/// <summary>Encrypts texts with a key that only this installation has, in a file that only its user can read.</summary>
sealed class Seal : IDisposable
{
    const int keySize = 32, nonceSize = 12, tagSize = 16;

    readonly AesGcm cipher;

    public Seal(string keyFile, Log log)
    {
        var key = File.Exists(keyFile) ? File.ReadAllBytes(keyFile) : [];
        if (key.Length != keySize)
        {
            if (key.Length > 0) log.Warn("The key of this installation is damaged and made anew: what it encrypted is lost");
            key = RandomNumberGenerator.GetBytes(keySize);
            WriteKey(keyFile, key);
        }
        cipher = new AesGcm(key, tagSize);
    }

    /// <summary>The name is sealed in, so that a value opens only under the name it was written for.</summary>
    public byte[] Close(string name, string text)
    {
        var plain = Encoding.UTF8.GetBytes(text);
        var secret = new byte[nonceSize + tagSize + plain.Length];
        RandomNumberGenerator.Fill(secret.AsSpan(0, nonceSize));
        cipher.Encrypt(Nonce(secret), plain, Body(secret), Tag(secret), Encoding.UTF8.GetBytes(name));
        return secret;
    }

    public string Open(string name, byte[] secret)
    {
        if (secret.Length < nonceSize + tagSize) throw new CryptographicException("Too short");
        var plain = new byte[secret.Length - nonceSize - tagSize];
        cipher.Decrypt(Nonce(secret), Body(secret), Tag(secret), plain, Encoding.UTF8.GetBytes(name));
        return Encoding.UTF8.GetString(plain);
    }

    public void Dispose() => cipher.Dispose();

    static Span<byte> Nonce(byte[] secret) => secret.AsSpan(0, nonceSize);
    static Span<byte> Tag(byte[] secret) => secret.AsSpan(nonceSize, tagSize);
    static Span<byte> Body(byte[] secret) => secret.AsSpan(nonceSize + tagSize);

    /// <summary>Written aside and renamed, so that a kill leaves no half a key.</summary>
    static void WriteKey(string path, byte[] key)
    {
        var fresh = path + ".new";
        File.Delete(fresh);
        using (var file = CreateForUserOnly(fresh))
        {
            file.Write(key);
            file.Flush(flushToDisk: true);
        }
        File.Move(fresh, path, overwrite: true);
    }

    static FileStream CreateForUserOnly(string path)
    {
        if (!OperatingSystem.IsWindows())
        {
            return new FileStream(path, new FileStreamOptions
            {
                Mode = FileMode.CreateNew,
                Access = FileAccess.Write,
                UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite,
            });
        }

        var rights = new FileSecurity();
        rights.SetAccessRuleProtection(isProtected: true, preserveInheritance: false);
        rights.AddAccessRule(new FileSystemAccessRule(
            WindowsIdentity.GetCurrent().User!, FileSystemRights.FullControl, AccessControlType.Allow));
        return new FileInfo(path).Create(
            FileMode.CreateNew, FileSystemRights.FullControl, FileShare.None, 4096, FileOptions.None, rights);
    }
}
