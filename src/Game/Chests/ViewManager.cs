namespace Strivane.Game;

/// <summary>The screens of the chests, for those who wait for them or lead to them.</summary>
public static class ViewManager
{
    static GachaSystem? System => App.Current.Find<GachaService>()?.pSystem;

    /// <summary>The uppermost one. It gets the back key as all that lies above the screens does.</summary>
    public static ITakesBack? GetEnabledView() => System?.Children.OfType<ITakesBack>().LastOrDefault();

    /// <summary>Offers the chests in which a locked item's cards are found; false while none are on sale.</summary>
    public static bool ShowPurchasableChests(CellEquipment cell)
    {
        if (System is not { } system || GachaService.Instance.pChestBoxConfig.d.chests.Count == 0) return false;
        if (GetEnabledView() == null) system.Add(new UIProChestPurchaseView(cell.equipmentItemType, cell.cellID));
        return true;
    }
}
