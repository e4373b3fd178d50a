/*
 * Builds the screens on which adverts and the consent question can be looked at. The full-screen
 * kinds are bare cards, while the others open a menu panel first and act once it is there.
 */
namespace Strivane.Game;

/// <summary>Each kind of advert in its place, and the question before them.</summary>
static class AdPreviews
{
    static HouseAds House => App.Current.Get<HouseAds>();

    [Preview("consent")]
    static Node Consent() => InMenu(MainMenuUIPanelState.MainMenuScreen, static () => App.Current.Get<AdConsentCMP>().Ask());

    [Preview("ad-video")]
    static Node Video() => new AdCard(AdType.VIDEO);

    [Preview("ad-interstitial")]
    static Node Interstitial() => new AdCard(AdType.INTERSTITIAL, 1);

    [Preview("ad-banner")]
    static Node Banner() => InMenu(MainMenuUIPanelState.GameTypePannel, static () => House.Hang(AdType.BANNER));

    [Preview("ad-rectangle")]
    static Node Rectangle()
    {
        // Consent comes before the menu because AdPriorities finds no rectangle while the question
        // is pending.
        LocalConsent.Allow(App.Current.Settings);
        // Makes AdPriorities read the rectangle's sequence from the configuration instead of its
        // built-in one.
        GameManager.Instance.isAppJSONDataFetched = true;
        GameManager.Instance.dataManager.appJSONData.ads_setting.starterPackAds.rect = 0;
        House.LoadTime = 0;
        return InMenu(MainMenuUIPanelState.PanelQuit, static () => { });
    }

    static Node InMenu(MainMenuUIPanelState panel, Action then)
    {
        GameManager.Instance.isGameRunning = true;
        var menu = new MenuScene();
        // Waits 0.15 seconds before using the panel's instance, which must exist by then.
        menu.After(0.15f, () =>
        {
            LoadUnloadOnlineModePannel.GetInstance()!.OnlineTransitionToState(panel, isblackBgOn: false, argFlash: true);
            then();
        });
        return menu;
    }
}
