using Strivane.Carrom;

namespace Strivane.Server.Tests;

public sealed class MatchTests : IDisposable
{
    readonly TestServer server;
    readonly TestClient ann, bo;
    readonly List<(string Player, MatchEnd End)> ends = [];

    public MatchTests()
    {
        server = new(started => started.Add(new Listener(started, ends)));
        ann = server.Join();
        bo = server.Join("Bo");
    }

    public void Dispose() => server.Dispose();

    [Theory]
    [InlineData(MatchSettings.FreeStyle, "FS")]
    [InlineData(MatchSettings.BlackWhite, "BW")]
    public void A_whole_match_is_told_turn_by_turn_and_paid_once(string gameType, string counter)
    {
        foreach (var client in new[] { ann, bo }) client.Change(player => player.Pay("test", 1000));
        var match = TestMatch.Between(server, ann, bo, "6", gameType);
        match.PlayOut();
        server.Step(2);

        var records = bo.HearAll("gameSync");
        Assert.Equal(Enumerable.Range(2, match.TurnNo - 1), records.Select(record => (int)record["turnNo"]));
        Assert.Equal(records.Select(record => record.Text), ann.HearAll("gameSync").Select(record => record.Text));
        Assert.All(records[..^1], record => Assert.Equal(("RUNNING", 0), ((string?)record["status"], (int)record["players"][0]!["cXp"]!)));

        var seat = match.Judge.Result!.Winner!.Value;
        var (winner, loser) = seat == 0 ? (ann.Player, bo.Player) : (bo.Player, ann.Player);
        var won = records[^1]["players"][seat]!;
        var lost = records[^1]["players"][1 - seat]!;
        Assert.Equal(("FINISHED", 3), ((string?)records[^1]["status"], (int)records[^1]["outcome"]));
        Assert.Equal(("WON", 100, 2), ((string?)won["status"], (int)won["cXp"]!, (int)won["chestBox"]!["chestType"]!));
        Assert.Equal(("LOST", 40, -1), ((string?)lost["status"], (int)lost["cXp"]!, (int)lost["chestBox"]!["chestType"]!));

        // The prize is 2,300; the win also fills level 1, which pays 100 coins and a key.
        Assert.Equal((3200, 3200, 2, 50, 3), (winner.Coins, (int)won["tmpCoins"]!, winner.Level, winner.Xp, winner.ChestUnlockKeys));
        Assert.Equal((800, 1, 90), (loser.Coins, loser.Level, loser.Xp));
        Assert.Equal((1, 1, 1), (winner.Results[$"OMP{counter}W"], winner.WinStreak, loser.Results[$"OMP{counter}L"]));
        Assert.Equal(match.Judge.Tallies, ends.Select(told => told.End.Pucks));
        Assert.Equal("", (string?)ann.Emit("playerCount")["lastGameId"]);
    }

    [Fact]
    public void Two_who_take_turns_at_giving_up_gain_nothing()
    {
        TestClient[] both = [ann, bo];
        foreach (var loser in (TestClient[])[ann, bo, ann, bo])
        {
            var match = TestMatch.Between(server, ann, bo);
            loser.Emit("exitGame", new { _id = match.Id });
        }
        foreach (var player in both.Select(static client => client.Player))
        {
            Assert.Equal((1000, 1, 50, 0), (player.Coins, player.Level, player.Xp, player.WinStreak));
            Assert.Empty(player.Chests);
        }

        // One shot is enough to have played.
        var played = TestMatch.Between(server, ann, bo);
        played.Tap();
        bo.Emit("exitGame", new { _id = played.Id });
        Assert.Equal((2, 1, 1), (ann.Player.Level, ann.Player.WinStreak, ann.Player.Chests.Count));
    }

    [Fact]
    public void Who_begins_matches_without_end_is_stopped_for_a_moment_and_leaves_little_behind()
    {
        foreach (var client in (TestClient[])[ann, bo]) client.Change(player => player.Pay("test", 10_000));
        var begun = 0;
        while (begun < 50 && Room(ann) is { } code && (int)bo.Emit("joinRoom", new { roomCode = code }).Whole["status"]! == 200)
        {
            begun++;
            ann.Emit("exitGame", new { _id = ann.Player.LastGame.Id });
        }
        Assert.Equal(5, begun);
        Assert.Equal("too many matches", TestMatch.Search(ann).Message);
        server.Wait(125);
        Assert.Empty(server.Server.Do(() => server.Server.Store.All<OnlineMatch>()));
        Assert.NotNull(Room(ann));

        static int? Room(TestClient owner)
        {
            var room = owner.Emit("createRoom", new { gameType = MatchSettings.FreeStyle, lobbyId = "1" }).Whole;
            return (int)room["status"]! == 200 ? (int)room["data"]!["roomCode"]! : null;
        }
    }

