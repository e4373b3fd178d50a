/*
 * Handles leaving from the main screen: a press is counted, an interstitial is shown when the
 * count is due, and the quit panel follows. With an advert, the panel waits for
 * OncalbackShowInterstitial; otherwise it opens at once.
 */
namespace Strivane.Game;

// The way out of the game: the back key on the main screen.
public sealed partial class IntroSceneCanvas
{
    /// <summary>Asks whether to leave; now and then an advert comes first.</summary>
    public void OnclickESc()
    {
        if (IsAccepting || !IsOnMainScreen) return;
        var hub = GameManager.Instance;
        var count = App.Settings.GetInt(Constant.exitPanelCounter) + 1;
        App.Settings.Set(Constant.exitPanelCounter, count);
        var interval = hub.dataManager.appJSONData.ads_setting.exitAd;
        // With an interval of 3, presses 3, 6 and 9 are due. Testing for above zero first turns
        // adverts off at 0 and avoids dividing by it.
        if (interval > 0 && count % interval == 0)
        {
            hub.firebaseManager.FireExitAdShown();
            if (AdController.instance.IsAdAvailable(AdType.INTERSTITIAL) && !hub.IsNoAdsEnabled())
            {
                InterstitialAnalytics.FireBeforeInterstitialAdOpen();
                AdController.instance.ShowInterstitial(OncalbackShowInterstitial);
                return;
            }
        }
        ShowExitScreen();
    }

    public void ShowExitScreen() => Navigator.OnlineTransitionToState(MainMenuUIPanelState.PanelQuit, isblackBgOn: true, argFlash: false);

    void OncalbackShowInterstitial(AdStatus status)
    {
        // The advert may report back after this canvas is gone.
        if (!Alive) return;
        if (status == AdStatus.OPENED) InterstitialAnalytics.FireAfterInterstitialAdOpen(2, GameUtility.currentSceneState);
        if (status == AdStatus.CLOSED) AdController.instance.RequestInterstitial(null);
        // OPENED is left out, so the panel waits until the advert has closed or failed.
        if (status is AdStatus.CLOSED or AdStatus.FAILED_TO_SHOW or AdStatus.FAILED_TO_LOAD) ShowExitScreen();
    }
}
