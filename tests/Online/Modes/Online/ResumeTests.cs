/*
 * Plays whole matches between test games and a test server, tears a player away from them, and
 * checks what the menu then shows. A World starts the games and seats them; Kill, Plugged, Quit
 * and Switches then end a run, cut a line, or lose and delay single messages. What follows is
 * either the question PanelResumeGame, with BtnResume and BtnExit, or the note PanelMatchEnded on
 * how the match ended. TestMatch ends a match at once on the server, so that a test need not play
 * it out. Ids and seats are read before the cut, since a restarted game has no table to read them
 * from until it is back.
 */
using Strivane.Carrom;
using Strivane.Server;

namespace Strivane.Game.Tests;

/// <summary>A game that ends in mid-match offers that match at its next start.</summary>
public class ResumeTests
{
    /// <summary>How a match begins of which Annika hears nothing. At the end she is in the menu, without a line.</summary>
    static readonly Dictionary<string, Action<World, TestGame, TestGame>> beginnings = new()
    {
        ["she has just asked for a seat"] = static (_, ann, bo) =>
        {
            // The order makes the case: her request gets 0.3 seconds to go out, her line is cut,
            // and then Bo asks too. Were he to ask earlier, she could still hear of the match. The
            // last wait lets her game notice the loss before the test goes on.
            ann.AskForSeat();
            ann.Wait(0.3f);
            ann.Plugged = false;
            bo.AskForSeat();
            ann.Until(() => !ann.IsConnected);
        },
        ["she has searched in vain"] = static (_, ann, bo) =>
        {
            ann.BeginSearch();
            // The cut comes just after JoinTime, while her search is still running. Her game then
            // runs its search clock down to PanelNoPlayerFound, although Bo has asked for a seat
            // meanwhile.
            ann.Wait(SearchClock.JoinTime + 0.3f);
            ann.Plugged = false;
            bo.AskForSeat(GameType.blackAndWhite);
            ann.See("PanelNoPlayerFound", SearchClock.Length);
        },
        ["she has agreed to a rematch"] = static (world, ann, bo) =>
        {
            world.Pair(ann, bo);
            // A rematch needs a finished match; who wins it does not matter here, so seat 0 does.
            new TestMatch(world, ann.Table!.Join._id).Decide(0);
            ann.Click("btnRematch");
            ann.See("P1/playAgainMsg");
            // Her own consent is shown before the line is cut, and Bo's follows after it. The
            // rematch is thus agreed on by both, but its beginning cannot reach her.
            ann.Plugged = false;
            bo.Click("btnRematch");
            // The button may be shown before it can be pressed, so the wait is for Interactable as
            // well.
            ann.Until(() => ann.Shown("btnMainMenu") is Button { Interactable: true });
            ann.Click("btnMainMenu");
            ann.Until(() => ann.IsInMenu);
        },
        ["she is still asked about the last one"] = static (world, ann, bo) =>
        {
            world.Pair(ann, bo);
            // Taken while the match still runs, because its Id is needed to end it and its Terms
            // to begin the next one.
            var last = world.MatchOf(ann.Table!.Join._id)!;
            Kill(ann);
            ann.See("BtnResume");
            // She is cut off before the old match is decided, so her game goes on asking about a
            // match that is over while the new one begins.
            ann.Plugged = false;
            new TestMatch(world, last.Id).Decide(0);
            var server = world.Server;
            // Nobody asks for a seat here: the match is begun directly on the server, inside Do,
            // with the terms of the last one and Annika in the first seat.
            server.Do(() => server.Get<OneAgainstOne>().Begin(last.Terms, [server.Players[ann.Id], server.Players[bo.Id]]));
            ann.Until(() => !ann.IsConnected);
        },
    };

    /// <summary>
    /// The action handed to Restart sets isGameRunning, so the game comes up with the flag of a
    /// match in play. Tests that end a game with Quit restart it without this.
    /// </summary>
    static void Kill(TestGame game) => game.Restart(static _ => GameManager.Instance.isGameRunning = true);

