/*
 * Shows one offer as a card with its own buy button, in one of two layouts. Show fills picture,
 * deal badge, amounts, items and detail from Goods, then asks for a new arrangement. OnArrange
 * compares height with width and places the same nodes either as a lying strip or as a standing
 * card, so both layouts must set each place and text style that the other changes. Title, Detail
 * and TimeLeft can be set from outside, but Show overwrites Detail, so a caller's own detail has
 * to come after it.
 */
using Material.Icons;

namespace Strivane.Game;

/// <summary>
/// An offer among others: a festive strip with picture, title, amounts, a line, and the price. Where it is higher than wide it
/// is a card, with all that from top to bottom.
/// </summary>
public class OfferStrip : Surface
{
    /// <summary>Its height as a strip, the least width of one, and how wide a popup is that has two side by side.</summary>
    public const float High = 268, Least = 800, TwoInPopup = 1800;

    const float TextLeft = 292, LineHeight = 48, AmountGap = 26;

    readonly Box glow;
    readonly Image picture;
    readonly Label txtTitle, txtDetail;
    readonly Node amounts;
    readonly Row items;
    readonly Badge deal;
    readonly Figure txtExpiresIn;

    public OfferStrip(string name) : base(name, Palette.Festive)
    {
        Radius = 40;
        EdgeLight = Palette.BrassEdge;
        Shadow = Palette.Low;
        Place = Place.TopWide(0, High);
        Add(glow = new Box("Glow") { Fill = Palette.LampLight });
        Add(picture = new Image("ImgIcon"));
        Add(txtTitle = new Label("TxtTitle") { Color = Palette.Ivory });
        Add(amounts = new Node("Amounts"));
        Add(txtDetail = new Label("TxtDetail") { Color = Palette.OnFestive });
        Add(items = new Row("Items") { Gap = 10 });
        Add(txtExpiresIn = new Figure("TxtExpiresIn", MaterialIconKind.ClockOutline, Letter.Tapped, Palette.OnFestive)
        {
            Active = false,
        });
        Add(BtnPurchase = new BuyButton(Palette.Secondary));
        Add(deal = new Badge("", height: 48) { Name = "ImgBestDeal", Active = false, X = -76, Y = -46 });
    }

    public BuyButton BtnPurchase { get; }

    public string Title { get => txtTitle.Text; set => txtTitle.Text = value; }
    public string Detail { get => txtDetail.Text; set => txtDetail.Text = value; }
    /// <summary>
    /// An empty text hides the clock too. It shares its spot with the items in both layouts.
    /// </summary>
    public string TimeLeft
    {
        get => txtExpiresIn.Text;
        set
        {
            txtExpiresIn.Text = value;
            txtExpiresIn.Active = value != "";
        }
    }

    public void Show(Goods goods)
    {
        picture.Picture = goods.Picture;
        // The sign is written by hand because Math.Abs drops it: 25 gives "+25%", -25 gives
        // "−25%". At 0 the text would be "−0%", but the next line hides the badge.
        deal.Text = $"{(goods.Deal > 0 ? '+' : '−')}{Math.Abs(goods.Deal)}%";
        deal.Active = goods.Deal != 0;
        amounts.DestroyChildren();
        items.DestroyChildren();
        foreach (var share in goods.Amounts)
        {
            var amount = amounts.Add(new Row("Amount") { Gap = 12, Place = Place.At(0, 0, 0, LineHeight) });
            amount.Add(new Figure(share.Name, new Image { Picture = share.Picture }, 44, Letter.Title, share.Color)
            {
                Text = share.Text,
                Place = Place.At(0, 0, 0, LineHeight),
            });
            if (share.Regular != "") amount.Add(new StruckLabel($"TxtRemoved{share.Name}", share.Regular, 26));
        }
        foreach (var share in goods.Items) items.Add(new Image(share.Name) { Picture = share.Picture, Place = Place.At(0, 0, 72, 72) });
        Detail = string.Join(" · ", goods.Items.Select(static share => Phrase.Say(share.Text)));
        // Last, since the layout reads the widths of the amounts and items that were just added.
        Arrange();
    }

