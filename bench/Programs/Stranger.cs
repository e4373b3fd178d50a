using System.Net.Sockets;
using System.Text;
using System.Text.Json.Nodes;
using System.Text.RegularExpressions;

namespace Strivane.Bench;

/// <summary>
/// A connection of somebody who has no game and knows only the wire. The server is told from which address he comes, as a proxy
/// would tell it.
/// </summary>
sealed class Stranger : IDisposable
{
    readonly TcpClient connection = new() { NoDelay = true };
    readonly byte[] buffer = new byte[16 << 10];
    string heard = "";

    Stranger() { }

    public static async Task<Stranger> Call(Served server, CancellationToken ending)
    {
        var stranger = new Stranger();
        try
        {
            await stranger.connection.ConnectAsync("127.0.0.1", new Uri(server.Address).Port, ending);
            return stranger;
        }
        catch
        {
            stranger.Dispose();
            throw;
        }
    }

    public static byte[] Get(string target, string address, string headers = "") =>
        Encoding.ASCII.GetBytes($"GET {target} HTTP/1.1\r\nHost: 127.0.0.1\r\nX-Forwarded-For: {address}\r\n{headers}\r\n");

    /// <param name="key">The "Idempotency-Key".</param>
    public static byte[] Post(string path, string address, string json, string key = "") => Encoding.ASCII.GetBytes(
        $"POST /api/v5{path} HTTP/1.1\r\nHost: 127.0.0.1\r\nX-Forwarded-For: {address}\r\nContent-Type: application/json\r\n"
        + $"Idempotency-Key: {key}\r\nContent-Length: {json.Length}\r\n\r\n{json}");

    public async Task Send(byte[] bytes, CancellationToken ending) => await connection.GetStream().WriteAsync(bytes, ending);

    /// <summary>The status and the body.</summary>
    public async Task<(int Status, string Body)> Ask(byte[] request, CancellationToken ending)
    {
        await Send(request, ending);
        while (!heard.Contains("\r\n\r\n")) await Read(ending);
        var start = heard.IndexOf("\r\n\r\n", StringComparison.Ordinal) + 4;
        var length = Regex.Match(heard[..start], @"Content-Length: (\d+)") is { Success: true } told ? int.Parse(told.Groups[1].Value) : 0;
        while (heard.Length < start + length) await Read(ending);
        var status = int.Parse(heard.AsSpan(9, 3));
        var body = heard[start..(start + length)];
        heard = heard[(start + length)..];
        return (status, body);
    }

    /// <summary>Signs in, and answers the token; null if he isn't let in.</summary>
    public async Task<string?> SignIn(string address, CancellationToken ending, string? facebook = null)
    {
        var path = facebook == null ? "/guest_login" : "/facebook_login";
        var name = facebook == null ? "" : $$""","s_facebook_id":"{{facebook}}","fb_access_token":"any" """;
        var login = Post(path, address, $$"""{"s_did":"{{Guid.NewGuid():N}}","isNewDevice":1{{name}}}""");
        var (status, body) = await Ask(login, ending);
        return status < 300 ? (string?)JsonNode.Parse(body)!["d"]!["s_access_token"] : null;
    }

    /// <summary>Opens an event line; false if he isn't let in.</summary>
    public async Task<bool> OpenLine(string address, string token, CancellationToken ending)
    {
        const string Upgrade = "Connection: Upgrade\r\nUpgrade: websocket\r\nSec-WebSocket-Version: 13\r\n"
            + "Sec-WebSocket-Key: AAAAAAAAAAAAAAAAAAAAAA==\r\n";
        var (status, _) = await Ask(Get($"/v5/socket.io/?EIO=4&transport=websocket&token={token}", address, Upgrade), ending);
        if (status != 101) return false;
        await Send(Frame("40"), ending);
        while (!heard.Contains("40{")) await Read(ending);
        return true;
    }

    /// <summary>A text for an open line. Its mask is of zeros, so it stands there as it is.</summary>
    public static byte[] Frame(string text)
    {
        byte[] length = text.Length switch
        {
            < 126 => [(byte)(0x80 | text.Length)],
            < 1 << 16 => [0x80 | 126, (byte)(text.Length >> 8), (byte)text.Length],
            _ => [0x80 | 127, .. BitConverter.GetBytes((long)text.Length).Reverse()],
        };
        return [0x81, .. length, 0, 0, 0, 0, .. Encoding.ASCII.GetBytes(text)];
    }

    public void Dispose() => connection.Dispose();

    async Task Read(CancellationToken ending)
    {
        var length = await connection.GetStream().ReadAsync(buffer, ending);
        if (length == 0) throw new IOException("The server has hung up");
        heard += Encoding.Latin1.GetString(buffer, 0, length);
    }
}
