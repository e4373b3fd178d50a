namespace Strivane.Game;

/// <summary>From cards still missing (LOCKED) over obtainable to owned and in use.</summary>
public enum EuipmentItemStatus
{
    EQUIPED,
    PURCHASED,
    LOCKED,
    UNLOCKED,
}
