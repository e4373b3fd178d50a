using System.Buffers;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Http.Features;
using Strivane.Wire;

namespace Strivane.Server;

/// <summary>
/// Turns what comes from the network into calls and lines for the desk. All waiting for clients is done here, never there, and
/// no address can keep all others out: each has bounds far above what the games behind it do.
/// </summary>
sealed class Doors(DeskThread desk)
{
    /// <summary>What an address may have open: requests and lines, the watches among them, and calls that the desk has.</summary>
    public const int MostOpen = 1000, MostWatches = 20, MostCalls = 16, MostLargeCalls = 2;

    /// <summary>Calls of a whole region. Somebody may have one to himself, and then each may come from another address.</summary>
    const int MostCallsOfRegion = 2 * MostCalls, MostLargeCallsOfRegion = 4 * MostLargeCalls;

    /// <summary>
    /// Fields in the address of a line, and characters: it keeps them as long as it stands. A game's has ten of them, and 300.
    /// </summary>
    const int MostFields = 30, LongestAddress = 1 << 10;

    /// <summary>Characters in the headers of <see cref="Request.HeadersRead"/>. Those of a browser have 500.</summary>
    const int LongestHeaders = 4 << 10;

    /// <summary>Connections, and what is open on them, of all addresses together.</summary>
    public const int MostOfAll = 10_000;

    /// <summary>Bytes of a body that is large: no game often sends one.</summary>
    const int Large = 16 << 10;

    /// <summary>
    /// Characters that may wait on a line, and on all of them together. While more than a few wait to be read, what the line asks
    /// for waits too.
    /// </summary>
    const int MostOnALine = 512 << 10, MostOnAllLines = 16 << 20, MostUnread = 16 << 10;

    /// <summary>Answers with <see cref="Run"/> and then stays open as long as the server lives.</summary>
    public const string WatchPath = "/watch";

    public const string RunPrefix = "strivane-";

    const string LinePath = "/v5/socket.io";

    /// <summary>Who is refused will try again at once, so he has to wait for that word.</summary>
    public static readonly TimeSpan BeforeRefusal = TimeSpan.FromSeconds(0.2);

    static readonly TimeSpan untilNextTry = TimeSpan.FromSeconds(0.5);

    /// <summary>How long a call takes its turn from the others of its address, however soon it is answered.</summary>
    static readonly TimeSpan turnOfACall = TimeSpan.FromSeconds(0.01), turnOfALargeCall = TimeSpan.FromSeconds(0.05);

    readonly CancellationTokenSource closing = new();
    readonly Shares open = new(MostOpen, MostOfAll), watches = new(MostWatches);
    readonly Turns calls = new(MostCalls, MostCallsOfRegion, turnOfACall), comers = new(MostCalls, MostCallsOfRegion, turnOfACall);
    readonly Turns largeCalls = new(MostLargeCalls, MostLargeCallsOfRegion, turnOfALargeCall);
    readonly Backlog backlog = new(MostOnAllLines);

    /// <summary>The answer to an address that has its share already.</summary>
    public static Response TooMany { get; } = new Refused("Too many connections from your address. Try again in a moment.")
    {
        Status = StatusCodes.Status429TooManyRequests,
    }.Alone() with
    { Headers = new Dictionary<string, string> { ["Connection"] = "close" } };

    /// <summary>Tells this run of the server from any other, and from a stranger on the same port.</summary>
    public string Run { get; } = $"{RunPrefix}{Guid.NewGuid():N}";

    public async Task Serve(HttpContext context)
    {
        var areHeadersTooLong = KeepHeadersRead(context.Request.Headers) > LongestHeaders;
        var path = context.Request.Path;
        using var share = open.Take(Sender.Of(context), context.Abort);
        try
        {
            if (share == null) await Refuse(context);
            else if (areHeadersTooLong) await RefuseHeaders(context);
            else if (path.StartsWithSegments(LinePath)) await LetIn(context, ServeLine);
            else if (path == VoiceLine.Path) await ServeVoice(context);
            else if (path == WatchPath) await LetIn(context, ServeWatch);
            else await ServeCall(context);
        }
        catch (OperationCanceledException) { context.Abort(); }
    }

