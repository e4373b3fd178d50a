namespace Strivane.Game;

/// <summary>A countdown in whole seconds that can be paused; its owner runs it as a routine.</summary>
public sealed class TimerUI(int time)
{
    bool endTime;

    public int totalTime => time;
    public int currentTime { get; private set; }
    public bool IsTimePaused { get; private set; }
    public TimeStatus CurrentStatus { get; private set; }

    public IEnumerable<Wait> StartTimer()
    {
        CurrentStatus = TimeStatus.Started;
        for (currentTime = time; currentTime >= 1; currentTime--)
        {
            if (endTime)
            {
                CurrentStatus = TimeStatus.End;
                yield break;
            }
            if (IsTimePaused) yield return Wait.While(() => IsTimePaused);
            yield return Wait.Seconds(1);
        }
        CurrentStatus = TimeStatus.Expires;
    }

    public void PauseTime(bool pauseTime)
    {
        if (CurrentStatus is TimeStatus.NotStarted or TimeStatus.Expires) return;
        IsTimePaused = pauseTime;
        CurrentStatus = pauseTime ? TimeStatus.Pause : TimeStatus.Started;
    }

    /// <summary>Ends the countdown at its next second.</summary>
    public void EndTime() => endTime = true;
}
