/*
 * Plays matches of four test games against the server in one World and compares what the games
 * show with what the server has stored. Sit seats the four and keeps the match's id, through which
 * Stored reads the server's record. End goes on from there to the result, where a rematch can be
 * agreed. The tests then cut lines, kill games, drop or delay messages or empty a purse, and wait
 * for the games and the server to agree again. The id keeps naming the first match until a test
 * assigns it anew, which is how a rematch is told from it.
 */
using Strivane.Carrom;
using Strivane.Server;

namespace Strivane.Game.Tests;

/// <summary>
/// Four games at one table: who is cut off, killed or out of turns, what they say, and their rematch. Ann and Cy are a team.
/// </summary>
public sealed class TableOfFourTests : IDisposable
{
    const int Fee = 100;

    readonly World world;
    readonly TestGame ann, bo, cy, di;
    readonly TestGame[] all;
    /// <summary>
    /// Sit sets this, and Stored depends on it. After a rematch it still names the finished match,
    /// so a test that wants the new one from Stored has to assign it first.
    /// </summary>
    string id = "";

    public TableOfFourTests()
    {
        world = new(out ann, out bo, out cy, out di);
        all = [ann, bo, cy, di];
    }

    /// <summary>
    /// Looks the match up on every read, so waits on it see the current turn and board. It needs an
    /// id that the server knows, so Sit has to come first.
    /// </summary>
    OnlineMatch Stored => world.MatchOf(id)!;
    // Good ones might clear the board before the turn that a test waits for.
    Hand[] Hands => field ??= [.. all.Select(game => new Hand(world, game) { Level = AiLevel.Easy })];

    public void Dispose() => world.Dispose();

    /// <summary>
    /// Restarts the game with isGameRunning set. Its menu can then ask about the match that was
    /// left, with BtnResume to go back and BtnExit to give it up.
    /// </summary>
    static void Kill(TestGame game) => game.Restart(static _ => GameManager.Instance.isGameRunning = true);

    /// <summary>
    /// False both when the button is missing and when it is shown but can't be pressed, so it also
    /// serves to check that a player who has agreed to a rematch is held.
    /// </summary>
    static bool CanGoHome(TestGame game) => game.Shown("btnMainMenu") is Button { Interactable: true };

    /// <summary>
    /// The order of all is the order of the seats: Ann 0, Bo 1, Cy 2, Di 3. Mates thus sit two
    /// seats apart, and the tests use these numbers directly.
    /// </summary>
    void Sit()
    {
        id = world.SeatFour(GameType.freeStyle, all);
        world.UntilTurn(ann, bo);
    }

    /// <summary>Ann's line is lost in that match, so the server names it to her game.</summary>
    void PlayInTwo()
    {
        world.Pair(ann, bo);
        ann.Cut();
        // Waits for the loss first. Without this the next wait would pass at once on the old line,
        // and the match could be decided before the line is really gone.
        ann.Until(() => !ann.IsConnected);
        ann.Until(() => ann.IsConnected);
        new TestMatch(world, ann.Player.LastGame.Id).Decide(0);
        ann.Click("btnMainMenu");
        bo.Click("btnMainMenu");
        ann.UntilOnline();
        bo.UntilOnline();
    }

    /// <summary>
    /// Decide(0) lets Ann and Cy win. The wait covers all four screens because the tests go on to
    /// click or leave there in differing order.
    /// </summary>
    void End()
    {
        Sit();
        new TestMatch(world, id).Decide(0);
        world.Until(() => all.All(game => game.Shown("btnRematch") != null));
    }

