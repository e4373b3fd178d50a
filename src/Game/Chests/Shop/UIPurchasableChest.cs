namespace Strivane.Game;

/// <summary>A chest on sale. Its button buys it, and a tap on the rest tells what it holds.</summary>
sealed class UIPurchasableChest : Button
{
    public UIPurchasableChest(PurchasableChestProperty chest, float width) : base($"Chest{chest.name}")
    {
        Place = Place.At(0, 0, width, 420);
        var face = Add(RewardLook.Stage(Place.Fill()));
        face.Lit(UIGachaChestType.PictureOf(chest.name), width * 0.66f, 128);
        face.Line("ChestType", UIGachaChestType.TitleOf(chest.name), Letter.CardTitle, Palette.Ivory, 250);
        if (chest.property.cardCountRange is [var least, ..]) face.Line("Pieces", RewardLook.Term("_{0}+ cards", least), Letter.Caption, Palette.OnFestive, 292);
        Add(BuyButton(chest)).Place = Place.BottomWide(58, 76, 22);
        Clicked.Add(this, () => GachaService.Instance.pSystem?.Add(new UIPurchasableChestInfoPopup(chest)));
    }

    public static PushButton BuyButton(PurchasableChestProperty chest)
    {
        var buy = new SecondaryButton("BtnBuyChest", $"{chest.property.amount}") { Picture = "cash" };
        buy.Clicked.Add(buy, () => GachaService.Instance.pSystem?.OnPurchaseChestByCash(chest));
        return buy;
    }
}
