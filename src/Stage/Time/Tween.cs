namespace Strivane.Stage;

[Flags]
enum Tweened { Nothing = 0, X = 1, Y = 2, Scale = 4, Rotation = 8, Alpha = 16 }

/// <summary>
/// A property on its way to a value. It reports its end also when its node is hidden, and ends silently with it.
/// A later tween of the same property takes over the value, not the report.
/// </summary>
public sealed class Tween
{
    readonly double begin;
    readonly float seconds;
    readonly Func<float, float> ease;
    readonly Action<float, Tweened> set;
    readonly Tweened first;
    Tweened held;
    bool finished;
    Action? then;

    internal Tween(Node owner, Tweened what, double begin, float seconds, Func<float, float> ease, Action<float, Tweened> set)
    {
        Owner = owner;
        first = held = what;
        this.begin = begin;
        this.seconds = seconds;
        this.ease = ease;
        this.set = set;
    }

    internal Node Owner { get; }
    public bool Running { get; private set; } = true;

    /// <summary>What to call when the time is over.</summary>
    public Tween Then(Action call)
    {
        then += call;
        return this;
    }

    /// <summary>Leaves the value as it is and reports nothing.</summary>
    public void Stop() => Running = false;

    internal void Yield(Tweened what) => held &= ~what;

    /// <summary>Sets the last value now; only the report is left for the next frame.</summary>
    internal void Finish()
    {
        finished = true;
        Set(1);
    }

    void Set(float at)
    {
        if (first == Tweened.Nothing || held != Tweened.Nothing) set(at >= 1 ? 1 : ease(at), held);
    }

    internal void Step(double now)
    {
        if (!Owner.Alive) Running = false;
        if (!Running || now < begin) return;
        var at = seconds <= 0 ? 1 : (float)((now - begin) / seconds);
        var over = at >= 1 - 1e-5f;
        try
        {
            if (!finished) Set(over ? 1 : at);
            if (!over || !Running) return;
            Running = false;
            then?.Invoke();
        }
        catch (Exception fault)
        {
            Running = false;
            Owner.App.Report(Owner, fault);
        }
    }
}
