using System.Security.AccessControl;
using System.Security.Cryptography;
using System.Security.Principal;

namespace Strivane.Stage;

/// <summary>
/// The key of an installation, in two files that only its user can read: a guest's own key is sealed with it, so he would be lost with
/// it. The second file ends with a checksum. The first is as it always was: an older version would replace one of another length.
/// </summary>
static class KeyFiles
{
    const int KeySize = 32;

    /// <summary>
    /// Both keys, as far as they are whole; mostly they are the same one. Where they differ, the first file is damaged, or has come
    /// here with the settings of another folder. New values are sealed with the first key.
    /// </summary>
    public static List<byte[]> Read(string folder)
    {
        var keys = new List<byte[]>();
        Exception? fault = null;
        foreach (var path in (string[])[SpareIn(folder), PathIn(folder)])
        {
            try
            {
                if (!File.Exists(path)) continue;
                var bytes = SharedFile.Read(path);
                var key = bytes[..Math.Min(KeySize, bytes.Length)];
                var isWhole = path == PathIn(folder) ? bytes.Length == KeySize : bytes.AsSpan().SequenceEqual(WithSum(key));
                if (isWhole && !keys.Any(known => known.AsSpan().SequenceEqual(key))) keys.Add(key);
            }
            catch (Exception e) when (e is IOException or UnauthorizedAccessException) { fault = e; }
        }
        // What can't be read now may be whole, and mustn't be replaced.
        return keys.Count > 0 || fault == null ? keys : throw fault;
    }

    public static byte[] Make(string folder, Log log)
    {
        if (File.Exists(PathIn(folder))) log.Warn("The key of this installation is damaged and made anew: what it encrypted is lost");
        var key = RandomNumberGenerator.GetBytes(KeySize);
        Write(PathIn(folder), key);
        return key;
    }

    /// <summary>Writes whichever file doesn't hold this key, if the folder takes it.</summary>
    public static void Complete(string folder, byte[] key)
    {
        try
        {
            foreach (var (path, bytes) in ((string, byte[])[])[(PathIn(folder), key), (SpareIn(folder), WithSum(key))])
                if (!File.Exists(path) || !SharedFile.Read(path).AsSpan().SequenceEqual(bytes)) Write(path, bytes);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException) { } // the other one is enough
    }

    static string PathIn(string folder) => Path.Combine(folder, "key");
    static string SpareIn(string folder) => Path.Combine(folder, "key.spare");

    static byte[] WithSum(byte[] key) => [.. key, .. SHA256.HashData(key)];

    /// <summary>Written aside and renamed, so that a kill leaves no half a key.</summary>
    static void Write(string path, byte[] bytes)
    {
        var fresh = path + ".new";
        File.Delete(fresh);
        using (var file = CreateForUserOnly(fresh))
        {
            file.Write(bytes);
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
