/*
 * Shows an emoji with either its price or, once it is owned, what each use costs. A tap on the
 * price goes to PanelEquipment.Buy, and each purchase answer leads back to PurchaseItemOption,
 * which reads the item anew. The same method sets the first state at the end of the constructor,
 * when the label and the buttons it needs exist.
 */
namespace Strivane.Game;

/// <summary>One emoji, large and in motion, with the way to get it if the player hasn't.</summary>
public sealed class PanelPurchasedPreview : ItemDialog
{
    readonly EquipmentItemData eItemData;
    readonly PriceButtons price;
    readonly Label textEquiped;

    public PanelPurchasedPreview(PanelEquipment panelEquipment, EquipmentItemData emoji) : base("PanelEmojiPreview", "_PREVIEW")
    {
        Show(EquipmentItemType.EMOJI, eItemData = emoji);
        Window.Body.Add(textEquiped = new("TextEquiped")
        {
            Style = Letter.Body.Centered,
            Color = Palette.Ivory,
            Place = Place.TopWide(0, 50),
        });
        Window.Body.Add(price = new(46) { Place = Place.TopWide(0, 128) });
        price.Clicked.Add(this, () => panelEquipment.Buy(EquipmentItemType.EMOJI, emoji));
        var btnCancel = new QuietButton("BtnCancel", "_Close");
        Window.Body.Add(new ButtonRow(btnCancel));
        btnCancel.Clicked.Add(this, Close);
        // The answer isn't looked at: TakePurchase has written the new state into the inventory
        // before the signal is raised.
        SocketEquipment.Instance.delegateEquipmentPurchased.Add(this, _ => PurchaseItemOption());
        PurchaseItemOption();
    }

    /// <summary>
    /// Swings between -7 and 7, once in about 1.57 of App.Time (2 pi / 4).
    /// </summary>
    protected override void OnFrame(float time) => Figure.Rotation = 7 * (float)Math.Sin(4 * App.Time);

    void PurchaseItemOption()
    {
        price.Show(eItemData);
        textEquiped.Active = eItemData.state == EuipmentItemStatus.PURCHASED;
        // Must follow price.Show, which sets Active by the currency. The &= can only hide the
        // buttons, so an item that isn't sold here stays without them.
        price.Active &= !textEquiped.Active;
        var cost = eItemData.spend;
        // Type 0 is paid in coins and any other in cash. An amount of 0 makes the emoji free,
        // whatever the type.
        var priced = cost.type == 0 ? "_{0} coins each time" : "_{0} cash each time";
        textEquiped.Text = cost.amt > 0 ? Phrase.Of(priced, Constant.ViewFormatPrize(cost.amt)) : "_Free in every match";
    }
}
