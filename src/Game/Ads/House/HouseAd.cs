namespace Strivane.Game;

/// <summary>A loaded advert of the house that fills the screen until the player closes it.</summary>
sealed class HouseAd(HouseAds house, AdType type) : IFullScreenAd
{
    public string Adapter => "House";
    public bool CanShowAd { get; private set; } = true;

    public void Show(Action<AdEvent, string> heard)
    {
        var fails = !CanShowAd || house.Mood == AdNetworkMood.Fails;
        CanShowAd = false;
        if (house.Mood == AdNetworkMood.NeverAnswers) return;
        if (fails)
        {
            house.App.Post(() => heard(AdEvent.FailedToShow, "The advert can't be shown"));
            return;
        }
        house.Hang(type).Closed.Add(house, isRewarded =>
        {
            if (isRewarded) heard(AdEvent.Rewarded, "");
            heard(AdEvent.Closed, "");
        });
        house.App.Post(() =>
        {
            heard(AdEvent.Opened, "");
            heard(AdEvent.Impression, "");
        });
    }

    /// <summary>A card on the screen stays until it is closed.</summary>
    public void Destroy() => CanShowAd = false;
}
