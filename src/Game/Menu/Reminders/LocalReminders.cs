namespace Strivane.Game;

/// <summary>The desktop's tray. A desktop asks nobody's leave; with a phone's level, the outcome is the player's answer.</summary>
public sealed class LocalReminders() : StandIn("Reminders", Outcome.Success), IReminderService
{
    bool isRefused;

    public int ApiLevel { get; set; }

    /// <summary>Who refuses, also chooses not to be asked again.</summary>
    public bool RefusesForGood { get; set; }

    public ReminderChannel? Channel { get; private set; }

    public bool IsGranted(string permission) => ApiLevel < NotificationScheduler.AskingLevel;

    public void Request(string permission, Action<string> granted, Action<string> denied, Action<string> deniedForGood) =>
        Answer(() => granted(permission), () =>
        {
            isRefused = true;
            (RefusesForGood ? deniedForGood : denied)(permission);
        });

    public void Register(ReminderChannel channel) => Channel = channel;

    public void Post(Reminder reminder)
    {
        if (!isRefused) App.Reminders.Schedule(reminder);
    }

    public void Withdraw() => App.Reminders.CancelAll();
}
