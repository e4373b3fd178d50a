/*
 * Plays a two against two match made up in memory and compares the hud, the result screen and the
 * analytics reports with the server records fed to it. A test calls Sit first, which loads the
 * match and fills the shared table field; Say, TellRecord and End then work on that table. Say
 * sends a chat line as JSON, TellRecord changes the running record, and End finishes the match
 * with a status for each player. The tests read back what the stage shows. xUnit creates a new
 * instance for each case, so the stage and the table are not carried over from one case to the
 * next.
 */
using Strivane.Game.Modes.TeamUp;
using static Strivane.Game.EventGameSync;

namespace Strivane.Game.Tests;

/// <summary>What the table of two against two makes of the server's records. I am Mira; then come Kabir, my mate Leela, and Yuna.</summary>
public sealed class TeamTableTests : IDisposable
{
    readonly TestStage stage = new(GameServices.Start);
    /// <summary>
    /// Null until the load callback in Sit has run, so the helpers below it must not be used before
    /// Sit.
    /// </summary>
    TeamUpGame table = null!;

    public void Dispose() => stage.Dispose();

    /// <summary>
    /// The change is applied to the join data before the match loads, because the table is built
    /// from that data. Loading ends later through a callback, hence the wait for the field instead
    /// of a return value.
    /// </summary>
    void Sit(string gameType = GameType.blackAndWhite, int ownSeat = 0, Action<JoinGame.Data>? change = null)
    {
        stage.Step(2);
        stage.App.Do(() =>
        {
            var match = new MadeUpMatch(gameType, shots: 0, ownSeat, seats: 4);
            change?.Invoke(match.Table);
            match.Load<TeamUpGame>(SocketTeamup.MatchScene, loaded => table = loaded);
        });
        stage.Until(() => table != null);
    }

    void Say(string sender, string msg, int src = 0) =>
        stage.App.Do(() => table.Events.ChatMsg.OnReceived(Json.Write(new { sender, msg, src })));

    void TellRecord(Action<Data> change) => stage.App.Do(() => MadeUpMatch.TellRecord(table, change));

    /// <param name="statuses">Of me, my mate, and the rivals to my left and my right.</param>
    void End(string statuses, GameOverReasonType reason)
    {
        stage.App.Do(() => MadeUpMatch.End(table, true, reason, record =>
        {
            // The order follows the statuses, which put my mate second, and not the order around
            // the table, where Kabir comes second. "WON EXIT LOST LOST" therefore makes Leela the
            // one who left.
            string[] names = ["Mira", "Leela", "Kabir", "Yuna"];
            foreach (var (name, status) in names.Zip(statuses.Split())) record.GetPlayer(name)!.status = status;
        }));
        stage.See("btnMainMenu");
    }

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void Everybody_sits_at_the_bottom_with_the_mate_opposite_and_the_teams_pucks_are_added_up(int seat)
    {
        Sit(GameType.freeStyle, seat);
        // Counts round from the own seat. For seat 3 the range gives 3, 4, 5, 6, which the
        // remainder turns into seats 3, 0, 1, 2, and these must lie at the bottom, left, top and
        // right.
        var edges = Enumerable.Range(seat, 4).Select(next => table.Board.EdgeOf(next % 4));
        Assert.Equal([Edge.Bottom, Edge.Left, Edge.Top, Edge.Right], edges);
        Assert.Equal(["Mira", "Kabir", "Leela", "Yuna"], table.pPlayersController.players.Select(player => player.Player));

        var ids = table.Join.gameData.ToLookup(puck => puck.type, puck => puck.id);
        TellRecord(record =>
        {
            // Pucks go to all four players, so a counter that showed one player's pucks instead of
            // the team's sum would fail. The right rival's ids start after the seventh B, which
            // keeps them apart from the left rival's first one.
            record.GetUser()!.coins = [.. ids["W"].Take(2)];
            record.GetTeammate()!.coins = [.. ids["Q"]];
            record.GetOpponentLeft()!.coins = [ids["B"].First()];
            record.GetOpponentRight()!.coins = [.. ids["B"].Skip(7)];
        });
        stage.Wait(1.5f);
        var counters = table.pPlayersController.coinCollections;
        // There is one counter per team: 90 for my two W pucks with the mate's Q, and 30 for the B
        // pucks of both rivals.
        Assert.Equal(["90", "30"], counters.Select(counter => counter.Points!.FindDown<Label>()!.Text));
    }

