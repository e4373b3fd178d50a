namespace Strivane.Game;

/// <summary>A place of the first network for interstitials or videos. Each callback hears one status, and is then forgotten.</summary>
abstract class PrimaryFullScreenPlacement(AdType type, AdHandlerPlacements placement)
    : PrimaryPlacement($"{type}_{placement}", type, placement)
{
    // The next advert may be loaded while one is shown: each of the two has a callback of its own.
    protected Delegate? loadCallback, showCallback;

    IFullScreenAd? ad;

    public override bool IsAdAvailable => ad is { CanShowAd: true };

    /// <summary>Has an advert loaded at the end of the frame, unless there is one.</summary>
    public void Request(Delegate? callback)
    {
        if (!IsAdAvailable) Run(CheckInternet(callback));
    }

    public virtual void Show(Delegate? callback)
    {
        if (ad is not { CanShowAd: true } shown) return;
        showCallback = callback;
        Log("shown");
        shown.Show((happened, more) =>
        {
            Log(happened, more);
            if (happened == AdEvent.Opened) Ads.OnAdOpened();
            if (happened == AdEvent.Closed) Ads.OnAdLeft();
            OnEvent(shown, happened);
        });
    }

    public void DestroyAd()
    {
        if (ad == null) return;
        ad.Destroy();
        ad = null;
        adStatus = AdStatus.NONE;
        Log("destroyed");
    }

    /// <summary>The network has been asked for an advert.</summary>
    protected abstract void OnRequested();

    /// <summary>The load has ended, and its status is recorded.</summary>
    protected abstract void OnLoadEnded();

    protected abstract void OnEvent(IFullScreenAd shown, AdEvent happened);

    /// <summary>Without a callback the status isn't recorded either.</summary>
    protected void Report(ref Delegate? callback, AdStatus status)
    {
        var once = callback;
        if (once == null) return;
        callback = null;
        adStatus = status;
        once.Tell(status);
    }

    IEnumerable<Wait> CheckInternet(Delegate? callback)
    {
        yield return Wait.EndOfFrame;
        if (ThirdParty.Instance.IsInternetAvailable()) CreateAndLoadAd(callback);
        else
        {
            Log("no internet");
            if (adStatus == AdStatus.REQUESTED) EndLoad(AdStatus.FAILED_TO_LOAD);
        }
    }

    void CreateAndLoadAd(Delegate? callback)
    {
        if (adStatus == AdStatus.REQUESTED || IsAdAvailable) return;
        loadCallback = callback;
        Network.Load(type, adUnitId, (loaded, error) =>
        {
            Log(error?.Message ?? $"loaded from {loaded?.Adapter}");
            ad = loaded ?? ad;
            if (loaded != null || error != null) EndLoad(error == null ? AdStatus.LOADED : AdStatus.FAILED_TO_LOAD);
        });
        Log("requested");
        OnRequested();
    }

    void EndLoad(AdStatus outcome)
    {
        adStatus = outcome;
        OnLoadEnded();
    }
}
