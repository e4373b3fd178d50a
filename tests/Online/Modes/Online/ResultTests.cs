using Strivane.Server;

namespace Strivane.Game.Tests;

/// <summary>The result of two games, the offer of a rematch, and the ways out of a match.</summary>
public sealed class ResultTests : IDisposable
{
    const int Fee = 100;

    readonly World world;
    readonly TestGame ann, bo;
    int purse;

    public ResultTests() => world = new(out ann, out bo);

    public void Dispose() => world.Dispose();

    void Sit()
    {
        purse = ann.Player.Coins;
        world.Pair(ann, bo);
    }

    void End(TestGame? winner, bool awaitOffer = true)
    {
        Sit();
        new TestMatch(world, ann.Table!.Join._id).Decide(winner?.Table!.Match.OwnSeat);
        world.Until(() => ann.Screen == Screens.ScreenGameOver && bo.Screen == Screens.ScreenGameOver);
        if (awaitOffer) world.Until(() => ann.Shown("btnRematch") != null && bo.Shown("btnRematch") != null);
    }

    [Fact]
    public void Both_see_who_has_won_and_can_go_on_only_when_the_pot_is_paid_out()
    {
        End(winner: ann, awaitOffer: false);
        var prize = ann.Do(() => GameManager.Instance.onlineWinAmt);
        Assert.Equal(("Congratulations!", "Not this time"), (ann.Read("PanelOnline/Ribbon"), bo.Read("PanelOnline/Ribbon")));
        Assert.Equal(("You won!", "Winner!"), (ann.Read("P1/WinnerTag"), bo.Read("P2/WinnerTag")));
        Assert.Equal($"You won {prize} coins", ann.Read("TxtOnlineCoinsWon"));
        string[] counts = ["White", "Black", "Queen", "Total"];
        Assert.Equal(["9", "0", "1", "10"], counts.Select(kind => bo.Read($"P2/panelStats/Txt{kind}Count")));
        Assert.Equal("0", bo.Read("P1/panelStats/TxtTotalCount"));

        ann.Back();
        Assert.True(ann.Says("You can't go back here!"));
        ann.See("boxEmpty");
        Assert.Equal(($"+{prize}", $"−{Fee}"), (ann.Read("Gains/Coins"), bo.Read("Gains/Coins")));
        Assert.Equal((1, 0), (Wins(ann), Wins(bo)));
        Assert.Equal((GameResult.Won, GameResult.Lost), (ann.Hub.lastOMPResult, bo.Hub.lastOMPResult));
        Assert.Equal((ann.Player.Coins, purse - Fee), (ann.Profile.coins, bo.Profile.coins));

        bo.Click("P1/btnChat");
        bo.Click("CellChat0");
        Assert.Equal(("Good game!", "Good game!"), (ann.Read("P2/chatMsg"), bo.Read("P1/chatMsg")));
        ann.See("btnMainMenu");
        ann.Back();
        ann.Until(() => ann.IsInMenu);
    }

    [Fact]
    public void A_victory_fills_a_wide_window_and_comes_to_rest()
    {
        End(winner: ann);
        ann.App.Resize(16 / 9f);
        var panel = ann.See("PanelOnline");
        ann.Wait(0.1f);
        var (head, foot) = ann.Do(() => (panel.ToCanvas(new(0, panel.Height / 2)).Y, panel.ToCanvas(new(0, -panel.Height / 2)).Y));
        Assert.True(foot > 0 && head - foot > 1.15f * panel.Height, $"from {foot} to {head}");
        Assert.NotNull(ann.Shown("FireWork"));
        ann.Wait(7);
        Assert.Null(ann.Shown("FireworkObj"));
    }

