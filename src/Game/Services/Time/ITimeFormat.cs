namespace Strivane.Game;

/// <summary>Compares a clock with a window of time, and counts down to its next change.</summary>
public interface ITimeFormat
{
    (TimerType, string) GetRemainingTime(string start, string end, TimeFormat timeFormat);

    void GetUpdateMyCurrentState(
        string start, string end, TimeFormat timeFormat, Node host,
        Action<string>? onTimerTick, Action<TimerType, string>? onStateChange);
}
