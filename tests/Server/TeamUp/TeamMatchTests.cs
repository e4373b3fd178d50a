/*
 * Plays matches of two against two over the team-up line and checks turns, exits, prizes,
 * rematches and chat. The constructor seats ann, bo, cy and di in this order; mates sit opposite,
 * so ann plays with cy and bo with di. The tests drive the match by PlayTurn, AwaitClock and
 * Decide, then read each player's pushes and coins. The fee of 100 is paid when a match begins, so
 * a purse stands at 900 until there is a result.
 */
using Strivane.Carrom;

namespace Strivane.Server.Tests;

/// <summary>The table of four, by the bare wire.</summary>
public sealed class TeamMatchTests : IDisposable
{
    const LineKind Team = LineKind.TeamUp;

    readonly TestServer server = new();
    readonly TestClient ann, bo, cy, di;
    readonly TestMatch match;

    public TeamMatchTests()
    {
        ann = server.Join();
        bo = server.Join("Bo");
        cy = server.Join("Cy");
        di = server.Join("Di");
        // A new level would pay, too.
        foreach (var client in Four) client.Change(player => player.Level = 20);
        match = TestMatch.Among(server, ann, bo, cy, di);
    }

    TestClient[] Four => [ann, bo, cy, di];
    /// <summary>
    /// In the order of the seats, so the first and third belong to one team, the second and fourth
    /// to the other.
    /// </summary>
    int[] Purses => Array.ConvertAll(Four, client => client.Player.Coins);

    public void Dispose() => server.Dispose();

    [Fact]
    public void Who_goes_is_free_at_once_and_has_lost_and_his_mate_plays_on_for_both_shares()
    {
        Assert.True(match.Judge.Settings.physics.coins.wsAngleSideWall);
        match.AwaitClock();
        Assert.Equal(200, ann.Emit("exitGame", new { gameId = match.Id, userId = ann.Id }, Team).Status);
        Assert.Equal((false, 1), (ann.Player.LastGame.IsRunning, ann.Player.Results["OMP2FSL"]));
        Assert.Equal(ann.Id, (string?)bo.Hear("exitGame")["userId"]);
        // It was ann's turn, and her mate takes it over: cy shoots while ann stays named as the
        // owner of the turn.
        var turn = cy.Hear("gameSync");
        Assert.Equal((cy.Id, ann.Id, 2), ((string?)turn["cTurn"], (string?)turn["turnOwner"], (int)turn["players"]![0]!["lr"]!));

        match.PlayTurn();
        match.Decide(winner: 0);
        // Team 0 wins 200 for each seat, and cy gets both shares: 900 + 400 = 1300. ann went
        // before the end and gets nothing.
        Assert.Equal([900, 900, 1300, 900], Purses);
    }

    [Fact]
    public void A_match_in_which_only_house_players_are_left_ends()
    {
        var ed = server.Join("Ed").Connect(on: Team);
        var matches = server.Server.Get<TeamMatches>();
        var terms = new Terms(MatchSettings.FreeStyle, "1", false, 100, 200) { Seats = 4, RoomMode = "0" };
        var gameId = server.Server.Do(() =>
        {
            var guest = server.Server.Players[ed.Id];
            // With three hired house players beside the guest, nobody real is left once ed goes.
            var others = Enumerable.Range(0, 3).Select(_ => server.Server.Get<HousePlayers>().Hire(guest, terms));
            return matches.Begin(terms, [guest, .. others]).Id;
        });
        server.Wait(20);
        ed.Emit("exitGame", new { gameId }, Team);
        // The number of the turn is noted right after the exit. If it is the same half a minute
        // later, the house players haven't played on among themselves.
        var turnNo = matches.Look(gameId)!.TurnNo;
        server.Wait(30);
        Assert.Equal((false, turnNo), (matches.Look(gameId)!.IsRunning, matches.Look(gameId)!.TurnNo));
    }

    [Fact]
    public void A_team_whose_turns_have_run_out_has_left()
    {
        // bo goes first, so that di alone has the turns of their team.
        bo.Tell("leaveLobbyServer", on: Team);
        while (!match.IsOver)
        {
            match.AwaitClock();
            var turnNo = match.TurnNo;
            // The match may have ended while the clock was awaited, and then there is no turn left
            // to wait for or pass.
            if (match.IsOver) break;
            // di's turns run out by the clock, which is what counts against the team; the others'
            // turns are passed at once, so that theirs don't run out as well.
            if (match.Shooter == di) server.Until(() => match.TurnNo > turnNo);
            else server.Server.Do(() => server.Server.Get<TeamMatches>().Pass(server.Server.Get<TeamMatches>().Look(match.Id)!));
        }
        server.Step(2);
        // di hears of bo's exit first and then of the end of his own turns.
        Assert.Equal(["EXIT", "PLAYER_TURN_EXHAUSTED"], di.HearAll("exitGame").Select(told => (string?)told["status"]));
        Assert.Equal(2, (int)ann.HearAll("gameSync")[^1]["reason"]!);
        Assert.Equal([1100, 900, 1100, 900], Purses);
        Assert.Equal([Status.Exit, Status.Lost], new[] { bo, di }.Select(gone => server.Server.Players[gone.Id].LastGame.Outcome));
    }

