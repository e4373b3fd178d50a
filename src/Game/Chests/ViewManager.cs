namespace Strivane.Game;

/// <summary>The screens of the chests.</summary>
public static class ViewManager
{
    /// <summary>The one that is up; without chests there is none. It gets the back key as all that lies above the screens does.</summary>
    public static ITakesBack? GetEnabledView() => null;

    /// <summary>Offers the chests in which a locked item's cards are found; false while none are on sale.</summary>
    public static bool ShowPurchasableChests(CellEquipment cell, PanelEquipment panel) => false;
}
