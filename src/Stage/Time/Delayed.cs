namespace Strivane.Stage;

/// <summary>A call that waits for its time, once or again and again. Only its node's end or Cancel stops it.</summary>
public sealed class Delayed
{
    readonly float? interval;

    internal Delayed(Node owner, Action call, double due, float? interval)
    {
        Owner = owner;
        Call = call;
        Due = due;
        this.interval = interval;
    }

    internal Node Owner { get; }
    internal Action Call { get; }
    internal double Due { get; private set; }
    public bool Pending { get; private set; } = true;

    public void Cancel() => Pending = false;

    internal void Fire(double now)
    {
        do
        {
            if (!Owner.Alive) Pending = false;
            if (!Pending) return;
            if (interval is { } step) Due = step > 0 ? Due + step : now + 1e-3;
            else Pending = false;
            try { Call(); }
            catch (Exception fault) { Owner.App.Report(Owner, fault); }
        }
        while (Pending && Due <= now);
    }
}
