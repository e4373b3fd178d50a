namespace Strivane.Game;

/// <summary>
/// One kind of event: its name, the name of the text that goes with it, and how its line reads. Programs read these lines, and
/// they differ a little from event to event: so each form keeps its own.
/// </summary>
sealed record EventForm(string Event, string? Param = null)
{
    const string Alone = "ANALYTICS : event={0}";
    const string Keyed = "ANALYTICS : event={0}, param={1}, key={2}";
    const string Valued = "ANALYTICS : event={0}, param={1}, key={2}, value={3}";

    /// <summary>The captured line, where it isn't the common one; filled with event, parameter, key and value.</summary>
    public string? Line { get; init; }

    /// <summary>The line in the debug log, where it differs from the captured one.</summary>
    public string? Echo { get; init; }

    public string Before { get; init; } = "<color=magenta>";
    public string After { get; init; } = "</color>";

    /// <summary>The amount follows the text instead of leading it.</summary>
    public bool AmountLast { get; init; }

    public string CapturedLine(object? key, object? value) => string.Format(Line ?? Common(value), Event, Param, key, value);

    public string EchoedLine(object? key, object? value) =>
        Before + string.Format(Echo ?? Line ?? Common(value), Event, Param, key, value) + After;

    public LogData Data(object? key, object? value)
    {
        if (Param == null) return new(Event);
        var text = new AnalyticsParameter(Param, key ?? "");
        if (value == null) return new(Event, text);
        var amount = new AnalyticsParameter(AnalyticsParameter.Amount, value);
        return AmountLast ? new(Event, text, amount) : new(Event, amount, text);
    }

    string Common(object? value)
    {
        if (Param == null) return Alone;
        return value == null ? Keyed : Valued;
    }
}
