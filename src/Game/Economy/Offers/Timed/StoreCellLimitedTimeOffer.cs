namespace Strivane.Game;

/// <summary>The time-limited offer on the store's page of offers, with its regular price. It stays as long as the offer runs.</summary>
public sealed class StoreCellLimitedTimeOffer : OfferUI
{
    public StoreCellLimitedTimeOffer(LimitedTimeOfferData itemData) : base("StoreCellLimitedTimeOffer", refreshSeconds: 1)
    {
        Title = GameManager.Instance.dataManager.appJSONData.offer.time_limited_offer_title;
        Show(LimitedTimeOffer.GoodsOf(itemData));
        PriceWidth = 340;
        Id = itemData.id;
        BtnPurchase.Sell(Id, insteadOf: itemData.discountOn);
    }

    protected override bool IsOpen => LimitedTimeOffer.IsRunning;
    protected override string Remaining => LimitedTimeOffer.Remaining;
}
