namespace Strivane.Game;

/// <summary>Where reports go: a service that takes named events and knows whom they come from.</summary>
public interface IAnalyticsService
{
    bool IsCollectionEnabled { get; set; }

    /// <summary>Makes the service ready, if it can run here.</summary>
    Task<DependencyStatus> Start();

    void LogEvent(LogData data);

    void SetUserId(string id);
}
