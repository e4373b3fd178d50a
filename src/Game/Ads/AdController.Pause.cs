/*
 * Stamps the time in the settings on a pause and measures the absence from that stamp on return.
 * An absence above the configured limit destroys the adverts of every network before new ones are
 * requested, and only then is an app-open advert tried. The interstitial's callback goes along
 * with its request and asks for the next one at each close.
 */
using System.Globalization;

namespace Strivane.Game;

// Leaving the game and coming back: after a long absence every advert is loaded anew, and an app-open advert may greet the player.
public partial class AdController
{
    const string PausedTimeKey = "AppPausedTime";

    static AdRefreshStats Refresh => GameManager.Instance.dataManager.appJSONData.ads_setting.adRefreshStats;

    /// <summary>A time that can't be read counts as long ago.</summary>
    DateTime AppPausedTime
    {
        get
        {
            var stored = App.Settings.GetString(PausedTimeKey);
            var isReadable = DateTime.TryParse(stored, CultureInfo.InvariantCulture, DateTimeStyles.RoundtripKind, out var time);
            // An unreadable stamp gives an absence of some two thousand years, far above any
            // ordinary limit, so the adverts are reloaded.
            return isReadable ? time : DateTime.MinValue;
        }
        set => App.Settings.Set(PausedTimeKey, value.ToString("O"));
    }

    public void DestroyAllAds()
    {
        foreach (var handler in adHandlers)
        {
            handler.DestoryBanner(AdType.Banner_SPLASH, AdHandlerPlacements.PrimaryHigh);
            foreach (var placement in (AdHandlerPlacements[])[AdHandlerPlacements.PrimaryHigh, AdHandlerPlacements.PrimaryCatch])
            {
                handler.DestoryBanner(AdType.BANNER, placement);
                handler.DestoryRectBanner(placement);
                handler.DestoryInterstitial(placement);
                handler.DestoryRV(placement);
            }
            handler.DestoryAppOpenAd();
        }
    }

    protected override void OnWake() => App.Paused.Add(this, OnApplicationPause);

    void OnApplicationPause(bool pauseStatus)
    {
        // At 0 no time is stamped and no app-open advert is tried on return.
        if (Refresh.adrefresh_check == 0) return;
        if (pauseStatus) SetPauseTime();
        else
        {
            CheckPauseDuration();
            ShowAppOpenAd();
        }
    }

    void SetPauseTime() => AppPausedTime = App.Now;

    void CheckPauseDuration()
    {
        var paused = (App.Now - AppPausedTime).TotalSeconds;
        SetLogText($"Paused for {paused:0} seconds");
        // With the default limit of 60, a pause of 60 seconds keeps the adverts and one of 61
        // reloads them.
        if (paused <= Refresh.ads_refresh_duration) return;
        DestroyAllAds();
        if (!CheckForNoAdsPurchase())
        {
            RequestInterstitial(InterstitialCallbackHandler);
            RequestBanner(AdType.BANNER);
            RequestBanner(AdType.RECTANGLE);
            RequestAppOpenAd();
        }
        // Stands outside the purchase check, since a bought-out player may still ask for a
        // rewarded video.
        RequestVideo(RewardedVideoCallbackHandler);
    }

    void InterstitialCallbackHandler(AdStatus status)
    {
        if (status == AdStatus.CLOSED) RequestInterstitial(InterstitialCallbackHandler);
        if (status == AdStatus.REQUESTED) SetLogText("Interstitial requested");
        // Sound is held from OPENED until CLOSED or REQUESTED; another status, such as CLICKED,
        // leaves it as it was.
        if (status is AdStatus.CLOSED or AdStatus.REQUESTED or AdStatus.OPENED) App.Sound.Held = status == AdStatus.OPENED;
    }

    void RewardedVideoCallbackHandler(AdStatus status)
    {
        if (status == AdStatus.REQUESTED) SetLogText("Video requested");
    }
}