    [Fact]
    public void A_game_that_is_killed_twice_comes_back_to_its_seat_and_sees_who_has_gone_meanwhile()
    {
        Sit();
        // Read after the seats are taken, so a second entry fee on coming back would show as a
        // difference.
        var purse = cy.Player.Coins;
        world.PlayUntil(() => Stored.TurnNo == 2, Hands);
        // The first round only kills Cy's game. In the second Di leaves while it is down, so the
        // returning game has to learn of that from the server.
        foreach (var leaver in new[] { null, di })
        {
            Kill(cy);
            leaver?.Back();
            leaver?.Click("ok");
            cy.Click("BtnResume");
            // Hands[2] is left out, so nobody shoots for Cy and the wait can catch the moment when
            // the returned game may shoot.
            world.PlayUntil(() => cy.Table?.Match.CanShoot == true, Hands[0], Hands[1], Hands[3]);
            Assert.Equal((id, purse, null), (cy.Table!.Join._id, cy.Profile.coins, cy.Shown("PanelResumeGame")));
            Assert.Equal((OnlineSteps.InPlay(Stored.Board.Pucks), leaver != null), (cy.Pucks, cy.Says("Has left")));
            // All hands play until the turn number grows, which shows that the returned game can
            // really shoot before it is killed again.
            var turn = Stored.TurnNo;
            world.PlayUntil(() => Stored.TurnNo > turn, Hands);
        }
        // No missed turn after two kills: the game was back each time before its turn had run out.
        Assert.Equal(0, Stored.Board.Seats[2].Missed);
    }

    [Fact]
    public void Who_leaves_from_the_question_hands_his_seat_to_his_mate()
    {
        Sit();
        Kill(ann);
        ann.Click("BtnExit");
        // Cy sits opposite Ann, so playing her seat turns the board by half a circle, 180 degrees,
        // to bring her baseline to the bottom.
        world.Until(() => cy.Says("Annika LEFT") && cy.Table!.Board.Turning.Goal == 180);
        cy.Back();
        cy.Until(() => cy.Says("You lose the match and your entry."), 1);
        Kill(ann);
        ann.UntilOnline();
        // A question that came late would slip past a check made at once, so the menu gets time to
        // show it.
        world.Wait(2);
        Assert.Null(ann.Shown("PanelResumeGame"));
    }

    [Theory]
    [InlineData("the room that it began in")]
    [InlineData("the match before its rematch")]
    [InlineData("an earlier match of two", true)]
    public void No_older_match_takes_the_first_click_of_who_has_left_from_the_question(string older, bool isWordLate = false)
    {
        switch (older)
        {
            case "the room that it began in":
                ann.OpenAs(OMPGameType.TeamUpPrivateCode2P);
                ann.Click("BtnPlay");
                bo.OpenRoomCodes();
                // The last eight characters of the label are the code that Bo types in.
                bo.JoinRoom(ann.Read("TextRoomCode")[^8..]);
                break;
            case "the match before its rematch":
                End();
                foreach (var game in all) game.Click("btnRematch");
                break;
            default:
                PlayInTwo();
                world.SeatFour(GameType.freeStyle, all);
                break;
        }
        // In the rematch case id still names the match that End has played, so this passes only
        // once the new one is running.
        world.Until(() => ann.Player.LastGame is { IsRunning: true } last && last.Id != id);
        Kill(ann);
        ann.See("BtnExit");
        // The word that the match is over for her comes on one line, the answer to her leaving on the other.
        if (isWordLate) world.Switches.Delay(NetworkConstant.teamupRunningGame, 1, ann.Id);
        ann.Click("BtnExit");
        ann.Wait(2);
        // The click is made once. If a question about an older match came up over the menu, it
        // would take the click and the panel wouldn't change.
        ann.Click("BtnFriends");
        ann.Until(() => ann.MenuPanel != MainMenuUIPanelState.MainMenuScreen, 2);
    }

    [Fact]
    public void Who_leaves_while_the_servers_disk_is_full_has_left_a_moment_later()
    {
        Sit();
        world.IsDiskFull = true;
        // The disk has room again after 3 seconds and the test waits 5 once Di is in the menu, so
        // the leaving must be stored without a second click.
        world.Server.Desk.At(world.Now.AddSeconds(3), () => world.IsDiskFull = false);
        di.Back();
        di.Click("ok");
        di.Until(() => di.IsInMenu);
        world.Wait(5);
        Assert.Equal(("", false), di.Do(() => (GameProperties.OnlineGameId.GetValue(), ParallelSocketManager.instance.IsRequired())));
        // A seat that was left is stored as Exit, unlike a seat that is only without its game,
        // which stays Playing.
        Assert.Equal((Status.Exit, null), (Stored.Entrants[Stored.SeatOf(di.Id)].Status, di.Shown("PanelResumeGame")));
    }

