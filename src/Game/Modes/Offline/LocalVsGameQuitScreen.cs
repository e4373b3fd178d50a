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

    protected override void Leave()
    {
        if (!mainState.isGameOver) mainState.Analytics.OnLeft();
        mainState.WayOut.Take(static () => Hub.dataManager.checkAdForShowing.CanShowOfflineModeAd(AdPlacement.WF), mainState.ExitToMainMenu, WayOut.ReportOpened);
    }

    protected override void OnShow()
    {
        ShowBanner(false);
        base.OnShow();
    }

    protected override void OnStay() => ShowBanner(true);

    // The banner gives way to the question. Two at one device have none.
    void ShowBanner(bool isShown)
    {
        if (!mainState.IsComputerMode()) return;
        BannerAdsController.onDidBannerShow(mainState.FirstMatch == null ? BannerScreen.BANNER_COMPUTER_INGAME : BannerScreen.BANNER_TUTORIAL_MATCH, isShown);
    }
}
