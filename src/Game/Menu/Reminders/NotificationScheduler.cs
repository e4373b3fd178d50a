namespace Strivane.Game;

/// <summary>Reminds the player of what has become ready.</summary>
public sealed class NotificationScheduler() : Node("NotificationScheduler")
{
    public static NotificationScheduler Instance => App.Current.Get<NotificationScheduler>();

    /// <summary>The player has come by the reminder of the spin wheel.</summary>
    public bool WOFRecieved { get; set; }
}
