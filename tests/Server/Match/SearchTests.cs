using Strivane.Carrom;
using Strivane.Wire;

namespace Strivane.Server.Tests;

public sealed class SearchTests : IDisposable
{
    readonly TestServer server = new();
    readonly TestClient ann, bo;

    public SearchTests()
    {
        ann = server.Join();
        bo = server.Join("Bo");
    }

    public void Dispose() => server.Dispose();

    [Fact]
    public void Two_tickets_make_a_match_and_both_pay()
    {
        Assert.Equal("WAITING", (string?)TestMatch.Search(ann, "3")["status"]);
        Assert.Equal(1000, ann.Player.Coins);
        server.Switches.Roll(1);
        TestMatch.Search(bo, "3");

        var record = ann.Hear("joinGameV1");
        Assert.Equal(record.Text, bo.Hear("joinGameV1").Text);
        Assert.Equal(("RUNNING", 1), ((string?)record["status"], (int)record["turnNo"]));
        Assert.Equal((bo.Id, 300), ((string?)record["cTurn"], (int)record["lobbyChips"]));
        Assert.Equal(Enumerable.Range(0, 19), record["gameData"].AsArray().Select(puck => (int)puck!["id"]!));
        Assert.Equal([(ann.Id, 700, 0), (bo.Id, 700, 1)],
            record["players"].AsArray().Select(p => ((string)p!["userId"]!, (int)p["tmpCoins"]!, (int)p["isWhite"]!)));
        Assert.Equal(31.49f, (float)record["pyValues"]["striker"]!["mPower"]!);

        server.Wait(7.8);
        Assert.DoesNotContain("gameTimer", ann.Heard);
        server.Wait(2.5);
        Assert.Equal([16.6, 15.6, 14.6], ann.HearAll("gameTimer").Select(clock => Math.Round((int)clock["t"] / 1000.0, 1)));
    }

    [Fact]
    public void A_ticket_outlives_the_polls_but_not_its_time_its_line_or_a_newer_one()
    {
        server.Switches.HouseIsOpen = false;
        TestMatch.Search(ann, "1", MatchSettings.BlackWhite);
        TestMatch.Search(ann, "2");
        TestMatch.Search(bo, "1", MatchSettings.BlackWhite);
        Assert.Equal("FINISHED", (string?)ann.Emit("exitLobbyV2", new { userId = ann.Id, lobbyId = "2" })["status"]);
        Assert.Equal(("[0,1,0,0,0,0,0,0,0,0]", 1), Counts());

        bo.Disconnect();
        server.Wait(37);
        Assert.Equal(("[0,1,0,0,0,0,0,0,0,0]", 0), Counts());
        server.Wait(1);
        Assert.Equal(("[0,0,0,0,0,0,0,0,0,0]", 0), Counts());
        Assert.Equal((1000, 1000), (ann.Player.Coins, bo.Player.Coins));

        (string, int) Counts() => ann.Emit("playerCount") is var counts ? (counts["FSA"].ToJsonString(), (int)counts["BW"]) : default;
    }

    [Fact]
    public void Who_has_asked_for_the_counts_is_told_when_they_change()
    {
        var cy = server.Join("Cy");
        cy.Emit("playerCount");
        var match = TestMatch.Between(server, ann, bo);
        Assert.Equal(2, (int)cy.Hear("playerCount")["FS"]);
        match.Decide(winner: 0);
        Assert.Equal(0, (int)cy.Hear("playerCount")["FS"]);
        server.Wait(10);
        Assert.DoesNotContain("playerCount", cy.Heard.Concat(ann.Heard));
    }

    [Theory]
    [InlineData("6", MatchSettings.FreeStyle, false, "insufficient_coins")]
    [InlineData("11", MatchSettings.FreeStyle, false, "lobbyId is not valid")]
    [InlineData("1", "POOL", false, "gameType is not valid")]
    [InlineData("1", MatchSettings.FreeStyle, true, "gameType is not valid")]
    [InlineData("1", MatchSettings.BlackWhite, true, "the level is too low")]
    public void A_table_is_refused_to_who_may_not_sit_there(string lobby, string gameType, bool vip, string message) =>
        Assert.Equal(message, TestMatch.Search(ann, lobby, gameType, vip).Message);

