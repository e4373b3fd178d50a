namespace Strivane.Wire;

/// <summary>
/// The client's end, for one attempt. It tells "connect" before any event and "disconnect" when an open line ends. An attempt
/// that comes to nothing tells "error" with {"code", "message"}, unless its owner closed it.
/// </summary>
public sealed class ClientLine(ITransport transport) : EventLine(transport)
{
    /// <summary>The codes of "error". The message of a refusal is the server's own JSON, as a text.</summary>
    public const int Failed = 5, Refused = 7;

    const string StandardPath = "/socket.io/";

    double? longestSilence;
    string? refusal;

    /// <summary>The WebSocket's address for an http, https, ws or wss address; null for anything else.</summary>
    public static Uri? Locate(string address, IEnumerable<KeyValuePair<string, string>> query)
    {
        if (!Uri.TryCreate(address, UriKind.Absolute, out var uri) || uri.Scheme is not ("http" or "https" or "ws" or "wss")) return null;
        var fields = query.Select(static field => $"&{Uri.EscapeDataString(field.Key)}={Uri.EscapeDataString(field.Value)}");
        var path = uri.AbsolutePath == "/" ? StandardPath : uri.AbsolutePath;
        var scheme = uri.Scheme is "https" or "wss" ? "wss" : "ws";
        return new($"{scheme}://{uri.Authority}{path}?EIO=4&transport=websocket{string.Concat(fields)}");
    }

    private protected override bool Take(Packet packet)
    {
        switch (packet.Head)
        {
            case Packet.Open when longestSilence == null:
                longestSilence = ReadSilence(packet);
                if (longestSilence != null) Send(Packet.Connect);
                return longestSilence != null;
            case Packet.Ping when longestSilence is { } seconds:
                Send(Packet.Pong);
                if (IsOpen) Due = seconds;
                return true;
            case Packet.Connect when IsOpening && longestSilence is { } seconds:
                Due = seconds;
                Opened();
                Tell(new(Connect));
                return true;
            case Packet.Refusal when IsOpening:
                End(refusal = packet.Body);
                return true;
            default:
                return false;
        }
    }

    private protected override void OnClosed(bool wasOpen, string? fault)
    {
        var code = refusal == null ? Failed : Refused;
        if (wasOpen) Tell(new(Disconnect, Packet.Quote(fault ?? "Closed")));
        else if (fault != null) Tell(new(Error, $$"""{"code":{{code}},"message":{{Packet.Quote(fault)}}}"""));
    }

    static double? ReadSilence(Packet open)
    {
        try
        {
            return open.ReadBody(static told =>
                (told.GetProperty("pingInterval").GetDouble() + told.GetProperty("pingTimeout").GetDouble()) / 1000);
        }
        catch (FormatException) { return null; }
    }
}
