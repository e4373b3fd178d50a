using System.Globalization;
using SkiaSharp;

namespace Strivane.Game;

/// <summary>What every feature needs now and then: scene changes, times, short texts. It lives as long as the hub.</summary>
public sealed partial class GameUtility() : Node("GameUtility")
{
    public static GameUtility Instance => App.Current.Get<GameUtility>();

    internal ServerClock ServerClock { get; } = new();

    /// <summary>Empty for no name; one of more than 15 letters keeps 12 of them.</summary>
    public static string FilterName(string? name) => name != null && Letters.Count(name) > 15 ? Cut(name, 12) : name ?? "";

    /// <summary>The first letters of a text and three dots.</summary>
    internal static string Cut(string text, int letters) => Letters.Take(text, letters) + "...";

    /// <summary>Such as "05 min ", "02 hr " or "25 hr 01 min".</summary>
    public static string GetSandboxTimer(long seconds)
    {
        var hours = seconds / 3600;
        var minutes = seconds / 60 % 60;
        var hr = Phrase.Say("hr");
        var min = Phrase.Say("min");
        if (seconds < 3600) return $"{minutes:00} {min} ";
        return minutes == 0 ? $"{hours:00} {hr} " : $"{hours:00} {hr} {minutes:00} {min}";
    }

    /// <summary>Whether screens should spare their heavier effects.</summary>
    public static bool IsLowerMemorySize() => GC.GetGCMemoryInfo().TotalAvailableMemoryBytes < 1100L << 20;

    public static string GetRoomMode(TeamUpRoomMode mode) => mode == TeamUpRoomMode.FB_4_FRIEDS ? "2vs2" : "1vs1";

    /// <summary>Reads RRGGBB or RRGGBBAA, also with one digit for each; any other text gives white.</summary>
    public static SKColor GetColor(string hex)
    {
        if (hex.Length is 3 or 4) hex = string.Concat(hex.Select(static digit => $"{digit}{digit}"));
        if (hex.Length == 6) hex += "FF";
        return hex.Length == 8 && uint.TryParse(hex, NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out var rgba)
            ? new SKColor(uint.RotateRight(rgba, 8))
            : SKColors.White;
    }

    /// <summary>Invites others to the game.</summary>
    public static void NativeAllShare() => CDeepLinkManager.Instance.ShareGameInviteLink("");

    /// <summary>Desktops have no sheet of apps to share with: the text goes to the clipboard.</summary>
    public static void Share(string text)
    {
        App.Current.Input.WriteClipboard(text);
        GameManager.Instance.toastMsg.ShowToast("_Copied");
    }

    /// <summary>1 when the second version is newer than the first, 0 when they are equal, -1 when it is older.</summary>
    public static int CompareVersion(string vOne, string vTwo)
    {
        var difference = Math.Sign(Version(vTwo).CompareTo(Version(vOne)));
        App.Current.Log.Info($" Current {vOne} Previous {vTwo} diff {difference}");
        return difference;

        // A text that is no version counts as older than all.
        static Version Version(string text) => System.Version.TryParse(text, out var version) ? version : new();
    }
}