    [Fact]
    public void The_lounge_keeps_its_hours_in_Indian_time_and_takes_no_guests()
    {
        ann.Change(player =>
        {
            player.Level = 10;
            player.LoginType = LoginType.GuestLogin;
        });
        Assert.Equal(400, Ask());
        ann.Change(player => player.LoginType = LoginType.Google);
        server.Advance(new DateTime(2099, 12, 31, 18, 29, 50) - server.Now);
        server.Switches.HouseIsOpen = false;
        Assert.Equal(200, Ask());
        Assert.Equal(1, (int)bo.Emit("playerCount")["BWVIPA"][0]!);
        server.Wait(10);
        Assert.Equal(400, Ask());
        var room = new { gameType = MatchSettings.BlackWhite, lobbyId = "1", isVipLobby = "1" };
        Assert.Equal(200, ann.Emit("createRoom", room).Status); // friends meet there at any hour

        int Ask() => TestMatch.Search(ann, "1", MatchSettings.BlackWhite, vip: true).Status;
    }

    [Fact]
    public void Who_has_spent_his_fee_while_waiting_costs_the_other_nothing()
    {
        TestMatch.Search(ann);
        ann.Change(player => player.Pay("test", -950));
        Assert.Equal(200, TestMatch.Search(bo).Status);
        server.Wait(7);
        Assert.Equal((50, 900), (ann.Player.Coins, bo.Player.Coins));
        Assert.DoesNotContain(ann.Id, bo.Hear("joinGameV1").Text);
    }

    [Fact]
    public void A_lost_join_record_comes_again_at_the_next_poll_or_request_without_a_second_fee()
    {
        var match = TestMatch.Between(server, ann, bo);
        ann.HearAll("joinGameV1");
        server.Wait(4);
        Assert.Equal(match.Id, (string?)ann.Emit("exitLobbyV2")["_id"]);
        Assert.Equal(match.Id, (string?)ann.Hear("joinGameV1")["_id"]);
        TestMatch.Search(ann, "2");
        Assert.Equal((match.Id, 900), ((string?)ann.Hear("joinGameV1")["_id"], ann.Player.Coins));
    }

    [Theory]
    [InlineData(MatchSettings.FreeStyle, true, Search.UntilHouse)]
    [InlineData(MatchSettings.BlackWhite, false, Search.UntilHouseAlone)]
    public void Who_finds_nobody_plays_a_house_player_who_aims_before_he_shoots(string gameType, bool isBoThere, double patience)
    {
        if (isBoThere) bo.Emit("playerCount");
        ann.Change(player => player.Level = 12);
        TestMatch.Search(ann, "2", gameType);
        server.Wait(patience - 0.2);
        Assert.DoesNotContain("joinGameV1", ann.Heard);
        var record = ann.Hear("joinGameV1", seconds: 0.5);
        var house = record["players"][1]!;
        Assert.InRange((int)house["level"]!, 11, 14);
        Assert.True((int)house["s_country_code"]! > 0 && (int)house["OMPBWW"]! + (int)house["OMPFSW"]! > 20);
        Assert.Equal(1, (int)ann.Emit("playerCount")["FS"] + (int)ann.Emit("playerCount")["BW"]);

        var match = new TestMatch(server, (string)record["_id"]!, ann);
        match.PlayOut();
        var seen = ann.HearAll("updatePosition");
        var shots = seen.Index().Where(position => (int)position.Item["shotPlayed"] == 1).ToArray();
        Assert.NotEmpty(shots);
        foreach (var (index, shot) in shots)
            Assert.Equal((0, Stance(shot)), ((int)seen[index - 1]["shotPlayed"], Stance(seen[index - 1])));
        Assert.Equal([0, 0], match.Judge.SeatRecords.Select(seat => seat.Missed));

        static (float, float, float) Stance(Answer position) =>
            ((float)position["x"], (float)position["angle"], (float)position["aimLength"]);
    }

