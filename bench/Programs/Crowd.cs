using System.Collections.Concurrent;
using System.Diagnostics;
using System.Net.WebSockets;
using System.Text.Json;
using System.Text.Json.Nodes;
using Strivane.Carrom;
using Strivane.Server;
using Strivane.Wire;

namespace Strivane.Bench;

/// <summary>
/// Players on real sockets, all moved by one thread.
/// They search, aim twice a second, shoot anywhere and report, at a person's pace.
/// </summary>
/// <param name="from">The address from which they come, as a proxy would name it.</param>
sealed class Crowd(Served server, string? from = null) : IDisposable
{
    const int ComingAtOnce = 20;

    readonly BlockingCollection<ClientLine> arrived = [];
    readonly PriorityQueue<Action, double> planned = new();
    readonly List<ClientLine> lines = [];
    readonly Dictionary<string, Queue<double>> aimsUnderWay = [];
    readonly HashSet<string> aimed = [];
    readonly List<double> delays = [];
    readonly Engine engine = Engine.Load(new());
    readonly Random random = new(1);
    readonly Stopwatch clock = Stopwatch.StartNew();

    /// <summary>The matches in which an aim has arrived during the last <see cref="Play"/>.</summary>
    public int Playing => aimed.Count;

    /// <summary>The lines that the server has ended.</summary>
    public int Cut => lines.Count(static line => line.IsClosed);

    /// <summary>How many milliseconds the oldest aim that is still under way has taken so far.</summary>
    public double LongestWait =>
        aimsUnderWay.Values.Where(static aims => aims.Count > 0).Select(aims => 1000 * (Now - aims.Peek())).DefaultIfEmpty().Max();

    double Now => clock.Elapsed.TotalSeconds;

    public void GrowTo(int players)
    {
        while (lines.Count < players)
        {
            var logins = Task.WhenAll(Enumerable.Range(0, Math.Min(ComingAtOnce, players - lines.Count)).Select(_ => SignIn()));
            do Play(0.05);
            while (!logins.IsCompleted);
            foreach (var login in logins.Result) Connect(login!.Value);
        }
    }

    /// <summary>Answers how many milliseconds each aim took that has arrived meanwhile.</summary>
    public double[] Play(double seconds)
    {
        delays.Clear();
        aimed.Clear();
        for (var end = Now + seconds; Now < end;)
        {
            if (arrived.TryTake(out var line, millisecondsTimeout: 1)) line.Step();
            if (planned.TryPeek(out _, out var due) && due <= Now) planned.Dequeue()();
        }
        return [.. delays];
    }

    public void Dispose() => lines.ForEach(line => line.Close());

    Task<JsonElement?> SignIn() => server.Post("guest_login", new() { ["s_did"] = $"{Guid.NewGuid():N}" }, from: from);

    void Connect(JsonElement login)
    {
        var id = login.GetProperty("_id").GetString()!;
        var token = login.GetProperty("s_access_token").GetString()!;
        var transport = Dial(ClientLine.Locate(server.Address + "/v5/socket.io/", [new("token", token)])!);
        var line = new ClientLine(transport);
        string? turn = null;
        line.Heard += heard =>
        {
            switch (heard.Name)
            {
                case EventLine.Connect:
                case "gameSync" when heard.Json!.Contains($"\"status\":\"{Status.Finished}\""):
                    line.Emit("joinGameV1", """{"gameType":"FREE-STYLE","lobbyId":"1","isVipLobby":"0"}""");
                    break;
                case "joinGameV1" or "gameSync":
                    turn = heard.Json!.Contains($"\"cTurn\":\"{id}\"") ? heard.Json : null;
                    break;
                case "gameTimer" when turn != null:
                    TakeTurn(line, JsonNode.Parse(turn)!["data"]!);
                    turn = null;
                    break;
                case "updatePosition":
                    See(JsonElement.Parse(heard.Json!).GetProperty("data"));
                    break;
            }
        };
        transport.Arrived = () => arrived.Add(line);
        arrived.Add(line);
        lines.Add(line);
    }

    WebSocketTransport Dial(Uri address)
    {
        if (from == null) return WebSocketTransport.Dial(address);
        var transport = new WebSocketTransport();
        Task.Run(async () =>
        {
            var socket = new ClientWebSocket { Options = { Proxy = null, KeepAliveInterval = TimeSpan.Zero } };
            socket.Options.SetRequestHeader("X-Forwarded-For", from);
            await socket.ConnectAsync(address, default);
            await transport.Carry(socket);
        });
        return transport;
    }

    void See(JsonElement position)
    {
        if (position.GetProperty("shotPlayed").GetInt32() == 1) return;
        var gameId = position.GetProperty("gameId").GetString()!;
        delays.Add(1000 * (Now - aimsUnderWay[gameId].Dequeue()));
        aimed.Add(gameId);
    }

    void TakeTurn(ClientLine line, JsonNode record)
    {
        var gameId = (string)record["_id"]!;
        var time = Now + random.NextDouble();
        engine.Lay(record["gameData"].Deserialize<GameResourcesData[]>()!);
        engine.BeginTurn((string?)record["players"]![0]!["userId"] == (string?)record["cTurn"] ? 0 : 1);
        var spot = engine.turnHandler.currentStriker.ipos;
        var velocity = new Vec2(random.NextSingle() - 0.5f, random.NextSingle() - 0.5f).normalized * 20;
        var underWay = aimsUnderWay.TryGetValue(gameId, out var known) ? known : aimsUnderWay[gameId] = [];
        for (var aims = random.Next(6, 14); aims > 0; aims--)
        {
            var stance = new { gameId, spot.x, spot.y, angle = 20f * aims, aimLength = 2, vx = 0, vy = 0, shotPlayed = 0 };
            var aim = JsonSerializer.Serialize(stance);
            planned.Enqueue(() =>
            {
                underWay.Enqueue(Now);
                line.Emit("updatePosition", aim);
            }, time += Stance.Interval);
        }

        var shot = JsonSerializer.SerializeToNode(new { gameId, spot.x, spot.y, vx = velocity.x, vy = velocity.y, shotPlayed = 1 })!;
        planned.Enqueue(() => line.Emit("updatePosition", shot.ToJsonString()), time += 0.3);
        for (engine.TriggerStriker(velocity); engine.GetCurrentState() == EngineState.InPhysicsLoop; time += CustomPhysics.FixedTimeStamp)
            engine.Update(CustomPhysics.FixedTimeStamp);
        record["shot"] = shot;
        record["gameData"] = JsonSerializer.SerializeToNode(engine.GetPucks());
        planned.Enqueue(() => line.Emit("gameSync", record.ToJsonString()), time);
    }
}
