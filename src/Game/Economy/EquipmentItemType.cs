namespace Strivane.Game;

/// <summary>The kinds of equipment.</summary>
public enum EquipmentItemType
{
    PUCK,
    FRAME,
    STRIKER,
    AVATAR,
    EMOJI,
    TRAIL,
    NONE = 100,
}
