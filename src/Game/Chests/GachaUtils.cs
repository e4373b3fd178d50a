namespace Strivane.Game;

/// <summary>The measures and the clock texts of the chests.</summary>
public static class GachaUtils
{
    public const int MAX_CHEST_SLOT = 4;
    public const float CHEST_UPDATE_INTERVAL = 0.25f;
    public const string EVENT_NAME = "gachaSystem", GameParam = "sv";
    public const string PrefChestConfig = "Chest_Config", PrefChestSlots = "Chest_Slots", PrefLobbyChest = "lobbyChest";

    public static bool IsSocketAndInternetAvailable() => ThirdParty.Instance.IsInternetAvailable() && Needs.IsConnected;

    /// <summary>The same, and the player is told if not.</summary>
    public static bool InternetAvailable()
    {
        var isAvailable = IsSocketAndInternetAvailable();
        GachaService.Instance.Events.InternetReachabilityEventhandler.Raise(isAvailable);
        return isAvailable;
    }

    public static bool HasChestConfigData() => App.Current.Settings.Has(PrefChestConfig);
    public static ChestBoxConfigResponse? LoadAndGetChestConfigData() =>
        GameManager.Instance.dataManager.Stored<ChestBoxConfigResponse>(PrefChestConfig);
    public static void SaveChestConfigData(ChestBoxConfigResponse res) => App.Current.Settings.Set(PrefChestConfig, Json.Write(res));

    /// <summary>Adds to the cash in the menu's purse. What the server has charged or paid needs no such call.</summary>
    public static void SetGameCashValue(int amount) => ItroGameController.GetInstance()?.uiMainMenuHeader.SetCashText(amount);

    /// <summary>Milliseconds from now to a moment that is counted from 1970.</summary>
    public static double GetTimeDifference(long time) => time - GameUtility.ToEpochTime(GameUtility.UtcNow);

    /// <summary>Lobbies count from 1; empty for one that this game doesn't know.</summary>
    public static string LobbyName(int lobbyId) =>
        GameManager.Instance.dataManager.onlineLobbyRoot.d.values.ElementAtOrDefault(Math.Max(0, lobbyId - 1))?.name ?? "";

    /// <summary>Such as 01h:02m, or in full 01h:02m:05s. No chest takes a day.</summary>
    public static string GetTimeFormat(TimeSpan t, bool full)
    {
        var hours = $"{t.Hours:D2}";
        var minutes = $"{t.Minutes:D2}";
        var seconds = $"{t.Seconds:D2}";
        if (full) return Phrase.Of("_{0}h:{1}m:{2}s", hours, minutes, seconds);
        if (t.Hours > 0) return Phrase.Of("_{0}h:{1}m", hours, minutes);
        if (t.Minutes > 0) return Phrase.Of("_{0}m:{1}s", minutes, seconds);
        return Phrase.Of("_{0}s", seconds);
    }
}
