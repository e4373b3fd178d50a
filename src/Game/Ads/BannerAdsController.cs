namespace Strivane.Game;

/// <summary>The screens that have a banner advert.</summary>
public enum BannerScreen
{
    BANNER_NONE = 0, BANNER_QUEEN_CHEST = 24,
    BANNER_TRICKSHOT_LEVEL = 2,
    BANNER_OFFLINE_RESULT = 5,
    BANNER_ONLINE_RESULT = 6,
    BANNER_COMPUTER_INGAME = 10,
    BANNER_TRICKSHOT_INGAME = 11,
    BANNER_NOTIFICATION = 12,
    BANNER_ONLINE_ONE_V_ONE_INGAME = 16,
    BANNER_TUTORIAL_MATCH = 26,
}

/// <summary>Hears which screen wants its banner. Without the rules for each screen it shows none.</summary>
public static class BannerAdsController
{
    public static void onDidBannerShow(BannerScreen screen, bool isShown)
    {
        if (!isShown) App.Current.Find<AdController>()?.HideBanner(AdType.BANNER);
    }
}
