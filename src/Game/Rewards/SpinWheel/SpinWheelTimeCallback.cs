namespace Strivane.Game;

/// <summary>When the next spin is free, and where it stops.</summary>
public sealed class SpinWheelTimeCallback
{
    public string m = "";
    public SpinWheelTime d = new();

    /// <summary>When the wait ends by this machine's clock, also while no screen counts it down.</summary>
    internal DateTime? dueAt;
}

/// <summary>Milliseconds to the next free spin, its slice, and how many more a video gives; -1 while unknown.</summary>
public sealed class SpinWheelTime
{
    public int timer = -1;
    public int index = -1;
    public int spinAgain = -1;
}
