namespace Strivane.Game;

/// <summary>Which matches are played: the older ones, on rigid bodies, or the present ones.</summary>
public enum CodeBase
{
    Legacy,
    Refactored,
}
