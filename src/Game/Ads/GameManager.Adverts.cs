namespace Strivane.Game;

// The start of the adverts. Nothing waits for them but the loader for its banner, where the configuration wants one.
public partial class GameManager
{
    const float SplashPatience = 6, SplashTime = 3;

    static readonly AdType[] keptReady = [AdType.BANNER, AdType.RECTANGLE, AdType.INTERSTITIAL, AdType.VIDEO, AdType.APP_OPEN];

    public void InitAdController()
    {
        AdController.instance.Init();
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

    /// <summary>Shows the loader's banner, if one is wanted. The menu may come when this has ended.</summary>
    internal IEnumerable<Wait> RequestSplashBanner()
    {
        var ads = AdController.instance;
        var isWanted = dataManager.appJSONData.ads_setting.getAdsConfig.splashBanner != 0 && BannerAdValidator.ShowAds();
        if (!isWanted || ads.IsConsentPending || ads.CheckForNoAdsPurchase() || GameProperties.AuthToken.GetValue() == "") yield break;
        ads.RequestBanner(AdType.Banner_SPLASH);
        while (!ads.IsAdAvailable(AdType.Banner_SPLASH))
        {
            if (preInterstitialTimer >= SplashPatience)
            {
                App.Log.Info("Splash Banner not Available");
                yield break;
            }
            yield return Wait.Frame;
            preInterstitialTimer += App.FrameTime;
        }
        ads.ShowBanner(AdType.Banner_SPLASH);
        yield return Wait.Seconds(SplashTime);
    }
}
