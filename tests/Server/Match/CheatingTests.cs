using Strivane.Carrom;

namespace Strivane.Server.Tests;

/// <summary>Whatever one player sends, the referee's board holds, the other plays on, and no coin is made or lost.</summary>
public sealed class CheatingTests : IDisposable
{
    const float Base = BoardMeasures.BaselineDistance;

    readonly TestServer server = new();
    readonly TestClient ann, bo;
    readonly TestMatch match;

    public CheatingTests()
    {
        ann = server.Join();
        bo = server.Join("Bo");
        match = TestMatch.Between(server, ann, bo);
        match.AwaitClock();
    }

    public void Dispose()
    {
        using var _ = server;
        match.PlayOut();

        // The pot, and what the winner's second level pays.
        Assert.Equal(2000 + (match.Judge.Result!.Winner == null ? 200 : 100), ann.Player.Coins + bo.Player.Coins);
    }

    [Theory]
    [InlineData("0", "-2", "0", "20")]
    [InlineData("3.4", "-3.841", "0", "20")]
    [InlineData("0", "3.841", "0", "-20")]
    [InlineData("0", "-3.841", "0", "29.5")]
    [InlineData("0", "-3.841", "0", "0")]
    [InlineData("0", "-3.841", "3e38", "3e38")]
    [InlineData("0", "-3.841", "1e999", "1")]
    [InlineData("\"NaN\"", "-3.841", "0", "20")]
    public void A_shot_from_off_the_baseline_too_fast_or_not_finite_is_refused_live_and_in_a_report(
        string x, string y, string vx, string vy)
    {
        var shot = $$"""{"gameId":"{{match.Id}}","x":{{x}},"y":{{y}},"vx":{{vx}},"vy":{{vy}},"shotPlayed":1}""";
        Unheard(ann, "updatePosition", shot);
        Unheard(ann, "gameSync", $$"""{"_id":"{{match.Id}}","turnNo":1,"gameData":[],"shot":{{shot}}}""");
    }

    [Fact]
    public void The_full_pull_of_his_own_striker_is_allowed()
    {
        Assert.Equal(200, ann.Emit("updatePosition", match.Position(new(0, new(0, -Base), new Vec2(3, 7).normalized * 29.4f))).Status);
        server.Until(() => match.TurnNo == 2);
    }

    [Fact]
    public void Nobody_aims_shoots_or_reports_out_of_turn()
    {
        var shot = match.Choose();
        Unheard(bo, "updatePosition", new { gameId = match.Id, x = 1, y = Base, shotPlayed = 0 });
        Unheard(bo, "updatePosition", match.Position(new(1, new(0, Base), new(0, -20))));
        Unheard(bo, "updatePosition", match.Position(shot));
        Unheard(bo, "gameSync", match.Report(shot));
    }

    [Fact]
    public void A_shot_counts_once_and_so_does_its_report()
    {
        var shot = match.Choose();
        var report = match.Report(shot);
        ann.Emit("updatePosition", match.Position(shot));
        Unheard(ann, "updatePosition", match.Position(shot));
        Unheard(ann, "updatePosition", match.Position(shot with { Velocity = new(0, 5) }));
        ann.Emit("gameSync", report);
        Unheard(ann, "gameSync", report);
        Unheard(ann, "updatePosition", match.Position(shot));
    }

    [Fact]
    public void No_report_brings_a_shot_before_the_clock_runs()
    {
        ann.Emit("gameSync", match.Report(match.Choose()));
        Assert.Equal((2, bo), (match.TurnNo, match.Shooter));
        Unheard(bo, "gameSync", match.Report(new(1, new(0, Base), new(1, -20))));
    }

    [Fact]
    public void A_late_shot_is_lost()
    {
        var shot = match.Choose();
        var report = match.Report(shot);
        server.Until(() => match.TurnNo == 2);
        match.AwaitClock();
        Unheard(ann, "updatePosition", match.Position(shot));
        Unheard(ann, "gameSync", report);
    }

    [Fact]
    public void A_report_with_another_board_changes_nothing_and_takes_none_of_the_others_time()
    {
        server.Forgiving = true;
        var shot = match.Choose();
        var judge = match.Judge;
        var report = match.Report(shot);
        foreach (var puck in report["gameData"]!.AsArray()) puck!["isActive"] = 0;
        report["shot"]!["vx"] = 1;
        report["events"] = new System.Text.Json.Nodes.JsonArray(1, 2, 3);
        ann.Emit("updatePosition", match.Position(shot));
        ann.Emit("gameSync", report);

        var seconds = judge.Play(shot)!.Seconds;
        Assert.Equal(Json.Write(judge.Store()), Json.Write(match.Judge.Store()));
        Assert.Single(server.Log, line => line.StartsWith(Matches.BoardsDiffer) && line.Contains($"{shot.Velocity}"));
        bo.HearAll("gameTimer");
        server.Wait(seconds);
        Assert.DoesNotContain("gameTimer", bo.Heard);
    }

    [Fact]
    public void A_stranger_neither_touches_a_match_nor_learns_of_it()
    {
        var cy = server.Join("Cy");
        var shot = match.Choose();
        Unheard(cy, "updatePosition", match.Position(shot));
        Unheard(cy, "gameSync", match.Report(shot));
        Unheard(cy, "inGameChat", new { game_id = match.Id, msg = "Oops..." });
        Unheard(cy, "inGameEmoji", new { game_id = match.Id, msg = 23 });
        Unheard(cy, "playAgainV1", new { game_id = match.Id, playAgain = 1 });
        Unheard(cy, "isRunning", new { gameId = match.Id });
        Unheard(cy, "exitGame", new { _id = match.Id }, status: 200);
        Unheard(bo, "exitGame", new { _id = match.Id, userId = ann.Id });
        Unheard(bo, "playAgainV1", new { game_id = match.Id, playAgain = 1 });

        cy.Tell("getGameSync", new { gid = match.Id, turnNo = 0 });
        foreach (var told in new[] { cy.Hear("gameSync"), cy.Emit("resumeGame", new { gid = match.Id }) })
            Assert.Equal($$"""{"_id":"{{match.Id}}","status":"DESTROYED"}""", told.Data.ToJsonString());
        Assert.Equal(1000, cy.Player.Coins);
    }

    [Fact]
    public void A_second_connection_takes_the_seat_of_the_first_and_opens_no_second_match()
    {
        var again = server.Client(ann.Token, ann.Id).Connect();
        server.Step(2);
        Assert.False(ann.IsConnected());
        Assert.Equal(match.Id, (string?)TestMatch.Search(again, "2")["_id"]);
        Assert.Equal(200, again.Emit("updatePosition", match.Position(match.Choose())).Status);
        Assert.Single(bo.HearAll("updatePosition"));
        server.Until(() => match.TurnNo == 2);
    }

    /// <summary>The message is refused: the match stays as it is, and neither player hears of it.</summary>
    void Unheard(TestClient sender, string name, object message, int status = 400)
    {
        server.Step(2);
        var before = Json.Write(match.Judge.Store());
        var heard = News();
        Assert.Equal(status, sender.Emit(name, message).Status);
        server.Step(2);
        Assert.Equal(before, Json.Write(match.Judge.Store()));
        Assert.Equal(heard, News());

        int News() => ann.Heard.Concat(bo.Heard).Count(name => name != "gameTimer");
    }
}