    [Fact]
    public void No_answer_or_a_match_that_has_ended_meanwhile_frees_the_menu_again()
    {
        Sit();
        Kill(ann);
        // Only the answer is lost, so the game waits for a reply that never comes. After 11
        // seconds it must have given up and freed the menu.
        world.Switches.DropAnswer("resumeGame", ann.Id);
        ann.Click("BtnResume");
        ann.See("ImgResume");
        world.Wait(11);
        Assert.True(ann.IsInMenu && ann.Shown("PanelResumeGame") == null);

        Kill(ann);
        ann.See("BtnResume");
        // The match ends while the question about it is on the screen. The question has to go, and
        // the prize has to reach the purse that is shown.
        new TestMatch(world, id).Decide(0);
        world.Until(() => ann.Says("You won") && ann.Profile.coins == ann.Player.Coins, 2);
        Assert.False(ann.Shown("PanelResumeGame") != null || ann.Do(() => ParallelSocketManager.instance.IsRequired()));
    }

    [Fact]
    public void What_his_mate_wins_while_his_game_starts_is_in_his_purse()
    {
        Sit();
        world.Switches.Configure(new { ads_setting = new { getAdsConfig = new { splashBanner = 1 } } });
        Kill(ann);
        // The profile is loaded before the match is decided, so the coins in it are out of date
        // and the prize must reach the game in another way.
        ann.Until(() => ann.IsConnected && SessionManager.Instance._GetProfileLoaded);
        new TestMatch(world, id).Decide(0);
        ann.Wait(1);
        // Makes sure that the win fell into the start. Had the menu been open already, the checks
        // below would test another case.
        Assert.False(ann.IsInMenu);

        ann.UntilOnline();
        ann.Wait(1);
        Assert.Equal((ann.Player.Coins, null), (ann.Profile.coins, ann.Shown("PanelResumeGame")));
    }

