namespace Strivane.Game;

/// <summary>The pages of the equipment screen.</summary>
public enum EquipmentTab
{
    PUCK,
    FRAME,
    POWERUP,
    STRIKER,
    AVATAR,
    EMOJI,
    TRAIL,
}
