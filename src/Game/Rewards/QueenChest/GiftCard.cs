/*
 * Draws one amount on a framed card, whose currency is fixed when it is made. SetCardData must run
 * before the card is shown: it picks the heap by amount and currency, and writes 400 as "+400".
 */
namespace Strivane.Game;

/// <summary>A card out of the queen chest: its coins, or its cash.</summary>
sealed class GiftCard : Surface
{
    readonly bool isCash;
    readonly Image picture;
    readonly Label value;

    public GiftCard(string name, bool isCash) : base(name, Palette.PanelChosen)
    {
        this.isCash = isCash;
        Radius = 44;
        Border = Palette.Brass;
        BorderWidth = 8;
        Place = Place.At(0, 0, 420, 540);
        picture = this.Lit(null, 270, 196);
        value = this.Line("CardValue", "", Letter.Amount, RewardLook.ColorOf(isCash), 408);
        this.Line("CardName", isCash ? "CASH" : "COINS", Letter.CardTitle, Palette.OnPlate, 480);
    }

    public void SetCardData(int amount)
    {
        picture.Picture = RewardLook.Heap(amount, isCash);
        value.Text = $"+{amount}";
    }
}
