namespace Strivane.Game;

/// <summary>The item whose purchase was begun last.</summary>
public sealed record VideoEquipmentItemRoot(EquipmentItemType equipmentItemType = EquipmentItemType.PUCK, int id = 0);
