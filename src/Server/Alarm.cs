namespace Strivane.Server;

/// <summary>Work that waits for its moment.</summary>
public sealed class Alarm
{
    readonly Desk desk;

    internal Alarm(Desk desk, DateTime due, long number, Action work)
    {
        this.desk = desk;
        Due = due;
        Number = number;
        Work = work;
    }

    public DateTime Due { get; }

    /// <summary>Of two for the same moment, the one that was set first comes first.</summary>
    internal long Number { get; }

    /// <summary>Null once it is cancelled.</summary>
    internal Action? Work { get; private set; }

    /// <summary>Takes effect only if the piece of work that asks for it ends well.</summary>
    public void Cancel() => desk.Then(() =>
    {
        var work = Work;
        var wasSet = desk.Forget(this);
        Work = null;
        desk.IfUnstored(() =>
        {
            Work = work;
            if (wasSet) desk.Remember(this);
        });
    });
}
