/*
 * Passes video requests to both placements, and showing and destroying to the one named, doing
 * nothing if the pair lacks it.
 */
namespace Strivane.Game;

/// <summary>The first network's rewarded videos.</summary>
sealed class PrimaryRVHandler() : PrimaryPair<PrimaryRVPlacement>("RewardedVideoHandler", static placement => new(placement))
{
    public void RequestVideoAd(VideoStatusEvent? callback)
    {
        foreach (var placement in Both) placement.Request(callback);
    }

    public void UnRegisterCallBack(VideoStatusEvent videoCallback)
    {
        // One request leaves the same callback with both placements, so it has to be taken out of
        // both.
        foreach (var placement in Both) placement.UnRegisterCallBack(videoCallback);
    }

    public void ShowAd(VideoStatusEvent? callback, AdHandlerPlacements handlerPlacement) => At(handlerPlacement)?.Show(callback);
    public void DestroyRV(AdHandlerPlacements adPlacement) => At(adPlacement)?.DestroyAd();
}
