namespace Strivane.Game;

/// <summary>Makes room for the banner of an online match or the first match from its start, so that the board doesn't move under a hand.</summary>
public sealed class UIAdSetting(bool is2v2Mode = false, bool isTutorial = false) : Node("UIAdSetting")
{
    /// <summary>The first match goes by the switch of two against two.</summary>
    internal bool MakesRoom => IsAllowed && !AdController.instance.CheckForNoAdsPurchase() && !AdController.instance.IsConsentPending;

    bool IsAllowed => BannerAdValidator.CanShowBannerAd(
        is2v2Mode || isTutorial ? BannerScreen.BANNER_ONLINE_TWO_V_TWO_INGAME : BannerScreen.BANNER_ONLINE_ONE_V_ONE_INGAME, true);

    protected override void OnShow()
    {
        App.Get<HouseAds>().Room.Match = this;
        if (!IsAllowed) BannerAdsController.onDidBannerShow(BannerScreen.BANNER_NONE, false);
    }
}