    [Fact]
    public void A_draw_returns_the_fees()
    {
        TestMatch.Between(server, ann, bo, "3").Decide(winner: null);
        Assert.Equal(["DRAW", "DRAW"], ends.Select(told => told.End.Status));
        Assert.Equal((1000 + 100, 1), (ann.Player.Coins, ann.Player.Results["OMPFSD"]));
    }

    [Fact]
    public void Aim_and_shot_reach_the_watcher_to_the_bit_and_a_silent_shooter_is_not_waited_for()
    {
        var match = Running();
        ann.Tell("updatePosition", new { gameId = match.Id, x = 1.2345678f, y = -3.841f, angle = 92.5, aimLength = 2.1, shotPlayed = 0 });
        var aim = bo.Hear("updatePosition");
        Assert.Equal((1.2345678f, 92.5f, 0), ((float)aim["x"], (float)aim["angle"], (int)aim["shotPlayed"]));

        var shot = match.Choose();
        ann.Tell("updatePosition", match.Position(shot));
        var seen = bo.Hear("updatePosition");
        Assert.Equal(shot, new(0, new((float)seen["x"], (float)seen["y"]), new((float)seen["vx"], (float)seen["vy"])));
        server.Wait(match.Judge.Play(shot)!.Seconds + 2.8);
        Assert.DoesNotContain("gameSync", bo.Heard);
        Assert.Equal(1, (int)bo.Hear("gameSync", seconds: 0.4)["shot"]["shotPlayed"]!);
        Assert.DoesNotContain("updatePosition", ann.Heard);
    }

    [Fact]
    public void Who_finds_his_baseline_full_passes_at_once_and_keeps_his_hearts()
    {
        var match = TestMatch.Between(server, ann, bo);
        server.Server.Do(() =>
        {
            var pucks = server.Server.Store.Find<OnlineMatch>(match.Id)!.Board.Pucks;
            foreach (var (i, puck) in pucks.Take(7).Index())
            {
                puck.x = (i - 3) * 1.1f;
                puck.z = -BoardMeasures.BaselineDistance;
            }
        });
        match.AwaitClock();
        Assert.Equal((2, bo, 0), (match.TurnNo, match.Shooter, match.Judge.SeatRecords[0].Missed));
    }

    [Fact]
    public void Each_turn_that_runs_out_costs_a_heart_and_the_third_the_match()
    {
        var match = Running();
        server.Wait(16.6 + 2.8);
        Assert.Equal(1, match.TurnNo);
        var record = bo.Hear("gameSync", seconds: 0.4);
        Assert.Equal((bo.Id, 1, 0), ((string?)record["cTurn"], (int)record["players"][0]!["missed"]!, (int)record["shot"]["shotPlayed"]!));

        server.Until(() => match.IsOver, seconds: 90);
        server.Step(2);
        var last = ann.HearAll("gameSync")[^1];
        Assert.Equal((6, 1, "LOST"), ((int)last["turnNo"], (int)last["reason"], (string?)last["players"][0]!["status"]));
        Assert.Equal((900, 50, 1100), (ann.Player.Coins, ann.Player.Xp, bo.Player.Coins));
    }

    [Theory]
    [InlineData(3, 8)]
    [InlineData(3, 14)]
    [InlineData(10, 120)]
    public void A_turn_begins_anew_if_the_servers_machine_has_slept_meanwhile(double played, double slept)
    {
        var match = Running();
        server.Wait(played);
        server.Advance(TimeSpan.FromSeconds(slept));
        server.Wait(14);
        Assert.Equal((1, 0), (match.TurnNo, match.Judge.SeatRecords[0].Missed));
        server.Wait(6);
        Assert.Equal((2, 1), (match.TurnNo, match.Judge.SeatRecords[0].Missed));
    }

