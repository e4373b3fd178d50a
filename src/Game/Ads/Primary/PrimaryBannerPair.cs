namespace Strivane.Game;

/// <summary>Two places for banners. The one that catches is asked only while the high one has nothing.</summary>
abstract class PrimaryBannerPair(string name, AdType type) : PrimaryPair<PrimaryBannerPlacement>(name, placement => new(type, placement))
{
    protected void RequestBoth()
    {
        placementHigh.RequestBanner();
        if (!placementHigh.IsAdAvailable) placementCatch.RequestBanner();
    }

    protected void HideBoth()
    {
        placementHigh.HideBanner();
        placementCatch.HideBanner();
    }
}
