namespace Strivane.Stage;

/// <summary>
/// Shows reminders on the desktop when their time has come, one after the other. A worker keeps the time,
/// for a minimised game has no frames.
/// </summary>
public sealed class Reminders(App app) : IDisposable
{
    // A timer stands still while the machine sleeps, and the clock doesn't.
    static readonly TimeSpan longestWait = TimeSpan.FromMinutes(1);

    // Pushed ones come from outside, and may come by the thousand.
    static readonly TimeSpan pace = TimeSpan.FromSeconds(5);
    const int MostInTurn = 10;

    readonly List<Reminder> pending = [];
    INotifier? notifier;
    Timer? timer;
    DateTime lastShown;

    public IReadOnlyList<Reminder> Pending { get { lock (pending) return [.. pending]; } }

    /// <summary>One that is due and has too many before it is dropped.</summary>
    public void Schedule(Reminder reminder)
    {
        lock (pending)
        {
            var now = app.Now;
            if (reminder.At <= now && pending.Count(waiting => waiting.At <= now) >= MostInTurn) return;
            pending.Add(reminder);
        }
        ShowDue();
    }

    /// <summary>Those that wait, and those that show.</summary>
    public void CancelAll()
    {
        lock (pending)
        {
            pending.Clear();
            lastShown = default;
            SetTimer();
            notifier?.CloseAll();
        }
    }

    /// <summary>The worker's step; a test that moves the clock takes it itself.</summary>
    public void ShowDue()
    {
        lock (pending)
        {
            var now = app.Now;
            var next = pending.MinBy(static reminder => reminder.At);
            if (next != null && next.At <= now && (now - lastShown).Duration() >= pace)
            {
                pending.Remove(next);
                lastShown = now;
                Show(next);
            }
            SetTimer();
        }
    }

    /// <summary>A closed game reminds of nothing.</summary>
    public void Dispose()
    {
        CancelAll();
        notifier?.Dispose();
    }

    void Show(Reminder reminder)
    {
        app.Log.Info($"A reminder is due: {reminder.Title}");
        (notifier ??= app.Machine.Notifier?.Invoke(app.Log))?.Show(reminder, () =>
        {
            if (reminder.Clicked != null) app.Post(reminder.Clicked);
            app.Machine.RaiseWindow?.Invoke();
        });
    }

    void SetTimer()
    {
        timer?.Dispose();
        if (pending.Count == 0 || app.Machine.Notifier == null) return;
        var now = app.Now;
        var left = pending.Min(static reminder => reminder.At) - now;
        if ((now - lastShown).Duration() < pace && left < pace) left = pace;
        var wait = Math.Clamp(left.TotalMilliseconds + 1, 0, longestWait.TotalMilliseconds);
        timer = new(_ => ShowDue(), null, (int)wait, Timeout.Infinite);
    }
}
