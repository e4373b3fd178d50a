namespace Strivane.Game;

/// <summary>Which online match runs: the older scene or the present one.</summary>
public enum CodeBase
{
    Legacy,
    Refactored,
}
