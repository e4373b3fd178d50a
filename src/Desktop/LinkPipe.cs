using System.IO.Pipes;
using System.Net.Sockets;
using System.Security.Cryptography;
using System.Text;

namespace Strivane.Desktop;

/// <summary>Carries a link from a second program to the game that runs on a data folder. Only the same user can speak or listen.</summary>
public sealed class LinkPipe : IDisposable
{
    public const int LongestLink = 8000;

    const PipeOptions Options = PipeOptions.Asynchronous | PipeOptions.CurrentUserOnly;

    /// <summary>Long enough for a game that has only just begun to open.</summary>
    static readonly TimeSpan Patience = TimeSpan.FromSeconds(5);

    readonly CancellationTokenSource ending = new();
    readonly Task listening;

    /// <param name="arrived">Called on a worker.</param>
    public LinkPipe(string folder, Action<string> arrived, Action<string> warn) => listening = Task.Run(async () =>
    {
        try
        {
            await using var pipe = new NamedPipeServerStream(NameOf(folder), PipeDirection.InOut, 1, PipeTransmissionMode.Byte, Options);
            while (true) await Hear(pipe, arrived);
        }
        catch (OperationCanceledException) { }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException or ArgumentException or SocketException)
        {
            warn($"Links can't be handed to this game: {e.Message}");
        }
    });

    /// <summary>False if no game has taken the link.</summary>
    public static async Task<bool> Hand(string folder, string link)
    {
        using var limit = new CancellationTokenSource(Patience);
        try
        {
            await using var pipe = new NamedPipeClientStream(".", NameOf(folder), PipeDirection.InOut, Options);
            await pipe.ConnectAsync(limit.Token);
            await pipe.WriteAsync(Encoding.UTF8.GetBytes(link + "\n"), limit.Token);
            return await pipe.ReadAsync(new byte[1], limit.Token) == 1;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException or OperationCanceledException or ArgumentException)
        {
            return false;
        }
    }

    public void Dispose()
    {
        ending.Cancel();
        listening.Wait();
    }

    async Task Hear(NamedPipeServerStream pipe, Action<string> arrived)
    {
        await pipe.WaitForConnectionAsync(ending.Token);
        using var limit = CancellationTokenSource.CreateLinkedTokenSource(ending.Token);
        limit.CancelAfter(Patience);
        try
        {
            using var reader = new StreamReader(pipe, leaveOpen: true);
            if (await reader.ReadLineAsync(limit.Token) is not { Length: > 0 and <= LongestLink } link) return;
            arrived(link);
            await pipe.WriteAsync(new byte[1], limit.Token);
            // Leaving first would take the unread answer along on some systems.
            await reader.ReadLineAsync(limit.Token);
        }
        catch (Exception e) when (e is IOException or OperationCanceledException) { } // this speaker has gone; the next one is heard
        finally { pipe.Disconnect(); }
    }

    /// <summary>In the folder itself, where a pipe is a file and its path is short enough for one.</summary>
    static string NameOf(string folder)
    {
        const int longestPath = 100;
        var file = Path.Combine(folder, "links");
        var path = Encoding.UTF8.GetBytes(file);
        var canBeFile = !OperatingSystem.IsWindows() && path.Length <= longestPath;
        return canBeFile ? file : $"strivane-{Convert.ToHexString(SHA256.HashData(path), 0, 8)}";
    }
}
