namespace Strivane.Game;

/// <summary>The card of the weekend's coins and cash.</summary>
public sealed class WeekendOfferUI() : OfferUI("WeekendOffer")
{
    public override void Setup(WeekendOffer? entry)
    {
        base.Setup(entry);
        if (entry != null) Show(new("pack-combo", Share.Coins(entry.coins.reward), Share.Cash(entry.cash.reward)));
    }
}
