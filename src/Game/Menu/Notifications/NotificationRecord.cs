namespace Strivane.Game;

/// <summary>What the records of all banners share. A kind adds what its view shows and, if it has one, its rule of when it may.</summary>
public abstract class NotificationRecord(int priority, float timer) : INotification
{
    HeaderNotificationManager? manager;

    public NotificationType typeNotification { get; set; }
    public int id { get; set; }
    public int priority { get; set; } = priority;
    public float timerPopOut { get; set; } = timer;

    // Not public, so that a record can be written to the log without the whole game.
    HeaderNotificationManager? INotification.managerInstance { get => manager; set => manager = value; }

    public void PopInNotification()
    {
        manager!.isNotificationInQue = true;
        CreateNotification();
    }

    public void PopOutNotification()
    {
        // A record that has gone already mustn't free the place of the next one.
        if (manager?.currentNotificationObjectQue.ContainsKey(id) != true) return;
        manager.isNotificationInQue = false;
        manager.DestroyNotificationObject(id);
    }

    public void CreateNotification() => manager!.CreateNotificationObject(this);
    public void DestroyNotification() => PopOutNotification();
    public virtual bool CheckCanShowNotification() => true;
    public int CompareTo(INotification? other) => priority.CompareTo(other?.priority);
}