    [Theory]
    [InlineData(2, GameOutcomeType.FOUL, "FOUL: Pocket one of yours before the queen!")]
    [InlineData(1, GameOutcomeType.FOUL, "FOUL")]
    [InlineData(2, GameOutcomeType.QUEEN, "Queen pocketed")]
    [InlineData(3, GameOutcomeType.QUEEN, null)]
    public void What_the_first_seat_does_with_the_queen_is_spelt_out_for_its_team(int ownSeat, GameOutcomeType outcome, string? words)
    {
        Sit(ownSeat: ownSeat);
        TellRecord(record =>
        {
            record.outcome = (int)outcome;
            // The event list carries the id of the Q puck, which ties the outcome to the queen.
            record.events = [record.gameData.First(puck => puck.type == "Q").id];
        });
        stage.Wait(0.6f);
        Assert.Equal(words, table.Hud!.Players[0].FindDown<SpeechBubble>()?.Text);
    }

    [Fact]
    public void A_line_takes_the_mates_away_and_is_dropped_while_a_notice_shows()
    {
        Sit();
        Say("Mira", "mine");
        Say("Kabir", "his");
        Say("Leela", "hers");
        Say("Yuna", "for the result", src: 1);
        Say("nobody", "a stranger's");
        // My own line, the line with src 1 and the line of an unknown sender leave no bubble. The
        // unknown sender must not raise an error either.
        Assert.Equal([null, "his", "hers", null], table.Hud!.Players.Select(seat => seat.FindDown<SpeechBubble>()?.Text));

        TellRecord(record => record.outcome = (int)GameOutcomeType.FOUL);
        stage.Step(2);
        Say("Yuna", "too late");
        // The foul notice has cleared the bubbles of Kabir and Leela, and Yuna's line, which
        // arrives while the notice stands, is not shown.
        Assert.Equal(["FOUL", null, null, null], table.Hud.Players.Select(seat => seat.FindDown<SpeechBubble>()?.Text));
    }

    [Theory]
    [InlineData("WON WON LOST LOST", GameOverReasonType.Default, "_CONGRATULATIONS!", "1 1 0 0", 1, true)]
    [InlineData("WON EXIT LOST LOST", GameOverReasonType.Default, "_CONGRATULATIONS!", "2 0 0 0", 1, false)]
    [InlineData("WON WON EXIT EXIT", GameOverReasonType.OpponentLeft, "_CONGRATULATIONS!", "1 1 0 0", 0, false)]
    [InlineData("LOST LOST EXIT WON", GameOverReasonType.QueenNotTaken, "_Opponent Won", "0 0 0 2", 0, false)]
    [InlineData("DRAW DRAW DRAW DRAW", GameOverReasonType.EqualPoints, "_Match Draw", "fee fee fee fee", 0, true)]
    [InlineData("DRAW DRAW DRAW EXIT", GameOverReasonType.TurnExausted, "_Match Draw", "fee fee fee 0", 0, false)]
    public void The_result_hands_out_the_shares(
        string statuses, GameOverReasonType reason, string headline, string shares, int wins, bool hasRematch)
    {
        Sit(ownSeat: 1);
        End(statuses, reason);
        var prize = stage.App.Get<GameManager>().onlineWinAmt;
        // A tile without a winnings label yields null, which is what Told gives for a share of
        // "0".
        Assert.Equal(
            shares.Split().Select(Told),
            Enumerable.Range(1, 4).Select(tile => stage.Shown($"P{tile}/txtWinningCoins")?.FindDown<Label>()!.Text));
        Assert.True(stage.Says(stage.App.Do(() => LocalizationManager.Instance.GetTerm(headline))));
        Assert.Equal((wins, hasRematch), (stage.App.Settings.GetInt(Constant.prefasWinCounter), stage.Shown("btnRematch") != null));

        // Turns a share into the label text: "2" becomes a plus sign and twice the prize,
        // formatted, while "fee" stands for the 500 each player still present gets in a draw.
        string? Told(string share) => share switch
        {
            "0" => null,
            "fee" => $"+{Constant.ViewFormatPrize(500)}",
            _ => $"+{Constant.ViewFormatPrize(int.Parse(share) * prize)}",
        };
    }

