namespace Strivane.Stage;

/// <summary>Where notifications are shown. Any thread may call, and no call waits.</summary>
public interface INotifier : IDisposable
{
    /// <summary>Shows it now. A click is told on any thread.</summary>
    void Show(Reminder reminder, Action clicked);

    /// <summary>Takes back all that still show.</summary>
    void CloseAll();
}
