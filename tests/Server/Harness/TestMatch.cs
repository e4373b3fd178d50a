using System.Text.Json.Nodes;
using Strivane.Carrom;

namespace Strivane.Server.Tests;

/// <summary>A match on a test's server, and hands for those of its players who speak the bare wire.</summary>
public sealed class TestMatch(TestServer server, string id, params TestClient[] clients)
{
    readonly RandomSource luck = new(7);

    public string Id => id;

    /// <summary>The referee, as the match was last told; what is played on it changes nothing.</summary>
    public MatchJudge Judge => MatchJudge.Restore(Stored.Board);

    public bool IsOver => !Stored.IsRunning;
    public int TurnNo => Stored.TurnNo;

    /// <summary>Who of the clients has the turn; null if another has.</summary>
    public TestClient? Shooter => Array.Find(clients, client => client.Id == Stored.Entrants[Stored.Shooter].Id);

    LineKind Line => Stored.Kind;

    Matches Table => server.Server.Features.OfType<Matches>().First(matches => matches.Kind == Line);

    OnlineMatch Stored => server.Server.Store.Glance<OnlineMatch>(id) ?? throw new InvalidOperationException("The match is gone");

    /// <summary>Sends a join request and answers its acknowledgement.</summary>
    public static Answer Search(TestClient client, string lobbyId = "1", string gameType = MatchSettings.FreeStyle, bool vip = false)
    {
        var isVipLobby = vip ? "1" : "0";
        return client.Emit("joinGameV1", new { gameType, lobbyId, n_app_version = "4.2.85", s_device_type = "ANDROID", isVipLobby });
    }

    /// <summary>Lets two find each other; the first one breaks.</summary>
    public static TestMatch Between(TestServer server, TestClient one, TestClient two,
        string lobbyId = "1", string gameType = MatchSettings.FreeStyle)
    {
        Search(one, lobbyId, gameType);
        server.Switches.Roll(0);
        return new(server, (string)Search(two, lobbyId, gameType)["_id"]!, one, two);
    }

    /// <summary>Seats four players in this order, for two against two; the first one breaks. Their second lines should stand.</summary>
    public static string SeatFour(TestServer server, string[] players, string gameType = MatchSettings.FreeStyle) => server.Server.Do(() =>
    {
        var terms = new Terms(gameType, "1", false, 100, 200) { Seats = 4, RoomMode = "0" };
        var party = Array.ConvertAll(players, player => server.Server.Players[player]);
        return server.Server.Get<TeamMatches>().Begin(terms, party, breakingSide: 0).Id;
    });

    /// <summary>The same for four who speak the bare wire.</summary>
    public static TestMatch Among(TestServer server, params TestClient[] four) =>
        new(server, SeatFour(server, Array.ConvertAll(four, client => client.Connect(on: LineKind.TeamUp).Id)), four);

    /// <summary>Waits until this turn's clock runs, or the match is over.</summary>
    public void AwaitClock()
    {
        server.Until(() => IsOver || clients.Any(HearsClock), failure: "No clock came");

        bool HearsClock(TestClient client) => client.HearAll("gameTimer").Any(clock => (int)clock["turnNo"] == TurnNo);
    }

    /// <summary>A good shot for whoever has the turn.</summary>
    public Shot Choose()
    {
        var judge = Judge;
        return new HousePlayer(judge, judge.Shooter, AiLevel.VeryHard, new() { veryHard = 99 }, luck).Choose()
            ?? new(judge.Shooter, judge.Engine.turnHandler.currentStriker.ipos, new(0.1f, 0.1f));
    }

    public object Position(Shot shot) =>
        new { gameId = id, shot.Spot.x, shot.Spot.y, vx = shot.Velocity.x, vy = shot.Velocity.y, shotPlayed = 1 };

    /// <summary>What an honest game says when this shot has come to rest.</summary>
    public JsonObject Report(Shot shot)
    {
        var engine = Judge.Engine;
        engine.SetStrikerPos(shot.Spot.x, shot.Spot.y);
        engine.TriggerStriker(shot.Velocity);
        while (engine.GetCurrentState() == EngineState.InPhysicsLoop) engine.Update(1 / 60f);
        var report = new { _id = id, turnNo = TurnNo, gameData = engine.GetPucks(), shot = Position(shot) };
        return JsonNode.Parse(Json.Write(report))!.AsObject();
    }

