/*
 * Draws one chest as a button that holds a second button with the price, and passes both taps on
 * without buying anything itself. The constructor builds the parts once from the chest's data;
 * OnArrange then places them by the size at hand, so the same class serves the row of a popup and
 * the offers of the shop. A purchase goes out as an event that carries the chest, and the other
 * tap opens the info popup.
 */
namespace Strivane.Game;

/// <summary>A chest on sale. Its button buys it, and a tap on the rest tells what it holds.</summary>
sealed class UIPurchasableChest : Button
{
    const float WordsHeight = 164, LargeFrom = 400;

    readonly PurchasableChestProperty chest;
    readonly Box light;
    readonly Image picture;
    readonly Label type;
    readonly Label? pieces;

    public UIPurchasableChest(PurchasableChestProperty chest, float width) : base($"Chest{chest.name}")
    {
        this.chest = chest;
        Place = Place.At(0, 0, width, 420);
        var face = Add(RewardLook.Stage(Place.Fill()));
        face.Add(light = new Box("Light") { Fill = Palette.LampGlow });
        face.Add(picture = new Image("Picture") { Picture = UIGachaChestType.PictureOf(chest.name) });
        face.Add(type = new Label("ChestType", UIGachaChestType.TitleOf(chest.name)) { Color = Palette.Ivory });
        // A card range that is null or empty gives no label, and pieces stays null, which
        // OnArrange checks.
        if (chest.property.cardCountRange is [var least, ..])
            face.Add(pieces = new Label("Pieces", Phrase.Of("_{0}+ cards", least)) { Color = Palette.OnFestive });
        var purchaseButton = Add(new SecondaryButton("BtnBuyChest", Constant.ViewFormatPrize(chest.property.amount))
        {
            Picture = "cash",
            Spends = true,
            Place = Place.BottomWide(58, 76, 22),
        });
        purchaseButton.Clicked.Add(this, Purchase);
        Clicked.Add(this, PurchaseChestMoreInfo);
    }

    // The picture has the room that words and price leave.
    protected override void OnArrange()
    {
        var above = Height - WordsHeight;
        // At 264 by 420 there is 256 above the words, and the width decides: the picture is 174 in
        // size. The light would be 261 high and is cut to 256, so it keeps to that room.
        var size = Math.Min(0.66f * Width, 0.9f * above);
        picture.Place = Place.Top(0, -above / 2, size, size);
        light.Place = Place.Top(0, -above / 2, 1.5f * size, Math.Min(1.5f * size, above));
        // A width of exactly 400 still gets the small letters.
        var isLarge = Width > LargeFrom;
        type.Style = (isLarge ? Letter.AccountName : Letter.CardTitle).Centered;
        type.Place = Place.BottomWide(170, 1.3f * type.Style.Size, 16);
        if (pieces == null) return;
        pieces.Style = (isLarge ? Letter.Value : Letter.Caption).Centered;
        pieces.Place = Place.BottomWide(128, 1.3f * pieces.Style.Size, 16);
    }

    void Purchase()
    {
        // Without a connection the tap leaves a line in the log and raises nothing.
        if (GachaUtils.InternetAvailable()) GachaService.Instance.Events.PurchaseChestByCashEventHandler.Raise(chest);
        else App.Log.Info(" purchaseButton.onClick.AddListener");
    }

    void PurchaseChestMoreInfo()
    {
        if (GachaUtils.InternetAvailable()) ViewManager.GetView<UIPurchasableChestInfoPopup>()?.Init(chest);
        else App.Log.Info(" PurchaseChestMoreInfo");
    }
}