    /// <summary>
    /// Runs once with the shooter killed and once with the watcher. The shot is under way when the
    /// game goes, and the match moves on to its second turn while the question stands, so the board
    /// to come back to is not the one that was left.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Killed_in_mid_shot_it_comes_back_to_the_board_as_it_is_by_then(bool isShooter)
    {
        using var world = new World(out var ann, out var bo);
        var (shooter, watcher) = world.Pair(ann, bo, GameType.blackAndWhite);
        var killed = isShooter ? shooter : watcher;
        var id = ann.Table!.Join._id;
        // These are Annika's coins even when Bo is the one killed; the check below holds because
        // both have paid the same from equal purses.
        var purse = ann.Player.Coins;
        // Just the shooter gets a Hand, and the phase is read at the watcher's table, so the shot
        // has reached both games before one is killed.
        world.PlayUntil(() => watcher.Table!.Match.Phase == MatchPhase.Rolling, new Hand(world, shooter));
        Kill(killed);

        // The turn that the question was asked about ends while it stands.
        killed.See("BtnResume");
        // The question cannot be dismissed with Back: the press is answered with a refusal, and
        // the question must still be there for the click that follows.
        world.Wait(1);
        killed.Back();
        Assert.True(killed.Says("You can't go back here!"));
        world.Until(() => world.MatchOf(id)!.TurnNo == 2);
        killed.Click("BtnResume");
        world.Until(() => killed.Table != null);
        world.Wait(0.8);
        // A return must not be staged as a new match, so the opening call is looked for shortly
        // after the table appears.
        Assert.False(killed.Says("GAME START"));
        world.UntilTurn(ann, bo);
        Assert.Equal(ann.Pucks, bo.Pucks);
        Assert.Equal(ann.Table!.Match.Tallies, bo.Table!.Match.Tallies);
        // Same match, no second stake taken, question closed.
        Assert.Equal((id, purse, null), (killed.Table!.Join._id, killed.Profile.coins, killed.Shown("PanelResumeGame")));

        // Going on to turn 6 with a Hand for both shows that the returned game can shoot and be
        // shot at, and doesn't just show the right board.
        world.PlayUntil(() => world.MatchOf(id)!.TurnNo == 6, new Hand(world, ann), new Hand(world, bo));
    }

    /// <summary>
    /// The restarted game is sent from IntroScene straight into the tutorial, where its line is
    /// cut. The question must still come once it is back in the menu, and the way back must lead to
    /// the running match.
    /// </summary>
    [Fact]
    public void The_tutorial_keeps_its_line_and_leads_back_too()
    {
        using var world = new World(out var ann, out var bo);
        world.Pair(ann, bo);
        ann.Restart(static app => app.Scenes.Changed.Add(app.Root, scene =>
        {
            if (scene == "IntroScene") app.Scenes.Load(Lessons.Tutorial);
        }));
        ann.Until(() => ann.App.Scenes.Active == Lessons.Tutorial);
        ann.Cut();
        // The loss has to be seen first. Waiting for IsConnected alone would pass at once on the
        // line that is about to break.
        ann.Until(() => !ann.IsConnected);
        ann.Until(() => ann.IsConnected);
        ann.Click("BtnResume");
        world.UntilTurn(ann, bo);
        Assert.Null(ann.Shown("PanelResumeGame"));
    }

    /// <summary>
    /// BtnExit gives the match up: within a second the opponent has won and his stored match id is
    /// empty. A second Kill then checks that the one who left is not asked again.
    /// </summary>
    [Fact]
    public void Who_leaves_from_the_question_has_lost()
    {
        using var world = new World(out var ann, out var bo);
        world.Pair(ann, bo);
        Kill(ann);
        ann.Click("BtnExit");
        world.Until(() => bo.Screen == Screens.ScreenGameOver, 1);
        Assert.Equal(("WON", ""), bo.Do(() => (bo.Table!.Record.GetUser()!.status, GameProperties.OnlineGameId.GetValue())));
        Kill(ann);
        ann.UntilOnline();
        // That something does not appear can be checked only after a while, here two seconds after
        // she is online.
        world.Wait(2);
        Assert.Null(ann.Shown("PanelResumeGame"));
    }

