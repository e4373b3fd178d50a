using System.Collections;
using System.Text.Json;
using System.Text.Json.Nodes;
using System.Text.Json.Serialization.Metadata;

namespace Strivane.Server.Tests;

/// <summary>Brings a new player somewhere, and answers the values that honest fields have there.</summary>
delegate JsonObject Situation(TestServer server, TestClient player);

/// <summary>
/// Tries one route. It learns from the handler's own questions which fields there are, makes an honest message of them, and
/// then spoils one thing at a time, each time as a new player. A spoilt message may be refused, or count as if the field were honest
/// or absent; it may never bring a fault, or move a purse in any other way.
/// </summary>
sealed class BadInputWalk
{
    const string Another = "\"ANOTHER\"";

    /// <summary>More than anybody can get by one message.</summary>
    const int Fortune = 100_000;

    static readonly string[] badValues =
    [
        "null", "\"\"", "true", "\"x\"", "[]", "[null]", "{}", "-1", "0.5", "2147483647", "-2147483648", "9223372036854775807",
        "-9223372036854775808", "3e38", "1e999", "\"NaN\"", "\"-Infinity\"", "\"{\\\"a\\\":\"", "\"../\\u0000'\\\"\\n\\u202e\"",
        $"\"{new string('9', 1000)}\"", $"\"{new string('W', 20_000)}\"", Another,
    ];

    static readonly string[] badWholes = ["", "null", "7", "\"x\"", "[]", "[{}]", "{\"a\":\"\\ud800\"}", "\"{\\\"a\\\":\""];
    static readonly string[] brokenBodies = ["{\"a\":", "%=%zz&&=", "--B\r\nno part", "\0\uffff", new('[', 5000)];
    static readonly string[] bodyTypes =
        ["application/json", "application/x-www-form-urlencoded", "multipart/form-data; boundary=B", "multipart/"];
    static readonly string[] badRests =
        ["", "..%2F..%2FStrivane.Server.dll", "../server/rules.json", "%2Fetc%2Fpasswd", "%00", "%zz", new('x', 5000)];
    static readonly string[] honestNumbers = ["1", "0", "2", "3", "10", "100"];

    readonly TestServer server;
    readonly Route route;
    readonly string? method;
    readonly LineKind kind;
    readonly Situation situation;
    readonly Dictionary<string, Type> asked = [];
    readonly List<string> findings = [];

    BadInputWalk(TestServer server, Route route, string? method, LineKind kind, Situation situation)
    {
        this.server = server;
        this.route = route;
        this.method = method;
        this.kind = kind;
        this.situation = situation;
    }

    /// <summary>
    /// All that is wrong with any route of a server; <paramref name="believed"/> lists "path field" whose amounts are taken.
    /// </summary>
    public static List<string> All(Action<GameServer>? setUp, Situation situation, string[] believed,
        string? only = null, LineKind? on = null)
    {
        using var listing = new TestServer(setUp);
        var calls = listing.Server.Calls.Routes.Keys.Select(key => new RouteKey(key.Path, key.Method, LineKind.Main));
        var events = listing.Server.Lines.Routes.Keys.Select(key => new RouteKey(key.Name, null, key.Kind));
        var keys = on == null ? calls.Concat(events) : events.Where(key => key.Kind == on);
        return [.. keys.Where(key => key.Name == (only ?? key.Name)).AsParallel().AsOrdered().SelectMany(WalkOne)];

        List<string> WalkOne(RouteKey key)
        {
            using var server = new TestServer(setUp) { Forgiving = true };
            var route = key.Method == null
                ? server.Server.Lines.Routes[(key.Kind, key.Name)]
                : server.Server.Calls.Routes[(key.Method, key.Name)];
            return new BadInputWalk(server, route, key.Method, key.Kind, situation).Walk(believed);
        }
    }

    List<string> Walk(string[] believed)
    {
        server.Server.Asked = (name, type) => asked[name] = type == typeof(string) ? asked.GetValueOrDefault(name, type) : type;
        server.Server.Failed += fault =>
        {
            var where = fault.StackTrace?.Split('\n').FirstOrDefault(line => line.Contains("Strivane"));
            findings.Add($"{fault.GetType().Name} {where}");
        };

        var honest = Learn();
        var fair = Try(honest.ToJsonString(), "the honest message").Moved;
        foreach (var place in Places(honest, []))
        {
            var absent = Try(Spoil(honest, place, null), $"without {string.Join('.', place)}").Moved;
            var allowed = believed.Contains($"{route.Name} {place[0]}") ? null : new[] { fair, absent };
            foreach (var bad in badValues)
            {
                var shown = bad[..Math.Min(30, bad.Length)];
                Try(Spoil(honest, place, bad), $"{string.Join('.', place)} = {shown}", allowed, place[0]);
            }
        }
        var empty = Try("{}", "no fields").Moved;
        foreach (var whole in badWholes) Try(whole, $"the message {whole}", [empty]);
        if (method != null) TryAsHttp(honest.ToJsonString());

        if (server.Server.Do(() => server.Server.Store.All<Player>().Exists(player => player.Coins > Fortune || player.Cash > Fortune)))
            findings.Add($"{route.Name}: somebody has made a fortune");
        return findings;
    }

