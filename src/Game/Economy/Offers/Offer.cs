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

    /// <summary>Whether an offer is worth its popup; without the store's clock none has begun.</summary>
    public bool IsAnyWeekendOfferActiveForPopup() => false;
}

/// <summary>The days on which an offer is open.</summary>
public sealed class WeekendOfferStartEnd
{
    public int isActive;
    public string title = "";
    public string start = "";
    public string end = "";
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

    /// <summary>Whether the offer is open to this player; without the store's clock it hasn't begun.</summary>
    public bool IsOfferActive() => false;
}
