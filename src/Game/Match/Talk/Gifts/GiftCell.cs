namespace Strivane.Game;

/// <summary>One gift, with its price.</summary>
public sealed class GiftCell : Button
{
    readonly Image imgIcon, coinObj, cashObj;
    readonly Label txtAmount;
    GiftDetails giftDetails = new();

    public GiftCell(string name) : base(name)
    {
        Add(new Box("Ground") { Fill = Palette.Night.Fade(0.42f), Radius = 28 });
        Add(imgIcon = new Image("imgIcon") { Place = Place.Fill(18, 6, 18, 34) });
        var price = Add(new Box("Price") { Fill = Palette.Night.Fade(0.92f), Radius = 19, Place = Place.Bottom(0, 19, 100, 38) });
        price.Add(coinObj = new Image("coinObj") { Picture = "coin", Place = Place.Left(19, 0, 34, 34) });
        price.Add(cashObj = new Image("cashObj") { Picture = "cash", Place = Place.Left(21, 0, 34, 34) });
        price.Add(txtAmount = new Label("txtAmount") { Style = Letter.Badge.Centered, Place = Place.Fill(38, 0, 8, 0) });
    }

    /// <summary>Told the gift's id.</summary>
    public Signal<int> OnGiftSend { get; } = new();

    public void Setup(GiftDetails details, Picture iconSprite)
    {
        giftDetails = details;
        imgIcon.Picture = iconSprite;
        coinObj.Active = details.cType == 0;
        cashObj.Active = details.cType == 1;
        txtAmount.Color = coinObj.Active ? Palette.Coins : Palette.Cash;
        SetupAmountText(sendAll: false);
    }

    public void SetupAmountText(bool sendAll) => txtAmount.Text = $"{ScreenGift.PriceOf(giftDetails, sendAll):00}";

    protected override void OnClick()
    {
        if (Needs.Internet()) OnGiftSend.Raise(giftDetails.id);
    }

    protected override void OnStateChanged() => imgIcon.ScaleTo(Down ? 0.86f : 1, Down ? 0.08f : 0.16f, Down ? Ease.Linear : Ease.OutBack);
}
