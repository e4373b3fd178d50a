namespace Strivane.Game;

/// <summary>A platform's tray of notifications.</summary>
public interface IReminderService
{
    /// <summary>From 33 on, a phone wants the player's leave.</summary>
    int ApiLevel { get; }

    bool IsGranted(string permission);

    /// <summary>Asks the player; one of the three is told the permission's name.</summary>
    void Request(string permission, Action<string> granted, Action<string> denied, Action<string> deniedForGood);

    void Register(ReminderChannel channel);
    void Post(Reminder reminder);

    /// <summary>Those that wait, and those that show.</summary>
    void Withdraw();
}

/// <summary>A group of reminders, which a player can switch off together. They have no badge, light or vibration.</summary>
public sealed record ReminderChannel(string Id, string Name, string Description);
