namespace Strivane.Game;

/// <summary>A place for rewarded videos. Its caller hears the reward or the close, whichever comes first.</summary>
sealed class PrimaryRVPlacement(AdHandlerPlacements placement) : PrimaryFullScreenPlacement(AdType.VIDEO, placement)
{
    public override void Show(Delegate? callback)
    {
        if (!IsAdAvailable) return;
        base.Show(callback);
        Ads.StopCheckAndShowAd();
    }

    public void UnRegisterCallBack(VideoStatusEvent videoCallback)
    {
        loadCallback = Delegate.Remove(loadCallback, videoCallback);
        showCallback = Delegate.Remove(showCallback, videoCallback);
    }

    protected override void OnRequested() => Report(ref loadCallback, AdStatus.REQUESTED);
    protected override void OnLoadEnded() => Report(ref loadCallback, adStatus);

    protected override void OnEvent(IFullScreenAd shown, AdEvent happened)
    {
        if (happened == AdEvent.Rewarded) Report(ref showCallback, AdStatus.REWARDED);
        if (happened == AdEvent.FailedToShow) Report(ref showCallback, AdStatus.FAILED_TO_SHOW);

        // A frame later, so that a reward which comes with the close wins.
        if (happened == AdEvent.Closed && showCallback != null) After(0, () => Report(ref showCallback, AdStatus.CLOSED));
    }
}
