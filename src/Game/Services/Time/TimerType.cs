namespace Strivane.Game;

/// <summary>Where a moment lies against a window of time.</summary>
public enum TimerType
{
    NONE,
    PRESENT,
    PAST,
    FUTURE,
}
