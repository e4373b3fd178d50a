namespace Strivane.Game;

/// <summary>Which one-time packs the player owns: each has a digit in the profile's status.</summary>
public static class IAPStatusHelper
{
    static string Owned => $"{GameManager.Instance.dataManager.PlayerProfileData.iapStatus}";

    /// <summary>Nothing has been bought.</summary>
    public static bool IsAllPackActive() => Owned == "0";

    public static bool ShouldHideAllPacks() => Owned.Contains('2');

    /// <summary>Nothing is left to offer.</summary>
    public static bool IsNoPackActive() => ShouldHideAllPacks() || (IsCombo1Purchased() && IsCombo2Purchased() && IsCombo3Purchased());

    /// <summary>The low-price pack, and no other.</summary>
    public static bool IsOnlyStarterPackPurchased() => Owned.Contains('1') && !Owned.Contains('3') && !IsAnyComboPurchased();

    public static bool IsOnlyNoAdsPurchased() => Owned.Contains('3') && !IsAnyComboPurchased();
    public static bool IsCombo1Purchased() => Owned.Contains('6');
    public static bool IsCombo2Purchased() => Owned.Contains('5');
    public static bool IsCombo3Purchased() => Owned.Contains('4');
    public static bool IsAnyComboPurchased() => IsCombo1Purchased() || IsCombo2Purchased() || IsCombo3Purchased();
}
