using System.Globalization;

namespace Strivane.Game;

/// <summary>Counts down to a moment by this machine's clock. The moment is stored under an id, so a later run can go on with it.</summary>
public class DeviceTimer(string name = "DeviceTimer") : Node(name)
{
    string mId = "";
    DateTime mEndTime;
    TimeSpan mCurrTimeSpan;
    Routine? counting;
    bool mIsRunning;

    public string END_TIME { get => App.Settings.GetString(Key); private set => App.Settings.Set(Key, value); }

    protected virtual DateTime Now => TimeManagement.GetDeviceTime();

    /// <summary>Stops the countdown while the clock can't be trusted.</summary>
    protected virtual bool Waits => false;

    string Key => $"{mId}_endtime_1";

    /// <param name="aDuration">Seconds.</param>
    /// <param name="aCallBack">Told at the end.</param>
    /// <param name="id">What the end is stored under.</param>
    public void StartTimer(double aDuration, Action? aCallBack, string id)
    {
        mId = id;
        mEndTime = Now.AddSeconds(aDuration);
        END_TIME = mEndTime.ToString("O", CultureInfo.InvariantCulture);
        Begin(aCallBack);
    }

    /// <summary>Goes on with a stored countdown; false when there is none.</summary>
    public bool ResumeTimer(string id, Action? aCallBack)
    {
        mId = id;
        if (!DateTime.TryParse(END_TIME, CultureInfo.InvariantCulture, DateTimeStyles.RoundtripKind, out var end)) return false;
        mEndTime = end;
        Begin(aCallBack);
        return true;
    }

    /// <summary>Ends the countdown without a word, and forgets it.</summary>
    public void DeleteTimer()
    {
        Halt();
        App.Settings.Delete(Key);
    }

    public bool GetIsTimerRunning() => mIsRunning;

    /// <summary>As of the last whole second.</summary>
    public TimeSpan GetRemainingTime() => mCurrTimeSpan;

    protected virtual void Begin(Action? finished)
    {
        Halt();
        mIsRunning = true;
        mCurrTimeSpan = mEndTime - Now;
        var steps = Run(CountDown(finished));
        counting ??= steps; // a countdown of no length has ended already, and its end may have started the next one
    }

    protected virtual void OnSecond() { }

    protected void Halt()
    {
        Stop(counting);
        counting = null;
        mIsRunning = false;
    }

    protected override void OnHide() => Halt();

    IEnumerable<Wait> CountDown(Action? finished)
    {
        while (true)
        {
            if (Waits) yield return Wait.While(() => Waits);
            mCurrTimeSpan = mEndTime - Now;
            if (mCurrTimeSpan <= TimeSpan.Zero) break;
            OnSecond();
            yield return Wait.Seconds(1);
        }
        // Forgotten first, so that whoever hears of the end can start it anew.
        mCurrTimeSpan = TimeSpan.Zero;
        DeleteTimer();
        finished?.Invoke();
    }
}
