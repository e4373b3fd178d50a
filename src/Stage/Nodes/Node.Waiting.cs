namespace Strivane.Stage;

// Routines end when the node is hidden; delayed calls and tweens only when it is destroyed.
public partial class Node
{
    List<Routine>? routines;

    /// <summary>Runs the steps up to their first wait at once, and the rest as their waits end.</summary>
    public Routine Run(IEnumerable<Wait> steps)
    {
        var routine = new Routine(this, steps);
        if (!Visible)
        {
            App.Log.Warn($"{Path}: a routine was started on a hidden node");
            routine.Stop();
            return routine;
        }
        (routines ??= []).Add(routine);
        App.Routines.Add(routine);
        routine.Step();
        return routine;
    }

    public void Stop(Routine? routine) => routine?.Stop();

    protected void StopAll() => EndRoutines();

    void EndRoutines()
    {
        if (routines is not { Count: > 0 } running) return;
        routines = null;
        Routine.StopAll(running);
    }

    internal void Ended(Routine routine) => routines?.Remove(routine);

    /// <summary>Calls once after so many seconds of game time, also when the node is hidden by then.</summary>
    public Delayed After(float seconds, Action call) => App.Later(new Delayed(this, call, App.Time + seconds, null));

    /// <summary>Calls again and again, on a schedule that doesn't drift.</summary>
    public Delayed Every(float interval, Action call, float? first = null) =>
        App.Later(new Delayed(this, call, App.Time + (first ?? interval), interval));

    /// <summary>Cancels all pending calls of a method on this node.</summary>
    public void Cancel(Action call)
    {
        foreach (var delayed in App.Delayed)
            if (delayed.Owner == this && delayed.Call == call) delayed.Cancel();
    }

    public void Cancel(Delayed? delayed) => delayed?.Cancel();

    public void CancelAll()
    {
        foreach (var delayed in App.Delayed)
            if (delayed.Owner == this) delayed.Cancel();
    }

    public Tween MoveTo(float x, float y, float seconds, Func<float, float>? ease = null, float delay = 0)
    {
        var fromX = X;
        var fromY = Y;
        return Animate(Tweened.X | Tweened.Y, seconds, ease, delay, (at, held) =>
        {
            if ((held & Tweened.X) != 0) X = fromX + (x - fromX) * at;
            if ((held & Tweened.Y) != 0) Y = fromY + (y - fromY) * at;
        });
    }

    public Tween ScaleTo(float to, float seconds, Func<float, float>? ease = null, float delay = 0)
    {
        var fromX = ScaleX;
        var fromY = ScaleY;
        return Animate(Tweened.Scale, seconds, ease, delay, (at, _) =>
        {
            ScaleX = fromX + (to - fromX) * at;
            ScaleY = fromY + (to - fromY) * at;
        });
    }

    public Tween ScaleTo(float from, float to, float seconds, Func<float, float>? ease = null, float delay = 0)
    {
        Scale = from;
        return ScaleTo(to, seconds, ease, delay);
    }

    /// <summary>Turns to an angle the shortest way.</summary>
    public Tween TurnTo(float degrees, float seconds, Func<float, float>? ease = null, float delay = 0)
    {
        var from = Rotation;
        var way = MathF.IEEERemainder(degrees - from, 360);
        return Animate(Tweened.Rotation, seconds, ease, delay, (at, _) => Rotation = at == 1 ? degrees : from + way * at);
    }

    public Tween FadeTo(float alpha, float seconds, Func<float, float>? ease = null, float delay = 0)
    {
        var from = Alpha;
        return Animate(Tweened.Alpha, seconds, ease ?? Ease.Linear, delay, (at, _) => Alpha = from + (alpha - from) * at);
    }

    /// <summary>Runs a number from one value to another and hands on each step.</summary>
    public Tween Count(float from, float to, float seconds, Action<float> each, Func<float, float>? ease = null, float delay = 0) =>
        Animate(Tweened.Nothing, seconds, ease, delay, (at, _) => each(at == 1 ? to : from + (to - from) * at));

    public void StopTweens()
    {
        foreach (var tween in App.Tweens)
            if (tween.Owner == this) tween.Stop();
    }

    Tween Animate(Tweened what, float seconds, Func<float, float>? ease, float delay, Action<float, Tweened> set)
    {
        foreach (var earlier in App.Tweens)
            if (earlier.Owner == this) earlier.Yield(what);
        var tween = new Tween(this, what, App.Time + delay, seconds, ease ?? Ease.Default, set);
        if (Alive) App.Tweens.Add(tween);
        if (seconds <= 0 && delay <= 0) tween.Finish();
        return tween;
    }
}
