namespace Strivane.Stage;

/// <summary>Shows reminders on the desktop when their time has come. A worker keeps the time, for a minimised game has no frames.</summary>
public sealed class Reminders(App app) : IDisposable
{
    // A timer stands still while the machine sleeps, and the clock doesn't.
    static readonly TimeSpan longestWait = TimeSpan.FromMinutes(1);

    readonly List<Reminder> pending = [];
    INotifier? notifier;
    Timer? timer;

    public IReadOnlyList<Reminder> Pending { get { lock (pending) return [.. pending]; } }

    public void Schedule(Reminder reminder)
    {
        lock (pending) pending.Add(reminder);
        ShowDue();
    }

    /// <summary>Those that wait, and those that show.</summary>
    public void CancelAll()
    {
        lock (pending)
        {
            pending.Clear();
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
            foreach (var reminder in pending.FindAll(reminder => reminder.At <= now)) Show(reminder);
            pending.RemoveAll(reminder => reminder.At <= now);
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
        var left = pending.Min(static reminder => reminder.At) - app.Now;
        var wait = Math.Clamp(left.TotalMilliseconds + 1, 0, longestWait.TotalMilliseconds);
        timer = new(_ => ShowDue(), null, (int)wait, Timeout.Infinite);
    }
}