    [Theory]
    [InlineData(0, 1)]
    [InlineData(99, 0)]
    public void A_house_player_answers_a_greeting_and_a_rematch(int mood, int vote)
    {
        TestMatch.Search(ann);
        server.Switches.Roll(0, 99);
        server.Switches.Seat(ann.Id);
        var match = new TestMatch(server, (string)ann.Hear("joinGameV1")["_id"]!, ann);
        server.Switches.Roll(0, 0);
        ann.Emit("inGameChat", new { game_id = match.Id, msg = "Hello there!" });
        server.Wait(4);
        Assert.Equal(["Hello there!", "Good luck!"], ann.HearAll("inGameChat").Select(line => (string?)line["msg"]));

        server.Switches.Roll(99, 99, mood);
        match.Decide(winner: 0);
        ann.Emit("playAgainV1", new { game_id = match.Id, playAgain = 1 });
        server.Wait(4);
        Assert.Equal([1, vote], ann.HearAll("playAgainV1").Select(told => (int)told["playAgain"]));
        Assert.Equal(vote, ann.HearAll("joinGameV1").Count);
    }

    [Theory]
    [InlineData(100, 1)]
    [InlineData(99, 0)]
    public void A_house_player_asks_for_a_rematch_only_if_his_guest_can_pay_when_he_does(int coins, int asked)
    {
        TestMatch.Search(ann);
        server.Switches.Seat(ann.Id);
        var match = new TestMatch(server, (string)ann.Hear("joinGameV1")["_id"]!, ann);
        server.Switches.Roll(99, 0);
        match.Decide(winner: 1);
        server.Wait(9);
        ann.Change(player => player.Pay("test", coins - player.Coins));
        server.Wait(7);
        Assert.Equal(asked, ann.HearAll("playAgainV1").Count);
    }

    [Fact]
    public void A_house_player_takes_his_ledger_along_when_he_goes()
    {
        TestMatch.Search(ann);
        server.Switches.Seat(ann.Id);
        new TestMatch(server, (string)ann.Hear("joinGameV1")["_id"]!, ann).Decide(winner: 1);
        server.Advance(TimeSpan.FromDays(HousePlayers.DaysKept + 1));
        server.Step(3);
        var store = server.Server.Store;
        var players = server.Server.Players;
        server.Server.Do(() =>
        {
            var lines = store.All<Player>().Sum(player => players.Ledger(player.Id).Count);
            Assert.Equal(lines, store.All<LedgerLine>().Count);
        });
    }

    [Theory]
    [InlineData(1, 0, 0, 0, AiLevel.VeryEasy)]
    [InlineData(2, 9, 1, 5, AiLevel.Medium)]
    [InlineData(12, 40, 40, 0, AiLevel.Medium)]
    [InlineData(12, 10, 40, 0, AiLevel.Easy)]
    [InlineData(40, 900, 100, 9, AiLevel.VeryHard)]
    public void A_house_player_is_about_as_strong_as_his_guest(int level, int won, int lost, int streak, AiLevel strength)
    {
        var results = new Dictionary<string, int> { ["OMPFSW"] = won, ["OMPBWL"] = lost };
        Assert.Equal(strength, Casting.StrengthOf(new() { Level = level, WinStreak = streak, Results = results }));
    }

    [Fact]
    public void House_players_have_names_that_a_person_could_have_and_say_only_what_is_free()
    {
        var names = HouseTable.Table.People.SelectMany(people => people.Names.Values).SelectMany(names => names);
        Assert.All(names, name => Assert.Equal(name, Names.Clean(name, Profile.AbusiveWords)));
        foreach (var talk in HouseTable.Table.Talk.Values)
        {
            var presets = Configured.Read<string[]>(talk.IsAfterMatch ? "preset_chat.postGameValues" : "preset_chat.inGameValues");
            Assert.All(talk.Words, word =>
                Assert.True(int.TryParse(word, out var emoji) ? TableTalk.PayEmoji(new(), emoji, out _) : presets.Contains(word), word));
        }
    }
}
