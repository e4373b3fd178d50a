/*
 * Sorts banner calls by type: the splash banner has a single placement of its own, while the
 * ordinary one uses the inherited pair. Requesting and hiding address the pair as a whole; the
 * other calls pick one placement through At.
 */
namespace Strivane.Game;

/// <summary>The first network's banners at the top of the screen, and the one of the start.</summary>
sealed class PrimaryBannerHandler : PrimaryBannerPair
{
    readonly PrimaryBannerPlacement placementSplash;

    public PrimaryBannerHandler() : base("BannerHandler", AdType.BANNER) =>
        Add(placementSplash = new(AdType.Banner_SPLASH, AdHandlerPlacements.PrimaryHigh));

    public void RequestBanner(AdType adType)
    {
        if (adType == AdType.Banner_SPLASH) placementSplash.RequestBanner();
        else if (adType == AdType.BANNER) RequestBoth();
    }

    public void HideBanner(AdType adType)
    {
        if (adType == AdType.Banner_SPLASH) placementSplash.HideBanner();
        else if (adType == AdType.BANNER) HideBoth();
    }

    public void ShowBanner(AdType adType, AdHandlerPlacements placement) => At(adType, placement)?.ShowBanner();
    public void DestroyBanner(AdType adType, AdHandlerPlacements placement) => At(adType, placement)?.DestroyBanner();
    public bool IsAdAvailable(AdType adType, AdHandlerPlacements placement) => At(adType, placement) is { IsAdAvailable: true };
    public bool IsBannerVisible(AdType adType, AdHandlerPlacements placement) => At(adType, placement) is { isShowing: true };

    /// <summary>
    /// The splash type ignores the placement, so Banner_SPLASH with PrimaryCatch still gives
    /// placementSplash. A null, for a type or placement not kept here, makes the callers do nothing
    /// or answer false.
    /// </summary>
    PrimaryBannerPlacement? At(AdType adType, AdHandlerPlacements placement) => adType switch
    {
        AdType.Banner_SPLASH => placementSplash,
        AdType.BANNER => At(placement),
        _ => null,
    };
}
