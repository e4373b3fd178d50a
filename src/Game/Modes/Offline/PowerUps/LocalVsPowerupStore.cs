namespace Strivane.Game.Modes.Offline;

/// <summary>The shop of power-ups in a match against the computer.</summary>
public sealed class LocalVsPowerupStore(LocalVsGameStateMain main) : PowerUpStoreScreen(main, SceneState.COMPUTER)
{
    protected override void OnShow()
    {
        BannerAdsController.onDidBannerShow(BannerScreen.BANNER_COMPUTER_INGAME, false);
        base.OnShow();
    }

    protected override void OnClickBack()
    {
        if (Closes(panelPowerUpPreview)) return;
        main.hudHandler.EnableDisablePowerUpButton(true);
        BannerAdsController.onDidBannerShow(BannerScreen.BANNER_COMPUTER_INGAME, true);
        if (!Closes(Window.notEnoughCurrency)) ReturnToMatch();
    }
}
