using System.Buffers.Binary;
using System.Globalization;
using System.IO.Compression;
using System.Text;

namespace Strivane.Game;

/// <summary>The keys of the stored settings and the way to them, shared texts and values, and a few ways to show them.</summary>
public static partial class Constant
{
    public static int OnGetIntPrefs(string key) => App.Current.Settings.GetInt(key);
    public static void OnSetIntPrefs(string key, int value) => App.Current.Settings.Set(key, value);
    public static string OnGetStringPrefs(string key) => App.Current.Settings.GetString(key);
    public static void OnSetStringPrefs(string key, string value) => App.Current.Settings.Set(key, value);
    public static float OnGetFloatPrefs(string key) => App.Current.Settings.GetFloat(key);
    public static void OnSetFloatPrefs(string key, float value) => App.Current.Settings.Set(key, value);
    public static bool OnHasKeyPrefs(string key) => App.Current.Settings.Has(key);
    public static void DeletKeyPrefs(string key) => App.Current.Settings.Delete(key);

    public static bool IsVibrationOn => GameProperties.IsVibrationOn;

    /// <summary>The name last typed by a guest, else "Guest" and a number.</summary>
    public static string GetNewGuestName() =>
        OnGetStringPrefs(lastGuestName) is { Length: > 0 } name ? name : AnyGuestName();

    internal static string AnyGuestName() => $"Guest{App.Current.Random.Next(1000, 10001)}";

    public static string ViewFormatPrize(long amount) => amount.ToString(amount > 9 ? "0,0" : "0", CultureInfo.InvariantCulture);

    public static string ViewFormatName(string name) => Letters.Count(name) < 15 ? name : GameUtility.Cut(name, 14);

    /// <summary>A position to three decimals, as online matches send it.</summary>
    public static string EncryptPosition(float position) => Carrom.Legacy.PackedPath.Number(position);

    public static float DecryptPosition(string text) => float.Parse(text, CultureInfo.InvariantCulture);

    public static string ConvertStringArrayToString(IEnumerable<string> items) => string.Join(',', items);

    public static string[] ConvertStringToStringArray(string text) => text.Split(',');

    /// <summary>Base64 of the text's length in bytes and its gzip stream.</summary>
    public static string CompressString(string text) => Carrom.Legacy.PackedPath.Compress(text);

    public static string DecompressString(string packed)
    {
        var packet = Convert.FromBase64String(packed);
        // The length comes from outside: read up to it, but reserve nothing by it.
        var length = BinaryPrimitives.ReadInt32LittleEndian(packet);
        if (length is < 0 or > 1 << 20) throw new InvalidDataException("The packed text has no plausible length.");
        using var zip = new GZipStream(new MemoryStream(packet, 4, packet.Length - 4), CompressionMode.Decompress);
        using var text = new MemoryStream();
        var part = new byte[4096];
        for (int read; text.Length < length && (read = zip.Read(part, 0, (int)Math.Min(part.Length, length - text.Length))) > 0;)
            text.Write(part, 0, read);
        if (text.Length != length) throw new InvalidDataException("The packed text is too short.");
        return Encoding.UTF8.GetString(text.ToArray());
    }

    /// <summary>The address of a social picture; one that is an address already stays as it is.</summary>
    public static string GetFbUserPicUrl(string url, int size)
    {
        if (url.Contains("https://")) return url;
        var kept = GameManager.Instance.dataManager.PlayerProfileData.fbAccessToken;
        var token = kept == "" ? "" : EncryptionDecryptionManager.DecryptStr(kept, false, false);
        return $"{urlGraph}{url}/picture?width={size}&access_token={token}";
    }

    /// <summary>What an invitation says of the player's room.</summary>
    public static string GetRoomCodeShareMessage() => strRoomCodeMessage = Phrase.Say("_My room's code is “{0}”.")
        // Not by Phrase.Of, whose unseen marks would be copied with the code.
        .Replace("{0}", $"{GameProperties.OnlinePrivateRoomCode.GetValue()}")
        .Replace("{1}", Phrase.Say("_Friends"))
        .Replace("{2}", Phrase.Say("_Enter a code"))
        .Replace("{3}", Phrase.Say("_Room code"));

    public static string GetAppleID() => currAppleId;
    public static string GetPackageName() => CurrPackageName;
}
