namespace Strivane.Game;

/// <summary>A locked item, how far its cards have come, and the chests on sale.</summary>
sealed class UIProChestPurchaseView : Dialog
{
    public UIProChestPurchaseView(EquipmentItemType kind, int id) : base("BuyChest", "_Find its cards")
    {
        Window.Body.Gap = 28;
        var stage = Window.Body.Add(new Well("Item") { Radius = 36, Place = Place.TopWide(0, 260) });
        stage.Add(new ItemPicture("Picture") { Place = Place.Left(150, 0, 180, 180) }).Show(kind, id);
        if (GameManager.Instance.dataManager.equipmentDataRoot.GetEquipmentOnId(kind, id) is { } item) Describe(stage, item);
        var row = Window.Body.Add(new Row("Chests") { Gap = 16, Place = Place.Top(0, 0, 0, 420) });
        foreach (var chest in GachaService.Instance.pChestBoxConfig.d.chests.Take(3)) row.Add(new UIPurchasableChest(chest, 264));
        Window.Body.Add(new Label("Note", "_Chests hold cards of the lobbies you have won in.")
        {
            Style = Letter.Caption.Centered,
            Color = Palette.Muted,
            Place = Place.TopWide(0, 40),
        });
        Outside.Add(this, Close);
    }

    static void Describe(Node stage, EquipmentItemData item)
    {
        var lobby = GameManager.Instance.dataManager.onlineLobbyRoot.d.values.ElementAtOrDefault(Math.Max(0, item.lobbyId - 1))?.name ?? "";
        stage.Add(new Label("Name", item.title) { Style = Letter.ItemTitle, Color = Palette.Ivory, Place = Place.Box(300, 34, 490, 70) });
        stage.Add(new Label("From", RewardLook.Term("_From {0} on", lobby)) { Style = Letter.SmallBody, Color = Palette.Muted, Place = Place.Box(300, 106, 490, 44) });
        stage.Add(new CardProgress { Place = Place.Box(304, 176, 480, 44) }).SetProgressValue(item, item.cardRequired, isAnimate: false);
        if (item.upgrades is not [var first, ..]) return;
        stage.Height += StrikerAttributes.Tall + 16;
        stage.Add(new StrikerAttributes(Palette.Muted) { Place = Place.Box(272, 246, 524, StrikerAttributes.Tall) }).Show(first);
    }
}
