namespace Strivane.Game;

/// <summary>What a <see cref="TimerUI"/> is doing.</summary>
public enum TimeStatus
{
    NotStarted,
    Started,
    Pause,
    End,
    Expires,
}
