/*
 * Turns the load results, clicks and impressions of a house card into banner events. They go
 * through Tell, so Destroy silences even an answer that is still on its way.
 */
namespace Strivane.Game;

/// <summary>A banner or rectangle of the house. Once it is destroyed, nothing more is heard of it.</summary>
sealed class HouseBanner(HouseAds house, AdType type, Action<Action<AdError?>> load, Action<AdEvent, string> heard) : IBannerView
{
    AdCard? card;
    bool isDestroyed;

    public void Load() => load(error => Tell(error == null ? AdEvent.Loaded : AdEvent.FailedToLoad, error?.Message ?? ""));

    public void Show()
    {
        // Another card would replace the reference to the first, and Hide could no longer remove
        // that one.
        if (card != null || isDestroyed) return;
        card = house.Hang(type);
        card.Clicked.Add(house, () => Tell(AdEvent.Clicked));
        house.App.Post(() => Tell(AdEvent.Impression));
    }

    public void Hide()
    {
        card?.Destroy();
        card = null;
    }

    public void Destroy()
    {
        Hide();
        isDestroyed = true;
    }

    void Tell(AdEvent happened, string more = "")
    {
        if (!isDestroyed) heard(happened, more);
    }
}
