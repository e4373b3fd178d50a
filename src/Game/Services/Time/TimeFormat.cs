namespace Strivane.Game;

/// <summary>The parts that a countdown shows.</summary>
public enum TimeFormat
{
    DAY_HOURS_MIN_SEC,
    HOURS_MIN_SEC,
    MIN_SEC,
}