    /// <summary>Ends all that would stay open.</summary>
    public void Close() => closing.Cancel();

    /// <summary>The others would stay as long as the request does: a browser sends all cookies of a domain.</summary>
    /// <returns>How many characters are left.</returns>
    static int KeepHeadersRead(IHeaderDictionary headers)
    {
        foreach (var name in headers.Keys.Where(static name => !Request.HeadersRead.Contains(name)).ToArray()) headers.Remove(name);
        return headers.Sum(static header => header.Value.ToString().Length);
    }

    /// <summary>He waits for his turn, but what he has sent doesn't.</summary>
    async Task RefuseHeaders(HttpContext context)
    {
        var turn = comers.Wait(Sender.Of(context), context.RequestAborted);
        context.Request.Headers.Clear();
        (await turn)?.Dispose();
        context.Response.StatusCode = StatusCodes.Status431RequestHeaderFieldsTooLarge;
    }

    static async Task Refuse(HttpContext context)
    {
        await Task.Delay(BeforeRefusal, context.RequestAborted);
        await Send(context, TooMany);
    }

    /// <summary>
    /// What may stay open takes a turn only to come in. Whoever isn't let in has taken one, too, or he could ask without end.
    /// </summary>
    async Task LetIn(HttpContext context, Func<HttpContext, Task> serve)
    {
        (await comers.Wait(Sender.Of(context), context.RequestAborted))?.Dispose();
        await serve(context);
    }

    async Task ServeCall(HttpContext context) => await Send(context, await Ask(context));

    /// <summary>
    /// A call waits for its turn among those of its address. Its body has come by then, or who sends slowly would keep his
    /// neighbours waiting; only for a large one there is a turn to send it.
    /// </summary>
    async Task<Response> Ask(HttpContext context)
    {
        var sender = Sender.Of(context);
        using var largeTurn = IsLarge(context.Request) ? await largeCalls.Wait(sender, context.RequestAborted) : null;
        var body = await BodyOf(context);
        using var turn = await calls.Wait(sender, context.RequestAborted);
        var request = new ReadRequest(RequestOf(context) with { Body = body });
        while (true)
        {
            var answered = new TaskCompletionSource<Response>(TaskCreationOptions.RunContinuationsAsynchronously);
            desk.Hand(server => server.Take(request, response => answered.TrySetResult(response)));
            var response = await UntilAnswered(answered.Task, context.RequestAborted);
            if (!response.IsForNow) return response;
            await Task.Delay(untilNextTry, context.RequestAborted);
        }
    }

    /// <summary>
    /// Who hangs up keeps his turn until the desk has done what he asked for. Else he could ask again at once, without end.
    /// </summary>
    async Task<Response> UntilAnswered(Task<Response> answered, CancellationToken hungUp)
    {
        try { return await answered.WaitAsync(hungUp); }
        catch (OperationCanceledException)
        {
            await desk.CatchUp();
            throw;
        }
    }

    static bool IsLarge(HttpRequest request) => request.ContentLength > Large || request.Headers.TransferEncoding.Count > 0;

    static async Task Send(HttpContext context, Response response)
    {
        var answer = context.Response;
        answer.StatusCode = response.Status;
        foreach (var (name, value) in response.Headers) answer.Headers[name] = value;
        if (response.Body.Length == 0) return;
        answer.ContentType = response.ContentType;
        answer.ContentLength = response.Body.Length;
        await answer.Body.WriteAsync(response.Body);
    }

