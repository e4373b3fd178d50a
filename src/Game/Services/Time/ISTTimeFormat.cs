/*
 * Sorts a window of time into future, present or past by ServerTime, and can follow it as it
 * changes. GetUpdateMyCurrentState stores the window and callbacks, then CheckAgainAsync tells the
 * state and runs a routine on the host that ticks until the next boundary and calls
 * CheckAgainAsync again. The loop ends once the window is past. Start and end texts are compared
 * with that clock as they stand, so they must be given in its zone.
 */
using System.Globalization;

namespace Strivane.Game;

/// <summary>A window of time on the server's clock: before, in or after it, and a countdown to its next change.</summary>
public sealed class ISTTimeFormat : ITimeFormat
{
    DateTime startTime, endTime;
    TimeFormat timeFormat;
    Node? host;
    Action<string>? OnTimerTick;
    Action<TimerType, string>? OnStateChange;
    Routine? countdown;

    static DateTime Now => ServerTime.DateTimeNow;

    public (TimerType, string) GetRemainingTime(string start, string end, TimeFormat timeFormat)
    {
        var state = GetTimerType(Parse(start), Parse(end));
        // Measures to the start before the window opens, otherwise to the end, so a past window
        // gives zeros.
        return (state, GetRemainingTimeAndType(Parse(state == TimerType.FUTURE ? start : end), timeFormat));
    }

    public static string GetRemainingTimeAndType(DateTime endDateTime, TimeFormat timeFormat) =>
        GetRemainingTimeText(timeFormat, GetTimeDifference(endDateTime));

    public static TimeSpan GetTimeDifference(DateTime validateTime) => validateTime - Now;

    public static TimerType GetTimerType(DateTime start, DateTime end)
    {
        // The start belongs to the window and the end doesn't: from 10:00 to 22:00, 10:00 is
        // PRESENT and 22:00 is PAST.
        if (Now < start) return TimerType.FUTURE;
        return Now < end ? TimerType.PRESENT : TimerType.PAST;
    }

    /// <summary>The time left as two-digit numbers; whatever is larger than the format's first part is left out.</summary>
    public static string GetRemainingTimeText(TimeFormat timeFormat, TimeSpan timeRemaining)
    {
        var left = timeRemaining > TimeSpan.Zero ? timeRemaining : TimeSpan.Zero;
        // One day, 2 hours, 3 minutes and 4 seconds give 03:04, 02:03:04 or 01:02:03:04, depending
        // on the format.
        return timeFormat switch
        {
            TimeFormat.MIN_SEC => $"{left.Minutes:00}:{left.Seconds:00}",
            TimeFormat.DAY_HOURS_MIN_SEC => $"{left.Days:00}:{left.Hours:00}:{left.Minutes:00}:{left.Seconds:00}",
            _ => $"{left.Hours:00}:{left.Minutes:00}:{left.Seconds:00}",
        };
    }

    /// <summary>Tells the state of the window now and at each change, and each second the time left until the next one.</summary>
    public void GetUpdateMyCurrentState(
        string start, string end, TimeFormat timeFormat, Node host,
        Action<string>? onTimerTick, Action<TimerType, string>? onStateChange)
    {
        startTime = Parse(start);
        endTime = Parse(end);
        this.timeFormat = timeFormat;
        this.host = host;
        OnTimerTick = onTimerTick;
        OnStateChange = onStateChange;
        CheckAgainAsync();
    }

    public void StopTimer() => countdown?.Stop();

    void CheckAgainAsync()
    {
        StopTimer();
        var state = GetTimerType(startTime, endTime);
        var change = state == TimerType.FUTURE ? startTime : endTime;
        OnStateChange?.Invoke(state, GetRemainingTimeAndType(change, timeFormat));
        if (state == TimerType.PAST) return;
        var next = host!.Run(WaitForCompletionAsync(change));
        // A routine that has already ended has called CheckAgainAsync itself, which may have
        // stored a later countdown; keeping the ended one would leave StopTimer nothing to stop.
        if (!next.Ended) countdown = next;
    }

    IEnumerable<Wait> WaitForCompletionAsync(DateTime change)
    {
        for (var text = ""; ;)
        {
            var remaining = GetTimeDifference(change);
            // On the last tick the text isn't renewed, so listeners get the last positive time
            // again rather than zeros.
            if (remaining > TimeSpan.Zero) text = GetRemainingTimeText(timeFormat, remaining);
            OnTimerTick?.Invoke(text);
            if (remaining <= TimeSpan.Zero) break;
            yield return Wait.Seconds(1);
        }
        CheckAgainAsync();
    }

    /// <summary>
    /// The invariant culture reads 03/04 as 4 March on any machine. A text that is no date throws a
    /// FormatException.
    /// </summary>
    static DateTime Parse(string time) => DateTime.Parse(time, CultureInfo.InvariantCulture);
}