    /// <summary>
    /// The first exitGame is dropped, so the server goes on with the match. By turn 2 the game must
    /// have said it again: LastGame has one second from then to stop running.
    /// </summary>
    [Fact]
    public void Leaving_that_the_server_has_missed_is_said_again_at_the_next_turn()
    {
        using var world = new World(out var ann, out var bo);
        world.Pair(ann, bo);
        var id = ann.Table!.Join._id;
        Kill(ann);
        world.Switches.Drop("exitGame", ann.Id);
        ann.Click("BtnExit");
        world.Until(() => world.MatchOf(id)!.TurnNo == 2, 60);
        world.Until(() => !ann.Player.LastGame.IsRunning, 1);
    }

    [Fact]
    public void A_way_back_that_has_failed_is_offered_again_at_the_next_turn()
    {
        using var world = new World(out var ann, out var bo);
        world.Pair(ann, bo);
        var id = ann.Table!.Join._id;
        Kill(ann);
        // This loses the answer, not the request, and has to be set before the click that asks.
        world.Switches.DropAnswer("isRunning", ann.Id);
        ann.Click("BtnResume");
        // The failed attempt closes the question. The second BtnResume can be clicked only if the
        // question is put again, which is expected with turn 2.
        world.Until(() => ann.Shown("PanelResumeGame") == null);
        world.Until(() => world.MatchOf(id)!.TurnNo == 2, 60);
        ann.Click("BtnResume");
        world.UntilTurn(ann, bo);
    }

    /// <summary>
    /// The answer is held back for 11 and the look comes after 12, so it covers both the giving up
    /// and the late answer. Neither may leave the menu blocked, the question open or isInResumeFlow
    /// set.
    /// </summary>
    [Fact]
    public void A_way_back_without_an_answer_frees_the_menu_again()
    {
        using var world = new World(out var ann, out var bo);
        world.Pair(ann, bo);
        Kill(ann);
        world.Switches.Delay("isRunning", 11, ann.Id);
        ann.Click("BtnResume");
        ann.See("ImgResume");
        world.Wait(12);
        Assert.True(ann.IsInMenu && ann.Shown("PanelResumeGame") == null && !ann.Do(() => GameManager.Instance.isInResumeFlow));
    }

    /// <summary>
    /// A win shows 200 coins, a draw 100 and a loss none; a missing TxtCoins counts as the empty
    /// text. The third value says what keeps him from hearing of the end in the usual way.
    /// </summary>
    [Theory]
    [InlineData("You won", "200")]
    [InlineData("You lost", "")]
    [InlineData("It's a draw!", "100")]
    [InlineData("You lost", "", "his line is lost")]
    [InlineData("You won", "200", "his line is lost")]
    [InlineData("You won", "200", "he is on his way back")]
    public void When_the_match_ends_the_question_closes_and_he_reads_how(string title, string coins, string meanwhile = "")
    {
        using var world = new World(out var ann, out var bo);
        world.Pair(ann, bo);
        var match = new TestMatch(world, ann.Table!.Join._id);
        var seat = ann.Table!.Match.OwnSeat;
        Kill(ann);
        ann.See("BtnResume");
        // The line goes before the match is decided, so the end has to be learnt after the
        // reconnection.
        if (meanwhile == "his line is lost") ann.Plugged = false;
        if (meanwhile == "he is on his way back")
        {
            // With the answer delayed by 1, the match is decided while his request to come back is
            // still open.
            world.Switches.Delay("isRunning", 1, ann.Id);
            ann.Click("BtnResume");
        }
        // Decide takes the winning seat, or null for a draw. If his own seat is 1, "You lost"
        // becomes 1 - 1 = 0, the opponent's.
        match.Decide(title switch
        {
            "You won" => seat,
            "You lost" => 1 - seat,
            _ => null,
        });
        if (!ann.Plugged)
        {
            world.Wait(70); // by then the server has forgotten the match itself
            ann.Plugged = true;
        }
        var note = ann.See("PanelMatchEnded", 5).FindDown<Popup>()!;
        Assert.Equal((title, coins), (note.Title, (ann.Shown("TxtCoins") as Label)?.Text ?? ""));
        Assert.Equal((null, ann.Player.Coins), (ann.Shown("PanelResumeGame"), ann.Profile.coins));
        ann.Click("BtnOk");
        // A new search must be possible once the note is closed, so nothing of the old match may
        // still hold the menu.
        ann.BeginSearch();
    }

