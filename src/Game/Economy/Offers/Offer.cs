namespace Strivane.Game;

/// <summary>The timed offers of the store.</summary>
public sealed class Offer
{
    public int showBigSaleImg = 1;
    public string headingText = "";
    public WeekendOfferStartEnd weekendCashCoinCombo = new();
    public WeekendOfferStartEnd weekendEveryDayCombo = new();
    public int time_limited_offer;
    public string time_limited_offer_title = "";
    public long time_limited_offer_start;
    public long time_limited_offer_end;
    public int packRs9;

    public bool IsAnyWeekendOfferActive() =>
        weekendCashCoinCombo.IsWeekendOfferActive() || weekendEveryDayCombo.IsWeekendOfferActive() || LimitedTimeOffer.IsDisplayed;

    /// <summary>The same, but an every-day offer that has paid all its days is worth no popup.</summary>
    public bool IsAnyWeekendOfferActiveForPopup()
    {
        var isPaidOut = GameManager.Instance.dataManager.PlayerProfileData.wkOffDay == Constant.EveryDayOfferMaxDays;
        return weekendCashCoinCombo.IsWeekendOfferActive()
            || LimitedTimeOffer.IsDisplayed
            || (weekendEveryDayCombo.IsWeekendOfferActive() && !isPaidOut);
    }

    /// <summary>The window of a product of the weekend.</summary>
    public WeekendOfferStartEnd? GetOfferById(string? id) => id switch
    {
        WeekendOffers.EveryDayOffer => weekendEveryDayCombo,
        WeekendOffers.CashCoinCombo => weekendCashCoinCombo,
        _ => null,
    };
}

/// <summary>The days on which an offer is open.</summary>
public sealed class WeekendOfferStartEnd
{
    public int isActive;
    public string title = "";
    public string start = "";
    public string end = "";

    public bool IsWeekendOfferActive() => isActive != 0 && OfferTime.IsBetween(start, end);

    /// <summary>Such as "2d:03h:05m"; a minute that has begun counts.</summary>
    public string GetExpiresInText() => OfferTime.Read(end) - OfferTime.Now is { Ticks: > 0 } left
        ? Phrase.Of("_{0}d:{1}h:{2}m", left.Days, $"{left.Hours:00}", $"{left.Minutes + 1:00}")
        : Phrase.Of("_{0}d:{1}h:{2}m", 0, "00", "00");
}

/// <summary>The offer of cards for one striker.</summary>
public sealed class StrikerIAPOffer
{
    public int isActive;
    public int version;
    public int id;
    public int cardCount;
    public string startTime = "";
    public string endTime = "";
    public string offerTitle = "";
    public string offerDescription = "";
    public string offerPurchaseDescription = "";

    /// <summary>Whether the offer is open, and all its cards are of use to this player.</summary>
    public bool IsOfferActive()
    {
        var data = GameManager.Instance.dataManager;
        if (isActive == 0 || version == data.PlayerProfileData.strikerIapVersion) return false;
        if (data.equipmentDataRoot.d.strikers.ElementAtOrDefault(id) is not { active: not 0 } striker || striker.IsMaxedOut()) return false;
        var needed = striker.upgrades.Skip(striker.level).Sum(static level => (long)level.cardRequired);
        return (striker.upgrades.Count == 0 || (long)cardCount + striker.cardCount <= needed) && OfferTime.IsBetween(startTime, endTime);
    }
}
