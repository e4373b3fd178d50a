using System.Collections.Concurrent;
using System.Net;

namespace Strivane.Server;

/// <summary>
/// The one server that the games of a user share. Who has the lock of its folder serves; the others join him and watch, and
/// when he ends or dies, one of them takes over.
/// </summary>
public sealed class SharedServer(HostParts parts) : IAsyncDisposable
{
    /// <summary>Between two tries while somebody has the lock and doesn't answer yet, or no more. The pause grows.</summary>
    const int FirstPause = 10, LongestPause = 500;

    static readonly string standard = $"127.0.0.1:{HostParts.StandardPort}";

    readonly CancellationTokenSource ending = new();
    readonly ConcurrentDictionary<string, bool> everAt = new() { [standard] = true };
    volatile TaskCompletionSource<Uri?> found = NotYet();
    volatile string address = $"http://{standard}";
    IPEndPoint? former;
    string? toldOf;
    Task<Host?>? running;

    /// <summary>Where it was last found; never waits. <see cref="Lead"/> mends an address that has become wrong.</summary>
    public string Address => address;

    /// <summary>Begins on a worker.</summary>
    public void Start() => running = Task.Run(ServeOrJoin);

    /// <summary>For a program without a game: ends when it serves, or with null if it is disposed of while it waits.</summary>
    /// <exception cref="IOException">It can't serve; the message says why in one line.</exception>
    public Task<Host?> Serve() => running = Task.Run(() => JoinUntilFree(parts));

    /// <summary>
    /// Where an address leads now. One of this server waits until the server is there, so that no token goes to a stranger on
    /// its port; null if there will be none. Any other address stays as it is.
    /// </summary>
    public async Task<Uri?> Lead(Uri asked, CancellationToken limit)
    {
        if (!everAt.ContainsKey(asked.Authority)) return asked;
        var server = await found.Task.WaitAsync(limit);
        if (server == null) return null;
        return server.Authority == asked.Authority ? asked : new Uri($"{asked.Scheme}://{server.Authority}{asked.PathAndQuery}");
    }

    public async ValueTask DisposeAsync()
    {
        await ending.CancelAsync();
        if (running != null && await running is { } host) await host.DisposeAsync();
    }

    static TaskCompletionSource<Uri?> NotYet() => new(TaskCreationOptions.RunContinuationsAsynchronously);

    async Task<Host?> ServeOrJoin()
    {
        try
        {
            var host = await JoinOrAsk();
            Found(host?.Address);
            return host;
        }
        catch (OperationCanceledException) { return null; }
        catch (Exception fault)
        {
            parts.Warn($"{(fault is IOException ? fault.Message : fault.ToString())} The game plays offline.");
            Found(null);
            return null;
        }
    }

    /// <summary>While the owner of a lost database makes up his mind, his games play offline.</summary>
    async Task<Host?> JoinOrAsk()
    {
        for (var mayBeginAnew = false; ;)
            try { return await JoinUntilFree(parts with { MayBeginAnew = mayBeginAnew }); }
            catch (IOException fault) when (fault.InnerException is LostException lost && parts.AskOwner != null)
            {
                parts.Warn(fault.Message);
                Found(null);
                mayBeginAnew = await parts.AskOwner(lost.Path).WaitAsync(ending.Token);
                found = NotYet();
            }
    }

    async Task<Host?> JoinUntilFree(HostParts parts)
    {
        for (var pause = FirstPause; !ending.IsCancellationRequested; pause = Math.Min(pause + FirstPause, LongestPause))
        {
            if (await Host.Start(parts, former) is { } host) return host;
            if (Signpost.Read(parts.Folder) is { } post && await Follow(post))
            {
                former = post.ListensAt;
                pause = 0;
            }
            else await Task.Delay(pause);
        }
        return null;
    }

    /// <summary>Returns when the server is gone; false if it wasn't there.</summary>
    async Task<bool> Follow(Signpost post)
    {
        // First, since a program that was halted keeps the folder and never answers.
        if (post.Run != toldOf && (parts.IsAlone || IsElsewhere(post.ListensAt))) parts.Warn(
            "Another Strivane of yours runs the server already, so that one decides who gets in. Close it, and this one takes over.");
        toldOf = post.Run;
        using var watch = await Watch.Open(post.Address, ending.Token);
        if (watch?.Run != post.Run) return false;
        parts.Info($"Joined the server on {post.Address.Authority}");
        if (parts.Switches) parts.Warn("Another program runs the server, so its options decide whether there are switches");
        Found(post.Address);
        await watch.UntilGone(ending.Token);
        found = NotYet();
        return true;
    }

    /// <summary>Whether this program was told to listen somewhere else.</summary>
    bool IsElsewhere(IPEndPoint listening) =>
        parts.Address != null && !listening.Equals(new IPEndPoint(parts.Address, parts.Port ?? listening.Port));

    void Found(Uri? server)
    {
        if (server != null)
        {
            everAt[server.Authority] = true;
            address = server.GetLeftPart(UriPartial.Authority);
        }
        found.SetResult(server);
    }
}
