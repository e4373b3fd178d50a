/*
 * Shows one item and up to three chests to buy. Init builds the item's cell anew at each call,
 * then ShowChests fills the row from the configuration at hand, and the server is asked if that
 * holds no chests. The answer comes back through PurchasableChestConfigResponse, which runs
 * ShowChests again, so that chests can take the place of the spinner. Buying is left to the
 * chests' own buttons.
 */
using Material.Icons;

namespace Strivane.Game;

/// <summary>A locked item, how far its cards have come, and the chests on sale.</summary>
sealed class UIProChestPurchaseView : PopupView
{
    const float ItemHeight = 260, Left = 272, Wide = 524;

    readonly Well cell = new("Item") { Radius = 36, Place = Place.TopWide(0, ItemHeight) };
    readonly Row chestParent = new("Chests") { Gap = 16, Place = Place.Top(0, 0, 0, 420) };

    public UIProChestPurchaseView() : base("BuyChest", "_Find its cards")
    {
        Window.Body.Gap = 28;
        Window.Body.Add(cell);
        Window.Body.Add(chestParent);
        Window.Body.Add(new Label("Note", "_Chests hold cards of the lobbies you have won in.")
        {
            Style = Letter.Caption.Centered,
            Color = Palette.Muted,
            Place = Place.TopWide(0, 40),
        });
    }

    static DataManager Data => GameManager.Instance.dataManager;

    public void Init(EquipmentItemType kind, int id)
    {
        cell.DestroyChildren();
        // SetStrikerPowerInfo adds to this height, so it is set back here; otherwise the cell
        // would grow from one item to the next.
        cell.Height = ItemHeight;
        cell.Add(new ItemPicture("Picture") { Place = Place.Left(150, 0, 180, 180) }).Show(kind, id);
        // An item that isn't found leaves the cell with its picture alone.
        if (Data.equipmentDataRoot.GetEquipmentOnId(kind, id) is { } item) Describe(item);
        ShowChests();
        if (Service.pChestBoxConfig.d.chests.Count == 0) Service.API.GetChestConfig(Service.pChestBoxConfig.d.version);
        ViewManager.Show(this);
    }

    protected override void OnWake() => Service.Events.PurchasableChestConfigResponse.Add(this, ShowChests);

    void ShowChests()
    {
        chestParent.DestroyChildren();
        // Three chests of 264 with two gaps of 16 take 824 of the popup's width.
        foreach (var chest in Service.pChestBoxConfig.d.chests.Take(3)) chestParent.Add(new UIPurchasableChest(chest, 264));
        // No chests at hand means a spinner in the row; the next call clears it with the rest.
        if (chestParent.Children.Count == 0) chestParent.Add(new Spinner("Loading"));
    }

    void Describe(EquipmentItemData item)
    {
        var from = Phrase.Of("_From {0} on", Phrase.Say(GachaUtils.LobbyName(item.lobbyId)));
        cell.Add(new Label("Name", item.title) { Style = Letter.ItemTitle, Color = Palette.Ivory, Place = Place.Box(Left, 34, Wide, 70) });
        cell.Add(new Label("From", from) { Style = Letter.SmallBody, Color = Palette.Muted, Place = Place.Box(Left, 106, Wide, 44) });
        cell.Add(new CardProgress { Place = Place.Box(Left, 176, Wide, 44) }).SetProgressValue(item, item.cardRequired, isAnimate: false);
        // The powers shown are those of the first upgrade. An item with no upgrades keeps the cell
        // at its plain height.
        if (item.upgrades is [var first, ..]) SetStrikerPowerInfo(first);
    }

    void SetStrikerPowerInfo(EquipmentUpgrade level)
    {
        cell.Height += StrikerAttributes.Tall + 16;
        cell.Add(new StrikerAttributes(Palette.Muted) { Place = Place.Box(Left, 246, Wide, StrikerAttributes.Tall) }).Show(level);
        if (!level.trajectory) return;
        cell.Add(new Figure("Trajectory", MaterialIconKind.Check, Letter.Stat, Palette.Mint)
        {
            Text = "_Trajectory",
            Place = Place.Box(150, 324, 0, 40),
        });
    }
}
