namespace Strivane.Game;

/// <summary>Which one-time packs the player owns: each has a digit in the profile's status.</summary>
public static class IAPStatusHelper
{
    static string Owned => $"{GameManager.Instance.dataManager.PlayerProfileData.iapStatus}";

    /// <summary>Nothing is left to offer: the packs 4, 5 and 6 are owned, or the one that holds them all.</summary>
    public static bool IsNoPackActive() => Owned.Contains('2') || "456".All(pack => Owned.Contains(pack));

    /// <summary>Nothing has been bought.</summary>
    public static bool IsAllPackActive() => Owned == "0";

    public static bool IsOnlyStarterPackPurchased() => Owned.Contains('1') && !"3456".Any(pack => Owned.Contains(pack));
    public static bool IsCombo3Purchased() => Owned.Contains('4');
}
