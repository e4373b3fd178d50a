using static Strivane.Game.EquipmentItemType;

namespace Strivane.Game;

/// <summary>The grid of one kind of item: what is in use first, then what the player has, then what he is collecting.</summary>
public sealed class EquipmentWindow : Page
{
    readonly EquipmentItemType kind;
    readonly ListView<GridItem> grid;
    readonly EmptyNote note;

    /// <param name="name">The node's name.</param>
    /// <param name="panel">The screen on which the window lies.</param>
    /// <param name="kind">What it shows.</param>
    /// <param name="top">Where the cards begin in the column.</param>
    /// <param name="wideTop">The same on a wide page.</param>
    /// <param name="wideLeft">What is free there on the left.</param>
    public EquipmentWindow(string name, PanelEquipment panel, EquipmentItemType kind, float top, float wideTop, float wideLeft = Margin)
        : base(tabs: true, name)
    {
        const float margin = GridItem.Margin, side = Margin - margin;
        this.kind = kind;
        Put(grid = new("ScrollView", () => new(panel), (cell, index) => cell.Reload(Items[index], panel, kind))
        {
            Columns = 3,
            Gap = 0,
            GapX = 0,
            CellHeight = CellEquipment.HeightOf(kind) + 2 * margin,
            Padding = margin,
            Fades = true,
            Place = Place.Fill(side, top - 2 * margin, side, TabBar.Room + margin),
        }, Place.Fill(wideLeft - margin, wideTop - 2 * margin, side, 0));
        Add(note = new("Empty", "cards", "_Connect to see your equipment") { Active = false });
    }

    /// <summary>In the order of the grid.</summary>
    public List<EquipmentItemData> Items { get; private set; } = [];

    /// <summary>Shows its beginning; the order is made anew only if it is stale, so that nothing jumps under the player's hand.</summary>
    public void InstantiateCells()
    {
        var hub = GameManager.Instance;
        if (hub.IsStale(kind) || Items.Count == 0) Items = [.. Ordered(hub.dataManager)];
        hub.SetStale(kind, false);
        grid.Items = Items.Count;
        grid.Offset = 0;
        note.Active = Items.Count == 0;
    }

    /// <summary>Brings an item to the top, if it is there.</summary>
    public bool ScrollTo(int id)
    {
        var index = Items.FindIndex(item => item.id == id);
        if (index >= 0) grid.ScrollTo(grid.OffsetOf(index, GridItem.Margin));
        return index >= 0;
    }

    IEnumerable<EquipmentItemData> Ordered(DataManager data)
    {
        var items = data.equipmentDataRoot.GetEquipmentData(kind)!.Where(item => item.active != 0 && !IsOnlyInOffers(item));
        if (kind == AVATAR) return items.OrderBy(static item => item.state != EuipmentItemStatus.PURCHASED);
        var inUse = data.PlayerProfileData.Equipped(kind);
        return items
            .OrderByDescending(item => item.id == inUse)
            .ThenBy(static item => item.IsLocked)
            .ThenByDescending(static item => item.IsLocked && item.cardCount > 0);
    }

    bool IsOnlyInOffers(EquipmentItemData item) =>
        kind == STRIKER && item is { currencyType: EuipmentCurrencyType.IAP, IsLocked: true, level: < 1, cardCount: < 1 };
}
