using static Strivane.Game.PowerUpType;

namespace Strivane.Game;

/// <summary>The menu's explanation of the power-ups: the one of the VIP lounge, and those against the computer.</summary>
public sealed class MainMenuPowerupInfo : ShopDialog
{
    public enum Modeselected { VIPPowerupInfo, vsComputerPowerupInfo }

    readonly PowerUpPages pages;

    public MainMenuPowerupInfo() : base("ScreenPowerupInfo", "_Power-ups", 920) =>
        Window.Body.Add(pages = new(
            new("Object_VIPPowerup", "_VIP lounge", LASER_LINE),
            new("Object_Powerups", "_Against the computer", GOD_FINGER, POWDER, ASSISTANCE)));

    public void OnClickHeaderTab(Modeselected name) => pages.SwitchUI((int)name);

    protected override void OnShow()
    {
        OnClickHeaderTab(Modeselected.vsComputerPowerupInfo);
        base.OnShow();
    }
}
