using System.Text.Json.Nodes;
using Strivane.Carrom;

namespace Strivane.Server.Tests;

/// <summary>The referee of the older match, which takes the board that is reported to it.</summary>
public class OlderRefereeTests
{
    const int Queen = 0, Striker = 404;

    static readonly Dictionary<string, Action<JsonObject>> spoilt = new()
    {
        ["another turn"] = report => report["turnNo"] = 2,
        ["an unknown id"] = report => report["gameData"]![4]!["id"] = 77,
        ["a puck twice"] = report => report["gameData"]![4]!["id"] = 5,
        ["a missing puck"] = report => report["gameData"]!.AsArray().RemoveAt(4),
        ["a place outside"] = report => report["gameData"]![4]!["x"] = 5.4,
        ["a place that is no number"] = report => report["gameData"]![4]!["z"] = "NaN",
        ["a place beyond all numbers"] = report => report["gameData"]![4]!["z"] = 1e300,
        ["a puck that is nothing"] = report => report["gameData"]![4] = null,
        ["a spot outside"] = report => report["fp"] = new JsonArray(9, 0),
        ["an event of a puck that lies there"] = report => report["events"] = new JsonArray(4),
        ["an unknown event"] = report => report["events"] = new JsonArray(77),
        ["the striker twice"] = report => report["events"] = new JsonArray(Striker, Striker),
        ["a puck gone without an event"] = report => report["gameData"]![4]!["isActive"] = 0,
        ["a path too large"] = report => report["strikerPos"] = new string('A', 66_000),
        ["paths too large together"] = report =>
        {
            foreach (var puck in report["gameData"]!.AsArray()) puck!["listPos"] = new string('A', 3_500);
        },
    };

    static TestClient Older(TestServer server, string name) => server.Join(name).Connect(new { codeBase = 0 });

    static StoredMatch BoardOf(TestServer server, TestMatch match) => server.Server.Store.Glance<OnlineMatch>(match.Id)!.Board;

    static JsonObject Report(TestServer server, TestMatch match, params int[] events)
    {
        var gameData = BoardOf(server, match).Pucks
            .Select(puck => new { puck.type, puck.id, puck.x, puck.z, isActive = events.Contains(puck.id) ? 0 : puck.isActive });
        var report = new { _id = match.Id, turnNo = match.TurnNo, events, gameData, fp = new[] { 3, 2 }, strikerPos = "way" };
        return JsonNode.Parse(Json.Write(report))!.AsObject();
    }

    /// <summary>For the walk of bad input: he has the turn of an older match.</summary>
    internal static JsonObject AtTurn(TestServer server, TestClient player)
    {
        player.UsualQuery = new { codeBase = 0 };
        var match = TestMatch.Between(server, player.Connect(), Older(server, "Bo"));
        server.Switches.Advance(TimeSpan.FromSeconds(8));
        var values = Report(server, match);
        values["gameId"] = match.Id;
        values["gid"] = match.Id;
        values["x"] = 0;
        values["y"] = -3.841;
        return values;
    }

    [Fact]
    public void A_report_that_cant_be_true_changes_nothing()
    {
        using var server = new TestServer();
        var ann = Older(server, "Ann");
        var bo = Older(server, "Bo");
        var match = TestMatch.Between(server, ann, bo);
        Assert.Equal(400, ann.Emit("gameSync", Report(server, match)).Status); // no clock runs yet
        match.AwaitClock();
        Assert.Equal(400, bo.Emit("gameSync", Report(server, match)).Status);
        foreach (var (name, spoil) in spoilt)
        {
            var report = Report(server, match);
            spoil(report);
            Assert.True(ann.Emit("gameSync", report).Status == 400 && match.TurnNo == 1, name);
        }
        Assert.Equal(200, ann.Emit("gameSync", Report(server, match)).Status);
        Assert.Equal(bo, match.Shooter);
    }

    [Fact]
    public void Pucks_come_back_to_the_named_spot_and_a_queen_does_when_her_cover_is_missed()
    {
        using var server = new TestServer();
        var ann = Older(server, "Ann");
        var bo = Older(server, "Bo");
        var match = TestMatch.Between(server, ann, bo, gameType: MatchSettings.BlackWhite);
        var whites = BoardOf(server, match).Pucks.Where(puck => puck.type == "W").Select(puck => puck.id).ToArray();
        Answer Play(params int[] events)
        {
            match.AwaitClock();
            ann.Emit("gameSync", Report(server, match, events));
            return bo.Hear("gameSync");
        }

        Assert.Equal((2, "way"), Play(whites[0], whites[1]) is var first ? ((int)first["outcome"], (string?)first["strikerPos"]) : default);
        Assert.Equal(4, (int)Play(Queen)["outcome"]);
        var missed = bo.Hear("gameSync", 90);
        Assert.Equal(("", $"[{Queen}]", bo.Id), ((string?)missed["playedBy"], missed["fId"].ToJsonString(), (string?)missed["cTurn"]));

        match.AwaitClock();
        bo.Emit("gameSync", Report(server, match));
        bo.Hear("gameSync");
        Assert.Equal($"[{whites[0]}]", Play(Striker)["fId"].ToJsonString());
        var board = BoardOf(server, match);
        Assert.Equal((3, 2, 1), (board.Pucks[whites[0]].x, board.Pucks[whites[0]].z, board.Seats[0].Missed));
        Assert.Equal([whites[1]], board.Seats[0].Coins);
    }

    [Fact]
    public void A_report_counts_as_long_as_its_shot_may_roll()
    {
        using var server = new TestServer();
        var ann = Older(server, "Ann");
        var match = TestMatch.Between(server, ann, Older(server, "Bo"));
        match.AwaitClock();
        server.Wait(14);
        ann.Emit("updatePosition", new { gameId = match.Id, x = 0, y = -3.841, angle = 90, power = 2 });
        server.Wait(8);
        Assert.Equal(200, ann.Emit("gameSync", Report(server, match)).Status);
    }

    [Fact]
    public void The_two_kinds_of_game_never_meet()
    {
        using var server = new TestServer();
        var ann = Older(server, "Ann");
        var bo = Older(server, "Bo");
        var newer = server.Join("Cy").Connect();
        var room = ann.Emit("createRoom", new { gameType = MatchSettings.FreeStyle, lobbyId = "1" });
        Assert.Equal(400, newer.Emit("joinRoom", new { roomCode = (int)room["roomCode"] }).Status);

        TestMatch.Search(newer);
        var match = TestMatch.Between(server, ann, bo);
        Assert.Equal((match.Id, false), (ann.Player.LastGame.Id, newer.Player.LastGame.IsRunning));

        ann.Connect();
        Assert.Equal("DESTROYED", (string?)ann.Emit("resumeGame", new { gid = match.Id })["status"]);
        Assert.Equal(400, TestMatch.Search(ann).Status);
        Assert.Equal("RUNNING", (string?)ann.Connect(new { codeBase = 0 }).Emit("resumeGame", new { gid = match.Id })["status"]);
    }
}