    [Fact]
    public void A_draw_gives_the_entry_back_and_a_rematch_is_paid_in_and_ends_on_a_fresh_result()
    {
        End(winner: null);
        Assert.Equal(("It's a draw!", $"+{Fee}"), (ann.Read("PanelOnline/Ribbon"), bo.Read("TxtMatchDraw")));
        Assert.Null(ann.Shown("WinnerTag"));
        Assert.Equal("00:25", ann.Read("btnRematch/Face/Row/txtTimer"));
        purse = ann.Player.Coins; // with what the new level has brought
        ann.Click("btnRematch");
        Assert.Equal(("Play again", "Play again"), (ann.Read("P1/playAgainMsg"), bo.Read("P2/playAgainMsg")));
        Assert.False(CanGoHome(ann));
        bo.Click("btnRematch");
        ann.See("ScreenRematchPlayerJoining");
        Assert.Equal(("Annika", "Bodhi"), (ann.Read("Player1/TxtPlayerName"), ann.Read("Player2/TxtPlayerName")));
        Assert.Single(ann.Reports, report => report.Contains("rematch_start_1v1_FREE-STYLE_1"));

        world.UntilTurn(ann, bo);
        Assert.Equal((purse - Fee, Constant.ViewFormatPrize(purse - Fee)), (ann.Player.Coins, ann.Read("Profile1/Stakes/Coins")));
        new TestMatch(world, ann.Table!.Join._id).Decide(bo.Table!.Match.OwnSeat);
        ann.See("btnRematch");
        Assert.Equal("Not this time", ann.Read("PanelOnline/Ribbon"));
        Assert.Null(ann.Shown("playAgainMsg"));
        Assert.True(CanGoHome(ann));
    }

    [Theory]
    [InlineData("leaves first", 2)]
    [InlineData("leaves then", 2)]
    [InlineData("is killed", 4)]
    [InlineData("says nothing", 31)]
    [InlineData("agrees, and the table is lost", 11)]
    [InlineData("agrees, and the line is lost", 2)]
    public void Who_asks_in_vain_is_told_so_and_can_go_home(string opponent, float within)
    {
        End(winner: bo);
        world.Switches.Drop("joinGameV1", ann.Id, Switches.Always);
        if (opponent == "leaves first") bo.Click("btnMainMenu");
        if (opponent == "is killed") bo.Quit();
        world.Step(10);
        ann.Click("btnRematch");
        ann.See("P1/playAgainMsg");
        Assert.False(CanGoHome(ann));
        if (opponent == "leaves then") bo.Click("btnMainMenu");
        if (opponent.StartsWith("agrees")) bo.Click("btnRematch");
        if (opponent.EndsWith("line is lost")) ann.Cut();
        ann.Until(() => CanGoHome(ann), within);
        Assert.Equal("Can't play", ann.Read("P2/playAgainMsg"));
        Assert.Null(ann.Shown("btnRematch"));
        Assert.False(((Button)ann.See("P1/btnChat")).Interactable);
        ann.Click("btnMainMenu");
        ann.Until(() => ann.IsInMenu);
    }

    [Fact]
    public void A_line_that_is_back_at_once_costs_no_rematch()
    {
        End(winner: bo);
        bo.Cut();
        world.Until(() => world.Server.Lines.Of(bo.Id, LineKind.Main) == null, 1);
        ann.Click("btnRematch");
        Assert.Equal("Play again", bo.Read("P2/playAgainMsg"));
        world.Wait(4);
        Assert.Null(ann.Shown("P2/playAgainMsg"));
        bo.Click("btnRematch");
        world.UntilTurn(ann, bo);
    }

    [Fact]
    public void A_yes_that_is_lost_with_its_line_is_said_again()
    {
        End(winner: bo);
        world.Switches.Drop("playAgainV1", bo.Id);
        bo.Click("btnRematch");
        bo.Wait(0.3f);
        bo.Cut();
        ann.Wait(2);
        ann.Click("btnRematch");
        world.UntilTurn(ann, bo);
    }

    [Fact]
    public void Who_is_back_too_late_for_the_rematch_is_no_longer_offered_it()
    {
        End(winner: bo);
        bo.Cut();
        bo.Step();
        bo.Plugged = false;
        ann.Click("btnRematch");
        Assert.Equal("Can't play", ann.Read("P2/playAgainMsg"));
        bo.Plugged = true;
        bo.Until(() => bo.Shown("btnRematch") == null, 5);
        Assert.Null(bo.Shown("playAgainMsg"));
        Assert.True(CanGoHome(bo));
    }

    [Fact]
    public void Without_the_entry_nobody_is_asked_and_each_is_told_why()
    {
        ann.Change(player => player.Pay("test", Fee + 30 - player.Coins));
        End(winner: bo);
        ann.Click("btnRematch");
        Assert.Equal("I'm out of coins", ann.Read("P1/playAgainMsg"));
        Assert.Equal(Fee - 30, ann.App.Get<GameManager>().requiredAmtOnLobbyJoin);
        Assert.Null(bo.Shown("playAgainMsg"));
        bo.Click("btnRematch");
        Assert.Equal(("Play again", "Can't play"), (bo.Read("P1/playAgainMsg"), bo.Read("P2/playAgainMsg")));
        Assert.True(CanGoHome(ann) && CanGoHome(bo));
        Assert.Equal("Can't play", ann.Read("P2/playAgainMsg"));
    }

