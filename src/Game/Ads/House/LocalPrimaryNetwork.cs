/*
 * Answers what the game asks of the first network with house adverts. Banners and full-screen
 * adverts share the private Load, which keeps requests in a list until Initialize has succeeded
 * and then passes them straight to HouseAds.
 */
namespace Strivane.Game;

/// <summary>Plays the first advert network. A load that is asked for before its start waits until it has started.</summary>
public sealed class LocalPrimaryNetwork() : StandIn("PrimaryNetwork", Outcome.Success), IPrimaryNetwork
{
    /// <summary>
    /// Doubles as the flag of the start: null means started.
    /// </summary>
    List<Action<AdError?>>? early = [];

    HouseAds House => App.Get<HouseAds>();

    public void Initialize(Action<IReadOnlyDictionary<string, bool>> done)
    {
        Answer(() => Started(true), () => Started(false));

        void Started(bool isReady)
        {
            done(new Dictionary<string, bool> { ["House"] = isReady });
            // A failed start keeps the list, so a later Initialize that succeeds still serves it.
            if (!isReady) return;
            // Loads asked for inside done are in the list by now and go out too.
            early?.ForEach(House.Load);
            early = null;
        }
    }

    public IBannerView CreateBanner(AdType type, string adUnitId, Action<AdEvent, string> heard) =>
        new HouseBanner(House, type, Load, heard);

    public void Load(AdType type, string adUnitId, Action<IFullScreenAd?, AdError?> done) =>
        Load(error => done(error == null ? new HouseAd(House, type) : null, error));

    public void OpenAdInspector(Action<AdError?> closed)
    {
        App.Log.Info($"Ad inspector: the house {House.Mood}");
        Answer(() => closed(null), () => closed(new(1, "The inspector can't be opened")));
    }

    public void OpenMediationTest() => App.Log.Info("Mediation test: the house is the only adapter");

    void Load(Action<AdError?> done)
    {
        if (early == null) House.Load(done);
        else early.Add(done);
    }
}
