/*
 * Loads one app-open advert at a time, offers it for up to four hours and shows it on request.
 * RequestAd asks the network, whose answer reaches OnLoadEnded; ShowAd puts up a loader and leaves
 * the rest to OnEvent. Closing and failure both go through End, which asks for the next advert and
 * gives back banner and sound at the end of the frame.
 */
namespace Strivane.Game;

/// <summary>The advert that greets a player who comes back. While it is shown the banner is hidden and the game is silent.</summary>
sealed class PrimaryAppOpenAdHandler() : PrimaryPlacement("AppOpenAdHandler", AdType.APP_OPEN, AdHandlerPlacements.PrimaryHigh)
{
    const float OpeningPatience = 5, LoaderLinger = 0.2f;

    static readonly TimeSpan APPOPEN_TIMEOUT = TimeSpan.FromHours(4);

    IFullScreenAd? appOpenAd;
    DateTime appOpenExpireTime;
    bool isShowingAd, wasBannerActive;

    public override bool IsAdAvailable => appOpenAd is { CanShowAd: true } && App.Now < appOpenExpireTime;

    public void RequestAd()
    {
        // A load still awaiting its answer blocks another, and a usable advert isn't thrown away.
        // An expired one passes this test and is destroyed below.
        if (adStatus == AdStatus.REQUESTED || IsAdAvailable) return;
        DestroyAppOpenAds();
        adStatus = AdStatus.REQUESTED;
        Network.Load(type, adUnitId, OnLoadEnded);
        Log("requested");
    }

    /// <summary>If the next advert is to be left out, this question counts as that one.</summary>
    public bool CanShowAd()
    {
        // While no advert could be shown anyway, the answer is given here and the skip flag, which
        // a click on a banner sets, isn't used up.
        if (!IsAdAvailable || isShowingAd || GameManager.Instance.dataManager.appJSONData.ads_setting.appOpenAd < 1) return false;
        if (!Ads.isSkipAppOpenad) return AppOpenMoment.Suits();
        Ads.isSkipAppOpenad = false;
        return false;
    }

    public void ShowAd()
    {
        if (!CanShowAd()) return;
        // Must be read before the banner is hidden, because hiding a banner clears this shared
        // flag.
        wasBannerActive = Ads.isBannerShowing;
        Ads.HideBanner(AdType.BANNER);
        GameUIHandler.instance.ShowSimpleLoading("Show AppOpenAd", LoadingColor.Base, hideRectBanner: false);
        App.Sound.Held = true;
        // Started before Show, so that an Opened event can cancel it even if it comes from within
        // that call. Without Opened in 5 seconds, the show counts as failed.
        After(OpeningPatience, OnFailedToPresent);
        appOpenAd!.Show(OnEvent);
        Log("shown");
    }

    public void DestroyAppOpenAds()
    {
        appOpenAd?.Destroy();
        appOpenAd = null;
    }

    /// <summary>For a network that tells when the game goes to the background and comes back.</summary>
    public void OnAppStateChanged(string state) => Log("App State is " + state);

    public void HideLoading() => GameUIHandler.instance.HideSimpleLoading(nameof(HideLoading));

    void OnLoadEnded(IFullScreenAd? ad, AdError? error)
    {
        Log(error?.Message ?? $"loaded from {ad?.Adapter}");
        if (error != null)
        {
            adStatus = AdStatus.FAILED_TO_LOAD;
            HideLoadingWait();
        }
        else if (ad != null)
        {
            appOpenAd = ad;
            appOpenExpireTime = App.Now + APPOPEN_TIMEOUT;
            adStatus = AdStatus.LOADED;
        }
    }

    void OnEvent(AdEvent happened, string more)
    {
        Log(happened, more);
        if (happened == AdEvent.FailedToShow) OnFailedToPresent();
        if (happened == AdEvent.Closed) End(AdStatus.CLOSED);
        if (happened != AdEvent.Opened) return;
        Cancel(OnFailedToPresent);
        isShowingAd = true;
        adStatus = AdStatus.OPENED;
        HideLoadingWait();
    }

    void OnFailedToPresent()
    {
        // When the network itself reports the failure, the timer is still running and would end
        // the same show a second time.
        Cancel(OnFailedToPresent);
        End(AdStatus.FAILED_TO_SHOW);
        HideLoadingWait();
    }

    void End(AdStatus status)
    {
        isShowingAd = false;
        // Has to come before RequestAd, which sets REQUESTED when it starts a load. The other way
        // round, the pending load would be forgotten and could be started twice.
        adStatus = status;
        RequestAd();
        AtFrameEnd(() =>
        {
            if (wasBannerActive) Ads.ShowBanner(AdType.BANNER);
            wasBannerActive = false;
            App.Sound.Held = false;
        });
    }

    void HideLoadingWait() => AtFrameEnd(static () => GameUIHandler.instance.HideSimpleLoaderWait(LoaderLinger));
}
