/*
 * Lays out one row with an amount on the left and a priced button, and passes a press on to the
 * popup that owns it. The popup sets index and storeScriptReference after construction; the texts
 * are written straight into the public labels.
 */
using Material.Icons;

namespace Strivane.Game.Modes.Legacy;

/// <summary>A row of the old store: an amount, and a button with its price.</summary>
public sealed class StorePopupScrollObj : Surface
{
    public readonly Label leftBoxNumber, buttonNumber;
    public readonly Node bestDealFlag;
    public readonly Button button;
    public int index;
    /// <summary>
    /// Null until the popup's spawning sets it; a press before then does nothing.
    /// </summary>
    public StorePopupScript? storeScriptReference;

    public StorePopupScrollObj() : base("Row", Palette.PanelChosen)
    {
        Place = Place.TopWide(0, 148, 8);
        Shadow = Palette.Low;
        var left = Add(new Node("LeftBox") { Place = Place.Fill(20, 0, 480, 0) });
        left.Add(new Image("Image") { Picture = "coins-2", Place = Place.Left(60, 0, 120, 120) });
        left.Add(leftBoxNumber = new Label("AmountBox")
        {
            Style = Letter.BannerTitle,
            Color = Palette.Coins,
            Place = Place.Fill(140, 0, 0, 0),
        });
        // Hidden until SetBestDealFlag turns it on.
        Add(bestDealFlag = new Chip("BestDeal", "_Best deal", MaterialIconKind.Star) { Active = false }).X = 48;
        Add(button = new SecondaryButton("ButtonLol") { Place = Place.Right(-130, 0, 212, 96) });
        var icon = button.Add(new Image("icon") { Picture = "cash", Place = Place.Left(56, 4, 60, 60) });
        // A child of the icon, so its place is reckoned from the icon and moves with it.
        icon.Add(buttonNumber = new Label("Text")
        {
            Style = Letter.AccountName,
            Color = Palette.Ivory,
            Place = Place.Right(66, 0, 104, 56),
        });
        button.Clicked.Add(this, OnButtonPress);
    }

    public void OnButtonPress() => storeScriptReference?.ScrollObjBtnClicked(index);
    public void SetBestDealFlag(bool active) => bestDealFlag.Active = active;

    // The old store never had a catalogue: a row takes no notice of these three.
    public void SetLeftNumber(int value) { }
    public void SetButtonNumber(int value) { }
    public void SetLeftImage() { }
}
