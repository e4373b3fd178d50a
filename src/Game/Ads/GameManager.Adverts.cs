namespace Strivane.Game;

// The start of the adverts. Nothing waits for them: the splash banner is seen only if it comes while the loader has to wait anyway.
public partial class GameManager
{
    const float SplashPatience = 6, SplashPatienceOffline = 1;

    static readonly AdType[] keptReady = [AdType.BANNER, AdType.RECTANGLE, AdType.INTERSTITIAL, AdType.VIDEO, AdType.APP_OPEN];

    public void InitAdController()
    {
        AdController.instance.Init();
        Run(RequestSplashBanner());
        Run(AdControlerINIT());
    }

    /// <summary>Asks for each kind of advert of which none is loaded.</summary>
    public void RequestForAdsLoad()
    {
        var ads = AdController.instance;
        foreach (var type in keptReady)
        {
            if (ads.IsAdAvailable(type)) continue;
            if (type == AdType.APP_OPEN) ads.RequestAppOpenAd();
            else ads.LoadAd(type);
        }
    }

    IEnumerable<Wait> AdControlerINIT()
    {
        yield return Wait.Until(ThirdParty.Instance.IsInternetAvailable);
        RequestForAdsLoad();
    }

    IEnumerable<Wait> RequestSplashBanner()
    {
        var ads = AdController.instance;
        if (ads.CheckForNoAdsPurchase() || GameProperties.AuthToken.GetValue() == "") yield break;
        var patience = Wanted() && ThirdParty.Instance.IsInternetAvailable() ? SplashPatience : SplashPatienceOffline;
        ads.RequestBanner(AdType.Banner_SPLASH);
        while (!Loaded() && preInterstitialTimer < patience)
        {
            yield return Wait.Frame;
            preInterstitialTimer += App.FrameTime;
        }
        if (Loaded() && Wanted() && GameUtility.GetActiveScene() == SceneState.LOADER) ads.ShowBanner(AdType.Banner_SPLASH);
        else App.Log.Info("Splash Banner not Available");

        bool Wanted() => dataManager.appJSONData.ads_setting.getAdsConfig.splashBanner != 0 && BannerAdValidator.ShowAds();
        bool Loaded() => ads.IsAdAvailable(AdType.Banner_SPLASH, AdHandlerPlacements.PrimaryHigh);
    }
}
