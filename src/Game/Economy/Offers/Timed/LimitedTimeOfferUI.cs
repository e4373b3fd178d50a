/*
 * Fills the card from the active pack and never reads the weekend entry, so a caller may pass
 * null. The clock of OfferUI then asks LimitedTimeOffer, each second, for the time left.
 */
namespace Strivane.Game;

/// <summary>The card of the time-limited offer.</summary>
public sealed class LimitedTimeOfferUI() : OfferUI("LimitedTimeOffer", refreshSeconds: 1)
{
    protected override bool IsOpen => LimitedTimeOffer.IsDisplayed;
    protected override string Remaining => LimitedTimeOffer.Remaining;

    public override void Setup(WeekendOffer? entry)
    {
        var itemData = LimitedTimeOffer.Pack;
        if (itemData == null)
        {
            App.Log.Info("ItemData is null");
            return;
        }
        Show(LimitedTimeOffer.GoodsOf(itemData, cashFirst: true));
        Id = itemData.id;
        BtnPurchase.Sell(Id);
    }
}
