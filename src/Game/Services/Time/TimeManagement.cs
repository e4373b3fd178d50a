namespace Strivane.Game;

/// <summary>This machine's clock, corrected by a time stamp of the server. After any time away it waits for a new stamp.</summary>
public sealed class TimeManagement() : Node("TimeManagement")
{
    public enum Status { SYNCED, WAITING_FOR_TIME_STAMP }

    public enum TimeStandards { UTC, IST }

    readonly Signal OnSyncWithServer = new();
    TimeSpan mTimeDiff; // the server's lead

    public static TimeManagement Instance => App.Current.Get<TimeManagement>();

    public Status pCurrStatus { get; private set; } = Status.WAITING_FOR_TIME_STAMP;

    public static DateTime GetDeviceTime() => GameUtility.UtcNow;

    public void RegisterOnSyncWithServerCallBack(Action aCallBack) => OnSyncWithServer.Add(this, aCallBack);
    public void UnregisterOnSyncWithServerCallBack(Action aCallBack) => OnSyncWithServer.Remove(aCallBack);

    /// <param name="aTimeStamp">Milliseconds since 1970.</param>
    public void SyncLocalTime(long aTimeStamp)
    {
        mTimeDiff = GameUtility.UtcOf(aTimeStamp) - GetDeviceTime();
        pCurrStatus = Status.SYNCED;
        OnSyncWithServer.Raise();
    }

    public DateTime GetCurrentTime(TimeStandards timeStandard = TimeStandards.UTC) =>
        timeStandard == TimeStandards.IST ? GameUtility.ConvertUTCtoIST(GetCurrentTime()) : GetDeviceTime() + mTimeDiff;

    // Whoever was away may have set the machine's clock.
    protected override void OnWake()
    {
        App.Paused.Add(this, Doubt);
        App.Focused.Add(this, Doubt);
    }

    void Doubt(bool does)
    {
        if (does) pCurrStatus = Status.WAITING_FOR_TIME_STAMP;
    }
}
