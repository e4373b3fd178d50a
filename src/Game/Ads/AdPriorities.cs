namespace Strivane.Game;

/// <summary>Which network serves an advert: the first of the type's sequence of placements that has one ready.</summary>
public sealed class AdPriorities(AdController adController)
{
    /// <summary>The sequence of every type until the configuration has been fetched.</summary>
    static readonly int[] firstNetwork = [(int)AdHandlerPlacements.PrimaryHigh, (int)AdHandlerPlacements.PrimaryCatch];

    /// <summary>The network with an advert of the type; its placement is remembered as the type's current one.</summary>
    public AdHandler? GetAdHandler(AdType adType)
    {
        if (adType != AdType.VIDEO && adController.IsConsentPending) return null;
        if (adType == AdType.Banner_SPLASH) return SplashHandler();
        foreach (AdHandlerPlacements placement in Sequence(adType))
        {
            var handler = adController.GetAdHandlerFromPlacement(placement);
            if (handler == null || !handler.IsAdAvailable(adType, placement)) continue;
            adController.Placement(adType) = placement;
            return handler;
        }
        return null;
    }

    /// <summary>The banner of the start-up screen has one placement only.</summary>
    AdHandler? SplashHandler()
    {
        var first = adController.GetAdHandlerFromPlacement(AdHandlerPlacements.PrimaryHigh);
        return first?.IsAdAvailable(AdType.Banner_SPLASH, AdHandlerPlacements.PrimaryHigh) == true ? first : null;
    }

    // Read at each question, so that a new configuration counts at once.
    static int[] Sequence(AdType adType)
    {
        var hub = GameManager.Instance;
        var config = hub.dataManager.appJSONData.ads_setting.getAdsConfig;
        return adType switch
        {
            not AdType.APP_OPEN when !hub.isAppJSONDataFetched => firstNetwork,
            AdType.BANNER => config.banner_seq,
            AdType.RECTANGLE => config.rectBanner_seq,
            AdType.INTERSTITIAL => config.interstitial_seq,
            AdType.VIDEO => config.rv_seq,
            _ => [(int)AdHandlerPlacements.PrimaryCatch],
        };
    }
}
