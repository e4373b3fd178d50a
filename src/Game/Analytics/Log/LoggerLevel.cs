namespace Strivane.Game;

/// <summary>Where a batch of log records goes.</summary>
public enum LoggerLevel
{
    Firebase,
    InternalServer,
    All,
}
