using System.Diagnostics;
using System.Net;
using Strivane.Wire;

namespace Strivane.Server;

/// <summary>An HTTP request as plain values; <paramref name="Target"/> is its path with the query.</summary>
public sealed record Request(string Method, string Target)
{
    /// <summary>No body may be longer.</summary>
    public const int Largest = 256 << 10;

    /// <summary>The only "Origin" that is let in: with any other a web page is calling.</summary>
    public const string OwnOrigin = "http://127.0.0.1:3000";

    /// <summary>What anything here reads of a request's headers, Kestrel and its WebSockets too. The doors forget the others.</summary>
    public static readonly HashSet<string> HeadersRead = new(StringComparer.OrdinalIgnoreCase)
    {
        "Accept", "Accept-Language", "Authorization", "Connection", "Content-Length", "Content-Type", "Expect", "Host", "Idempotency-Key",
        "Origin", "Sec-WebSocket-Key", "Sec-WebSocket-Version", "Transfer-Encoding", "Upgrade", "X-Forwarded-For", "X-Forwarded-Proto",
        VoiceLine.ChannelHeader, VoiceLine.TokenHeader,
    };

    /// <summary>With which its sender calls, perhaps to a proxy that speaks HTTPS for the server.</summary>
    public string Scheme { get; init; } = Uri.UriSchemeHttp;

    public IReadOnlyDictionary<string, string> Headers { get; init; } = new Dictionary<string, string>();
    public byte[] Body { get; init; } = [];

    /// <summary>It comes from this machine, and not through a proxy on it.</summary>
    public bool Loopback { get; init; }

    /// <summary>The address of the machine that it comes from; empty for this one, whose programs have no bounds.</summary>
    public string Sender { get; init; } = "";

    /// <summary>At which of its addresses the sender has reached this server; null if he may have called another one.</summary>
    public IPEndPoint? Reached { get; init; }

    public string Path => Target.Split('?', 2)[0];
    public string Query => Target.Split('?', 2) is [_, var query] ? query : "";
    public bool Foreign => Header("Origin") is not ("" or OwnOrigin);

    /// <summary>This server, as its sender calls it.</summary>
    public Uri Server => Uri.TryCreate($"{Scheme}://{Header("Host")}", UriKind.Absolute, out var called) ? called : new(OwnOrigin);

    /// <summary>A header by its name in any case; empty if there is none.</summary>
    public string Header(string name)
    {
        Debug.Assert(HeadersRead.Contains(name));
        foreach (var (key, value) in Headers)
            if (key.Equals(name, StringComparison.OrdinalIgnoreCase)) return value;
        return "";
    }
}
