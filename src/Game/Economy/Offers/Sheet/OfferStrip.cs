using Material.Icons;

namespace Strivane.Game;

/// <summary>An offer among others: a festive strip with picture, title, amounts, a line, and the price.</summary>
public class OfferStrip : Surface
{
    public const float High = 268;
    const float TextLeft = 292;

    readonly Image picture;
    readonly Label txtTitle, txtDetail;
    readonly Row amounts, items;
    readonly Badge deal;
    readonly Figure txtExpiresIn;

    public OfferStrip(string name) : base(name, Palette.Festive)
    {
        Radius = 40;
        EdgeLight = Palette.BrassEdge;
        Shadow = Palette.Low;
        Place = Place.TopWide(0, High);
        Add(new Box("Glow") { Fill = Palette.LampLight, Place = Place.Left(150, 0, 300, High) });
        Add(picture = new Image("ImgIcon") { Place = Place.Left(148, 0, 256, 228) });
        Add(txtTitle = new Label("TxtTitle")
        {
            Style = Letter.Rank,
            Color = Palette.Ivory,
            Place = Place.Fill(TextLeft, 22, 130, High - 72),
        });
        Add(amounts = new Row("Amounts") { Gap = 12, Place = Place.TopLeft(TextLeft, -100, 0, 48) });
        Add(txtDetail = new Label("TxtDetail")
        {
            Style = Letter.Reason,
            Color = Palette.OnFestive,
            Place = Place.Fill(TextLeft, 124, 24, High - 160),
        });
        Add(items = new Row("Items") { Gap = 10, Place = Place.BottomLeft(TextLeft, 60, 0, 72) });
        Add(txtExpiresIn = new Figure("TxtExpiresIn", MaterialIconKind.ClockOutline, Letter.Tapped, Palette.OnFestive)
        {
            Active = false,
            Place = Place.BottomLeft(TextLeft, 60, 0, 40),
        });
        Add(BtnPurchase = new BuyButton(Palette.Secondary) { TextSize = 38, Place = Place.BottomRight(-134, 62, 220, 84) });
        Add(deal = new Badge("", height: 48) { Name = "ImgBestDeal", Active = false, X = -76, Y = -46 });
    }

    public BuyButton BtnPurchase { get; }

    public string Title { get => txtTitle.Text; set => txtTitle.Text = value; }
    public string Detail { get => txtDetail.Text; set => txtDetail.Text = value; }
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
        deal.Text = $"{(goods.Deal > 0 ? '+' : '−')}{Math.Abs(goods.Deal)}%";
        deal.Active = goods.Deal != 0;
        amounts.DestroyChildren();
        items.DestroyChildren();
        foreach (var share in goods.Amounts)
        {
            amounts.Add(new Figure(share.Name, new Image { Picture = share.Picture }, 44, Letter.Title, share.Color)
            {
                Text = share.Text,
                Place = Place.At(0, 0, 0, 48),
            });
            if (share.Regular != "") amounts.Add(new StruckLabel($"TxtRemoved{share.Name}", share.Regular, 26));
            amounts.Add(new Node("Gap") { Place = Place.At(0, 0, 2, 0) });
        }
        foreach (var share in goods.Items) items.Add(new Image(share.Name) { Picture = share.Picture, Place = Place.At(0, 0, 72, 72) });
        Detail = string.Join(" · ", goods.Items.Select(static share => Phrase.Say(share.Text)));
    }
}