    [Theory]
    [InlineData("Yuna", false)]
    [InlineData("Leela", true)]
    public void A_reported_rival_ends_rematch_and_chat_but_a_reported_mate_does_not(string reported, bool isOffered)
    {
        Sit();
        // The report is entered before the match ends, so that it is known when the result screen
        // appears.
        table.reportedPlayer.reportedPlayersList.Add(reported);
        End("WON WON LOST LOST", default);
        Assert.Equal((isOffered, isOffered), (stage.Shown("btnRematch") != null, ((Button)stage.See("P1/btnChat")).Interactable));
    }

    [Theory]
    [InlineData("0", 0, "WON WON LOST LOST", "omp_teamup team_OMP Team_OMP-Freestyle-R2 Team_OMP_striker_hit game_1_start "
        + "OMP_2 Teamup-OMP-Freestyle-2-Win Team_OMP_win game_1_end teamup_game_win")]
    [InlineData("7", 1, "DRAW DRAW DRAW DRAW", "omp_teamup team_OMP Team_OMP-Freestyle-R2 game_1_start OMP_2 game_1_end")]
    [InlineData("4", 1, "LOST LOST WON WON",
        "pwf_teamup team_PWF Team_PWF-Freestyle-R2 game_1_start PWF_2 Teamup-PWF-Freestyle-2-Loss game_1_end")]
    [InlineData("2", 1, "WON WON LOST LOST",
        "pwf_teamup team_PWF Team_PWF-Freestyle-R2 game_1_start PWF_2 Roomcode-Black&White-2-Win game_1_end teamup_pwf_win")]
    [InlineData("1", 1, "DRAW DRAW DRAW DRAW", "pwf_teamup team_PWF Team_PWF-Freestyle-R2 game_1_start game_1_end")]
    public void Begin_and_end_are_reported_by_the_kind_of_table(string roomMode, int ownSeat, string statuses, string keys)
    {
        stage.Step(2);
        var reports = ((LocalAnalytics)stage.App.Get<GameManager>().firebaseManager.Service).Events;
        // Reports made while the app started are counted here and skipped later, so only those of
        // this match are compared.
        var before = reports.Count;
        Sit(GameType.freeStyle, ownSeat, join => join.roomMode = roomMode);
        End(statuses, default);
        var told = reports.Skip(before).Select(report => $"{report}").ToArray();
        var expected = keys.Split();
        // Zip stops at the shorter list, so the lengths are compared first; otherwise a missing or
        // surplus report at the end would pass unnoticed.
        var isAsExpected = told.Length == expected.Length && told.Zip(expected).All(pair => pair.First.Contains(pair.Second));
        Assert.True(isAsExpected, string.Join("\n", told));
    }

    [Fact]
    public void A_part_moves_with_the_game_type_while_it_is_shown()
    {
        Sit();
        stage.App.Do(() =>
        {
            var hud = table.pHudHandler;
            var part = hud.Add(new ModeBasedAlignmentUI("Counts", hud, posBlackAndWhite: new(1, 2), posFreestyle: new(3, 4)));
            // The match is a black and white one, so it takes this event to bring the part to (3,
            // 4). That makes the later check meaningful: the event raised while the part was
            // inactive would have moved it to (1, 2).
            hud.OnFreestyleModeUI.Raise();
            part.Active = false;
            hud.OnBlackAndWhiteModeUI.Raise();
            Assert.Equal((3, 4), (part.X, part.Y));
            part.Active = true;
            hud.OnBlackAndWhiteModeUI.Raise();
            Assert.Equal((1, 2), (part.X, part.Y));
        });
    }
}
