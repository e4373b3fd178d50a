namespace Strivane.Game;

/// <summary>
/// What one banner shows, and how it behaves in the queue. <see cref="NotificationRecord"/> does all that the kinds share.
/// </summary>
public interface INotification : IComparable<INotification>
{
    /// <summary>Chooses the view; set by who makes the record.</summary>
    NotificationType typeNotification { get; set; }

    /// <summary>Set, like <see cref="id"/>, when the queue admits the record.</summary>
    HeaderNotificationManager? managerInstance { get; set; }

    int id { get; set; }

    /// <summary>The smaller number shows first.</summary>
    int priority { get; set; }

    /// <summary>Seconds until the banner leaves by itself.</summary>
    float timerPopOut { get; set; }

    void PopInNotification();
    void PopOutNotification();
    void CreateNotification();
    void DestroyNotification();

    /// <summary>While it is false, this record waits, and so do all behind it, unless it is a challenge.</summary>
    bool CheckCanShowNotification();
}
