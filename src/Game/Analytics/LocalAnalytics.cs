namespace Strivane.Game;

/// <summary>
/// The service of a machine that has none: reports end here, where tests and the curious can look at them. Their lines are
/// in the log and in the capture file.
/// </summary>
public sealed class LocalAnalytics : IAnalyticsService
{
    /// <summary>How the start goes: well, not at all, or later.</summary>
    public Task<DependencyStatus> Starting { get; set; } = Task.FromResult(DependencyStatus.Available);

    public bool IsCollectionEnabled { get; set; }

    /// <summary>The latest ones.</summary>
    public List<LogData> Events { get; } = [];
    public string UserId { get; private set; } = "";

    public Task<DependencyStatus> Start() => Starting;
    public void SetUserId(string id) => UserId = id;

    public void LogEvent(LogData data)
    {
        if (Events.Count >= AnalyticsLogCapture.Held) Events.RemoveAt(0);
        Events.Add(data);
    }
}
