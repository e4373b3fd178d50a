namespace Strivane.Game;

/// <summary>Knows whether the VIP lounge will open, is open or is closed. Only the first configuration sets the hours.</summary>
public sealed class VipTimerHandler() : Node("VipTimerHandler")
{
    Timer? timer;
    TimerType state;

    public static VipTimerHandler Instance => App.Current.Get<VipTimerHandler>();

    public static TimerType CurrentTimerType => Instance.state;

    /// <summary>Told each new state, and each second, with the time until the next change.</summary>
    public Signal<TimerType, string> onStateChange { get; } = new();
    public Signal<string> onTickUpdate { get; } = new();

    public static void SetTimer() => Instance.Start(GameManager.Instance.dataManager.appJSONData.viplobby);

    public string GetRemainingTime() => timer == null || state == TimerType.NONE ? "00:00:00" : timer.CurrentTime().Item2;

    void Start(VipLobby hours)
    {
        if (timer != null)
        {
            App.Log.Info("The VIP timer was started already");
            return;
        }
        timer = new Timer
        {
            startDate = hours.startTime,
            endDate = hours.endTime,
            timeFormat = TimeFormat.DAY_HOURS_MIN_SEC,
            timeZone = TimeZone.IST,
            host = this,
            OnStateChange = OnStateChange,
            OnTimerTick = OnTickUpdate,
        };
        try
        {
            timer.StartTime();
        }
        catch (FormatException problem)
        {
            App.Log.Warn($"SetTimer error {problem.StackTrace}");
        }
    }

    void OnStateChange(TimerType timerType, string time) => onStateChange.Raise(state = timerType, time);

    void OnTickUpdate(string time) => onTickUpdate.Raise(time);
}