    [Fact]
    public void Who_leaves_has_lost_and_only_the_other_is_told()
    {
        var match = Running();
        ann.Tell("updatePosition", match.Position(match.Choose()));
        Assert.Equal(200, ann.Emit("exitGame", new { _id = match.Id, cTurn = ann.Id }).Status);
        ann.Emit("exitGame", new { _id = match.Id });
        bo.Emit("exitGame", new { _id = match.Id });

        var record = bo.Hear("exitGame");
        Assert.Equal(("FINISHED", 2), ((string?)record["status"], (int)record["reason"]));
        Assert.Equal(["EXIT", "WON"], record["players"].AsArray().Select(player => (string?)player!["status"]));
        Assert.DoesNotContain("exitGame", ann.Heard);
        Assert.Equal((900, 1100, 2), (ann.Player.Coins, bo.Player.Coins, ends.Count));
        Assert.Equal(400, ann.Emit("isRunning", new { gameId = match.Id }).Status);
    }

    [Fact]
    public void Who_comes_back_is_told_the_turn_its_shot_or_its_clock()
    {
        var match = Running();
        bo.Disconnect();
        Assert.Equal(match.Id, (string?)bo.Connect().Hear("lastGameId")["lastGameId"]);
        bo.HearAll("gameTimer");
        bo.Emit("getGameSync", new { gid = match.Id, turnNo = 1 });
        Assert.Null(bo.Hear("gameSync", 0.1).Data["shot"]);
        Assert.Equal(ann.Id, (string?)bo.Hear("gameTimer", 0.1)["cTurn"]);

        bo.Disconnect();
        var shot = match.Choose();
        ann.Emit("updatePosition", match.Position(shot));
        bo.Emit("getGameSync", new { gid = match.Id, turnNo = 1 });
        Assert.Equal((1, 1), ((int)bo.Hear("gameSync", 0.1)["turnNo"], (int)bo.Hear("updatePosition", 0.1)["shotPlayed"]));

        ann.Emit("gameSync", match.Report(shot));
        bo.HearAll("gameSync");
        bo.Emit("getGameSync", new { gid = match.Id, turnNo = 1 });
        Assert.Equal(shot.Velocity.x, (float)bo.Hear("gameSync", 0.1)["shot"]["vx"]!);
    }

    [Fact]
    public void A_shot_that_was_lost_on_its_way_is_played_from_the_report()
    {
        var match = Running();
        var shot = match.Choose();
        var judge = match.Judge;
        ann.Emit("gameSync", match.Report(shot));
        judge.Play(shot);
        Assert.Equal(1, (int)bo.Hear("updatePosition")["shotPlayed"]);
        Assert.Equal(Json.Write(judge.Store()), Json.Write(match.Judge.Store()));
    }

    [Fact]
    public void A_match_outlives_the_server_with_its_rolling_shot_and_waits_for_its_players()
    {
        var match = Running();
        match.PlayTurn();
        match.AwaitClock();
        var shot = match.Choose();
        var judge = match.Judge;
        match.Shooter!.Emit("updatePosition", match.Position(shot));
        judge.Play(shot);
        server.Restart();
        server.Advance(TimeSpan.FromMinutes(9));

        var record = ann.Emit("resumeGame", new { gid = match.Id });
        Assert.Equal(("RUNNING", 3), ((string?)record["status"], (int)record["turnNo"]));
        Assert.Equal(Json.Write(judge.Store()), Json.Write(match.Judge.Store()));
        ann.HearAll("gameTimer");
        Assert.Equal(200, ann.Emit("isRunning", new { gameId = match.Id }).Status);
        Assert.Equal(16600, (int)ann.Hear("gameTimer", 4)["t"]);
        match.PlayOut();
        Assert.Equal(2000 + 100, ann.Player.Coins + bo.Player.Coins);
    }

    [Fact]
    public void A_match_that_nobody_resumes_is_destroyed_and_the_fees_return()
    {
        var match = TestMatch.Between(server, ann, bo, "4");
        server.Restart();
        server.Advance(TimeSpan.FromMinutes(10.1));
        server.Restart();

        var lastGame = ann.Post("/get_profile_v1")["lastGame"];
        Assert.Equal((match.Id, "DESTROYED", 500), ((string?)lastGame["_id"], (string?)lastGame["status"], (int)lastGame["coins"]!));
        Assert.Equal((1000, 1000, 0), (ann.Player.Coins, bo.Player.Coins, ends.Count));
        Assert.Equal("DESTROYED", (string?)ann.Emit("resumeGame", new { gid = match.Id })["status"]);
        Assert.DoesNotContain("lastGameId", ann.Heard);
    }

