namespace Strivane.Stage;

/// <summary>A call that waits for its time, once or again and again. Only its node's end or Cancel stops it.</summary>
public sealed class Delayed
{
    // A shorter one would have its call repeated without end in a single frame.
    const double ShortestStep = 1e-3;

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
            if (interval is { } step) Due = step >= ShortestStep ? Due + step : now + ShortestStep;
            else Pending = false;
            try { Call(); }
            catch (Exception fault) { Owner.App.Report(Owner, fault); }
        }
        while (Pending && Due <= now);
    }
}