    /// <summary>
    /// The question closes as the match ends, but the profile that tells how comes 5 later. In
    /// between she goes on, either to another online match, which she wins, or to a game against
    /// the computer.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Who_has_gone_on_before_his_game_knows_how_it_ended_reads_that_later_but_not_after_another_match(bool isOnline)
    {
        using var world = new World(out var ann, out var bo);
        world.Pair(ann, bo);
        var match = new TestMatch(world, ann.Table!.Join._id);
        var seat = ann.Table!.Match.OwnSeat;
        Kill(ann);
        ann.See("BtnResume");
        ann.Wait(1);
        // Set before the match is decided, so that the profile fetched because of it is the one
        // that comes late.
        world.Switches.Delay("/get_profile_v1", 5, ann.Id);
        match.Decide(1 - seat);
        ann.Until(() => ann.Shown("PanelResumeGame") == null);
        if (isOnline)
        {
            ann.BeginSearch();
            ann.Until(() => ann.Table != null, 20);
            new TestMatch(world, ann.Table!.Join._id).Decide(ann.Table!.Match.OwnSeat);
            ann.Click("btnMainMenu");
        }
        else
        {
            ann.Click("BtnVsComputer");
            ann.Click("btn_Play");
            ann.Until(() => !ann.IsInMenu);
            // Six seconds outlast the delay of 5: the result is known by now, yet it must not be
            // shown in the middle of a game.
            ann.Wait(6);
            Assert.False(ann.Says("You lost"));
            ann.Do(static () => LoadingScreenManager.LoadScene("IntroScene"));
        }
        ann.Until(() => ann.IsInMenu);
        ann.Wait(4);
        // After the computer game she reads of her loss; after another online match she reads
        // neither of the old one nor, a second time, of her win.
        Assert.Equal((!isOnline, false), (ann.Says("You lost"), ann.Says("You won")));
    }

    /// <summary>
    /// The first match ends while both are offline, either called off by a server restart or
    /// decided. Its note is still waiting when the next match begins, and must be gone after that
    /// one.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void What_waits_to_be_told_of_one_match_is_not_told_of_the_next(bool isCalledOff)
    {
        using var world = new World(out var ann, out var bo);
        ann.Befriend(world, bo);
        world.Pair(ann, bo);
        var match = new TestMatch(world, ann.Table!.Join._id);
        ann.Plugged = bo.Plugged = false;
        if (isCalledOff) world.Restart();
        else match.Decide(0);
        world.Advance(TimeSpan.FromMinutes(11));
        // The inbox is asked for before the line returns, so that the note has to queue behind it.
        // Otherwise it would show at once and nothing would be left waiting.
        ann.Do(static () => PopupPriority.Offer(0, PriorityPanelState.PanelInbox));
        ann.Plugged = bo.Plugged = true;
        var note = isCalledOff ? PriorityPanelState.PanelCoinsReturned : PriorityPanelState.PanelMatchEnded;
        // Makes sure that the note really is queued; without this the final check could pass
        // because it had never come.
        ann.Until(() => ann.Do(() => PopupPriority.Instance!.IsAskedFor(note)));
        bo.Until(() => bo.IsInMenu);
        bo.Challenge(ann);
        ann.Click(ChallengeSteps.Accept);
        bo.Click(ChallengeSteps.Play);
        world.UntilTurn(ann, bo);
        new TestMatch(world, ann.Table!.Join._id).Decide(0);
        ann.Click("btnMainMenu", 20);
        ann.Wait(5);
        Assert.Equal((null, null), (ann.Shown("PanelMatchEnded"), ann.Shown("PanelCoinsReturned")));
    }