    [Fact]
    public void A_rematch_needs_all_four_and_a_voter_hears_his_vote_only_as_the_answer()
    {
        // Without a winner everybody gets the fee back, so the purses are at 1000 before the vote.
        match.Decide(winner: null);
        Assert.Equal([1000, 1000, 1000, 1000], Purses);
        foreach (var voter in Four)
        {
            var answer = voter.Emit("playAgainV1", new { game_id = match.Id, playAgain = 1 }, Team);
            Assert.Equal((voter.Id, 1), ((string?)answer["userId"], (int)answer["playAgain"]!));
        }
        server.Step(2);
        // ann hears three votes but not her own, which has already come as the answer to her call.
        Assert.Equal([bo.Id, cy.Id, di.Id], ann.HearAll("playAgainV1").Select(told => (string?)told["userId"]));
        Assert.All(Four, client => Assert.NotEqual(match.Id, (string?)client.HearAll("joinGameV1")[^1]["_id"]));
        // The rematch takes a fee again, so its start shows in the purses as well as in the new
        // id.
        Assert.Equal([900, 900, 900, 900], Purses);
    }

    /// <summary>
    /// di's vote is told to the others as 2 when he left the match or can't pay, and as 0 when he
    /// left the result or was cut off.
    /// </summary>
    [Theory]
    [InlineData("left the match", 2)]
    [InlineData("leaves the result", 0)]
    [InlineData("is cut off", 0)]
    [InlineData("has no coins", 2)]
    public void Nobody_waits_or_pays_for_a_rematch_with_one_who(string what, int vote)
    {
        // This has to come before Decide, for a match can be left only while it runs; the other
        // cases happen at the result.
        if (what == "left the match") di.Emit("exitGame", new { gameId = match.Id }, Team);
        match.Decide(winner: 0);
        if (what == "leaves the result") di.Emit("leaveLobbyServer", on: Team);
        if (what == "is cut off") di.Disconnect(Team);
        if (what == "has no coins") di.Change(player => player.Pay("test", -player.Coins));
        // After nine seconds a cut counts as gone. In the next test di is back after seven and can
        // still vote.
        server.Wait(9);
        foreach (var voter in Four[..3])
            Assert.Equal(1, (int)voter.Emit("playAgainV1", new { game_id = match.Id, playAgain = 1 }, Team)["playAgain"]!);
        var told = ann.Hear("playAgainV1");
        Assert.Equal((di.Id, vote), ((string?)told["userId"], (int)told["playAgain"]!));
        // Prizes are paid and no second fee is taken. di is left out, because his purse differs
        // from case to case.
        Assert.Equal([1100, 900, 1100], Purses[..3]);
    }

    [Fact]
    public void Who_is_back_after_a_short_cut_learns_the_votes_and_can_still_agree()
    {
        match.Decide(winner: 0);
        di.Disconnect(Team);
        foreach (var voter in Four[..3]) voter.Emit("playAgainV1", new { game_id = match.Id, playAgain = 1 }, Team);
        server.Wait(7);
        di.Connect(on: Team);
        server.Wait(2);
        // The three votes were cast while di was cut off, so he can know them only because they
        // are sent again on his return, in the order in which they were given.
        Assert.Equal([(ann.Id, 1), (bo.Id, 1), (cy.Id, 1)],
            di.HearAll("playAgainV1").Select(told => ((string)told["userId"]!, (int)told["playAgain"]!)));
        di.Emit("playAgainV1", new { game_id = match.Id, playAgain = 1 }, Team);
        server.Step(2);
        Assert.NotEqual(match.Id, (string?)ann.HearAll("joinGameV1")[^1]["_id"]);
    }

    [Fact]
    public void Talk_reaches_all_four_bare_and_under_the_senders_true_name()
    {
        // bo claims to be ann; the line that all four get must name bo.
        bo.Emit("inGameChatV2", new { type = 2, src = 0, msg = "Well played", sender = ann.Id }, Team);
        bo.Emit("inGameChatV2", new { type = 1, index = 0, amt = -5, cType = 0 }, Team);
        Assert.All(Four, client =>
        {
            var line = $$"""{"type":2,"sender":"{{bo.Id}}","game_id":"{{match.Id}}","msg":"Well played",""";
            Assert.Contains(line, client.Hear("inGameChatV2").Text);
            // The push begins with the message itself, with nothing wrapped around it. It is the
            // second one heard, since the first Hear took the message of type 2.
            Assert.StartsWith("""{"type":1,""", client.Hear("inGameChatV2").Text);
        });
    }

    [Fact]
    public void After_a_restart_of_the_server_the_main_line_names_the_match_and_the_second_resumes_it()
    {
        // One turn is played first, so that a match begun anew after the restart couldn't pass for
        // the old one.
        match.PlayTurn();
        server.Restart();
        server.Step(2);
        // The main line only tells cy which match is running and where; the resuming is done on
        // the team-up line below.
        var running = cy.Connect().Hear("runningGame");
        Assert.Equal((match.Id, "RUNNING"), ((string?)running["gameId"], (string?)running["status"]));
        Assert.Equal(TestClient.Address, (string?)running["url"]);
        Assert.DoesNotContain("lastGameId", cy.Heard);
        Assert.Equal(match.TurnNo, (int)cy.Emit("resumeGame", new { gid = match.Id }, Team)["turnNo"]!);
        // What has come so far is taken off, so that the gameTimer heard below is the one asked
        // for with getGameSync.
        cy.HearAll("gameTimer");
        cy.Tell("getGameSync", new { gid = match.Id, turnNo = match.TurnNo }, Team);
        Assert.Equal(match.TurnNo, (int)cy.Hear("gameTimer")["turnNo"]!);
    }
}
