namespace Strivane.Game;

// Interstitials, rewarded videos and app-open adverts.
public partial class AdController
{
    const float checkRate = 4;
    const float adLoadingTimeOut = 21;

    Routine? adLoadingRoutine;
    VideoStatusEvent? adLoadingCallback;

    /// <summary>Shows an interstitial, or has one loaded; the callback hears of either. Without adverts it hears nothing.</summary>
    public void ShowInterstitial(InterstitialStatusEvent? callback,
        string? evtParam = null, bool isExitAd = false, bool isPopupShown = false, bool isPreAd = false)
    {
        if (CheckForNoAdsPurchase()) return;
        if (adPrioHandler.GetAdHandler(AdType.INTERSTITIAL) is { } handler)
            ShowAd(handler, AdType.INTERSTITIAL, currAdHandlerPlacement, interCallback: callback);
        else LoadAd(AdType.INTERSTITIAL, interCallback: callback);
    }

    /// <summary>Shows an interstitial beside a match: it's reported as it opens, and the next one loads as it closes.</summary>
    /// <param name="value">1 before the match, 2 after it.</param>
    public void ShowInterstitial(int value) => ShowInterstitial(status =>
    {
        if (status == AdStatus.CLOSED) RequestInterstitial(null);
        else if (status == AdStatus.OPENED) InterstitialAnalytics.FireAfterInterstitialAdOpen(value, GameUtility.currentSceneState);
    });

    /// <summary>
    /// Shows a rewarded video as soon as one has loaded. After some twenty seconds it gives up in silence: the callback has
    /// heard from the networks how their loading went.
    /// </summary>
    public void ShowRewardedVideo(VideoStatusEvent callback)
    {
        StopCheckAndShowAd();
        adLoadingCallback = callback;
        adLoadingRoutine = Run(CheckAndShowAd(callback));
    }

    public void StopCheckAndShowAd() => Stop(adLoadingRoutine);

    IEnumerable<Wait> CheckAndShowAd(VideoStatusEvent callback)
    {
        for (var waited = 0f; waited < adLoadingTimeOut; waited += checkRate)
        {
            if (ShowLoadVideoAd(callback)) yield break;
            yield return Wait.Seconds(checkRate);
        }
    }

    /// <summary>Shows a video, or has one loaded.</summary>
    public bool ShowLoadVideoAd(VideoStatusEvent callback, bool checkFallBack = false)
    {
        if (adPrioHandler.GetAdHandler(AdType.VIDEO) is not { } handler)
        {
            LoadAd(AdType.VIDEO, videoCallback: callback);
            return false;
        }
        StopCheckAndShowAd();
        ShowAd(handler, AdType.VIDEO, currAdHandlerPlacement, videoCallback: callback);
        return true;
    }

    /// <summary>Takes a video callback back from every network, and ends the wait for a video.</summary>
    public void UnRegisterCallBack(VideoStatusEvent videoCallback)
    {
        if (adLoadingCallback == videoCallback) StopCheckAndShowAd();
        foreach (var handler in adHandlers) handler.UnRegisterCallBack(videoCallback);
    }

    public void ShowAppOpenAd()
    {
        if (!isInitialized || CheckForNoAdsPurchase()) return;
        if (adHandlers.FirstOrDefault() is { } handler && handler.IsAdAvailable(AdType.APP_OPEN, currAdHandlerPlacement))
            ShowAd(handler, AdType.APP_OPEN, currAdHandlerPlacement);
        else LoadAd(AdType.APP_OPEN);
    }

    void ShowAd(AdHandler handler, AdType adType, AdHandlerPlacements placement,
        InterstitialStatusEvent? interCallback = null, VideoStatusEvent? videoCallback = null)
    {
        SetLogText($"{handler.GetHandlerName()} shows {adType} at {placement}");
        switch (adType)
        {
            case AdType.BANNER or AdType.Banner_SPLASH: handler.ShowBanner(adType, placement); break;
            case AdType.RECTANGLE: handler.ShowRectBanner(placement); break;
            case AdType.INTERSTITIAL: handler.ShowInterstitial(interCallback, placement); break;
            case AdType.VIDEO: handler.ShowRewardedVideo(videoCallback, placement); break;
            case AdType.APP_OPEN: handler.ShowAppOpenAd(); break;
        }
        if (adType is AdType.INTERSTITIAL or AdType.VIDEO) isSkipAppOpenad = true;
    }
}
