namespace Strivane.Game;

/// <summary>One event as the analytics service takes it.</summary>
public sealed record LogData(string eventName, params AnalyticsParameter[] parameters)
{
    public override string ToString() => $"{eventName}({string.Join(", ", parameters)})";
}

/// <summary>A named value of an event: a text or a 64-bit number.</summary>
public readonly record struct AnalyticsParameter(string Name, object Value)
{
    /// <summary>The name under which the service adds amounts up.</summary>
    public const string Amount = "value";

    public override string ToString() => $"{Name}={Value}";
}
