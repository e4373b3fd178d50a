namespace Strivane.Game;

/// <summary>A banner, the splash banner or a rectangle of the first network. A loaded one stays hidden until it is shown.</summary>
public sealed class PrimaryBannerPlacement(AdType type, AdHandlerPlacements placement)
    : PrimaryPlacement($"{type}_{placement}", type, placement)
{
    IBannerView? bannerView;
    bool isLoaded;

    public override bool IsAdAvailable => isLoaded;
    public bool isShowing { get; private set; }

    /// <summary>
    /// If a load of this placement fails, nobody waits for a better banner any longer. At first no placement is marked so, since a
    /// later load may still succeed.
    /// </summary>
    public bool isHighBanner { get; set; }

    public void RequestBanner()
    {
        if (isLoaded || adStatus == AdStatus.REQUESTED) return;
        SetHighFailed(false);
        bannerView?.Destroy();
        bannerView = Network.CreateBanner(type, adUnitId, OnEvent);
        adStatus = AdStatus.REQUESTED;
        Log("requested");
        bannerView.Load();
    }

    public void ShowBanner()
    {
        if (!isLoaded) return;
        bannerView!.Show();
        SetShowing(true);
        if (type == AdType.Banner_SPLASH) GameManager.Instance.firebaseManager.FireBannerAds(FirebaseConstants.keySplashScreen);
    }

    public void HideBanner()
    {
        if (bannerView == null) return;
        bannerView.Hide();
        SetShowing(false);
    }

    /// <summary>It still counts as showing until it is hidden.</summary>
    public void DestroyBanner()
    {
        if (bannerView == null) return;
        bannerView.Destroy();
        isLoaded = false;
        adStatus = AdStatus.NONE;
        Log("destroyed");
    }

    void SetShowing(bool isShown)
    {
        if (isShown != isShowing) Log(isShown ? "shown" : "hidden");
        isShowing = isShown;
        if (type == AdType.RECTANGLE) Ads.isRectBannerShowing = isShown;
        else Ads.isBannerShowing = isShown;
    }

    void SetHighFailed(bool hasFailed)
    {
        if (!isHighBanner) return;
        if (type == AdType.RECTANGLE) Ads.isRectBannerHighFailedToLoad = hasFailed;
        else Ads.isBannerHighFailedToLoad = hasFailed;
    }

    void OnEvent(AdEvent happened, string more)
    {
        Log(happened, more);
        if (happened == AdEvent.FailedToLoad) SetHighFailed(true);
        switch (happened)
        {
            case AdEvent.Loaded:
                isLoaded = true;
                adStatus = AdStatus.LOADED;
                break;
            case AdEvent.FailedToLoad:
                isLoaded = false;
                adStatus = AdStatus.FAILED_TO_LOAD;
                break;
            case AdEvent.Opened: adStatus = AdStatus.OPENED; break;
            case AdEvent.Closed: adStatus = AdStatus.CLOSED; break;
            case AdEvent.Clicked: Ads.isSkipAppOpenad = true; break;
        }
    }
}
