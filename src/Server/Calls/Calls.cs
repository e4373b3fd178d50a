/*
 * Takes each call through the desk, from its read request to its answer. Take queues the work;
 * Begin finds the route, reads the form, looks up the sender and runs the handler, through Once if
 * the route needs a token. What Begin throws goes to Fail, which makes a refusal of it, and both
 * hand their response to Answer. The Call record collects route, sender and hitch on the way, so
 * Fail can use what was known by then.
 */
namespace Strivane.Server;

/// <summary>The way of a call: its route, who sends it, whether it has been answered before, its handler, its answer.</summary>
sealed class Calls(GameServer server, Desk desk)
{
    const int LongestKey = 128;

    readonly KeptAnswers answers = new(server);

    // The keys of the routes that end in "/*", the longest first.
    readonly List<(string Method, string Path)> wide = [];

    public Dictionary<(string Method, string Path), Route> Routes { get; } = [];

    public void Add(string method, Route route)
    {
        Routes.Add((method, route.Name), route);
        if (!route.Name.EndsWith("/*", StringComparison.Ordinal)) return;
        wide.Add((method, route.Name));
        wide.Sort(static (one, other) => other.Path.Length - one.Path.Length);
    }

    public void Take(ReadRequest request, Action<Response> respond)
    {
        var call = new Call(request, respond);
        desk.Add(request.Request.Path, () => Begin(call), fault => Fail(call, fault));
    }

    void Begin(Call call)
    {
        var request = call.Read.Request;
        // ReadRequest leaves the fields of these two kinds unread and notes no fault, so both must
        // be refused before the form is used.
        if (request.Foreign) throw new Refused("foreign origin") { Status = 403 };
        if (request.Body.Length > Request.Largest) throw new Refused("too large") { Status = 413 };
        // Set before the form is read, so that a refusal from there on comes in the route's own
        // envelope.
        var route = call.Route = Find(request.Method, request.Path, out var rest) ?? throw new Refused("no such path") { Status = 404 };
        var form = call.Read.Form(rest, server.Asked);
        var sender = server.Tokens.Owner(TokenOf(form));
        call.Sender = sender?.Id;
        call.Hitch = server.Switches.Meet(route.Name, call.Sender);
        if (call.Hitch is { Drops: true }) return;
        // A made answer replaces the handler's, and comes before the token is required.
        if (call.Hitch?.Answer is { } made) Answer(call, made);
        else if (route.IsOpen) Answer(call, Wrap(route, route.Handle(null, form)));
        else Answer(call, Once(route, sender ?? throw new Refused("unknown token") { Status = 401 }, form));
    }

    /// <summary>An answer that changed something is stored with that change, and given again to the same key.</summary>
    Response Once(Route route, Player player, Form form)
    {
        var key = form.Request.Header("Idempotency-Key");
        if (key.Length > LongestKey) throw new Refused("Idempotency-Key is too long");
        if (key == "" || !route.Repeats) return Wrap(route, server.Handle(route, player, form));

        // The key leads: those of a game begin with the time, so the answers of a batch lie together in the file.
        var id = $"{key}/{player.Id}{route.Name}";
        // The id holds player and route, so the same key from another player or on another path
        // finds nothing. The fields aren't compared.
        if (answers.Find(id) is { } before) return before;
        var response = Wrap(route, server.Handle(route, player, form));
        var hasChanged = player.HasUnbooked || server.Store.Changed;
        if (hasChanged) answers.Keep(player, id, response);
        return response;
    }

    void Fail(Call call, Exception fault)
    {
        var refused = Refused.For(fault);
        var json = Json.Write(refused.In(call.Route?.Envelope ?? Envelope.Short));
        Answer(call, new(refused.Status, json) { IsForNow = refused.IsForNow });
    }

    void Answer(Call call, Response response)
    {
        desk.TellFirst(Hitch.OnTheWay(call.Hitch, desk, Leave));

        void Leave()
        {
            var isJson = response.ContentType == Response.JsonType;
            // Balances go in only now: the kept answer is without them, and one given again gets
            // them anew.
            call.Respond(isJson ? response with { Body = server.WithBalances(response.Body, call.Sender) } : response);
        }
    }

    Route? Find(string method, string path, out string rest)
    {
        rest = "";
        if (Routes.TryGetValue((method, path), out var route)) return route;
        var key = wide.Find(key => key.Method == method && path.AsSpan().StartsWith(key.Path.AsSpan(..^1)));
        if (key == default) return null;
        rest = Uri.UnescapeDataString(path[(key.Path.Length - 1)..]);
        return Routes[key];
    }

    static string TokenOf(Form form)
    {
        var header = form.Request.Header("Authorization").Split(' ', 2);
        if (header is [var scheme, var token] && scheme.Equals("Bearer", StringComparison.OrdinalIgnoreCase)) return token;
        return form.Text("s_access_token", "", longest: Request.Largest);
    }

    static Response Wrap(Route route, object? answer)
    {
        // A ready response skips the envelope; a null answer still gets one, with status 200.
        if (answer is Response ready) return ready;
        var response = new Response((answer as Reply)?.Status ?? 200, Json.Write(route.Envelope.Wrap(answer)));
        return answer is Reply { Headers: { } headers } ? response with { Headers = headers } : response;
    }

    /// <summary>One request, and what is known of it so far.</summary>
    sealed record Call(ReadRequest Read, Action<Response> Respond)
    {
        public Route? Route;
        public string? Sender;
        public Hitch? Hitch;
    }
}
