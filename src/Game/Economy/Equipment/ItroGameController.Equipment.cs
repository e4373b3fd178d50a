namespace Strivane.Game;

// What is new among the equipment.
public sealed partial class ItroGameController
{
    /// <summary>The id of a puck or frame that was just given, until its card has shown it; else -1.</summary>
    public int isEquipmentPuckBadge = -1, isEquipmentFrameBadge = -1;
}
