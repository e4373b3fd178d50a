namespace Strivane.Game;

/// <summary>Whether the analytics service can run here, or why not.</summary>
public enum DependencyStatus
{
    Available,
    SwitchedOff,
    Damaged,
    Missing,
    NotPermitted,
    TooOld,
    Updating,
    Unknown,
}
