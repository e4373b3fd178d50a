namespace Strivane.Server;

/// <summary>What a handler returns in place of its bare data, when the envelope has more to say than "done".</summary>
public sealed record Reply(object? Data = null)
{
    public int Status { get; init; } = 200;
    public string Message { get; init; } = "";

    /// <summary>A number; some answers want a text.</summary>
    public object Flag { get; init; } = 0;

    public Dictionary<string, string>? Headers { get; init; }
}
