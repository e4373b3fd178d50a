namespace Strivane.Stage;

/// <summary>
/// Steps with waits between them. It moves at most once a frame, except that one that waits for another goes on
/// as that ends, and it ends for good when its node is hidden or destroyed.
/// </summary>
public sealed class Routine : Wait
{
    static readonly IEnumerator<Wait> none = Enumerable.Empty<Wait>().GetEnumerator();

    Node owner;
    IEnumerator<Wait> steps;
    Wait? wait;
    double since;
    int movedAt = -1;
    bool stepping;
    List<Routine>? waiting;

    internal Routine(Node owner, IEnumerable<Wait> steps)
    {
        this.owner = owner;
        this.steps = steps.GetEnumerator();
    }

    public bool Ended { get; private set; }

    /// <summary>Ends the routine; one that stops itself still finishes its step.</summary>
    public void Stop()
    {
        if (Ended) return;
        Ended = true;
        if (!stepping) Close();
    }

    /// <summary>Ends several at once: none goes on because another of them has ended.</summary>
    internal static void StopAll(IReadOnlyList<Routine> routines)
    {
        foreach (var routine in routines) routine.Ended = true;
        foreach (var routine in routines)
            if (!routine.stepping) routine.Close();
    }

    internal override bool Over(double since, double now) => Ended;

    internal void Resume(int beat, double now, bool frameEnd)
    {
        if (Ended || stepping || wait is Routine || wait is FrameEnd != frameEnd || (movedAt == beat && !frameEnd)) return;
        try
        {
            if (!frameEnd && !wait!.Over(since, now)) return;
        }
        catch (Exception fault)
        {
            owner.App.Report(owner, fault);
            Stop();
            return;
        }
        Step();
    }

    internal void Step()
    {
        var app = owner.App;
        stepping = true;
        movedAt = app.Beat;
        since = app.Time;
        try
        {
            do
            {
                if (steps.MoveNext()) wait = steps.Current ?? Frame;
                else Ended = true;
            }
            while (!Ended && wait is Routine { Ended: true });
            if (!Ended && wait is Routine other) (other.waiting ??= []).Add(this);
        }
        catch (Exception fault)
        {
            Ended = true;
            app.Report(owner, fault);
        }
        stepping = false;
        if (Ended) Close();
    }

    void Close()
    {
        owner.Ended(this);
        try { steps.Dispose(); }
        catch (Exception fault) { owner.App.Report(owner, fault); }
        // Whoever keeps an ended routine keeps nothing of what it worked on.
        var others = waiting;
        owner = owner.App.Root;
        steps = none;
        wait = null;
        waiting = null;
        if (others == null) return;
        foreach (var next in others)
            if (!next.Ended) next.Step();
    }
}
