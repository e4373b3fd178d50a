namespace Strivane.Stage;

/// <summary>What a routine yields to say when it goes on.</summary>
public abstract class Wait
{
    /// <summary>Until the next frame.</summary>
    public static Wait Frame { get; } = new Condition(static () => true);

    /// <summary>Until this frame has been drawn.</summary>
    public static Wait EndOfFrame { get; } = new FrameEnd();

    public static Wait Seconds(float seconds) => new Time(seconds);

    /// <summary>Asked once a frame.</summary>
    public static Wait Until(Func<bool> holds) => new Condition(holds);

    public static Wait While(Func<bool> holds) => new Condition(() => !holds());

    /// <summary>Until the task has ended, well or not.</summary>
    public static Wait For(Task task) => new Condition(() => task.IsCompleted);

    /// <summary>Whether a routine that has waited since a moment may go on.</summary>
    internal abstract bool Over(double since, double now);

    sealed class Time(float seconds) : Wait
    {
        internal override bool Over(double since, double now) => now >= since + seconds - 1e-5;
    }

    sealed class Condition(Func<bool> holds) : Wait
    {
        internal override bool Over(double since, double now) => holds();
    }

    internal sealed class FrameEnd : Wait
    {
        internal override bool Over(double since, double now) => false;
    }
}
