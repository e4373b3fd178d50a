namespace Strivane.Game;

/// <summary>The slots of the networks, two to each: the high one is tried first, the catch one is its fallback.</summary>
public enum AdHandlerPlacements
{
    NONE = -1, // as an argument: the slot found last
    PrimaryHigh,
    PrimaryCatch,
    SecondaryHigh,
    SecondaryCatch,
    TertiaryNet,
}
