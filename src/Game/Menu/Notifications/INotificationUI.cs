namespace Strivane.Game;

/// <summary>The view of a banner. The queue gives it its record before it wakes.</summary>
public interface INotificationUI
{
    INotification notificationScript { get; set; }

    /// <summary>Lets it leave after its record's time.</summary>
    void AutoPopOut();
}
