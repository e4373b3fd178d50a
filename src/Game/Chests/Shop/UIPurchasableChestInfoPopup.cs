namespace Strivane.Game;

/// <summary>What a chest on sale holds.</summary>
sealed class UIPurchasableChestInfoPopup : Dialog
{
    public UIPurchasableChestInfoPopup(PurchasableChestProperty chest) : base("ChestInfo", UIGachaChestType.TitleOf(chest.name))
    {
        Window.Body.Gap = 28;
        Window.Body.Add(RewardLook.Stage(Place.TopWide(0, 360))).Lit(UIGachaChestType.PictureOf(chest.name), 320, 180);
        Window.Body.Add(new ChestRewardRows(chest.property));
        Window.Body.Add(new ButtonRow(UIPurchasableChest.BuyButton(chest)));
        Outside.Add(this, Close);
    }
}
