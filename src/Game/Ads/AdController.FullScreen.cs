namespace Strivane.Game;

// Interstitials, rewarded videos and app-open adverts.
public partial class AdController
{
    /// <summary>Seconds for which the second network waits for the internet after a video.</summary>
    internal const float callBackTimeOut = 5;

    const float checkRate = 4;
    const float adLoadingTimeOut = 21;

    Routine? adLoadingRoutine;
    VideoStatusEvent? adLoadingCallback;
    AdShowing? showing;

    bool IsShowing => showing is { IsOver: false };

    /// <summary>
    /// Shows an interstitial. If there is none, the callback hears of a failure, and one is loaded for the next time. Whoever has
    /// bought the adverts away hears nothing.
    /// </summary>
    public void ShowInterstitial(InterstitialStatusEvent? callback,
        string? evtParam = null, bool isExitAd = false, bool isPopupShown = false, bool isPreAd = false)
    {
        if (CheckForNoAdsPurchase() || showing?.IsFor(callback) == true) return;
        if (!IsShowing && adPrioHandler.GetAdHandler(AdType.INTERSTITIAL) is { } handler)
        {
            if (evtParam != null) SetLogText($"Interstitial for {evtParam}");
            ShowAd(handler, AdType.INTERSTITIAL, currAdHandlerPlacement, interCallback: Begin(callback).Hear);
            return;
        }
        var missing = new AdShowing(this, callback);
        LoadAd(AdType.INTERSTITIAL, interCallback: missing.Hear);
        missing.EndUnlessHeard(0, AdStatus.FAILED_TO_LOAD);
    }

    /// <summary>Shows an interstitial beside a match: it's reported as it opens, and the next one loads as it closes.</summary>
    /// <param name="value">1 before the match, 2 after it.</param>
    public void ShowInterstitial(int value) => ShowInterstitial(status =>
    {
        if (status == AdStatus.CLOSED) RequestInterstitial(null);
        else if (status == AdStatus.OPENED) InterstitialAnalytics.FireAfterInterstitialAdOpen(value, GameUtility.currentSceneState);
    });

    /// <summary>
    /// Shows a rewarded video as soon as one has loaded, and gives up after some twenty seconds. The callback hears one end:
    /// CLOSED, with REWARDED before it if the video was watched, FAILED_TO_SHOW or FAILED_TO_LOAD.
    /// </summary>
    public void ShowRewardedVideo(VideoStatusEvent callback)
    {
        if (showing?.IsFor(callback) == true) return;
        if (adLoadingCallback != callback) GiveUp();
        StopCheckAndShowAd();
        adLoadingCallback = callback;
        adLoadingRoutine = Run(CheckAndShowAd(callback));
    }

    public void StopCheckAndShowAd()
    {
        Stop(adLoadingRoutine);
        adLoadingCallback = null;
    }

    /// <summary>Shows a video, or has one loaded.</summary>
    public bool ShowLoadVideoAd(VideoStatusEvent callback, bool checkFallBack = false)
    {
        if (MustWait()) return false;
        var handler = adPrioHandler.GetAdHandler(AdType.VIDEO);
        if (handler == null)
        {
            LoadAd(AdType.VIDEO, videoCallback: callback);
            return false;
        }
        StopCheckAndShowAd();
        if (showing != null) Withdraw(showing.Hear);
        ShowAd(handler, AdType.VIDEO, currAdHandlerPlacement, videoCallback: Begin(callback).Hear);
        return true;
    }

    /// <summary>Takes a video callback back from every network, and ends the wait for a video.</summary>
    public void UnRegisterCallBack(VideoStatusEvent videoCallback)
    {
        if (adLoadingCallback == videoCallback) StopCheckAndShowAd();
        showing?.Forget(videoCallback);
        Withdraw(videoCallback);
    }

    /// <summary>A network's interstitial or video has come onto the screen.</summary>
    internal void OnAdOpened() => showing?.Opened();

    internal void OnAdLeft() => showing?.Left();

    public void ShowAppOpenAd()
    {
        if (!isInitialized || IsShowing || CheckForNoAdsPurchase()) return;
        var handler = adHandlers.FirstOrDefault();
        if (handler?.IsAdAvailable(AdType.APP_OPEN, currAdHandlerPlacement) == true)
            ShowAd(handler, AdType.APP_OPEN, currAdHandlerPlacement);
        else LoadAd(AdType.APP_OPEN);
    }

    IEnumerable<Wait> CheckAndShowAd(VideoStatusEvent callback)
    {
        while (MustWait()) yield return Wait.Frame;
        for (var waited = 0f; waited < adLoadingTimeOut; waited += checkRate)
        {
            if (ShowLoadVideoAd(callback)) yield break;
            yield return Wait.Seconds(checkRate);
        }
        GiveUp();
    }

    /// <summary>A video waits for the advert before it, and for the player's consent, which is asked for here.</summary>
    bool MustWait()
    {
        if (IsConsentPending) App.Get<AdConsentCMP>().Ask();
        return IsShowing || IsConsentPending;
    }

    void GiveUp()
    {
        var callback = adLoadingCallback;
        StopCheckAndShowAd();
        callback?.Invoke(AdStatus.FAILED_TO_LOAD);
    }

    AdShowing Begin(Delegate? callback)
    {
        showing = new(this, callback);
        showing.Asked();
        return showing;
    }

    void Withdraw(VideoStatusEvent callback)
    {
        foreach (var handler in adHandlers) handler.UnRegisterCallBack(callback);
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