    /// <summary>How wide the price is on a strip.</summary>
    protected float PriceWidth { get; init; } = 220;

    protected override void OnArrange()
    {
        // A square counts as a strip, because only a height greater than the width makes a card.
        if (Height > Width) StandAsCard();
        else LieAsStrip();
    }

    void LieAsStrip()
    {
        glow.Place = Place.Left(150, 0, 300, High);
        picture.Place = Place.Left(148, 0, 256, 228);
        txtTitle.Style = Letter.Rank;
        txtTitle.Place = Place.Fill(TextLeft, 22, 130, High - 72);
        amounts.Place = Place.Box(TextLeft, 76, 0, LineHeight);
        // Amounts follow each other from the left with a gap of 26: if the first is 150 wide, the
        // second starts at 176.
        var left = 0f;
        foreach (var amount in amounts.Children)
        {
            amount.Place = Place.Box(left, 0, amount.Width, LineHeight);
            left += amount.Width + AmountGap;
        }
        txtDetail.Style = Letter.Reason;
        txtDetail.Place = Place.Fill(TextLeft, 124, 24, High - 160);
        // The position is that of the middle, so half the width is added to keep the left edge at
        // TextLeft: a row 154 wide has its middle at 292 + 77 = 369.
        items.Place = Place.BottomLeft(TextLeft + items.Width / 2, 60, items.Width, 72);
        txtExpiresIn.Place = Place.BottomLeft(TextLeft + txtExpiresIn.Width / 2, 60, txtExpiresIn.Width, 40);
        BtnPurchase.TextSize = 38;
        // Half the price's width is taken off so that its right edge stays 24 from the border: 220
        // wide gives -24 - 110 = -134.
        BtnPurchase.Place = Place.BottomRight(-24 - PriceWidth / 2, 62, PriceWidth, 84);
    }

    // From the price upwards; the picture has what is left. Each amount has a line of its own, in the room of two, so that the
    // titles of several cards stand at one height.
    void StandAsCard()
    {
        BtnPurchase.TextSize = 44;
        BtnPurchase.Place = Place.BottomWide(80, 104, 28);
        items.Place = Place.Bottom(0, 192, items.Width, 72);
        txtExpiresIn.Place = Place.Bottom(0, 192, txtExpiresIn.Width, 40);
        txtDetail.Style = Letter.Caption.Centered.Wrapped;
        var words = new TextBlock(txtDetail.Text, txtDetail.Style, Width - 40);
        // The detail takes its wrapped height up to 76, and no room when empty. All that stands
        // above it moves up by this much.
        var lines = txtDetail.Text == "" ? 0 : Math.Min(76, words.Height);
        txtDetail.Place = Place.BottomWide(240 + lines / 2, lines, 20);
        const float step = LineHeight + 8;
        amounts.Place = Place.BottomWide(252 + lines + step, 2 * step);
        // Spreads the amounts evenly about the middle, first one on top. With a step of 56, one
        // amount stands at 0, and two stand at 28 and -28.
        foreach (var (at, amount) in amounts.Children.Index())
            amount.Place = Place.At(0, ((amounts.Children.Count - 1) / 2f - at) * step, amount.Width, LineHeight);
        // The upper edge of the amounts' room, which is two steps high even for one amount.
        // Without a detail it is 252 + 0 + 112 = 364, and with a detail of 76 it is 440. Title and
        // picture are placed from here.
        var above = 252 + lines + 2 * step;
        txtTitle.Style = Letter.BannerTitle.Centered;
        txtTitle.Place = Place.BottomWide(above + 36, 60, 20);
        picture.Place = Place.Fill(36, 84, 36, above + 84);
        glow.Place = picture.Place;
    }
}
