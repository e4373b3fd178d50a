namespace Strivane.Game;

/// <summary>The rarity of a card.</summary>
public enum EuipmentCardStatus
{
    COMMON,
    RARE,
    EPIC,
}
