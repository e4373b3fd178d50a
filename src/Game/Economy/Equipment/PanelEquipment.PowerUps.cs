/*
 * Keeps the power-up tab waiting until its catalogue is there. OnClickHeaderTab calls
 * AskForPowerUps when HasPowerUps is false, and OnPowerUpsFetched later finishes the change of
 * tab. The two popups are made at first use and then used again.
 */
using Material.Icons;

namespace Strivane.Game;

// The tab of the power-ups, and the popups that explain them.
public sealed partial class PanelEquipment
{
    PowerUpPreview? powerUpPreview;
    MainMenuPowerupInfo? powerupInfo;

    static bool HasPowerUps => Hub.powerUpManager.Catalogue.version >= 1;

    public void ShowPowerupInfo() => (powerupInfo ??= Canvas.AddAbove(new MainMenuPowerupInfo())).Active = true;

    void PreviewPowerUp(PowerUpType type, string sprite)
    {
        if (Visible) (powerUpPreview ??= Canvas.AddAbove(new PowerUpPreview())).PreviewPowerUp(type, sprite);
    }

    static void AskForPowerUps()
    {
        Hub.toastMsg.ShowToast(Constant.strFetchingData);
        Hub.powerUpManager.getPowerupsJson.GetJson();
    }

    void OnPowerUpsFetched()
    {
        // The two differ while the choice waits for the catalogue. A player who has gone to
        // another tab meanwhile is not pulled back.
        if (tabCurrent == EquipmentTab.POWERUP && tabShown != tabCurrent) ShowTab(EquipmentTab.POWERUP);
    }

    /// <summary>
    /// Called by WindowOf, once for the life of the panel, because the window is kept there.
    /// </summary>
    PowerUpWindow PowerUpShop()
    {
        var shop = new PowerUpWindow(SceneState.MAINMENU, Top, TabBar.Room, WideTop);
        var btnInfo = shop.Stock.Add(new Button("btnInfo") { Place = Place.TopRight(-37, -37, 54, 54) });
        btnInfo.Add(new Icon("Icon", MaterialIconKind.InformationOutline) { Color = Palette.OnFestive, Place = Place.At(0, 0, 44, 44) });
        btnInfo.Clicked.Add(this, ShowPowerupInfo);
        return shop;
    }
}