    [Fact]
    public void When_both_accept_a_rematch_the_fees_are_taken_again_and_the_other_breaks()
    {
        var match = Running();
        match.Decide(winner: 0);
        bo.HearAll("joinGameV1");
        Assert.Equal("{}", Vote(ann, match, 1).Text);
        Vote(ann, match, 1);
        Vote(bo, match, 1);
        Vote(bo, match, 1);

        Assert.Equal([(ann.Id, 1), (bo.Id, 1)], Votes(ann));
        var record = Assert.Single(bo.HearAll("joinGameV1"));
        Assert.NotEqual(match.Id, (string?)record["_id"]);
        Assert.Equal((1, bo.Id, 1100, 800), ((int)record["turnNo"], (string?)record["cTurn"], ann.Player.Coins, bo.Player.Coins));
        server.Wait(35);
        Assert.Empty(Votes(ann));
    }

    [Theory]
    [InlineData("declines", 0)]
    [InlineData("is cut off", 0)]
    [InlineData("is broke", 2)]
    [InlineData("plays on elsewhere", 2)]
    public void Nobody_waits_for_a_rematch_that_cannot_be(string other, int vote)
    {
        var match = Running();
        match.Decide(winner: 0);
        if (other == "declines") Vote(bo, match, 0);
        if (other == "is cut off") bo.Disconnect();
        if (other == "is broke") bo.Change(player => player.Pay("test", -850));
        if (other == "plays on elsewhere") TestMatch.Between(server, bo, server.Join("Cy"));
        server.Wait(4);
        Votes(ann);
        Vote(ann, match, 1);
        server.Step(2);
        Assert.Equal([(ann.Id, 1), (bo.Id, vote)], Votes(ann));
        Assert.Equal(1200, ann.Player.Coins);
        if (other == "plays on elsewhere") Assert.Empty(Votes(bo));
    }

    [Fact]
    public void An_acceptance_lapses_and_so_does_the_offer()
    {
        var match = Running();
        match.Decide(winner: 0);
        Vote(ann, match, 1);
        server.Wait(31);
        Vote(bo, match, 1);
        server.Step(2);
        Assert.Equal([(ann.Id, 1), (ann.Id, 2), (bo.Id, 1), (ann.Id, 2)], Votes(bo));

        match = Running();
        match.Decide(winner: 0);
        server.Wait(61);
        Vote(bo, match, 1);
        server.Step(2);
        Assert.Equal([(bo.Id, 2)], Votes(bo));
    }

    [Fact]
    public void Talk_reaches_both_under_the_senders_own_name_and_emojis_cost_what_the_catalogue_says()
    {
        var match = Running();
        ann.Emit("inGameChat", new { game_id = match.Id, msg = "Good luck!", src = 0, s_name = "Bo" });
        var line = bo.Hear("inGameChat");
        Assert.Equal(("Ann", ann.Hear("inGameChat").Text), ((string?)line["s_name"], line.Text));

        Assert.Equal("""{"amt":850,"cType":0}""", ann.Emit("inGameEmoji", new { game_id = match.Id, msg = 23, amt = -5, cType = 1 }).Text);
        Assert.Equal((23, bo.Id), bo.Hear("inGameEmoji") is var emoji ? ((int)emoji["msg"], (string?)emoji["recieverId"]) : default);

        ann.Change(player => player.Pay("test", -845));
        ann.Change(player => player.Ban = new() { paramentType = $"{Ban.Chat}" });
        Assert.Equal("""{"amt":5,"cType":0}""", ann.Emit("inGameEmoji", new { game_id = match.Id, msg = 23 }).Text);
        Assert.Equal(400, ann.Emit("inGameChat", new { game_id = match.Id, msg = "my own words", src = 0 }).Status);
        Assert.DoesNotContain(bo.Heard, name => name.StartsWith("inGame"));
    }

    TestMatch Running()
    {
        var match = TestMatch.Between(server, ann, bo);
        match.AwaitClock();
        return match;
    }

    static Answer Vote(TestClient client, TestMatch match, int playAgain) =>
        client.Emit("playAgainV1", new { game_id = match.Id, playAgain });

    static List<(string?, int)> Votes(TestClient client) =>
        client.HearAll("playAgainV1").ConvertAll(vote => ((string?)vote["userId"], (int)vote["playAgain"]));

    /// <summary>Listens as the chests do.</summary>
    sealed class Listener(GameServer server, List<(string, MatchEnd)> ends) : Feature(server)
    {
        public override void Open() { }

        protected internal override void MatchEnded(Player player, MatchEnd end)
        {
            ends.Add((player.Id, end));
            if (end.HasWon) end.Chest = new(2, false);
        }
    }
}
