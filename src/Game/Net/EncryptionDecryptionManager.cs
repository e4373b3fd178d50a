using System.Security.Cryptography;
using System.Text;

namespace Strivane.Game;

/// <summary>Encrypts texts in the form that the inbox server and the social sign-in use.</summary>
/// <remarks>The pair is shared with the server and no secret of this player: what is kept at rest is sealed by the settings.</remarks>
public static class EncryptionDecryptionManager
{
    const int Block = 16;

    public static string key => App.Current.Settings.GetString("EncryptionKey", "StrivaneInboxServerSharedKey0001");
    public static string ivs => App.Current.Settings.GetString("EncryptionVector", "StrivaneInbox001");

    public static string EncryptStr(string strData, bool addPading) => Convert.ToBase64String(AESEncryption(strData, key, ivs, addPading));

    /// <summary>The text with the blanks that its encryption added.</summary>
    public static string DecryptStr(string encryptedData, bool addPading, bool useRandomKey) =>
        AESDecryption(encryptedData, key, ivs, addPading);

    /// <summary>Fills the text with 1 to 16 blanks up to a whole block, then encrypts it.</summary>
    public static byte[] AESEncryption(string inputStr, string key, string iv, bool addPading)
    {
        using var aes = Cipher(key);
        var filled = inputStr.PadRight(inputStr.Length + Block - inputStr.Length % Block);
        return aes.EncryptCbc(Encoding.UTF8.GetBytes(filled), Encoding.UTF8.GetBytes(iv), Padding(addPading));
    }

    public static string AESDecryption(string encryptedStr, string key, string iv, bool addPading)
    {
        using var aes = Cipher(key);
        var text = aes.DecryptCbc(Convert.FromBase64String(encryptedStr), Encoding.UTF8.GetBytes(iv), Padding(addPading));
        return Encoding.UTF8.GetString(text);
    }

    static Aes Cipher(string key)
    {
        var aes = Aes.Create();
        aes.Key = Encoding.UTF8.GetBytes(key);
        return aes;
    }

    static PaddingMode Padding(bool added) => added ? PaddingMode.PKCS7 : PaddingMode.None;
}
