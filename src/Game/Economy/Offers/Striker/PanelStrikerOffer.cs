/*
 * Shows the striker offer from the app's settings on an OfferSheet, with a stage of its own in
 * place of a picture. The text and the striker come from strikerIAPOffer, while the product to buy
 * comes from the store data. GoodsOf is shared with the success panel, so that both describe the
 * cards alike.
 */
namespace Strivane.Game;

/// <summary>Offers a pack of cards for one striker.</summary>
public sealed class PanelStrikerOffer : PriorityPanel
{
    static readonly (string Word, string Picture)[] rarities = [("Common", "card-common"), ("Rare", "card-rare"), ("Epic", "card-epic")];

    readonly BuyButton btnBuy = new(Palette.Primary) { TextSize = 56 };
    readonly OfferSheet sheet;

    public PanelStrikerOffer()
    {
        Add(sheet = new OfferSheet("_Special offer", btnBuy));
        sheet.Close!.Clicked.Add(this, OnClickBack);
    }

    static GameManager Hub => GameManager.Instance;

    /// <summary>So many cards of a striker.</summary>
    internal static Goods GoodsOf(int striker, int cards)
    {
        var item = Hub.dataManager.equipmentDataRoot.GetEquipmentOnId(EquipmentItemType.STRIKER, striker);
        // An unknown striker gives index -1, and an index outside the list gives a pair of nulls.
        // The word then becomes "" and the picture "cards"; a card value of 1 gives "Rare".
        var (word, picture) = rarities.ElementAtOrDefault(item?.card ?? -1);
        var text = Phrase.Of("_{0} : Pack of {1} pieces", Phrase.Say(word ?? ""), cards);
        return new(Hub.dataManager.GetSpriteStriker(striker), new Share("Cards", picture ?? "cards", text, item?.title ?? ""));
    }

    protected override void OnShow()
    {
        var offer = Hub.dataManager.appJSONData.strikerIAPOffer;
        var product = Hub.StoreData.strikerOffer.FirstOrDefault();
        Hub.doneThisRun.Add(State);
        if (offer.offerTitle != "") sheet.Title = offer.offerTitle;
        sheet.Show(GoodsOf(offer.id, offer.cardCount), new StrikerOfferStage(offer.id, isBought: false));
        sheet.Line = offer.offerDescription;
        // Without a product from the store the offer still shows, but can't be bought.
        btnBuy.Active = product != null;
        if (product != null) btnBuy.Sell(product.id);
        // A successful purchase leaves by the same handler as the cross.
        SessionManager.Instance.onIapSuccessful.AddWhileShown(this, OnClickBack);
    }
}
