namespace Strivane.Game;

/// <summary>Hands a batch to the analytics service, as one event that is named by the batch's JSON.</summary>
public sealed class LogRecorderFirebase() : LogRecorder("LogRecorderFirebase")
{
    FirebaseManager _firebaseManagerInstance => field ??= GameManager.Instance.firebaseManager;

    public override void RecordLog(LogDataEvents events)
    {
        if (!_firebaseManagerInstance.isFirebaseInitialized) return;
        _firebaseManagerInstance.Service.LogEvent(new(events.GetJsonData(withToken: false)));
    }
}
