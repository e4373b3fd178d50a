namespace Strivane.Game;

/// <summary>Where a batch of log records ends.</summary>
public abstract class LogRecorder(string name) : Node(name)
{
    public abstract void RecordLog(LogDataEvents events);
}
