namespace Strivane.Game;

/// <summary>The session log: ties records to the run's session id and the device, and hands them to a recorder.</summary>
public sealed class Logger : Node
{
    readonly LogRecorder _recorderFirebase = new LogRecorderFirebase(), _recorderInternalServer = new LogRecorderInternalServer();
    readonly LogRecorder[] _recorder;

    public Logger() : base("Logger")
    {
        _recorder = [Add(_recorderFirebase), Add(_recorderInternalServer)];
        Add(new SessionGenerator());
    }

    /// <summary>Returns at once. Without a login, a session id or the analytics service, the records are dropped.</summary>
    public static void LogEvent(LoggerLevel level, params LogDataEventUnit[] eventUnits)
    {
        if (GameManager.Instance.dataManager.PlayerProfileData.loginType == LoginType.None) return;
        SessionGenerator.SessionGeneratorReference.GetUniqueSessionId(id => App.Current.Get<Logger>().Record(level, eventUnits, id));
    }

    void Record(LoggerLevel level, LogDataEventUnit[] units, string sessionId)
    {
        if (!GameManager.Instance.firebaseManager.isFirebaseInitialized) return;
        App.Get<ICrashReporter>().SetCustomKey("Session Id", sessionId);
        var batch = new LogDataEvents(sessionId, SessionGenerator.DeviceId);
        foreach (var unit in units) batch.AddLogDataEventUnit(unit);
        var recorders = level switch
        {
            LoggerLevel.Firebase => [_recorderFirebase],
            LoggerLevel.InternalServer => [_recorderInternalServer],
            LoggerLevel.All => _recorder,
            _ => throw new ArgumentOutOfRangeException(nameof(level), level, null),
        };
        foreach (var recorder in recorders) recorder.RecordLog(batch);
    }
}