    /// <summary>Sends again and again, each time with the fields that were asked for, until the handler asks for nothing new.</summary>
    JsonObject Learn()
    {
        JsonObject honest = [];
        var known = -1;
        var number = 0;
        while (known != asked.Count)
        {
            known = asked.Count;
            foreach (var (name, type) in asked)
            {
                if (name is "s_access_token" or "userId" || honest.ContainsKey(name)) continue;
                if (name != "") honest[name] = Sample(type);
                else foreach (var (member, value) in Sample(type).AsObject()) honest[member] ??= value?.DeepClone();
            }
            if (asked.ContainsKey("userId")) honest["userId"] = "";
            var refusal = Try(honest.ToJsonString(), "while learning").Answer.Message.Split(' ', 2);
            if (refusal is [var refused, "is not valid"] && honest[refused] is JsonValue && ++number < honestNumbers.Length)
            {
                honest[refused] = JsonNode.Parse(honestNumbers[number]);
                known = -1;
            }
            else number = 0;
        }
        return honest;
    }

    (Answer Answer, (int, int) Moved) Try(string json, string what, (int, int)[]? allowed = null, string spoilt = "")
    {
        var player = server.Join();
        var other = server.Join("Bo");
        var values = situation(server, player);
        values["userId"] ??= player.Id;
        var before = Purse(player);
        var othersBefore = Purse(other);
        var found = findings.Count;
        server.Server.Dice.Source = new(1);

        var message = WithValues(json, values, except: spoilt).Replace(Another, $"\"{other.Id}\"");
        var argument = message == "" ? null : message;
        var answer = method == null ? player.Emit(route.Name, argument, kind) : player.Send(Request(player, message));
        var moved = (Purse(player).Coins - before.Coins, Purse(player).Cash - before.Cash);

        var isAllowed = answer.Status < 400 && allowed?.Contains(moved) != false;
        if (moved != default && !isAllowed) findings.Add($"his own purse moved by {moved}");
        if (Purse(other) != othersBefore) findings.Add("another's purse moved");
        if (answer.Status is 401 or 404 && !route.IsOpen) findings.Add($"a known player gets {answer.Status}");
        Label(found, what);
        if (player.IsConnected(kind)) player.Disconnect(kind);
        return (answer.Response?.ContentType is null or Response.JsonType ? answer : answer with { Text = "{}" }, moved);
    }

    void TryAsHttp(string honest)
    {
        var player = server.Join();
        var found = findings.Count;
        foreach (var token in (string[])["", "nobody's", new('f', 100_000)])
            if (server.Client(token) is var stranger && stranger.Send(Request(stranger, honest)).Status != 401 && !route.IsOpen)
                findings.Add("an unknown token doesn't get 401");
        foreach (var type in bodyTypes)
            foreach (var body in brokenBodies) player.Send(Request(player, body, type));
        if (route.Name.EndsWith('*'))
            foreach (var rest in badRests)
            {
                var answer = player.Send(Request(player, "") with { Target = route.Name[..^1] + rest });
                if (answer is { Status: 200, Response.ContentType: not Response.JsonType }) findings.Add($"a file is given for {rest}");
            }
        Label(found, "a bad request");
    }

    // A JSON body can hold all that a form can, and more; the fields of a GET are read from it just as well.
    Request Request(TestClient client, string body, string type = "application/json") =>
        client.Request(method!, "~" + route.Name.Replace('*', '1'), type, body, Guid.NewGuid().ToString());

    void Label(int from, string what)
    {
        for (var i = from; i < findings.Count; i++) findings[i] = $"{route.Name}, {what}: {findings[i]}";
    }

    static (int Coins, int Cash) Purse(TestClient client) => client.Player is var player ? (player.Coins, player.Cash) : default;

    static string WithValues(string json, JsonObject values, string except)
    {
        if (badWholes.Contains(json)) return json;
        var message = JsonNode.Parse(json)!.AsObject();
        foreach (var (name, value) in values)
            if (name != except && message.ContainsKey(name)) message[name] = value?.DeepClone();
        return message.ToJsonString();
    }

    /// <summary>The path of every value in a message, however deep.</summary>
    static IEnumerable<string[]> Places(JsonNode? node, string[] above) => (node switch
    {
        JsonObject members => members.Select(member => (Step: member.Key, Inner: member.Value)),
        JsonArray list => list.Select((inner, index) => (Step: $"{index}", Inner: inner)),
        _ => [],
    }).SelectMany(child => Places(child.Inner, [.. above, child.Step]).Prepend([.. above, child.Step]));

    static string Spoil(JsonObject honest, string[] place, string? bad)
    {
        var message = honest.DeepClone();
        var outer = place[..^1].Aggregate(message, (node, step) => node is JsonArray ? node[int.Parse(step)]! : node[step]!);
        if (outer is JsonArray list) list.Clear();
        else outer.AsObject().Remove(place[^1]);
        if (bad != null && outer is JsonArray) outer.AsArray().Add(JsonNode.Parse(bad));
        else if (bad != null) outer[place[^1]] = JsonNode.Parse(bad);
        return message.ToJsonString();
    }

    static JsonNode Sample(Type type, int depth = 0)
    {
        type = Nullable.GetUnderlyingType(type) ?? type;
        if (type == typeof(string)) return "1";
        if (type == typeof(bool)) return true;
        if (type == typeof(Form)) return new JsonObject { ["id"] = 1 };
        if (type.IsPrimitive || type.IsEnum) return 1;
        if (depth > 4 || type == typeof(JsonElement) || typeof(IDictionary).IsAssignableFrom(type)) return new JsonObject();
        if (typeof(IEnumerable).IsAssignableFrom(type))
            return new JsonArray(Sample(type.GetElementType() ?? type.GenericTypeArguments[0], depth + 1));
        var members = new DefaultJsonTypeInfoResolver().GetTypeInfo(type, Json.Received).Properties;
        return new JsonObject(members.Select(member =>
            KeyValuePair.Create(member.Name, (JsonNode?)Sample(member.PropertyType, depth + 1))));
    }

    /// <param name="Method">Null for an event.</param>
    sealed record RouteKey(string Name, string? Method, LineKind Kind);
}