    /// <summary>
    /// Pairs ways of missing the end with the title to be read later, for two seats and for four.
    /// Where told is null no note may appear, because the player left of his own will or saw the
    /// result himself.
    /// </summary>
    [Theory]
    [InlineData("waits for his line", "You won")]
    [InlineData("waits for his line", "You lost")]
    [InlineData("waits for his line", "You won", 4)]
    [InlineData("gives up waiting", "You won")]
    [InlineData("gives up waiting", "It's a draw!", 4)]
    [InlineData("closes the game", "You lost")]
    [InlineData("closes the game", "You won", 4)]
    [InlineData("leaves", null)]
    [InlineData("leaves", null, 4)]
    [InlineData("leaves beside an older server", null)]
    [InlineData("sees the result", null)]
    [InlineData("sees the result", null, 4)]
    public void Who_was_away_as_the_match_ended_reads_in_the_menu_how_once(string does, string? told, int seats = 2)
    {
        using var world = new World(out var ann, out var bo, out var cy, out var di);
        ann.App.Settings.Set(Constant.lastGameStatus, nameof(GameOverStatus.FINISHED)); // it isn't his first one
        if (seats == 2) world.Pair(ann, bo);
        else world.SeatFour(GameType.freeStyle, ann, bo, cy, di);
        world.UntilTurn(ann, bo);
        var match = new TestMatch(world, ann.Player.LastGame.Id);
        // With four seats, those opposite each other are one side: seat 3 gives 3 % 2 = 1, as does
        // seat 1. With two seats the side is the seat.
        var side = ann.Table!.Match.OwnSeat % 2;
        var leaves = does.StartsWith("leaves");
        // Who leaves or sees the result needs his line for that; the others lose it before the
        // match ends.
        ann.Plugged = leaves || does == "sees the result";
        world.Wait(1);
        if (does == "gives up waiting") ann.Click("btnCancel", 30);
        if (does == "closes the game") ann.Quit();
        if (leaves)
        {
            ann.Back();
            ann.Click("ok");
            ann.Until(() => !ann.Player.LastGame.IsRunning);
            // An empty Outcome stands for a server that doesn't record how the game ended; even
            // then no note may come.
            if (does != "leaves") ann.Change(static player => player.LastGame = player.LastGame with { Outcome = "" });
            ann.Until(() => ann.IsInMenu);
        }
        // A null in told falls to the last arm, so "sees the result" is a loss that he has
        // watched.
        if (!leaves) match.Decide(told switch
        {
            "You won" => side,
            "It's a draw!" => null,
            _ => 1 - side,
        });
        if (does == "sees the result") ann.Click("btnMainMenu", 20);
        else world.Wait(140); // by then the server has forgotten the match itself
        ann.Plugged = true;
        if (does == "closes the game") ann.Restart();
        ann.Until(() => ann.IsInMenu);
        ann.UntilOnline();
        if (told != null)
        {
            Assert.Equal(told, ann.See("PanelMatchEnded", 20).FindDown<Popup>()!.Title);
            ann.Click("BtnOk");
        }
        // Fetching the profile once more gives the note a chance to come back; it must have been
        // used up the first time.
        ann.Do(static () => SessionManager.Instance.GetProfile());
        ann.Wait(8);
        Assert.Equal((null, null, ann.Player.Coins), (ann.Shown("PanelMatchEnded"), ann.Shown("PanelResumeGame"), ann.Profile.coins));
    }

    /// <summary>
    /// The guest's match is lost while his game is closed. At the next start he is asked to sign in
    /// first, and the note may appear only if he stays the guest who played.
    /// </summary>
    [Theory]
    [InlineData("goes on")]
    [InlineData("signs in")]
    [InlineData("signs in and closes the game before the answer")]
    public void A_guest_who_is_asked_to_sign_in_first_reads_it_as_himself_and_not_as_somebody_else(string does)
    {
        using var world = new World(out var ann, out var bo);
        // Creates the other account beforehand, so that signing in turns the guest into an
        // existing player with a history of his own.
        world.Start().With(LoginType.Google, "Mirabai").Quit();
        ann.App.Settings.Set(Constant.lastGameStatus, nameof(GameOverStatus.FINISHED));
        world.Pair(ann, bo);
        var match = new TestMatch(world, ann.Player.LastGame.Id);
        var seat = ann.Table!.Match.OwnSeat;
        ann.App.Settings.Set(Constant.gameCount, 9);
        ann.Quit();
        match.Decide(1 - seat);
        world.Wait(2);
        ann.Restart();
        ann.See("GoogleLoginButton");
        ann.Wait(5);
        if (does == "goes on") ann.Click("PlayAsGuestButton");
        else
        {
            var isCutShort = does != "signs in";
            // The first login request is lost and the one after the restart is slow. In that gap
            // the game still runs as the guest and might tell the result to the wrong player.
            if (isCutShort) world.Switches.Drop(NetworkConstant.loginGoogle);
            ann.Ask(LoginType.Google, "Mirabai").Wait(3);
            if (isCutShort)
            {
                world.Switches.Delay(NetworkConstant.loginGoogle, 15);
                ann.Restart();
            }
            ann.SignedIn(LoginType.Google);
        }
        ann.Wait(8);
        Assert.Equal(does == "goes on", ann.Shown("PanelMatchEnded") != null);
    }

