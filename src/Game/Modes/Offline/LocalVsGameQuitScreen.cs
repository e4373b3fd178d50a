namespace Strivane.Game.Modes.Offline;

/// <summary>Asks whether to leave a match on one device; against the computer that is a loss.</summary>
public sealed class LocalVsGameQuitScreen(LocalVsGameStateMain mainState)
    : QuitScreen(mainState, "_Leave the match?", costs[mainState.Kind])
{
    static readonly Dictionary<SceneState, string> costs = new()
    {
        [SceneState.COMPUTER] = "_It counts as lost.",
        [SceneState.LMP] = "_Nobody wins it then.",
        [SceneState.TUTORIALMATCH] = "_Your first match will wait for you.",
    };

    static GameManager Hub => GameManager.Instance;
    static bool IsFreeStyle => Hub.gameType == GameType.freeStyle;

    protected override string AdvertKey => (mainState.IsComputerMode(), IsFreeStyle) switch
    {
        (true, true) => FirebaseConstants.keyCompFreeExitScreen,
        (true, false) => FirebaseConstants.keyCompBnWExitScreen,
        (false, true) => FirebaseConstants.keyPnPFreeExitScreen,
        (false, false) => FirebaseConstants.keyPnPBnWExitScreen,
    };

    static bool IsAdvertDue() => Hub.dataManager.checkAdForShowing.CanShowOfflineModeAd(AdPlacement.WF);

    protected override void Leave()
    {
        if (!mainState.isGameOver) mainState.Analytics.OnLeft();
        mainState.WayOut.Take(IsAdvertDue, mainState.ExitToMainMenu);
    }

    protected override void OnShow()
    {
        ShowBanner(false);
        base.OnShow();
    }

    protected override void OnStay() => ShowBanner(true);

    // The banner is hidden while the question is shown. Where two share the device there is none.
    void ShowBanner(bool isShown)
    {
        if (!mainState.IsComputerMode()) return;
        var banner = mainState.FirstMatch == null ? BannerScreen.BANNER_COMPUTER_INGAME : BannerScreen.BANNER_TUTORIAL_MATCH;
        BannerAdsController.onDidBannerShow(banner, isShown);
    }
}
