namespace Strivane.Game;

// The time-limited offer of the store. All is counted in whole minutes.
public partial class GameUtility
{
    internal ServerClock OfferClock { get; } = new();
    internal DateTime? OfferClockAtRest { get; set; }

    static Offer Offer => GameManager.Instance.dataManager.appJSONData.offer;

    /// <summary>Whether the offer has begun and isn't over.</summary>
    public static bool IsValidPromotion() =>
        Minutes(UtcNow - UTCTimestampToUTCDateTime(Offer.time_limited_offer_start)) > 0
        && Minutes(UTCTimestampToUTCDateTime(Offer.time_limited_offer_end) - UtcNow) > 0;

    public static bool IsPromotionRunning(DateTime end) =>
        Offer.time_limited_offer != 0 && IPurchaseService.Instance.IsReady && IsValidPromotion() && Minutes(end - UtcNow) > 0;

    /// <summary>Whether the offer runs and hasn't shown itself within a day.</summary>
    public static bool IsPromotionDisplay(DateTime end)
    {
        if (!IsPromotionRunning(end)) return false;
        var settings = App.Current.Settings;
        return !settings.Has(Constant.lastShowPromotionTime)
            || (UtcNow - UTCTimestampToUTCDateTime(settings.GetLong(Constant.lastShowPromotionTime))).Duration() >= TimeSpan.FromDays(1);
    }

    /// <summary>Long past when no offer is configured.</summary>
    public static DateTime GetPromotionEndDate() =>
        Offer.time_limited_offer_end == 0 ? DateTime.UnixEpoch : UTCTimestampToUTCDateTime(Offer.time_limited_offer_end);

    /// <summary>Such as "1d : 2h : 3m".</summary>
    public static string GetRemainingTimeOfPromotionEnd(DateTime end)
    {
        var minutes = Minutes(end - UtcNow);
        return Phrase.Of("_{0}d : {1}h : {2}m", minutes / 1440, minutes / 60 % 24, minutes % 60);
    }

    static long Minutes(TimeSpan time) => (long)time.TotalMinutes;
}
