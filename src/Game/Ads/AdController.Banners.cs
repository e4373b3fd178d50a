namespace Strivane.Game;

// Banners stay until they are hidden. One from a lesser placement gives way to the best one as soon as that has loaded.
public partial class AdController
{
    readonly Dictionary<AdType, Strip> strips = new()
    {
        [AdType.BANNER] = new(),
        [AdType.RECTANGLE] = new(),
        [AdType.Banner_SPLASH] = new(),
    };

    public void ShowBanner(AdType adType)
    {
        if (!strips.TryGetValue(adType, out var strip) || CheckForNoAdsPurchase()) return;
        var isSplash = adType == AdType.Banner_SPLASH;
        var handler = adPrioHandler.GetAdHandler(adType);
        if (handler == null)
        {
            SetLogText($"{adType} isn't loaded");
            if (!isSplash) LoadAd(adType);
            return;
        }
        var placement = isSplash ? AdHandlerPlacements.PrimaryHigh : Placement(adType);
        // A former banner of another network or placement would stay below the new one for good.
        if (strip.Handler != null && (strip.Handler != handler || !IsBannerVisible(adType, placement))) HideBanner(adType);
        strip.Handler = handler;
        ShowAd(handler, adType, placement);
        var isBest = placement == AdHandlerPlacements.PrimaryHigh;
        if (!isBest || adType == AdType.RECTANGLE) LoadAd(adType);
        if (isBest) return;
        Stop(strip.Switching);
        strip.Switching = Run(SwitchBannerRoutine(adType, strip));
    }

    public void HideBanner(AdType adType)
    {
        if (!strips.TryGetValue(adType, out var strip)) return;
        if (adType == AdType.RECTANGLE) strip.Handler?.HideRectBanner();
        else strip.Handler?.HideBanner(adType);
        Stop(strip.Switching);
    }

    public void DestroyBanner(AdType adType, AdHandlerPlacements placement = AdHandlerPlacements.NONE)
    {
        if (!strips.TryGetValue(adType, out var strip)) return;
        if (placement == AdHandlerPlacements.NONE) placement = currBannerAdHandlerPlacement;
        if (adType == AdType.RECTANGLE) strip.Handler?.DestoryRectBanner(placement);
        else strip.Handler?.DestoryBanner(adType, placement);
    }

    public bool IsBannerVisible(AdType adType, AdHandlerPlacements placement) =>
        strips.TryGetValue(adType, out var strip) && strip.Handler != null && strip.Handler.IsBannerVisible(adType, placement);

    IEnumerable<Wait> SwitchBannerRoutine(AdType adType, Strip strip)
    {
        const AdHandlerPlacements Best = AdHandlerPlacements.PrimaryHigh;
        var isRectangle = adType == AdType.RECTANGLE;
        var interval = Wait.Seconds(GameManager.Instance.dataManager.appJSONData.ads_setting.getAdsConfig.banner_switch_interval);
        while (!IsBest())
        {
            yield return interval;
            var isShown = isRectangle ? isRectBannerShowing : isBannerShowing;
            var hasBestFailed = isRectangle ? isRectBannerHighFailedToLoad : isBannerHighFailedToLoad;
            if (!isShown || hasBestFailed) yield break;
            if (IsBest() || !adHandlers[0].IsAdAvailable(adType, Best)) continue;
            HideBanner(adType);
            Placement(adType) = Best;
            strip.Handler = adHandlers[0]; // so that it can be hidden again
            ShowAd(strip.Handler, adType, Best);
        }

        bool IsBest() => strip.Handler == adHandlers[0] && IsBannerVisible(adType, Best);
    }

    /// <summary>Who shows a banner, and the wait for a better one.</summary>
    sealed class Strip
    {
        public AdHandler? Handler;
        public Routine? Switching;
    }
}
