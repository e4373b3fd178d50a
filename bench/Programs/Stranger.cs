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
    int events;

    Stranger() { }

    // Asked for a second time, it would no longer be there once the server has hung up.
    NetworkStream Way => field ??= connection.GetStream();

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
    public static byte[] Post(string path, string address, string json, string key = "") =>
        [.. Head(path, address, json.Length, key), .. Encoding.ASCII.GetBytes(json)];

    /// <summary>What comes before a body of so many bytes.</summary>
    public static byte[] Head(string path, string address, int length, string key = "") => Encoding.ASCII.GetBytes(
        $"POST /api/v5{path} HTTP/1.1\r\nHost: 127.0.0.1\r\nX-Forwarded-For: {address}\r\nContent-Type: application/json\r\n"
        + $"Idempotency-Key: {key}\r\nContent-Length: {length}\r\n\r\n");

    public async Task Send(ReadOnlyMemory<byte> bytes, CancellationToken ending) => await Way.WriteAsync(bytes, ending);

    /// <summary>Sends the same again and again, until the server hangs up.</summary>
    public async Task SendOn(ReadOnlyMemory<byte> bytes, CancellationToken ending)
    {
        while (true)
        {
            await Send(bytes, ending);
            // Whoever reads fast would keep this program from everything else.
            await Task.Yield();
        }
    }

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
    /// <param name="device">Null for one that has never been there.</param>
    public async Task<string?> SignIn(string address, CancellationToken ending, string? facebook = null, string? device = null)
    {
        var (status, body) = await Ask(Login(address, facebook, device: device), ending);
        return status < 300 ? (string?)JsonNode.Parse(body)!["d"]!["s_access_token"] : null;
    }

    public static byte[] Login(string address, string? facebook = null, string word = "any", string? device = null)
    {
        var path = facebook == null ? "/guest_login" : "/facebook_login";
        var isNew = device == null ? 1 : 0;
        device ??= $"{Guid.NewGuid():N}";
        var name = facebook == null ? "" : $$""","s_facebook_id":"{{facebook}}","fb_access_token":"{{word}}" """;
        return Post(path, address, $$"""{"s_did":"{{device}}","isNewDevice":{{isNew}}{{name}}}""");
    }

    /// <summary>Opens an event line; false if he isn't let in.</summary>
    public async Task<bool> OpenLine(string address, string token, CancellationToken ending)
    {
        if (!await Upgrade(address, token, ending)) return false;
        await Send(Frame("40"), ending);
        while (true)
        {
            var frame = await Hear(ending);
            if (frame.StartsWith("40{")) return true;
            if (frame.StartsWith("44")) return false;
        }
    }

    /// <summary>Opens the socket of a line, and doesn't ask to be let in.</summary>
    public async Task<bool> Upgrade(string address, string token, CancellationToken ending)
    {
        const string Headers = "Connection: Upgrade\r\nUpgrade: websocket\r\nSec-WebSocket-Version: 13\r\n"
            + "Sec-WebSocket-Key: AAAAAAAAAAAAAAAAAAAAAA==\r\n";
        var (status, _) = await Ask(Get($"/v5/socket.io/?EIO=4&transport=websocket&token={token}", address, Headers), ending);
        return status == 101;
    }

    /// <summary>Sends an event on an open line, and answers its acknowledgement.</summary>
    public async Task<string> Emit(string name, string json, CancellationToken ending)
    {
        var answer = $"43{++events}[";
        await Send(Frame($"42{events}[\"{name}\",{json}]"), ending);
        while (true)
        {
            var frame = await Hear(ending);
            if (frame.StartsWith(answer)) return frame[answer.Length..^1];
            if (frame == "2") await Send(Frame("3"), ending);
        }
    }

    /// <summary>
    /// Waits for the answer to what was sent, and drops it as it comes: thousands of them would hold up this program.
    /// </summary>
    public async Task HearAnswer(CancellationToken ending)
    {
        while (true)
        {
            var kind = await Hear(ending, most: 2);
            if (kind == "43") return;
            if (kind == "2") await Send(Frame("3"), ending);
        }
    }

    /// <summary>A text for an open line. Its mask is of zeros, so it stands there as it is.</summary>
    /// <param name="ends">False for the beginning of a longer one.</param>
    public static byte[] Frame(string text, bool ends = true)
    {
        byte[] length = text.Length switch
        {
            < 126 => [(byte)(0x80 | text.Length)],
            < 1 << 16 => [0x80 | 126, (byte)(text.Length >> 8), (byte)text.Length],
            _ => [0x80 | 127, .. BitConverter.GetBytes((long)text.Length).Reverse()],
        };
        return [(byte)(ends ? 0x81 : 0x01), .. length, 0, 0, 0, 0, .. Encoding.ASCII.GetBytes(text)];
    }

    public void Dispose() => connection.Dispose();

    /// <summary>Without a goodbye: after one, this machine would keep the port for a minute, and soon have none left.</summary>
    public void HangUp()
    {
        connection.LingerState = new(true, 0);
        connection.Dispose();
    }

    /// <summary>Waits until the server hangs up.</summary>
    public async Task Stay(CancellationToken ending)
    {
        while (true)
        {
            await Read(ending);
            heard = "";
        }
    }

    /// <summary>The next text on an open line, or so much of its beginning.</summary>
    async Task<string> Hear(CancellationToken ending, int most = int.MaxValue)
    {
        await Need(2);
        var (start, length) = (2, (int)heard[1]);
        if (length >= 126)
        {
            start = length == 126 ? 4 : 10;
            await Need(start);
            length = heard[2..start].Aggregate(0, static (sum, digit) => (sum << 8) + digit);
        }
        var end = start + Math.Min(length, most);
        await Need(end);
        var text = heard[start..end];
        for (end = start + length; end > heard.Length; await Read(ending))
        {
            end -= heard.Length;
            heard = "";
        }
        heard = heard[end..];
        return text;

        async Task Need(int bytes)
        {
            while (heard.Length < bytes) await Read(ending);
        }
    }

    async Task Read(CancellationToken ending)
    {
        var length = await Way.ReadAsync(buffer, ending);
        if (length == 0) throw new IOException("The server has hung up");
        heard += Encoding.Latin1.GetString(buffer, 0, length);
    }
}
