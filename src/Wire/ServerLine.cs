using System.Web;

namespace Strivane.Wire;

/// <summary>The server's end. Its owner hears <see cref="Asked"/>, and then accepts, refuses or closes it.</summary>
public sealed class ServerLine : EventLine
{
    /// <summary>Seconds from a ping to the next, and for the answer: a cut is noticed within their sum.</summary>
    public const int PingInterval = 5, PingTimeout = 5;

    /// <summary>
    /// Bytes in a client's message, at most: before he is let in, and after. The largest of a game has some 12 kB.
    /// </summary>
    public const int LargestGreeting = 1 << 10, LargestMessage = 32 << 10;

    bool asked;
    double? pingedAt;

    /// <param name="address">As the client wrote it: host, path and query.</param>
    public ServerLine(ITransport transport, Uri address) : base(transport)
    {
        var fields = HttpUtility.ParseQueryString(address.Query);
        Query = fields.AllKeys.OfType<string>().ToDictionary(static key => key, key => fields[key] ?? "");
        Host = address.Authority;
        IsSecure = address.Scheme is "https" or "wss";
        var timing = $"""
            "pingInterval":{PingInterval * 1000},"pingTimeout":{PingTimeout * 1000}
            """;
        Send(Packet.Open + $$"""{"sid":"{{Guid.NewGuid():N}}","upgrades":[],{{timing}},"maxPayload":{{LargestMessage}}}""");
    }

    public IReadOnlyDictionary<string, string> Query { get; }

    /// <summary>The host and port by which the client came in.</summary>
    public string Host { get; }

    /// <summary>He came in by HTTPS.</summary>
    public bool IsSecure { get; }

    /// <summary>The client asks to be let in.</summary>
    public event Action? Asked;

    /// <summary>Told once, however the line ends.</summary>
    public event Action? Closed;

    public void Accept()
    {
        if (!IsOpening) return;
        // First, so that a worker who reads what comes next already knows.
        Opened();
        Send(Packet.Connect + $$"""{"sid":"{{Guid.NewGuid():N}}"}""");
        Due = PingInterval;
    }

    /// <param name="json">What the client is told, such as {"message":"auto_logout"}.</param>
    public void Refuse(string json)
    {
        if (IsOpening) Send(Packet.Refusal + json);
        Close();
    }

    // Only this end says goodbye: the protocol's own server drops the events that reach it together with a client's.
    public override void Close()
    {
        if (IsOpen) Send(Packet.Disconnect);
        base.Close();
    }

    private protected override bool Take(Packet packet)
    {
        switch (packet.Head)
        {
            // A namespace of its own would stand before the JSON, and there are none.
            case Packet.Connect when !asked && !packet.Body.StartsWith('/'):
                asked = true;
                Asked?.Invoke();
                return true;
            case Packet.Pong:
                pingedAt = null;
                return true;
            default:
                return false;
        }
    }

    // Who has hung up before he was let in wants nothing more; thousands of them would keep the others waiting.
    private protected override bool IsHeardOut => IsOpen;

    private protected override bool IsSilent => IsOpen ? Age - pingedAt >= PingTimeout - Soon : base.IsSilent;

    // The client counts on a ping, also while his answer to the last one waits to be read.
    private protected override void TimeIsUp()
    {
        if (!IsOpen) return;
        pingedAt ??= Age;
        Due = PingInterval;
        Send(Packet.Ping);
    }

    private protected override void OnClosed(bool wasOpen, string? fault) => Closed?.Invoke();
}
