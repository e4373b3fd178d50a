namespace Strivane.Game;

/// <summary>The kinds of adverts.</summary>
public enum AdType
{
    BANNER,
    RECTANGLE,
    INTERSTITIAL,
    VIDEO,
    APP_OPEN,
    Banner_SPLASH, // the banner of the start-up screen
}
