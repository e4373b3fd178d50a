namespace Strivane.Game;

/// <summary>A place in the grid of the equipment screen: it shows whichever item has scrolled there.</summary>
public sealed class GridItem : Node
{
    /// <summary>The room round each card, in which its frame and shadow lie.</summary>
    public const float Margin = 12;

    readonly CellEquipment equipment;

    public GridItem(PanelEquipment panel)
    {
        Add(equipment = new CellEquipment { Place = Place.Fill(Margin, Margin, Margin, Margin) });
        equipment.AddCallback(panel.OnLockedCellClicked);
        equipment.Clicked.Add(this, () => panel.OnCellClicked(equipment));
    }

    public void Reload(EquipmentItemData item, PanelEquipment panel, EquipmentItemType itemType)
    {
        Name = $"{itemType}_{item.id}";
        equipment.Rebind(item.id, itemType, panel);
    }
}
