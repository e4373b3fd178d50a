namespace Strivane.Game;

/// <summary>
/// Makes room for the banner of an online match, the first match or the sandbox from its start, so that the board doesn't move
/// under a hand.
/// </summary>
public sealed class UIAdSetting(bool is2v2Mode = false, bool isTutorial = false) : Node("UIAdSetting")
{
    /// <summary>The screen whose switch it goes by; the first match takes that of two against two.</summary>
    public BannerScreen Screen { get; init; } =
        is2v2Mode || isTutorial ? BannerScreen.BANNER_ONLINE_TWO_V_TWO_INGAME : BannerScreen.BANNER_ONLINE_ONE_V_ONE_INGAME;

    internal bool MakesRoom => IsAllowed && !AdController.instance.CheckForNoAdsPurchase() && !AdController.instance.IsConsentPending;

    bool IsAllowed => BannerAdValidator.CanShowBannerAd(Screen, true);

    protected override void OnShow()
    {
        App.Get<HouseAds>().Room.Match = this;
        if (!IsAllowed) BannerAdsController.onDidBannerShow(BannerScreen.BANNER_NONE, false);
    }

    protected override void OnDestroy()
    {
        var room = App.Find<HouseAds>()?.Room;
        if (room?.Match == this) room.Match = null;
    }
}
