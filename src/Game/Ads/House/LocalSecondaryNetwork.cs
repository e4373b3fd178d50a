/*
 * Serves the placements of the second network with house adverts. Load keeps a HouseAd under its
 * placement id; Show takes it out and turns its events into the started, completed and failed
 * callbacks. Banners need no stored advert: one card serves whatever id is passed.
 */
namespace Strivane.Game;

/// <summary>Plays the second advert network.</summary>
public sealed class LocalSecondaryNetwork() : StandIn("SecondaryNetwork", Outcome.Success), ISecondaryNetwork
{
    readonly Dictionary<string, HouseAd> loaded = [];
    AdCard? banner;

    public bool IsSupported { get; set; } = true;
    public bool IsInitialized { get; private set; }
    public bool IsBannerLoaded { get; private set; }

    HouseAds House => App.Get<HouseAds>();

    public void Initialize(string gameId, bool testMode, Action<AdError?> done) => Answer(() =>
    {
        IsInitialized = true;
        done(null);
    }, () => done(new(1, "The network doesn't know this game")));

    public void Load(string placementId, Action<AdError?> done) => House.Load(error =>
    {
        // A new success replaces the advert held for this id; a failure leaves the earlier one in
        // place.
        if (error == null) loaded[placementId] = new(House, IsVideo(placementId) ? AdType.VIDEO : AdType.INTERSTITIAL);
        done(error);
    });

    public void Show(string placementId, Action started, Action<ShowCompletion> completed, Action<AdError> failed)
    {
        // Taking it out makes each load good for one show.
        if (!loaded.Remove(placementId, out var ad))
        {
            App.Post(() => failed(new(1, "Nothing is loaded")));
            return;
        }
        // A video counts as skipped until Rewarded arrives, which HouseAd tells before Closed. An
        // interstitial has no reward to earn, so it starts as completed.
        var completion = IsVideo(placementId) ? ShowCompletion.Skipped : ShowCompletion.Completed;
        ad.Show((happened, more) =>
        {
            switch (happened)
            {
                case AdEvent.Opened: started(); break;
                case AdEvent.Rewarded: completion = ShowCompletion.Completed; break;
                case AdEvent.Closed: completed(completion); break;
                case AdEvent.FailedToShow: failed(new(1, more)); break;
            }
        });
    }

    public void LoadBanner(string placementId, Action<AdError?> done) => House.Load(error =>
    {
        IsBannerLoaded = error == null;
        done(error);
    });

    public void ShowBanner(string placementId) => banner ??= House.Hang(AdType.BANNER);

    public void HideBanner()
    {
        banner?.Destroy();
        // Without this, the ??= in ShowBanner would keep the destroyed card and hang no new one.
        banner = null;
    }

    static bool IsVideo(string placementId) => placementId is SecondaryAdHandler.rv_id_high or SecondaryAdHandler.rv_id_catch;
}