    async Task ServeLine(HttpContext context)
    {
        var address = AddressOfLine(context);
        if (RequestOf(context).Foreign) context.Response.StatusCode = StatusCodes.Status403Forbidden;
        else if (address == null) context.Response.StatusCode = StatusCodes.Status400BadRequest;
        else
        {
            var socket = await context.WebSockets.AcceptWebSocketAsync();
            var sender = Sender.Of(context);
            ServerLine? line = null;
            var transport = new WebSocketTransport
            {
                Largest = () => line?.IsOpen == true ? ServerLine.LargestMessage : ServerLine.LargestGreeting,
                MostWaiting = MostOnALine,
                MostUnread = MostUnread,
                Backlog = backlog,
                Blocks = Sender.BlocksOf(sender),
                Admits = new Allowance().Spend,
            };
            line = new(transport, address);
            desk.Hand(server => server.Take(line, sender));
            transport.Arrived = () => desk.Hand(server => server.Read(line));
            using (closing.Token.Register(transport.Finish)) await transport.Carry(socket);
        }
    }

    async Task ServeVoice(HttpContext context)
    {
        var seat = await AskForSeat(context);
        if (seat == null)
        {
            context.Response.StatusCode = StatusCodes.Status403Forbidden;
            return;
        }
        var socket = await context.WebSockets.AcceptWebSocketAsync();
        var line = new VoiceLine { Admits = new Allowance().Spend };
        seat(line);
        using (closing.Token.Register(() => line.End())) await line.Carry(socket);
    }

    /// <summary>
    /// The desk is asked once, and no packet ever comes to it. Who hangs up keeps his turn until it has decided, as with a call.
    /// </summary>
    async Task<Action<VoiceLine>?> AskForSeat(HttpContext context)
    {
        using var turn = await comers.Wait(Sender.Of(context), context.RequestAborted);
        var request = RequestOf(context);
        if (request.Foreign || !context.WebSockets.IsWebSocketRequest) return null;
        var token = request.Header(VoiceLine.TokenHeader);
        var channel = request.Header(VoiceLine.ChannelHeader);
        var decided = new TaskCompletionSource<Action<VoiceLine>?>();
        desk.Hand(server => decided.SetResult(server.Admit(token, channel)));
        await desk.CatchUp();
        // If the desk couldn't, the game comes again.
        decided.TrySetCanceled();
        var seat = await decided.Task;
        // Or he could take it from his own next call.
        context.RequestAborted.ThrowIfCancellationRequested();
        return seat;
    }

    async Task ServeWatch(HttpContext context)
    {
        using var share = watches.Take(Sender.Of(context));
        if (share == null)
        {
            await Refuse(context);
            return;
        }
        using var over = CancellationTokenSource.CreateLinkedTokenSource(closing.Token, context.RequestAborted);
        await context.Response.WriteAsync(Run + "\n");
        await Task.Delay(Timeout.Infinite, over.Token);
    }

    static Uri? AddressOfLine(HttpContext context)
    {
        var target = TargetOf(context);
        if (target.Length > LongestAddress || target.AsSpan().Count('&') >= MostFields) return null;
        var called = $"{Sender.SchemeOf(context)}://{context.Request.Host.Value}{target}";
        return context.WebSockets.IsWebSocketRequest && context.Request.Query["EIO"] == "4"
            && Uri.TryCreate(called, UriKind.Absolute, out var address) ? address : null;
    }

    static string TargetOf(HttpContext context) => context.Features.GetRequiredFeature<IHttpRequestFeature>().RawTarget;

    static Request RequestOf(HttpContext context) => new(context.Request.Method, TargetOf(context))
    {
        Scheme = Sender.SchemeOf(context),
        Headers = context.Request.Headers.ToDictionary(static header => header.Key, static header => header.Value.ToString()),
        Loopback = Sender.Of(context) == "",
        Sender = Sender.Of(context),
        Reached = Reached.Of(context.Connection.LocalIpAddress, context.Connection.LocalPort, Sender.Of(context)),
    };

    // Kestrel itself refuses a body that is too large, or comes too slowly. Until it is whole it stays where it arrived.
    static async Task<byte[]> BodyOf(HttpContext context)
    {
        var arriving = context.Request.BodyReader;
        var come = await arriving.ReadAsync();
        while (!come.IsCompleted)
        {
            arriving.AdvanceTo(come.Buffer.Start, come.Buffer.End);
            come = await arriving.ReadAsync();
        }
        var body = come.Buffer.ToArray();
        arriving.AdvanceTo(come.Buffer.End);
        return body;
    }
}
