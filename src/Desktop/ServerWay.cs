using Strivane.Server;
using Strivane.Stage;
using Strivane.Wire;

namespace Strivane.Desktop;

/// <summary>The game's way to its server: the one that this user's games share, or the one that --join names.</summary>
/// <param name="arrived">Told, on a worker, once an answer or an event waits for the game.</param>
/// <param name="loss">Asks the player what is to become of a server that has lost its players.</param>
sealed class ServerWay(CommandLine asked, Log log, ServerLoss loss, Action arrived) : IDisposable
{
    // Made by the worker that needs it first: the game's first frame would wait for the server's classes to load.
    readonly Lazy<SharedServer> shared = new(() => new(asked.HostParts(log) with { AskOwner = place => Ask(loss, place, arrived) }));
    Task? starting;

    public string Address() => asked.Join?.GetLeftPart(UriPartial.Authority)
        ?? (shared.IsValueCreated ? shared.Value.Address : $"http://127.0.0.1:{HostParts.StandardPort}");

    /// <summary>After the first frame, which it would only delay. What is sent before waits for it.</summary>
    public void Start() => starting = asked.Join == null ? Task.Run(() => shared.Value.Start()) : Task.Run(Knock);

    public void Carry(WebRequest request, Action<WebAnswer> answer) => Task.Run(async () =>
    {
        var time = request.Seconds > 0 ? TimeSpan.FromSeconds(request.Seconds) : Timeout.InfiniteTimeSpan;
        using var limit = new CancellationTokenSource(time);
        try { Internet.Carry(request with { Address = (await Lead(new(request.Address), limit.Token)).AbsoluteUri }, Hand); }
        catch (Exception e) when (e is IOException or OperationCanceledException) { Hand(WebAnswer.None(e.Message)); }

        void Hand(WebAnswer given)
        {
            answer(given);
            arrived();
        }
    });

    public ITransport Dial(Uri address)
    {
        // A joined server may call itself by an address that holds only behind its proxy.
        if (asked.Join is { } joined)
        {
            var scheme = joined.Scheme == Uri.UriSchemeHttps ? Uri.UriSchemeWss : Uri.UriSchemeWs;
            address = new UriBuilder(address) { Scheme = scheme, Host = joined.Host, Port = joined.Port }.Uri;
        }
        var transport = WebSocketTransport.Dial(limit => Lead(address, limit));
        transport.Arrived = arrived;
        return transport;
    }

    public void Dial(VoiceLine line, VoiceCall call) => line.Dial(limit => Lead(call.Address, limit), call.Token, call.Channel);

    public void Dispose()
    {
        if (asked.Join != null || starting == null) return;
        starting.Wait();
        shared.Value.DisposeAsync().AsTask().Wait();
    }

    static Task<bool> Ask(ServerLoss loss, string place, Action arrived)
    {
        var answer = loss.Ask(place);
        arrived();
        return answer;
    }

    async Task<Uri> Lead(Uri address, CancellationToken limit) =>
        asked.Join != null ? address : await shared.Value.Lead(address, limit) ?? throw new IOException("There is no server");

    // By a usual call: a proxy may hold back the answer to a watch, which never ends.
    async Task Knock()
    {
        var answered = new TaskCompletionSource<WebAnswer>();
        Internet.Carry(new($"{Address()}/ping") { FollowsRedirects = false, Seconds = 10 }, answered.SetResult);
        var answer = await answered.Task;
        var place = asked.Join!.Authority;
        if (answer is { Error: null, Text: "ok" }) log.Info($"Joined the server on {place}");
        else log.Warn($"No Strivane server answers at {place}, so the game plays offline until one does. {answer.Error}".TrimEnd());
    }
}
