using System.Net.Sockets;
using System.Text;

namespace Strivane.Server;

/// <summary>A connection on which a server has said which run it is, and which ends when it does. It costs nothing meanwhile.</summary>
public sealed class Watch : IDisposable
{
    /// <summary>Seconds of silence after which the system asks whether the server is still there, and between two such questions.</summary>
    const int AskedAfter = 5, AskedEvery = 1;

    static readonly TimeSpan Patience = TimeSpan.FromSeconds(5);

    readonly TcpClient connection = new();

    Watch() { }

    public string Run { get; private set; } = "";

    /// <summary>Null if no server of ours answers there in time.</summary>
    public static async Task<Watch?> Open(Uri server, CancellationToken ending)
    {
        var watch = new Watch();
        using var limit = CancellationTokenSource.CreateLinkedTokenSource(ending);
        limit.CancelAfter(Patience);
        try
        {
            if (await watch.Ask(server, limit.Token)) return watch;
        }
        catch (Exception e) when (e is IOException or SocketException or OperationCanceledException) { }
        watch.Dispose();
        return null;
    }

    /// <summary>Ends with the server, or when asked to.</summary>
    public async Task UntilGone(CancellationToken ending)
    {
        try { await connection.GetStream().CopyToAsync(Stream.Null, ending); }
        catch (Exception e) when (e is IOException or InvalidOperationException or OperationCanceledException) { }
    }

    public void Dispose() => connection.Dispose();

    // A server whose address is taken from this machine can't even say that it ends.
    void KeepAsking()
    {
        connection.Client.SetSocketOption(SocketOptionLevel.Socket, SocketOptionName.KeepAlive, true);
        connection.Client.SetSocketOption(SocketOptionLevel.Tcp, SocketOptionName.TcpKeepAliveTime, AskedAfter);
        connection.Client.SetSocketOption(SocketOptionLevel.Tcp, SocketOptionName.TcpKeepAliveInterval, AskedEvery);
    }

    // HTTP 1.0, so that the answer's body comes plain.
    async Task<bool> Ask(Uri server, CancellationToken limit)
    {
        await connection.ConnectAsync(server.IdnHost, server.Port, limit);
        KeepAsking();
        var stream = connection.GetStream();
        await stream.WriteAsync(Encoding.ASCII.GetBytes($"GET {Doors.WatchPath} HTTP/1.0\r\n\r\n"), limit);
        var answer = new byte[1024];
        var length = 0;
        while (await stream.ReadAsync(answer.AsMemory(length), limit) is > 0 and var more)
        {
            length += more;
            if (Encoding.ASCII.GetString(answer, 0, length).Split("\r\n\r\n") is not [_, [.. var run, '\n']]) continue;
            Run = run;
            return run.StartsWith(Doors.RunPrefix, StringComparison.Ordinal);
        }
        return false;
    }
}
