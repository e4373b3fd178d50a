/*
 * Passes a request to both interstitial placements, each of which ignores it while it holds a
 * usable advert, and passes showing and destroying only to the placement named.
 */
namespace Strivane.Game;

/// <summary>The first network's interstitials.</summary>
sealed class PrimaryInterstitialHandler()
    : PrimaryPair<PrimaryInterstitialPlacement>("InterstitialHandler", static placement => new(placement))
{
    public void RequestInterstitial(InterstitialStatusEvent? callback)
    {
        foreach (var placement in Both) placement.Request(callback);
    }

    public void ShowInterstitial(InterstitialStatusEvent? callback, AdHandlerPlacements handlerPlacement) =>
        At(handlerPlacement)?.Show(callback);

    public void DestroyInterstitial(AdHandlerPlacements adPlacement) => At(adPlacement)?.DestroyAd();
}
