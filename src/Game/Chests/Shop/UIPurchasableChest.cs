namespace Strivane.Game;

/// <summary>A chest on sale. Its button buys it, and a tap on the rest tells what it holds.</summary>
sealed class UIPurchasableChest : Button
{
    readonly PurchasableChestProperty chest;

    public UIPurchasableChest(PurchasableChestProperty chest, float width) : base($"Chest{chest.name}")
    {
        this.chest = chest;
        Place = Place.At(0, 0, width, 420);
        var face = Add(RewardLook.Stage(Place.Fill()));
        face.Lit(UIGachaChestType.PictureOf(chest.name), width * 0.66f, 128);
        face.Line("ChestType", UIGachaChestType.TitleOf(chest.name), Letter.CardTitle, Palette.Ivory, 250);
        if (chest.property.cardCountRange is [var least, ..])
            face.Line("Pieces", Phrase.Of("_{0}+ cards", least), Letter.Caption, Palette.OnFestive, 292);
        var purchaseButton = Add(new SecondaryButton("BtnBuyChest", $"{chest.property.amount}")
        {
            Picture = "cash",
            Place = Place.BottomWide(58, 76, 22),
        });
        purchaseButton.Clicked.Add(this, Purchase);
        Clicked.Add(this, PurchaseChestMoreInfo);
    }

    void Purchase()
    {
        if (GachaUtils.InternetAvailable()) GachaService.Instance.Events.PurchaseChestByCashEventHandler.Raise(chest);
        else App.Log.Info(" purchaseButton.onClick.AddListener");
    }

    void PurchaseChestMoreInfo()
    {
        if (GachaUtils.InternetAvailable()) ViewManager.GetView<UIPurchasableChestInfoPopup>()?.Init(chest);
        else App.Log.Info(" PurchaseChestMoreInfo");
    }
}
