namespace Strivane.Game;

/// <summary>The clock that a <see cref="Timer"/> goes by.</summary>
public enum TimeZone
{
    UTC,
    IST,
    SECONDS,
}
