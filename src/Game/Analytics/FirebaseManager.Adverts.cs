/*
 * Reports adverts: interstitials fetched and shown, banners by screen, and what an impression
 * paid. The interstitial methods turn the moment they stand for into a key, often chosen by the
 * pre flag, and pass it with a shared form to Report or ReportIfUp. LogPaidAdImpression goes its
 * own way, straight to the service, the log and AnalyticsLogCapture.
 */
using static Strivane.Game.EventForms;
using static Strivane.Game.FirebaseConstants;

namespace Strivane.Game;

// Interstitials, banners, and what an impression paid.
public sealed partial class FirebaseManager
{
    /// <summary>
    /// Sends the same event and parameter as the methods below, but its text line follows the Close
    /// template, so it begins "ANALYTICS: event=" with no space before the colon.
    /// </summary>
    public void FireInterstitial(string key) => Report(NamedInterstitial, key);
    public void FireCompFetch(bool pre) => Report(Interstitial, pre ? compFetchPre : compFetchPost);
    public void FireChallengeFetch(bool pre) => Report(Interstitial, pre ? trickShotFetchPre : trickShotFetchPost);
    public void FireLocalFetch(bool pre) => ReportIfUp(Interstitial, pre ? passFetchPre : passFetchPost);
    public void FireOnlineFetch(bool pre) => ReportIfUp(Interstitial, pre ? passFetchPre : passFetchPost);
    public void FireOMPFetchPost() => ReportIfUp(Interstitial, OMPFetchPost);
    public void FireCompShown(bool pre) => Report(Interstitial, pre ? compShownPre : compShownPost);
    public void FireChallengeShown(bool pre) => Report(Interstitial, pre ? trickShotShownPre : trickShotShownPost);
    public void FireLocalShown(bool pre) => Report(Interstitial, pre ? passShownPre : passShownPost);
    public void FireExitAdShown() => Report(Interstitial, mainMenuExit);
    public void FireOMPPost() => Report(Interstitial, OMShownPost);
    public void FireVIPPost() => Report(Interstitial, VIPShownPost);
    public void FireTeamupPost() => Report(Interstitial, TeamupShownPost);
    public void FireTeamupOMPPost() => Report(Interstitial, TeamupOMPShownPost);
    public void FireTrickShotRetry() => Report(Interstitial, trickShotRetry);
    public void FireTrickShotHome() => Report(Interstitial, trickShotHome);
    public void FireTrickShotLevelSelection() => Report(Interstitial, trickShotLevelSelection);
    public void FireTrickShotPwf() => Report(Interstitial, trickShotPwf);
    public void FireTrickShotNextLevel() => Report(Interstitial, trickShotNextLevel);

    public void FireBannerAds(string screen) => Report(Banner, screen);
    public void FireBannerAdsOld(string screen) => ReportIfUp(ExitScreenBanner, screen);

    /// <summary>Hands an impression's revenue to the service at once, started or not.</summary>
    public void LogPaidAdImpression(AdValue ad, string adUnitId, string network)
    {
        // An EventForm carries one text and at most one amount, so this event with its five
        // parameters is built by hand.
        Service.LogEvent(new("paid_ad_impression",
            new("valuemicros", ad.Value), new("currency", ad.CurrencyCode), new("precision", $"{ad.Precision}"),
            new("adunitid", adUnitId), new("network", network)));
        // The parameters stand in another order here than in the event: precision comes before
        // currency. The captured copy goes without the colour tag that the log gets.
        var line = $"ANALYTICS : event: paid_ad_impression, ValueMicros: {ad.Value}, Precision: {ad.Precision}, " +
            $"Currency: {ad.CurrencyCode}, AdUnitId:{adUnitId}, Network: {network}";
        App.Log.Info("<color=magenta>" + line);
        AnalyticsLogCapture.Add(line);
    }
}
