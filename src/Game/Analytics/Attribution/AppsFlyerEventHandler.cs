/*
 * Turns moments of the game into named events with text parameters and sends them through the
 * attribution service registered with the app. The static methods build and send the events; the
 * instance methods are callbacks that do nothing.
 */
using System.Globalization;
using static Strivane.Game.AFInAppEvents;

namespace Strivane.Game;

/// <summary>Tells the attribution service of a few moments: certain levels, a purchase, the start of the menu.</summary>
public sealed class AppsFlyerEventHandler
{
    /// <summary>
    /// 330 minutes are five and a half hours, so a purchase at 20:00 UTC is dated 01:30 AM on the
    /// next day, wherever the player is.
    /// </summary>
    static readonly TimeSpan reportingZone = TimeSpan.FromMinutes(330);

    static readonly Dictionary<AdType, string> adEvents = new()
    {
        [AdType.BANNER] = ADS_BANNER,
        [AdType.INTERSTITIAL] = ADS_INTERSTITIAL,
        [AdType.VIDEO] = ADS_RV,
    };

    static IAttribution Service => App.Current.Get<IAttribution>();

    public static void StaticEvent(string eventName) => Service.SendEvent(eventName, []);

    public static void AdsEvent(AdType adType)
    {
        // A type without an entry, such as the splash banner or the rectangle, sends nothing and
        // logs nothing.
        if (!adEvents.TryGetValue(adType, out var name)) return;
        App.Current.Log.Info($"AF Ads Event : {name} sent");
        StaticEvent(name);
    }

    public static void IAPEvent(string productPrice, string productTitle, string productId, string productCurrency)
    {
        var bought = GameUtility.UtcNow + reportingZone;
        // The price goes out as the text received, with a quantity of one. The date's separators
        // and AM/PM text follow the current culture.
        Service.SendEvent(PURCHASE, new()
        {
            [CURRENCY] = productCurrency,
            [REVENUE] = productPrice,
            [QUANTITY] = "1",
            [CONTENT_TYPE] = productTitle,
            [CONTENT_ID] = productId,
            [DATE_A] = bought.ToString("dd/MM/yyyy hh:mm tt", CultureInfo.CurrentCulture),
        });
    }

    public static void DeviceInfoEvent() => Service.SendEvent(DEVICE_INFO, new() { [AF_ID] = Service.InstallId, [DEVICE_ID] = Device.Id });

    // What a service may tell about the origin of an installation; the game makes no use of it.
    public static void ViewLog(string logStr) { }
    public void didReceiveConversionData(string conversionData) { }
    public void didReceiveConversionDataWithError(string error) { }
    public void onAppOpenAttribution(string validateResult) { }
    public void onAppOpenAttributionFailure(string error) { }
}
