using System.Text;
using System.Text.Json;
using Strivane.Wire;

namespace Strivane.Server.Tests;

/// <summary>
/// A player without a game, who speaks the bare wire. Fields are an anonymous object or a table; each call and event steps
/// the world until its answer is there.
/// </summary>
public sealed class TestClient(TestServer server, string token, string id)
{
    public const string Address = "http://127.0.0.1:3000";

    readonly Dictionary<LineKind, ClientLine> lines = [];
    readonly List<LineEvent> heard = [];

    public string Id => id;
    public string Token => token;

    /// <summary>What he connects with, unless something else is said.</summary>
    public object? UsualQuery { get; set; }
    public Player Player => server[id];

    /// <summary>
    /// The names of all that has come on his lines and hasn't been taken by <see cref="Hear"/>, but for what greets every line.
    /// </summary>
    public IEnumerable<string> Heard => heard.Select(told => told.Name).Where(name => !IsGreeting(name));

    public static bool IsGreeting(string name) => name is "lobbyServer" or "runningGame";

    public bool IsConnected(LineKind on = LineKind.Main) => lines.GetValueOrDefault(on) is { IsOpen: true };

    public void Change(Action<Player> change) => server.Change(id, change);

    /// <summary>Posts a form. Paths are written as in <see cref="Feature"/>; a key is the "Idempotency-Key".</summary>
    public Answer Post(string path, object? fields = null, string key = "") => Send(Form(path, fields, key));

    public Answer PostJson(string path, object body, string key = "") =>
        Send(Request("POST", path, "application/json", body as string ?? JsonSerializer.Serialize(body), key));

    public Answer Get(string path) => Send(Request("GET", path));

    public Answer Send(Request request)
    {
        var over = false;
        var response = (Response?)null;
        server.Take(request, given =>
        {
            over = true;
            response = given;
        });
        server.Until(() => over, failure: $"{request.Path} wasn't answered");
        return response == null ? new("", new(0, [])) : new(response.Text, response);
    }

    /// <summary>What <see cref="Post"/> would send.</summary>
    public Request Form(string path, object? fields = null, string key = "") =>
        Request("POST", path, "application/x-www-form-urlencoded", string.Join('&', Pairs(fields).Select(Encode)), key);

    public Request Request(string method, string path, string type = "", string body = "", string key = "")
    {
        var headers = new Dictionary<string, string>
        {
            ["Host"] = new Uri(Address).Authority,
            ["Authorization"] = $"Bearer {token}",
            ["Content-Type"] = type,
            ["Idempotency-Key"] = key,
        };
        return new(method, Feature.WholePath(path)) { Headers = headers, Body = Encoding.UTF8.GetBytes(body), Loopback = true };
    }

    /// <summary>Opens a line, with more fields in its query if any are given, and waits until it stands or has failed.</summary>
    public TestClient Connect(object? query = null, LineKind on = LineKind.Main)
    {
        Dictionary<string, string> fields = new(Pairs(query ?? UsualQuery)) { ["token"] = token };
        if (on == LineKind.TeamUp) fields["socketVersion"] = "v5";
        var line = lines[on] = new(server.Dial(ClientLine.Locate(Address + "/v5/socket.io/", fields)!));
        line.Heard += heard.Add;
        server.Attend(line);
        server.Until(() => !line.IsOpening);
        return this;
    }

    public void Disconnect(LineKind on = LineKind.Main)
    {
        lines[on].Close();
        server.Step();
    }

    /// <summary>Sends an event and waits for its acknowledgement. A text goes as the JSON that it is.</summary>
    public Answer Emit(string name, object? argument = null, LineKind on = LineKind.Main)
    {
        Answer? answer = null;
        Line(on).Emit(name, Write(argument), json => answer = new(json ?? "{}"));
        server.Until(() => answer != null, failure: $"{name} wasn't acknowledged");
        return answer!;
    }

    /// <summary>Sends an event without asking for an acknowledgement, and without stepping.</summary>
    public void Tell(string name, object? argument = null, LineKind on = LineKind.Main) => Line(on).Emit(name, Write(argument));

    /// <summary>Takes the oldest push of this name, and waits for one if none has come.</summary>
    public Answer Hear(string name, double seconds = 30)
    {
        server.Until(() => heard.Exists(told => told.Name == name), seconds, $"{name} wasn't heard");
        var first = heard.Find(told => told.Name == name);
        heard.Remove(first);
        return new(first.Json ?? "{}");
    }

    /// <summary>Takes all pushes of this name that have come.</summary>
    public List<Answer> HearAll(string name)
    {
        var all = heard.FindAll(told => told.Name == name).ConvertAll(told => new Answer(told.Json ?? "{}"));
        heard.RemoveAll(told => told.Name == name);
        return all;
    }

    ClientLine Line(LineKind on) => (IsConnected(on) ? this : Connect(on: on)).lines[on];

    static string? Write(object? argument) => argument == null ? null : argument as string ?? Encoding.UTF8.GetString(Json.Write(argument));

    static IEnumerable<KeyValuePair<string, string>> Pairs(object? fields) => Fields.AddJson([], Write(fields) ?? "{}", out _);

    static string Encode(KeyValuePair<string, string> field) => $"{Uri.EscapeDataString(field.Key)}={Uri.EscapeDataString(field.Value)}";
}
