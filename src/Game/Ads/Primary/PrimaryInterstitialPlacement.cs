/*
 * Times what an interstitial's callers hear: each report is put off to the end of the frame or to
 * a zero-delay timer.
 */
namespace Strivane.Game;

/// <summary>A place for interstitials. Nothing is reported from inside the network's own call.</summary>
sealed class PrimaryInterstitialPlacement(AdHandlerPlacements placement) : PrimaryFullScreenPlacement(AdType.INTERSTITIAL, placement)
{
    bool hasOutcome;

    protected override void OnRequested()
    {
        hasOutcome = false;
        // Report forgets the callback it tells, so a caller who hears REQUESTED isn't told how the
        // load ends. The flag lets an outcome that arrives before the frame ends take its place.
        AtFrameEnd(() =>
        {
            if (!hasOutcome) Report(ref loadCallback, AdStatus.REQUESTED);
        });
    }

    protected override void OnLoadEnded()
    {
        hasOutcome = true;
        After(0, () => Report(ref loadCallback, adStatus));
    }

    protected override void OnEvent(IFullScreenAd shown, AdEvent happened)
    {
        if (happened == AdEvent.FailedToShow) AtFrameEnd(() => Report(ref showCallback, AdStatus.FAILED_TO_SHOW));
        if (happened != AdEvent.Closed) return;
        shown.Destroy();
        adStatus = AdStatus.CLOSED;
        After(0, () =>
        {
            // Tested before Report, which clears the field.
            if (showCallback != null) AtFrameEnd(static () => GameUIHandler.instance.HideSimpleLoading("HandleOnAdClosed"));
            Report(ref showCallback, AdStatus.CLOSED);
        });
    }
}
