namespace Strivane.Game;

/// <summary>The aimer's help at a VIP table; it opens on the aimer's page.</summary>
public sealed class InGamePowerupHelp(MatchScene scene) : PowerUpInfoScreen(scene, Screens.ScreenPowerupHelp, PowerUpRules.Vip)
{
    enum ScreenType { HelpScreen, PowerupScreen }

    protected override void OnShow()
    {
        Pages.SwitchUI((int)ScreenType.PowerupScreen);
        base.OnShow();
    }

    protected override void OnClickBack()
    {
        App.Log.Info("Go back method is working....");
        base.OnClickBack();
    }
}
