using System.Security.Cryptography;
using System.Text;
using Newtonsoft.Json;

namespace Strivane.Game;

/// <summary>Keeps whole records in encrypted files, one for each name.</summary>
public static class PlayerPrefsPlus
{
    /// <summary>Where the files' key is kept; each installation makes its own.</summary>
    public const string KeyOfFiles = "SavedDataKey";

    /// <summary>The file of a name; makes its folder.</summary>
    public static string GetPath(string? fileName)
    {
        var folder = App.Current.Folder + "/SavedData/";
        try
        {
            Directory.CreateDirectory(folder);
        }
        catch (UnauthorizedAccessException)
        {
            App.Current.Log.Error("Directory could not be created, Access Denied!");
        }
        return $"{folder}{(string.IsNullOrEmpty(fileName) ? "default" : fileName)}.dat";
    }

    public static bool IsFileExist(string fileName)
    {
        try
        {
            return File.Exists(GetPath(fileName));
        }
        catch (IOException fault)
        {
            App.Current.Log.Error("File doesnt exist with error:" + fault.StackTrace);
            return false;
        }
    }

    public static void DeleteKey(string fileName) => File.Delete(GetPath(fileName));

    public static void SetFile<T>(string fileName, T obj, Action? callback = null) where T : class
    {
        var path = GetPath(fileName);
        File.WriteAllBytes(path + ".new", Encrypt(Encoding.UTF8.GetBytes(Json.Write(obj))));
        File.Move(path + ".new", path, overwrite: true);
        callback?.Invoke();
    }

    /// <summary>The record of a name. A missing file is first made from the given record; a content that is no record gives null.</summary>
    public static T? GetFile<T>(string fileName, T obj) where T : class, new()
    {
        var path = GetPath(fileName);
        var log = App.Current.Log;
        if (!File.Exists(path))
        {
            log.Info($"<color=orange>Saved file not found at {path}</color> ");
            SetFile(fileName, obj, () => log.Info($"<color=orange> {path} File Saved</color>"));
        }
        try
        {
            return Json.Read<T>(Encoding.UTF8.GetString(Decrypt(File.ReadAllBytes(path))));
        }
        catch (JsonException)
        {
            return null;
        }
        catch (CryptographicException)
        {
            log.Error("File is corrupt.");
            throw;
        }
    }

    public static byte[] Encrypt(byte[] bytes)
    {
        using var aes = Cipher();
        return aes.EncryptEcb(bytes, PaddingMode.PKCS7);
    }

    public static byte[] Decrypt(byte[] bytes)
    {
        using var aes = Cipher();
        return aes.DecryptEcb(bytes, PaddingMode.PKCS7);
    }

    static Aes Cipher()
    {
        var settings = App.Current.Settings;
        if (!settings.Has(KeyOfFiles))
            settings.Set(KeyOfFiles, RandomNumberGenerator.GetString("0123456789", 32));
        var aes = Aes.Create();
        aes.Key = Encoding.UTF8.GetBytes(settings.GetString(KeyOfFiles));
        return aes;
    }
}
