namespace Strivane.Game;

/// <summary>A window of time with a countdown, as the VIP lounge shows its opening hours.</summary>
public sealed class Timer
{
    public string startDate = "", endDate = "";
    public TimeFormat timeFormat;
    public TimeZone timeZone;
    public required Node host;
    public Action<TimerType, string>? OnStateChange;
    public Action<string>? OnTimerTick;
    ITimeFormat isTTimeFormat = new ISTTimeFormat();

    public void StartTime()
    {
        if (timeZone == TimeZone.IST)
            isTTimeFormat.GetUpdateMyCurrentState(startDate, endDate, timeFormat, host, OnTimerTick, OnStateChange);
    }

    /// <summary>Begins afresh; a countdown already running goes on.</summary>
    public void EndTime()
    {
        if (timeZone == TimeZone.IST) isTTimeFormat = new ISTTimeFormat();
    }

    public (TimerType, string) CurrentTime() =>
        timeZone == TimeZone.IST ? isTTimeFormat.GetRemainingTime(startDate, endDate, timeFormat) : (TimerType.NONE, "");

    public TimerType CurrentState() => CurrentTime().Item1;
}