    /// <summary>Plays the turn if it is a client's, or else waits for its end.</summary>
    public void PlayTurn()
    {
        AwaitClock();
        var turnNo = TurnNo;
        if (!IsOver && Shooter is { } shooter && Choose() is var shot)
        {
            shooter.Tell("updatePosition", Position(shot), Line);
            shooter.Tell("gameSync", Report(shot), Line);
        }
        server.Until(() => IsOver || TurnNo > turnNo, failure: $"Turn {turnNo} didn't end");
    }

    /// <summary>Whoever has the turn plays a shot that reaches nothing.</summary>
    public void Tap()
    {
        AwaitClock();
        var turnNo = TurnNo;
        var judge = Judge;
        var tap = new Shot(judge.Shooter, judge.Engine.turnHandler.currentStriker.ipos, new(0.1f, 0.1f));
        Shooter!.Emit("updatePosition", Position(tap), Line);
        server.Until(() => TurnNo > turnNo);
    }

    public void PlayOut()
    {
        while (!IsOver) PlayTurn();
    }

    /// <summary>As if each had shot, since a win without a shot brings only its prize.</summary>
    public void CountAsPlayed() => server.Server.Do(() =>
    {
        foreach (var entrant in server.Server.Store.Find<OnlineMatch>(id)!.Entrants) entrant.HasShot = true;
    });

    /// <summary>
    /// Ends a free-style match at once, by the rules: a seat is given all pucks, or with null each half of the points.
    /// All have shot by then.
    /// </summary>
    public void Decide(int? winner)
    {
        server.Server.Do(() =>
        {
            var match = server.Server.Store.Find<OnlineMatch>(id)!;
            int[] Ids(string type, Range which) =>
                match.Board.Pucks.Where(puck => puck.type == type).Select(puck => puck.id).ToArray()[which];
            int[][] coins = winner == null
                ? [[.. Ids("W", ..8)], [.. Ids("W", 8..), .. Ids("B", ..), .. Ids("Q", ..)]]
                : [.. Enumerable.Range(0, 2).Select(seat => seat == winner ? [.. Ids("W", ..), .. Ids("Q", ..)] : Array.Empty<int>())];
            var seats = match.Board.Seats.Select((seat, index) => seat with { Coins = index < 2 ? coins[index] : [] });
            match.Board = match.Board with { Seats = [.. seats] };
            CountAsPlayed();
            Table.Pass(match);
        });
        server.Step(2);
    }

    /// <summary>Leaves a side only one puck of its colour, beside the queen, and passes the turn.</summary>
    public void LeaveOnePuck(int side)
    {
        server.Server.Do(() =>
        {
            var match = server.Server.Store.Find<OnlineMatch>(id)!;
            var board = match.Board;
            var colour = board.Settings.GetPlayerCoinTypeOnIndex(side);
            var taken = board.Pucks.Where(puck => puck.tag == colour).Skip(1).ToArray();
            foreach (var puck in taken) puck.isActive = 0;
            int[] ids = [.. taken.Select(puck => puck.id)];
            board.Seats[side] = board.Seats[side] with { Coins = ids };
            board.Credits[side] = ids;
            Table.Pass(match);
        });
        server.Step(2);
    }

    internal static JsonObject AtTurn(TestServer server, TestClient player) => Situation(server, player, _ =>
        server.Switches.Advance(TimeSpan.FromSeconds(8)));

    internal static JsonObject AtResult(TestServer server, TestClient player) =>
        Situation(server, player, match => match.Decide(winner: 0));

    internal static JsonObject AtTurnOfFour(TestServer server, TestClient player)
    {
        string[] ids = [player.Id, server.Join("Bo").Id, server.Join("Cy").Id, server.Join("Di").Id];
        var values = new TestMatch(server, SeatFour(server, ids)).HonestValues();
        server.Switches.Advance(TimeSpan.FromSeconds(8));
        return values;
    }

    static JsonObject Situation(TestServer server, TestClient player, Action<TestMatch> bring)
    {
        var other = server.Join("Cy").Connect();
        var terms = new Terms(MatchSettings.FreeStyle, "1", false, 100, 200);
        var id = server.Server.Do(() =>
        {
            var players = server.Server.Players;
            return server.Server.Get<OneAgainstOne>().Begin(terms, [players[player.Id], players[other.Id]], 0).Id;
        });
        var match = new TestMatch(server, id, player, other);
        var values = match.HonestValues();
        bring(match);
        other.Disconnect();
        return values;
    }

    JsonObject HonestValues()
    {
        var shot = new Shot(0, new(1, -BoardMeasures.BaselineDistance), new(1, 1));
        var values = Report(shot);
        values["gameId"] = id;
        values["game_id"] = id;
        values["gid"] = id;
        values["y"] = shot.Spot.y;
        return values;
    }
}
