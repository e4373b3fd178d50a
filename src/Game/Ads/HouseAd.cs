/*
 * Carries one type of advert through its life. Load moves the status to REQUESTED and, after a
 * delay, to LOADED or FAILED_TO_LOAD; Show spends a loaded advert on a card, and End reports how
 * that card closed. Strips go another way: ShowStrip and HideStrip hang and remove the card but
 * leave the status loaded, so a strip can return without a new load.
 */
namespace Strivane.Game;

/// <summary>The advert of one type that the house's network holds, those who wait for it, and its card on the screen.</summary>
sealed class HouseAd(HouseAdHandler network, AdType type)
{
    /// <summary>
    /// An advert must keep to one callback type, as Delegate.Combine throws on a mix.
    /// </summary>
    Delegate? loading, showing;
    AdStatus status;
    AdCard? card;

    public bool IsLoaded => status == AdStatus.LOADED;

    /// <summary>Where a banner hangs at the moment.</summary>
    public AdHandlerPlacements ShownAt { get; private set; } = AdHandlerPlacements.NONE;

    public void Load(Delegate? callback)
    {
        if (IsLoaded)
        {
            Tell(callback, AdStatus.LOADED);
            return;
        }
        // Removing first means that a callback which asks twice is told the outcome once.
        loading = Delegate.Combine(Delegate.Remove(loading, callback), callback);
        // Read before the status is overwritten. Whoever joins a running request shares its timer
        // and outcome.
        var pending = status == AdStatus.REQUESTED;
        status = AdStatus.REQUESTED;
        Tell(callback, AdStatus.REQUESTED);
        if (pending) return;
        // The mood counts as it is when the load is asked for; a change during the wait doesn't
        // alter the outcome.
        var outcome = network.Mood == AdNetworkMood.Serves ? AdStatus.LOADED : AdStatus.FAILED_TO_LOAD;
        network.After(network.Mood == AdNetworkMood.NeverAnswers ? network.Patience : network.LoadTime, () =>
        {
            var waiting = loading;
            // Cleared before the telling, so a callback that loads again after a failure isn't
            // wiped from the new round.
            loading = null;
            Tell(waiting, status = outcome);
        });
    }

    /// <summary>Puts the card over everything until the player closes it; a video's reward comes before its end.</summary>
    public void Show(Delegate? callback)
    {
        // A refusal leaves the status alone, so a loaded advert can be tried again.
        if (card != null || !IsLoaded || network.Mood is AdNetworkMood.Fails or AdNetworkMood.NeverAnswers)
        {
            network.After(network.Mood == AdNetworkMood.NeverAnswers ? network.Patience : 0, () => Tell(callback, AdStatus.FAILED_TO_SHOW));
            return;
        }
        showing = callback;
        status = AdStatus.OPENED;
        card = network.App.Root.Add(new AdCard(type));
        card.Closed.Add(network, End);
        // The field is read when the timer fires, so a Forget before then silences this.
        network.After(0, () => Tell(showing, AdStatus.OPENED));
    }

    void End(bool rewarded)
    {
        card = null;
        // A load asked for while the card was up has already moved the status on, and CLOSED would
        // overwrite its result.
        if (status == AdStatus.OPENED) status = AdStatus.CLOSED;
        if (rewarded) Tell(showing, AdStatus.REWARDED);
        // Read only after REWARDED, whose listener may have called Forget. Clearing it before
        // CLOSED lets that listener start another show.
        var listener = showing;
        showing = null;
        Tell(listener, AdStatus.CLOSED);
    }

    public void ShowStrip(AdHandlerPlacements placement)
    {
        if (!IsLoaded) return;
        card ??= network.App.Root.Add(new AdCard(type));
        Hang(placement);
    }

    public void HideStrip()
    {
        card?.Destroy();
        card = null;
        Hang(AdHandlerPlacements.NONE);
    }

    void Hang(AdHandlerPlacements placement)
    {
        ShownAt = placement;
        var shown = placement != AdHandlerPlacements.NONE;
        if (type == AdType.BANNER) AdController.instance.isBannerShowing = shown;
        if (type == AdType.RECTANGLE) AdController.instance.isRectBannerShowing = shown;
    }

    /// <summary>Gives up what is held; a card on the screen stays until it is closed.</summary>
    public void Drop()
    {
        // A load still under way isn't cancelled.
        if (IsLoaded) status = AdStatus.NONE;
    }

    public void Forget(Delegate callback)
    {
        loading = Delegate.Remove(loading, callback);
        showing = Delegate.Remove(showing, callback);
    }

    static void Tell(Delegate? callback, AdStatus status)
    {
        if (callback is VideoStatusEvent video) video(status);
        if (callback is InterstitialStatusEvent interstitial) interstitial(status);
    }
}
