namespace Strivane.Game;

/// <summary>Where reports go: a service that takes named events and knows whom they come from.</summary>
public interface IAnalyticsService
{
    /// <summary>Makes the service ready. False: it can't run here.</summary>
    Task<bool> Start();

    void LogEvent(LogData data);

    void SetUserId(string id);
}
