using System.Text;

namespace Strivane.Stage;

/// <summary>An answer from the web; its status is 0 when none came.</summary>
public sealed record WebAnswer(int Status, byte[] Body)
{
    public WebAnswer(int status, string text) : this(status, Encoding.UTF8.GetBytes(text)) { }

    /// <summary>Why no answer came, or the status of one that isn't a success; else null.</summary>
    public string? Error { get => field ?? (Status is >= 200 and < 300 ? null : $"Status {Status}"); private init; }

    public IReadOnlyDictionary<string, string> Headers { get; init; } = new Dictionary<string, string>();

    /// <summary>It came from another address than the one asked for.</summary>
    public bool Redirected { get; init; }

    public string Text => Encoding.UTF8.GetString(Body);

    public static WebAnswer None(string why) => new(0, []) { Error = why };

    /// <summary>A header's value, however its name is written.</summary>
    public string? Header(string name) =>
        Headers.FirstOrDefault(header => header.Key.Equals(name, StringComparison.OrdinalIgnoreCase)).Value;
}