    [Fact]
    public void Who_gives_up_waiting_for_the_line_is_offered_the_match_again_when_it_is_back()
    {
        Sit();
        bo.Plugged = false;
        bo.Click("btnCancel", 30);
        bo.Until(() => bo.IsInMenu);
        bo.Plugged = true;
        bo.Click("BtnResume", 30);
        // Bo's hand is left out, so his turn stays open until his game has the table again and may
        // shoot.
        world.PlayUntil(() => bo.Table?.Match.CanShoot == true, Hands[0], Hands[2], Hands[3]);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Who_runs_out_of_turns_is_told_so_and_the_others_play_on(bool missesTheWord)
    {
        Sit();
        // With this word dropped, Ann's game has to find out by other means that she is out. What
        // she sees must be the same in both cases.
        if (missesTheWord) world.Switches.Drop("exitGame", ann.Id);
        // All let their time run out: Ann is the first to have no heart left.
        world.Until(() => ann.Screen == Screens.ScreenGameOver, 400);
        Assert.Equal(("Out of turns", "Out of turns"), (ann.Read("PanelOnline/Ribbon"), ann.Read("P1/turnExhaust")));
        ann.See("btnMainMenu");
        // The others are still playing, so there is nothing to play again or to share yet.
        Assert.True(ann.Shown("btnRematch") == null && ann.Shown("btnShare") == null);
        ann.Click("btnMainMenu");
        // Turn 0 is Ann's seat. That Cy's game can shoot there shows that the mate has taken her
        // turns over.
        world.PlayUntil(() => ann.IsInMenu && cy.Table!.Match is { CanShoot: true, Turn: 0 }, Hands);
        Assert.True(bo.Says("Has left") && ann.Shown("PanelResumeGame") == null);
    }

    [Fact]
    public void A_forced_logout_leads_to_the_menu_and_keeps_the_seat()
    {
        Sit();
        // Kept from before the logout, so that finding his seat on the server doesn't depend on
        // who the game is signed in as afterwards.
        var bosId = bo.Id;
        bo.Push(NetworkConstant.autoLogout);
        bo.Until(() => bo.IsInMenu);
        world.Wait(1);
        // The game forgets the match and needs no line, while the check below finds the seat still
        // Playing on the server: being logged out isn't leaving.
        Assert.Equal(("", false), bo.Do(() => (GameProperties.OnlineGameId.GetValue(), ParallelSocketManager.instance.IsRequired())));
        Assert.Equal((Status.Playing, null), (Stored.Entrants[Stored.SeatOf(bosId)].Status, bo.Shown("PanelResumeGame")));
    }

    [Fact]
    public void A_shot_whose_line_is_cut_as_it_rolls_counts_once_and_all_four_go_on_with_one_board()
    {
        Sit();
        // Once Bo's table is rolling, Ann's shot has reached the others. Cut any earlier, it might
        // not have been played at all.
        world.PlayUntil(() => bo.Table!.Match.Phase == MatchPhase.Rolling, Hands[0]);
        ann.Cut();
        ann.Until(() => ann.Screen == Screens.ScreenNoInternet, 1);
        world.Until(() => all.All(IsAtSecondTurn));
        Assert.All(all, game => Assert.Equal(OnlineSteps.InPlay(Stored.Board.Pucks), game.Pucks));
        // The cut must not be counted as a missed turn, since the shot was made in time.
        Assert.Equal(0, Stored.Board.Seats[0].Missed);

        // The screen is checked too, so a game that still shows ScreenNoInternet doesn't pass
        // because its table is up to date.
        static bool IsAtSecondTurn(TestGame game) =>
            game.Screen == Screens.ScreenGameRunning && game.Table!.Match is { Phase: MatchPhase.Aiming, Record.TurnNo: 2 };
    }

    [Fact]
    public void Lines_and_emojis_reach_all_four_and_a_paid_one_shows_at_my_seat_what_is_left()
    {
        Sit();
        bo.Click("btnChat");
        bo.Do(() => bo.Table!.FindDown<TalkScreen>()!.ChatTabSelect());
        bo.Click("CellChat0");
        var line = bo.Read("Profile1/Bubble");
        // Each game numbers the profiles from its own seat onwards. Bo in seat 1 is second for Ann
        // in seat 0, third for Di in seat 3 (3, 0, 1) and fourth for Cy in seat 2 (2, 3, 0, 1).
        Assert.Equal([line, line, line], new[] { ann.Read("Profile2/Bubble"), di.Read("Profile3/Bubble"), cy.Read("Profile4/Bubble") });

        var purse = di.Player.Coins;
        var emojis = di.Do(() => GameManager.Instance.dataManager.equipmentDataRoot.d.emojis);
        var paid = emojis.First(emoji => emoji.spend is { amt: > 0, type: 0 });
        di.Do(() => di.App.Get<Modes.TeamUp.TeamUpGame>().Talk.Send(paid));
        ann.See("Profile4/Portrait/EmojiAnim");
        var left = purse - paid.spend.amt;
        // The price has to be gone in three places: the server's purse, the game's profile and the
        // label at Di's own seat.
        Assert.Equal((left, left, Constant.ViewFormatPrize(left)), (di.Player.Coins, di.Profile.coins, di.Read("Profile1/Stakes/Coins")));
    }

    [Fact]
    public void When_all_four_agree_they_pay_in_and_the_other_team_breaks()
    {
        End();
        bo.Click("P1/btnChat");
        bo.Click("CellChat0");
        // On the result P2 is the mate and P3 and P4 are the rivals, so Bo's line is at P2 for Di
        // but at P3 for Ann.
        Assert.Equal(("Good game!", "Good game!"), (ann.Read("P3/chatMsg"), di.Read("P2/chatMsg")));
        bo.Click("P3/btnAddBuddy");
        bo.Until(() => bo.Shown("P3/btnAddBuddy") == null && bo.Shown("P4/btnAddBuddy") != null);
        // ToArray fixes the sums now. Left lazy, they would be worked out from the coins after the
        // fee was paid and be one fee too low.
        var purses = all.Select(game => game.Player.Coins - Fee).ToArray();
        di.Cut(); // it is back before it counts
        ann.Click("btnRematch");
        Assert.Equal(("Play again", false), (cy.Read("P2/playAgainMsg"), CanGoHome(ann)));
        // Di's line was cut before Ann agreed, so her yes has to be made up for when the line is
        // back.
        di.Until(() => di.Shown("P3/playAgainMsg") != null, 5);
        foreach (var game in all.Skip(1)) game.Click("btnRematch");
        ann.Hub._isVipLobby = 1; // she has declined to go back to a match in the lounge
        Assert.Contains("Village Porch", ann.See("ScreenRematchPlayerJoining").Words());
        Assert.Single(ann.Reports, report => report.Contains("rematch_start_2v2"));

        world.Until(() => all.All(game => game.Screen == Screens.ScreenGameRunning) && bo.Table!.Match.CanShoot);
        // Arguments are evaluated from left to right: the old id is read first, then id takes the
        // new match's. From here on Stored means the rematch.
        Assert.NotEqual(id, id = ann.Table!.Join._id);
        Assert.Equal(purses, all.Select(game => game.Profile.coins));
        Assert.Equal(purses, all.Select(game => game.Player.Coins));
        world.PlayUntil(() => Stored.TurnNo == 3, Hands);
        Kill(di);
        di.Click("BtnResume");
        di.Until(() => di.Table?.Join._id == id);

        // Who was asked to be a buddy after the first match isn't offered again.
        new TestMatch(world, id).Decide(0);
        // Waiting for the button at P4 shows that the result is up, so the missing one at P3 isn't
        // just late.
        bo.See("P4/btnAddBuddy");
        Assert.Null(bo.Shown("P3/btnAddBuddy"));
    }

    /// <summary>
    /// The number is how long Ann may be kept waiting. A rival who leaves is known within 2 or 3
    /// seconds, while one who says nothing may use up the whole time for an answer.
    /// </summary>
    [Theory]
    [InlineData("leaves first", 3)]
    [InlineData("leaves then", 2)]
    [InlineData("is killed", 10)]
    [InlineData("says nothing", 31)]
    public void Nobody_is_kept_or_pays_for_a_rematch_when_a_rival(string does, int within)
    {
        End();
        var purse = ann.Player.Coins;
        // Bo leaves either before or after Ann's yes, as the game has to handle both orders. For
        // "says nothing" none of the conditions holds, and he just stays on the result.
        if (does == "leaves first") bo.Click("btnMainMenu");
        ann.Click("btnRematch");
        if (does == "leaves then") bo.Click("btnMainMenu");
        if (does == "is killed") bo.Quit();
        world.Until(() => ann.Shown("P3/playAgainMsg")?.FindDown<Label>()!.Text == "Can't play" && CanGoHome(ann), within);
        Assert.Null(ann.Shown("btnRematch"));
        ann.Click("btnMainMenu");
        ann.Until(() => ann.IsInMenu);
        world.Wait(2);
        // Checked after a pause in the menu, so a fee taken late or a match offered late would
        // show.
        Assert.Equal((purse, purse, null), (ann.Player.Coins, ann.Profile.coins, ann.Shown("PanelResumeGame")));
    }

    [Fact]
    public void A_challenge_that_is_taken_up_on_the_result_takes_my_yes_to_the_rematch_back()
    {
        Sit();
        var eve = world.Join("Eve");
        world.Server.Do(() => world.Server.Get<Buddies>().Link(world.Server.Players[eve.Id], world.Server.Players[bo.Id]));
        eve.Connect().Post("/challenge/send", new { gameType = GameType.freeStyle, lobbyId = "1", receiverId = bo.Id });
        bo.See(ChallengeSteps.Accept);
        new TestMatch(world, id).Decide(0);
        ann.Click("btnRematch");
        // Both have said yes before Bo takes up the challenge, so his yes has to be withdrawn from
        // a vote that is already counting it.
        bo.Click("btnRematch");
        bo.Click(ChallengeSteps.Accept);
        bo.Click("BtnLeave");
        bo.See("GlobalMode");
        Assert.Equal(("Can't play", true), (ann.Read("P3/playAgainMsg"), CanGoHome(ann)));
        Assert.Equal((false, null), (bo.Hub.canResumeTeamupGame, bo.Shown("PanelResumeGame")));
    }

    [Fact]
    public void Who_can_not_pay_buys_coins_and_asks_again()
    {
        Sit();
        bo.Change(player => player.Pay("test", -player.Coins));
        new TestMatch(world, id).Decide(0);
        bo.See("btnRematch");
        // Emptied again once the result is up, so that coins added at the end of the match can't
        // pay for the rematch.
        bo.Change(player => player.Pay("test", -player.Coins));
        bo.Click("btnRematch");
        Assert.Equal("I'm out of coins", bo.Read("P1/playAgainMsg"));
        // He first closes the shop without buying. That must leave him on the result with the
        // button still working, so that he can open the shop again.
        bo.Back();
        bo.Until(() => bo.Shown("PanelIAP") == null);
        Assert.Equal(Screens.ScreenGameOver, bo.Screen);
        bo.Click("btnRematch");
        bo.Click("BtnBuy");
        bo.Click("BtnPaid");
        bo.Until(() => bo.Shown("PanelIAP") == null && bo.Shown("playAgainMsg") == null);
        // Buying clears his message but doesn't agree for him: he has to ask again, and only then
        // does Ann see his yes.
        bo.Click("btnRematch");
        Assert.Equal("Play again", ann.Read("P3/playAgainMsg"));
    }

    [Fact]
    public void A_rematch_that_the_server_has_refused_for_me_is_not_offered_afterwards()
    {
        Sit();
        // Bo's game hears of the match 2 seconds late, so Ann can ask for the rematch while his
        // result is still behind.
        world.Switches.Delay(SocketEventNames.gameSync, 2, bo.Id);
        new TestMatch(world, id).Decide(0);
        bo.Change(player => player.Pay("test", -player.Coins));
        ann.Click("btnRematch");
        world.Until(() => CanGoHome(bo));
        Assert.Null(bo.Shown("btnRematch"));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Who_has_missed_the_rematch_is_led_from_the_result_to_where_it_is_offered(bool isOnlyTableLost)
    {
        End();
        ann.Click("btnRematch");
        // Her yes has to show before anything is lost, so that it counts on the server and the
        // rematch can begin without her.
        ann.See("P1/playAgainMsg");
        if (isOnlyTableLost) world.Switches.Drop("joinGameV1", ann.Id);
        else ann.Plugged = false;
        foreach (var game in all.Skip(1)) game.Click("btnRematch");
        // With the line gone, her game first has to give up waiting. In the other case the line
        // stays up and just the word to join is lost.
        if (!isOnlyTableLost) ann.Until(() => CanGoHome(ann));
        ann.Plugged = true;
        ann.Click("BtnResume");
        world.Until(() => ann.Table is { } table && table.Join._id == bo.Table!.Join._id && table.Join._id != id);
    }

    [Theory]
    [InlineData(2)]
    [InlineData(40)] // by then her game has given the offer up
    public void A_rematch_that_has_begun_as_her_line_went_waits_for_who_never_heard_her_own_yes(float away)
    {
        End();
        // The other three agree first and their answers are awaited, so that Ann's yes is the last
        // one and starts the rematch.
        foreach (var game in all.Skip(1)) game.Click("btnRematch");
        foreach (var other in new[] { "P2", "P3", "P4" }) ann.See($"{other}/playAgainMsg");
        world.Switches.Drop("joinGameV1", ann.Id);
        // The server counts her yes, but the answer is lost along with the word to join, so her
        // game knows neither that it was heard nor that the match began.
        world.Switches.DropAnswer("playAgainV1", ann.Id);
        ann.Click("btnRematch");
        world.Until(() => ann.Player.LastGame.IsRunning, 1);
        ann.Plugged = false;
        world.Wait(away);
        ann.Plugged = true;
        // After 2 seconds the game must find the new table by itself. After 40 it has stopped
        // waiting, and she has to take the match up from the question.
        if (away > RematchVote.Window) ann.Click("BtnResume");
        world.Until(() => ann.Table is { } table && table.Join._id == ann.Player.LastGame.Id && table.Join._id != id, 20);
    }
}