    /// <summary>
    /// One account on two machines: the first quits in mid-match, the second resumes and sees the
    /// end. The first still holds its memory of the match when it restarts, and must not report it.
    /// </summary>
    [Fact]
    public void Who_has_seen_the_end_on_another_machine_is_not_told_of_it_on_this_one()
    {
        using var world = new World(out var bo);
        var ann = world.Start().With(LoginType.Google, "Mirabai");
        world.Pair(ann, bo);
        ann.Quit();
        var elsewhere = world.Start().With(LoginType.Google, "Mirabai");
        elsewhere.Click("BtnResume");
        world.UntilTurn(elsewhere, bo);
        new TestMatch(world, bo.Table!.Join._id).Decide(0);
        elsewhere.Click("btnMainMenu", 20);
        elsewhere.Quit();
        ann.Restart();
        ann.Click("BtnOk");
        ann.With(LoginType.Google, "Mirabai").Wait(8);
        Assert.Null(ann.Shown("PanelMatchEnded"));
    }

    /// <summary>
    /// The server's answer to resumeGame is replaced. One without a table clears the stored id; one
    /// whose status is 500 says nothing about the match, so the id stays.
    /// </summary>
    [Theory]
    [InlineData("\"nonsense\"", "")]
    [InlineData("""{"status":200}""", "")]
    [InlineData("""{"status":500}""", "old")]
    public void An_answer_without_a_table_forgets_the_match_and_a_refusal_keeps_it(string answer, string kept)
    {
        using var world = new World(out var ann);
        world.Switches.Answer("resumeGame", 200, answer, ann.Id);
        ann.Do(static () => GameProperties.OnlineGameId.SetValue("old"));
        ann.Do(SocketResumeGame.EmitResumeGame);
        world.Wait(1);
        Assert.Equal(kept, ann.Do(static () => GameProperties.OnlineGameId.GetValue()));
    }

    /// <summary>
    /// Takes a beginning from the table above by its name and then restores the line. With
    /// answersLost at 2, the first two answers to resumeGame are lost too, and the offer must still
    /// come within 30 seconds.
    /// </summary>
    [Theory]
    [InlineData("she has just asked for a seat")]
    [InlineData("she has just asked for a seat", 2)]
    [InlineData("she has searched in vain")]
    [InlineData("she has agreed to a rematch")]
    [InlineData("she is still asked about the last one")]
    public void A_match_that_begins_while_her_line_is_lost_is_offered_when(string situation, int answersLost = 0)
    {
        using var world = new World(out var ann, out var bo);
        beginnings[situation](world, ann, bo);
        if (answersLost > 0) world.Switches.DropAnswer("resumeGame", ann.Id, answersLost);
        ann.Plugged = true;
        ann.Until(() => ann.IsConnected);
        ann.Wait(1);
        ann.Click("BtnResume", 30);
        // Compares with the server's latest game, since in some beginnings an earlier match exists
        // whose table would be the wrong one.
        ann.Until(() => ann.Table?.Join._id == ann.Player.LastGame.Id);
        ann.Until(() => ann.Table!.Match.Phase == MatchPhase.Aiming);
    }

    /// <summary>
    /// Her line is cut before Bo's request completes the table, so her game has not been told its
    /// id. After the restart the offer can come only from what the server says.
    /// </summary>
    [Fact]
    public void A_table_that_never_reached_the_game_is_found_by_the_servers_word_not_by_an_older_id()
    {
        using var world = new World(out var ann, out var bo);
        ann.AskForSeat();
        world.Wait(0.5);
        ann.Plugged = false;
        bo.AskForSeat();
        world.Wait(0.5);
        ann.Plugged = true;
        Kill(ann);
        ann.Click("BtnResume");
        world.UntilTurn(ann, bo);
    }
}