    [Fact]
    public void Who_cant_pay_any_more_when_the_other_asks_isnt_shown_to_have_asked()
    {
        End(winner: bo);
        ann.Change(player => player.Pay("test", Fee - 1 - player.Coins));
        bo.Click("btnRematch");
        world.Wait(2);
        Assert.Equal(("Can't play", "Play again"), (ann.Read("P1/playAgainMsg"), ann.Read("P2/playAgainMsg")));
        Assert.Equal(("Play again", "Can't play"), (bo.Read("P1/playAgainMsg"), bo.Read("P2/playAgainMsg")));
        Assert.True(CanGoHome(ann) && CanGoHome(bo));
        Assert.Null(ann.Shown("btnRematch"));
    }

    [Fact]
    public void Who_leaves_has_lost_and_the_other_wins_without_a_rematch()
    {
        Sit();
        ann.Back();
        ann.Click("cancel");
        ann.Until(() => ann.Screen == Screens.ScreenGameRunning, 1);
        bo.Click("Profile2/Portrait/btnProfilePic");
        ann.Click("btnSetting");
        ann.Click("backButton");
        ann.Click("ok");
        ann.Until(() => ann.IsInMenu);

        Assert.Equal(("Opponent left", "Annika left the match."), (bo.Read("P2/txtReason"), bo.Read("TxtReason")));
        bo.See("btnMainMenu");
        Assert.Null(bo.Shown("btnRematch") ?? bo.Shown("PlayerCard"));
        Assert.False(((Button)bo.See("P1/btnChat")).Interactable);
        Assert.Equal((0, GameResult.Won), (Wins(bo), bo.App.Get<GameManager>().lastOMPResult));
        Assert.Equal((purse - Fee, "FINISHED"), (ann.Player.Coins, ann.App.Settings.GetString(Constant.lastGameStatus)));
    }

    [Fact]
    public void A_lost_line_counts_a_minute_after_each_retry_and_is_left_only_by_its_button()
    {
        Sit();
        ann.Cut();
        ann.Plugged = false;
        ann.Until(() => ann.Screen == Screens.ScreenNoInternet, 60);
        Assert.Null(ann.Shown("btnRetry"));
        ann.Back();
        Assert.True(ann.Says("You can't go back here!"));
        ann.Click("btnRetry");
        Assert.Equal(("60", "Connecting to server!"), (ann.Read("popup/Body/Halo/txtTimer"), ann.Read("txtNoInternet")));
        ann.Do(() => ann.App.Get<InternetCheck>().currentNetworkStatus("false"));
        world.Wait(59);
        Assert.Null(ann.Shown("btnRetry") ?? ann.Shown("btnCancel"));
        ann.See("btnRetry", 1.5f);
        Assert.Equal("Still no internet. Try again?", ann.Read("txtNoInternet"));
        ann.Click("btnCancel");
        ann.Until(() => ann.IsInMenu);
    }

    [Fact]
    public void While_the_match_is_asked_for_one_screen_shows_at_a_time_and_staying_leads_back_to_the_board()
    {
        Sit();
        world.Switches.Drop("gameSync", ann.Id, Switches.Always);
        ann.Cut();
        ann.Until(() => ann.Screen == Screens.ScreenSyncInProgress);
        ann.Back();
        Assert.Equal(["ScreenQuit"], ShownScreens());
        world.Switches.Clear();
        ann.Until(() => !ann.Table!.Running.isWaitingForGameSync);
        ann.Click("cancel");
        ann.Until(() => ann.Screen == Screens.ScreenGameRunning, 1);
        Assert.Equal(["ScreenGameRunning"], ShownScreens());

        IEnumerable<string> ShownScreens() =>
            ann.Table!.pScreenController.Children.Where(screen => screen.Active).Select(screen => screen.Name);
    }

    static int Wins(TestGame game) => game.App.Settings.GetInt(Constant.prefasWinCounter);

    static bool CanGoHome(TestGame game) => game.Shown("btnMainMenu") is Button { Interactable: true };
}
