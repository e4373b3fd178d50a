namespace Strivane.Game;

/// <summary>The measures and the clock texts of the chests.</summary>
public static class GachaUtils
{
    public const int MAX_CHEST_SLOT = 4;
    public const string EVENT_NAME = "gachaSystem", PrefChestConfig = "Chest_Config";

    public static bool IsSocketAndInternetAvailable() => ThirdParty.Instance.IsInternetAvailable() && Needs.IsConnected;

    /// <summary>The same, and the player is told if not.</summary>
    public static bool MayAsk()
    {
        if (IsSocketAndInternetAvailable()) return true;
        GameManager.Instance.toastMsg.ShowToast(Constant.strNoInterNet);
        return false;
    }

    /// <summary>Such as 01h:02m, or in full 01h:02m:05s. No chest takes a day.</summary>
    public static string GetTimeFormat(TimeSpan t, bool full) =>
        full ? $"{t.Hours:D2}h:{t.Minutes:D2}m:{t.Seconds:D2}s"
        : t.Hours > 0 ? $"{t.Hours:D2}h:{t.Minutes:D2}m"
        : t.Minutes > 0 ? $"{t.Minutes:D2}m:{t.Seconds:D2}s"
        : $"{t.Seconds:D2}s";
}
