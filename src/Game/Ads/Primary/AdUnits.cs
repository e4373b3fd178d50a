namespace Strivane.Game;

/// <summary>The ids of our places at the first network.</summary>
static class AdUnits
{
    const string Publisher = "strivane", Sample = "sample";

    /// <summary>
    /// Each place has its own. Of the network's samples one serves for all strips and boxes, one for the app-open advert, and one for
    /// the rest.
    /// </summary>
    public static string Of(AdType type, AdHandlerPlacements placement = AdHandlerPlacements.PrimaryHigh)
    {
        if (!AdController.instance.useTestIds) return $"{Publisher}/{10 * ((int)type + 1) + (int)placement:D10}";
        var sample = type switch { AdType.INTERSTITIAL or AdType.VIDEO => 2, AdType.APP_OPEN => 3, _ => 1 };
        return $"{Sample}/{sample:D10}";
    }
}
