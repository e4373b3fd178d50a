/*
 * Feeds made-up server messages to the online table and checks what a player sees, what is
 * reported and when the match ends. Sit comes first in each test: it builds a match, lets the test
 * alter the join data, loads the scene and waits until the load callback has set the table field.
 * After that the tests send records, ends or raw JSON and read labels, board, screens, settings or
 * analytics. Stage and table belong to one test case, as xUnit creates a new instance for each.
 */
using Strivane.Carrom;
using static Strivane.Game.EventGameSync;

namespace Strivane.Game.Tests;

/// <summary>What the table of one against one makes of the server's records.</summary>
public sealed class OnlineTableTests : IDisposable
{
    readonly TestStage stage = new(GameServices.Start);
    /// <summary>
    /// Null until the callback in Sit assigns it, which is what Sit waits for.
    /// </summary>
    OnlineScene table = null!;

    public void Dispose() => stage.Dispose();

    void Sit(string gameType, Action<JoinGame.Data>? change = null, int ownSeat = 0)
    {
        stage.Step(2);
        stage.App.Do(() =>
        {
            var match = new MadeUpMatch(gameType, shots: 0, ownSeat);
            // The join data has to be changed before Load, which brings up the scene that uses it.
            change?.Invoke(match.Table);
            match.Load<OnlineScene>(SocketResumeGame.MatchScene, loaded => table = loaded);
        });
        stage.Until(() => table != null);
    }

    /// <summary>
    /// Each letter in fallen stands for one puck of that type, and null words mean that no new text
    /// may appear. With WWB the message for seat 0 says 2, the number of W, and not 3.
    /// </summary>
    [Theory]
    [InlineData(0, GameOutcomeType.FOUL, "Q", "FOUL: Pocket one of yours before the queen!")]
    [InlineData(1, GameOutcomeType.FOUL, "Q", "FOUL")]
    [InlineData(0, GameOutcomeType.QUEEN, "Q", "Queen pocketed")]
    [InlineData(1, GameOutcomeType.QUEEN, "Q", null)]
    [InlineData(0, GameOutcomeType.NO_QUEEN_COVERED, "", "Queen not covered")]
    [InlineData(0, GameOutcomeType.OPPONENT_COIN_POTTED, "B", "FOUL: Opponent's Puck Pocketed!")]
    [InlineData(1, GameOutcomeType.OPPONENT_COIN_POTTED, "B", "FOUL: Opponent pocketed your puck")]
    [InlineData(0, GameOutcomeType.CONTINUE, "WWB", "2 pucks pocketed together")]
    [InlineData(1, GameOutcomeType.CONTINUE, "WWB", null)]
    public void White_breaks_and_each_side_is_told_what_concerns_it(int ownSeat, GameOutcomeType outcome, string fallen, string? words)
    {
        Sit(GameType.blackAndWhite, ownSeat: ownSeat);
        stage.Wait(1);
        var before = Texts();
        stage.App.Do(() => MadeUpMatch.TellRecord(table, record =>
        {
            record.outcome = (int)outcome;
            foreach (var kind in fallen) record.events.Add(NextOf(kind, record));
        }));
        stage.Wait(0.6f);
        // Except compares by text, so a message that was already visible before the record
        // wouldn't count as news.
        var news = Texts().Except(before).ToArray();
        if (words == null) Assert.Empty(news);
        else Assert.Contains(words, news);

        // Skips ids that are already in the record's events, so the two W of WWB become two
        // different pucks. First throws if no such puck is left.
        static int NextOf(char kind, Data record) =>
            record.gameData.First(puck => puck.type == $"{kind}" && !record.events.Contains(puck.id)).id;

        string[] Texts() => [.. stage.App.Root.All().OfType<Label>().Where(label => label.Visible).Select(label => label.Text)];
    }

    /// <summary>
    /// When both chose the same pucks, the other side gets a different picture: 2 and 2 are shown
    /// as 2 and 1, while 999 and 999 end up as 0 and 1. Seat 0 supplies the white look and seat 1
    /// the black one, and the board is turned by 180 degrees so that seat 1 sits at the bottom.
    /// </summary>
    [Theory]
    [InlineData(1, 1, 1, 0)]
    [InlineData(2, 2, 2, 1)]
    [InlineData(999, 999, 0, 1)]
    public void The_second_seat_sees_its_own_side_and_equal_pucks_are_told_apart(int mine, int theirs, int shown, int theirsShown)
    {
        Sit(GameType.blackAndWhite, join =>
        {
            join.players[1].puck = mine;
            join.players[0].puck = theirs;
        }, ownSeat: 1);
        var pictures = stage.App.Get<GameManager>().dataManager;
        Assert.Equal((180, Edge.Bottom), (table.Board.Angle, table.Board.EdgeOf(1)));
        Assert.Equal(stage.App.Do(() => (pictures.GetPuckTexture(theirsShown), BoardLook.BlackOf(pictures.GetPuckTexture(shown)))),
            (table.Board.Look.White, table.Board.Look.Black));
    }

