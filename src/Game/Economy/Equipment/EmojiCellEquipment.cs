/*
 * Shows one emoji in a grid cell that is used again for others as the list scrolls. The
 * constructor builds the parts once, and Show fills them from the emoji that has arrived and keeps
 * it for the tap.
 */
namespace Strivane.Game;

/// <summary>An emoji in the grid, with what sending it costs. A tap shows it large.</summary>
public sealed class EmojiCellEquipment : Button
{
    readonly ItemPicture icon;
    readonly Label title, cost;
    readonly Image currency;
    readonly CardFace face;
    EquipmentItemData item = new();

    public EmojiCellEquipment(PanelEquipment panel)
    {
        const float margin = GridItem.Margin;
        Add(face = new CardFace { Place = Place.Fill(margin, margin, margin, margin) });
        Add(icon = new("Icon") { Place = Place.Top(0, -102, 140, 140) });
        Add(title = new("Title") { Style = Letter.SmallTitle.Centered, Color = Palette.Ivory, Place = Place.BottomWide(92, 40, 24) });
        var row = Add(new Row("Cost") { Gap = 8, Place = Place.Bottom(0, 48, 0, 40) });
        row.Add(currency = new("Currency") { Place = Place.At(0, 0, 34, 34) });
        row.Add(cost = new("Text") { Style = Letter.Tab, SnugTo = 180, Place = Place.At(0, 0, 0, 40) });
        // Reads the field when tapped, so it opens the emoji shown now and not the one the cell
        // began with.
        Clicked.Add(this, () => panel.PreviewEmoji(item));
    }

    public void Show(EquipmentItemData emoji)
    {
        item = emoji;
        Name = $"EMOJI_{emoji.id}";
        title.Text = emoji.title;
        icon.Show(EquipmentItemType.EMOJI, emoji.id);
        var isOwned = emoji.state == EuipmentItemStatus.PURCHASED;
        face.Mood = isOwned ? CardMood.Plain : CardMood.Locked;
        // Owned with an amount of 50 shows the currency and 50; owned with 0 shows "_Free" without
        // a currency; one not owned says where it comes from, whatever its amount.
        currency.Active = isOwned && emoji.spend.amt > 0;
        currency.Picture = emoji.spend.type == 0 ? "coin" : "cash";
        if (currency.Active) ShowCost(Constant.ViewFormatPrize(emoji.spend.amt), Palette.Coins);
        else if (isOwned) ShowCost("_Free", Palette.Mint);
        else ShowCost(emoji.currencyType == EuipmentCurrencyType.SEASON_PASS ? "_Season pass" : "_Not yours yet", Palette.Muted);
    }

    void ShowCost(string text, SkiaSharp.SKColor color)
    {
        cost.Text = text;
        cost.Color = color;
    }
}
