namespace Strivane.Game;

/// <summary>A countdown in whole seconds that can be paused; its owner runs it as a routine.</summary>
public sealed class TimerUI(int time)
{
    bool endTime;

    public int timeTotal => time;
    public int countDown { get; private set; }
    public bool isPaused { get; private set; }
    public TimeStatus status { get; private set; }

    public IEnumerable<Wait> StartTimer()
    {
        status = TimeStatus.Started;
        for (countDown = time; countDown >= 1; countDown--)
        {
            if (endTime)
            {
                status = TimeStatus.End;
                yield break;
            }
            if (isPaused) yield return Wait.While(() => isPaused);
            yield return Wait.Seconds(1);
        }
        status = TimeStatus.Expires;
    }

    public void PauseTime(bool pauseTime)
    {
        if (status is TimeStatus.NotStarted or TimeStatus.Expires) return;
        isPaused = pauseTime;
        status = pauseTime ? TimeStatus.Pause : TimeStatus.Started;
    }

    /// <summary>Ends the countdown at its next second.</summary>
    public void EndTime() => endTime = true;
}
