using System.Globalization;

namespace Strivane.Server;

/// <summary>When the timed offers are on sale, by the configuration that the games show them by.</summary>
sealed class OfferWindows(RemoteConfiguration configuration)
{
    const string Combo = "com.strivane.weekendcashcoincombooffer";

    /// <summary>The configuration writes its dates in Indian Standard Time.</summary>
    static readonly TimeSpan zone = TimeSpan.FromMinutes(330);

    sealed record Dates(int isActive, string start, string end);
    sealed record Offers(Dates weekendCashCoinCombo, Dates weekendEveryDayCombo,
        int time_limited_offer, long time_limited_offer_start, long time_limited_offer_end);
    sealed record StrikerOffer(int isActive, int version, string startTime, string endTime);
    sealed record Listed(string id);

    public int StrikerVersion => Striker.version;

    StrikerOffer Striker => configuration.Read<StrikerOffer>("strikerIAPOffer");

    /// <summary>Null for a product that is always on sale.</summary>
    public OfferWindow? Of(Product product)
    {
        if (product.Striker >= 0) return Window(new(Striker.isActive, Striker.startTime, Striker.endTime));
        var offers = configuration.Read<Offers>("offer");
        if (product.Days > 0) return Window(offers.weekendEveryDayCombo);
        if (product.Id == Combo) return Window(offers.weekendCashCoinCombo);
        return Tables.Read<Listed[]>("InventoryData_AndroidCoin", "d.timeLimitedOffer").Any(offer => offer.id == product.Id)
            ? new(offers.time_limited_offer != 0, Moment(offers.time_limited_offer_start), Moment(offers.time_limited_offer_end))
            : null;
    }

    static OfferWindow Window(Dates dates) =>
        TryRead(dates.start, out var start) && TryRead(dates.end, out var end)
            ? new(dates.isActive != 0, start - zone, end - zone)
            : new(false, default, default);

    static bool TryRead(string date, out DateTime moment) => DateTime.TryParse(date, CultureInfo.InvariantCulture, out moment);

    // Ten digits are seconds, thirteen milliseconds.
    static DateTime Moment(long stamp) => DateTime.UnixEpoch.AddMilliseconds(stamp < 10_000_000_000 ? stamp * 1000 : stamp);
}

/// <summary>The time of one offer, in UTC.</summary>
sealed record OfferWindow(bool IsOn, DateTime Start, DateTime End)
{
    public bool IsOpenAt(DateTime moment) => IsOn && Start < moment && moment < End;
}
