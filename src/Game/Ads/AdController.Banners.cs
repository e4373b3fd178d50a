namespace Strivane.Game;

// Banners stay until they are hidden. One from a lesser placement gives way to the best one as soon as that has loaded.
public partial class AdController
{
    AdHandler? currentBannerHandler, currentRectBannerHandler, currentSplashBannerHandler;
    Routine? bannerSwitchRoutine, rectBannerSwitchRoutine;

    public void ShowBanner(AdType adType)
    {
        if (adType is not (AdType.BANNER or AdType.RECTANGLE or AdType.Banner_SPLASH) || CheckForNoAdsPurchase()) return;
        ref var current = ref BannerHandler(adType);
        if (adType == AdType.Banner_SPLASH)
        {
            current ??= adPrioHandler.GetAdHandler(adType);
            if (current != null) ShowAd(current, adType, AdHandlerPlacements.PrimaryHigh);
            else SetLogText($"{adType} isn't loaded");
            return;
        }
        if (adPrioHandler.GetAdHandler(adType) is not { } handler)
        {
            SetLogText($"{adType} isn't loaded");
            LoadAd(adType);
            return;
        }
        current = handler;
        var best = Placement(adType) == AdHandlerPlacements.PrimaryHigh;
        ShowAd(handler, adType, Placement(adType));
        if (!best || adType == AdType.RECTANGLE) LoadAd(adType);
        if (best) return;
        ref var routine = ref SwitchRoutine(adType);
        Stop(routine);
        routine = Run(SwitchToBest(adType));
    }

    public void HideBanner(AdType adType)
    {
        switch (adType)
        {
            case AdType.Banner_SPLASH:
                currentSplashBannerHandler?.HideBanner(adType);
                break;
            case AdType.RECTANGLE:
                currentRectBannerHandler?.HideRectBanner();
                Stop(rectBannerSwitchRoutine);
                break;
            case AdType.BANNER:
                currentBannerHandler?.HideBanner(adType);
                Stop(bannerSwitchRoutine);
                break;
        }
    }

    public void DestroyBanner(AdType adType, AdHandlerPlacements placement = AdHandlerPlacements.NONE)
    {
        if (placement == AdHandlerPlacements.NONE) placement = currBannerAdHandlerPlacement;
        if (adType == AdType.RECTANGLE) currentRectBannerHandler?.DestoryRectBanner(placement);
        else if (adType is AdType.BANNER or AdType.Banner_SPLASH) BannerHandler(adType)?.DestoryBanner(adType, placement);
    }

    public bool IsBannerVisible(AdType adType, AdHandlerPlacements placement) =>
        adType is AdType.BANNER or AdType.RECTANGLE or AdType.Banner_SPLASH && (BannerHandler(adType)?.IsBannerVisible(adType, placement) ?? false);

    IEnumerable<Wait> SwitchToBest(AdType adType)
    {
        const AdHandlerPlacements Best = AdHandlerPlacements.PrimaryHigh;
        var interval = Wait.Seconds(Config.banner_switch_interval);
        while (!IsBannerVisible(adType, Best))
        {
            yield return interval;
            if (!(adType == AdType.RECTANGLE ? isRectBannerShowing : isBannerShowing)) yield break;
            if (IsBannerVisible(adType, Best) || !IsAdAvailable(adType, Best)) continue;
            HideBanner(adType);
            Placement(adType) = Best;
            ShowAd(adHandlers[0], adType, Best);
            yield break;
        }
    }

    ref AdHandler? BannerHandler(AdType adType)
    {
        if (adType == AdType.BANNER) return ref currentBannerHandler;
        if (adType == AdType.RECTANGLE) return ref currentRectBannerHandler;
        return ref currentSplashBannerHandler;
    }

    ref Routine? SwitchRoutine(AdType adType)
    {
        if (adType == AdType.BANNER) return ref bannerSwitchRoutine;
        return ref rectBannerSwitchRoutine;
    }
}
