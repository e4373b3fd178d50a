namespace Strivane.Game;

/// <summary>A stored countdown by the server's time, which setting the machine's clock doesn't shorten.</summary>
public sealed class GlobalTimer() : DeviceTimer("GlobalTimer")
{
    Action? OnTimerReached;
    DateTime callBackDateTime;

    protected override DateTime Now => TimeManagement.Instance.GetCurrentTime();
    protected override bool Waits => TimeManagement.Instance.pCurrStatus == TimeManagement.Status.WAITING_FOR_TIME_STAMP;

    /// <summary>Calls once on the way, if the countdown lasts that long.</summary>
    public void GetCallBackAfter(double seconds, Action callBack)
    {
        callBackDateTime = Now.AddSeconds(seconds);
        OnTimerReached = callBack;
    }

    /// <summary>Stops counting; the end stays stored.</summary>
    public void StopGlobalTimer() => Halt();

    protected override void Begin(Action? finished)
    {
        OnTimerReached = null;
        base.Begin(finished);
    }

    protected override void OnSecond()
    {
        var reached = OnTimerReached;
        if (reached == null || Now <= callBackDateTime) return;
        OnTimerReached = null;
        reached();
    }
}