    /// <summary>
    /// The keys are compared in the order of reporting. A striker_hit key is expected just where
    /// ownSeat equals breaks, that is, where the own player has the first turn. With hasWon null
    /// neither a win nor a loss is reported, but the end still is.
    /// </summary>
    [Theory]
    [InlineData("", "0", 0, true,
        "OMP omp OMP_striker_hit game_1_start OMP-Freestyle-R1-Win online_game_win OMP_win game_1_end OMP-Freestyle-Completed")]
    [InlineData("", "0", 1, false, "OMP omp game_1_start OMP-Freestyle-R1-Loss game_1_end OMP-Freestyle-Completed")]
    [InlineData("", "0", 1, false, "OMP omp OMP_striker_hit game_1_start OMP-Freestyle-R1-Loss game_1_end OMP-Freestyle-Completed", 1)]
    [InlineData("", "0", 1, null, "OMP omp game_1_start game_1_end OMP-Freestyle-Completed")]
    [InlineData("CH", "0", 1, true, "PWF pwf game_1_start FBfriends-Freestyle-Lobby2-Win pwf_win game_1_end")]
    [InlineData("", "1", 0, true, "VIP VIP VIP_striker_hit game_1_start_VIP_loung "
        + "vip_game_win VIP_Win VIP-Freestyle-R1-Win game_1_end_VIP_loung VIP-Freestyle-R1-Completed")]
    [InlineData("PR", "1", 1, true, "PWF_VIP PWF_VIP game_1_start_VIP_loung "
        + "Roomcode-Freestyle-VIP-R1-Win PWF_VIP_win game_1_end_VIP_loung VIP-Freestyle-R1-Completed")]
    public void Begin_and_end_are_reported_by_the_kind_of_match(
        string roomMode, string isVip, int ownSeat, bool? hasWon, string keys, int breaks = 0)
    {
        Sit(GameType.freeStyle, join =>
        {
            join.roomMode = roomMode;
            join.isVipLobby = isVip;
            join.cTurn = join.players[breaks].userId;
        }, ownSeat);
        stage.App.Do(() => MadeUpMatch.End(table, hasWon));
        stage.Until(() => table.isGameOver);
        string[] events = ["mode_type", "soft_currency", "striker_hit", "first_10_games", "mode_status", "win"];
        // Reports are compared as text: the name stands before the first bracket, the value after
        // the last equals sign. Something like win(key=OMP_win) thus yields OMP_win.
        var reports = ((LocalAnalytics)stage.App.Get<FirebaseManager>().Service).Events.Select(report => $"{report}");
        Assert.Equal(keys, string.Join(' ', reports.Where(report => events.Contains(report.Split('(')[0]))
            .Select(report => report.Split('=')[^1].TrimEnd(')'))));
    }

    [Fact]
    public void The_result_comes_three_seconds_after_the_last_word_of_the_end_and_no_turn_begins_meanwhile()
    {
        Sit(GameType.freeStyle);
        stage.App.Do(() => MadeUpMatch.End(table, true));
        stage.Wait(2);
        // Another record after 2 seconds starts the delay anew. At 2.9 seconds from here, 4.9
        // after the end, the state is still Running; at 3.1 it is Over.
        stage.App.Do(() => MadeUpMatch.Tell(table.Events.GameSync, table.Record));
        stage.Wait(2.9f);
        Assert.Equal((MatchPhase.Over, GameState.Running), (table.Match.Phase, table.currentState));
        stage.Wait(0.2f);
        Assert.Equal(GameState.Over, table.currentState);
    }

    [Fact]
    public void Only_three_failed_checks_in_a_row_count_as_a_lost_connection()
    {
        Sit(GameType.freeStyle);
        // The success in the middle clears the count, so the two failures after it make two and
        // not four. The next failure is the third in a row.
        foreach (var stands in new[] { false, false, true, false, false }) stage.App.Do(() => table.NetWatch.CheckInternetInGame(stands));
        Assert.Equal(Screens.ScreenGameRunning, table.pScreenController.currScreen);
        stage.App.Do(() => table.NetWatch.CheckInternetInGame(false));
        Assert.Equal(Screens.ScreenNoInternet, table.pScreenController.currScreen);
    }

    /// <summary>
    /// Two different events lead to the same place: a destroyed status comes through GameSync,
    /// empty data through ExitGame.
    /// </summary>
    [Theory]
    [InlineData("""{"data":{"status":"DESTROYED"}}""", false)]
    [InlineData("""{"data":{}}""", true)]
    public void A_table_that_is_gone_leads_to_the_menu_without_a_result(string push, bool isExit)
    {
        Sit(GameType.freeStyle);
        stage.App.Do(() => (isExit ? table.Events.ExitGame : (SocketEvent)table.Events.GameSync).OnReceived(push));
        stage.Until(() => stage.App.Scenes.Active == "IntroScene", 5);
        Assert.Equal("FINISHED", stage.App.Settings.GetString(Constant.lastGameStatus));
    }
}
