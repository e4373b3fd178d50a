using System.Collections.ObjectModel;
using System.Text;

namespace Strivane.Server;

/// <summary>An HTTP answer as plain values. A handler returns one itself for what is no JSON, such as a picture.</summary>
public sealed record Response(int Status, byte[] Body, string ContentType = Response.JsonType)
{
    public const string JsonType = "application/json; charset=utf-8";

    /// <summary>All but "Content-Type".</summary>
    public IReadOnlyDictionary<string, string> Headers { get; init; } = ReadOnlyDictionary<string, string>.Empty;

    /// <summary>See <see cref="Refused.IsForNow"/>.</summary>
    internal bool IsForNow { get; init; }

    public string Text => Encoding.UTF8.GetString(Body);
}
