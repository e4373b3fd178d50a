/*
 * Plays matches of the older game between two real clients and a server that share one World, and
 * compares what the screens show with what the server holds. Seat brings two players to a table
 * and returns the one with the first turn first, so in its callers "ann" is the opener, whichever
 * account that is. PlayTurn then has Shoot slide and pull like a finger and waits until the turn
 * is over everywhere. Where only the outcome matters, Report and Win send finished turns straight
 * over the socket, which is quicker but needs the sender to be on turn. Each test builds its own
 * World, so no state passes between them.
 */
using System.Numerics;
using Strivane.Carrom;
using Strivane.Carrom.Legacy;
using Strivane.Game.Modes.Legacy;

namespace Strivane.Game.Tests;

/// <summary>The older match online, played through the screens.</summary>
public class OlderOnlineTests
{
    /// <summary>
    /// Handed to SignIn and Restart as the set-up of the app. A Restart without it doesn't ask for
    /// the older game, which the first test relies on.
    /// </summary>
    static void Older(App app) => app.Get<GameManager>()._CodeBase = CodeBase.Legacy;

    /// <summary>
    /// Null outside the match scene, so the property patterns below turn false there instead of
    /// throwing. Callers that write MatchOf(game)! must already be at the table.
    /// </summary>
    static GameController? MatchOf(TestGame game) => game.App.Scenes.Active == "OnlineModeScene" ? game.App.Find<GameController>() : null;

    /// <summary>
    /// True only while this game's own striker waits and touches are let through. Seat, PlayTurn
    /// and the loops below use it to tell whose turn it is.
    /// </summary>
    static bool IsReady(TestGame game) => game.Do(() =>
        MatchOf(game) is { StrikerController.svStriker.IsWaiting: true, AllowsTouches: true });

    /// <summary>
    /// Also false when the game isn't in the match scene, so a loop on !IsOver needs a limit of its
    /// own.
    /// </summary>
    static bool IsOver(TestGame game) => MatchOf(game) is { _IsGameOver: true };

    /// <summary>
    /// Comes from the last joinGame message, so it changes with a rematch. Tests that need the
    /// earlier match afterwards keep its id in a variable first.
    /// </summary>
    static string IdOf(TestGame game) => game.App.Get<MySocketManager>().joinGame.data._id;

    /// <summary>
    /// TurnNo is read without naming a game, so it has to be read inside Do to be this game's
    /// number.
    /// </summary>
    static int TurnOf(TestGame game) => game.Do(() => GameProperties.TurnNo);

    /// <summary>
    /// Puts the pucks of the scene into the form in which the server keeps its own, the scene's Z
    /// becoming z, so that both sides go through the same InPlay and can be compared directly.
    /// </summary>
    static string PucksOf(TestGame game) => OnlineSteps.InPlay(MatchOf(game)!.Rules.listTotalCoins.Select(puck =>
        new GameResourcesData { id = puck._CoinId, x = puck.position.X, z = puck.position.Z, isActive = puck._IsCoinActive }));

    /// <summary>
    /// The menu button is waited for first, because the reason can only be read once the result is
    /// on the screen.
    /// </summary>
    static string Sentence(TestGame game)
    {
        game.See("BtnOnlineMenu");
        return game.Read("PanelOnline/TxtReason");
    }

    /// <summary>
    /// Both must ask for the same game type to meet. Who opens isn't known beforehand, so it waits
    /// for either and orders the pair by who is ready.
    /// </summary>
    static (TestGame Shooter, TestGame Watcher) Seat(World world, string gameType = GameType.freeStyle)
    {
        var ann = world.SignIn("Annika", Older);
        var bo = world.SignIn("Bodhi", Older);
        ann.AskForSeat(gameType);
        bo.AskForSeat(gameType);
        world.Until(() => IsReady(ann) || IsReady(bo), 40, "Nobody got the turn");
        return IsReady(ann) ? (ann, bo) : (bo, ann);
    }

    /// <summary>Slides and pulls for the shot that the computer would play.</summary>
    static void Shoot(World world, TestGame game)
    {
        var match = MatchOf(game)!;
        // The shot is chosen on the server's board, not on the scene. That board must be at this
        // game's turn, since the judge chooses for its own Shooter.
        var judge = MatchJudge.Restore(world.MatchOf(IdOf(game))!.Board);
        var striker = match.StrikerController.svStriker;
        // Seeding with the turn number gives the same choice for the same board and turn. If no
        // shot is found, the striker stays where it is and is sent off at (1, 9), so the turn is
        // played anyway.
        var shot = new HousePlayer(judge, judge.Shooter, AiLevel.VeryHard, new() { veryHard = 99 }, new((ulong)judge.TurnNo)).Choose()
            ?? new(0, striker.position.Flat(), new(1, 9));
        var slider = (PlacementSlider)game.See("SVStrikerSlider/Slider");
        // The seat with the rotated camera sees the board turned by half, so both the slide and
        // the pull change sign there.
        var way = match.StrikerController.isCameRotate ? -1 : 1;
        // Turns a slider value into a canvas point: 0 is the middle, and Most lies Width / 2 -
        // Inset to the side. Half of Most is therefore half of that way.
        Vector2 At(float value) => slider.ToCanvas(new(value / slider.Most * (slider.Width / 2 - slider.Inset), 0));
        game.Drag(At(slider.Value), At(way * shot.Spot.x), 3);
        // The slide has to take effect before the striker's place on the screen is read, or the
        // pull would start beside it.
        game.Step();
        var from = game.Do(() => match.ToScreen(striker.position));
        // The pull grows with the speed: full power gives 273, half power 136.5. Below about 22
        // percent of full power it is held at 60, so weak shots come out stronger than chosen.
        var pull = Math.Max(60, 273 * shot.Velocity.magnitude / judge.GetPower(judge.Shooter));
        // The finger goes against the direction of the shot, as if drawing a sling.
        game.Drag(from, from - way * pull * Vector2.Normalize(new(shot.Velocity.x, shot.Velocity.y)), 3);
        game.Step();
    }

    /// <summary>Plays the turn, and finds the same board on every screen and on the server when its record has come to all.</summary>
    static void PlayTurn(World world, params TestGame[] games)
    {
        var id = IdOf(games[0]);
        // Taken from the server before waiting, as the mark against which the end of this turn is
        // measured.
        var turnNo = world.MatchOf(IdOf(games[0]))!.TurnNo;
        // The turn may also pass without anyone getting ready, for instance when the baseline is
        // blocked. Then the server's number has moved on and no shot is made.
        world.Until(() => games.Any(IsReady) || world.MatchOf(id)!.TurnNo > turnNo, 40, $"Nobody got turn {turnNo}");
        if (world.MatchOf(id)!.TurnNo == turnNo) Shoot(world, games.First(IsReady));
        // A higher turn number isn't enough: a game may still be showing the shot, and its pucks
        // would then be compared in mid-course.
        world.Until(() => games.All(game => TurnOf(game) > turnNo && !MatchOf(game)!.IsShowingShot), 20, $"Turn {turnNo} didn't end");
        foreach (var game in games) Assert.Equal(OnlineSteps.InPlay(world.MatchOf(id)!.Board.Pucks), PucksOf(game));
    }

    /// <summary>Reports a shot that was never played, in which these pucks fell and others were moved.</summary>
    static void Report(World world, TestGame game, int[] fallen, Action<List<GameData>>? move = null)
    {
        var match = world.MatchOf(IdOf(game))!;
        // Pucks are looked up by id as the index into this list, here and in the move callbacks,
        // so the list must stay in the order of the ids.
        var pucks = GameData.Of(match.Board.Pucks);
        foreach (var id in fallen) pucks[id].isActive = 0;
        move?.Invoke(pucks);
        // Carries the server's current turn number, so consecutive reports each stand for the turn
        // that is then open. An empty fallen list is a miss and hands the turn over.
        var report = new GameSync { _id = match.Id, turnNo = match.TurnNo, gameData = pucks, events = [.. fallen] };
        game.Do(() => MySocketManager.Instance.Emit("gameSync", report));
        game.Wait(1); // until the next clock runs
    }

    /// <summary>
    /// In the order of the nine-puck formation, so "first white" means the same puck wherever the
    /// draw test splits the list.
    /// </summary>
    static int[] Ids(string type) => [.. Formations.NinePuck.Where(puck => puck.type == type).Select(puck => puck.id)];

    /// <summary>Each report takes a white puck, until he has more than half of the points.</summary>
    static void Win(World world, TestGame game)
    {
        // A puck that falls keeps the turn with the shooter, so one player can report them all in
        // a row. Call it only while this game is on turn.
        foreach (var white in Ids("W")) Report(world, game, [white]);
    }

    /// <summary>
    /// Restart is called without Older, so the player comes back in the newer game while the server
    /// still holds the older match. Asking for a seat there must end in the toast.
    /// </summary>
    [Fact]
    public void Who_leaves_an_older_match_for_the_newer_game_is_told_to_finish_it_first()
    {
        using var world = new World();
        var (ann, _) = Seat(world);
        ann.Restart();
        ann.Click("Btn1v1/BtnPlay");
        ann.Wait(6);
        ann.Click("BtnPlay");
        ann.UntilToast("Please finish your match first.");
    }

    [Fact]
    public void Two_play_to_the_result_on_equal_boards_and_meet_again()
    {
        using var world = new World();
        var (ann, bo) = Seat(world, GameType.blackAndWhite);
        var first = IdOf(ann);
        while (!IsOver(ann))
        {
            // Stops a match that never reaches a result from running forever.
            Assert.True(TurnOf(ann) < 200, "The match doesn't end.");
            PlayTurn(world, ann, bo);
        }

        // Seat 0 is the one who opened, which is ann. Each player sees himself at P1 and the other
        // at P2, so the winner's P1 must read like the loser's P2.
        var (winner, loser) = world.MatchOf(first)!.Board.Result!.Winner == 0 ? (ann, bo) : (bo, ann);
        Assert.Equal(("You won!", "You lost"), (Sentence(winner), Sentence(loser)));
        Assert.Equal(winner.See("P1/panelStats").Words(), loser.See("P2/panelStats").Words());
        winner.Until(() => winner.Profile.coins == winner.Player.Coins && winner.Profile.OMPBWW == 1);
        Assert.True(winner.Player.Coins > loser.Player.Coins);

        loser.Click("P1/btnChat");
        loser.Click("CellChat0");
        winner.See("P2/chatMsg");
        ann.Click("BtnPlayAgain");
        bo.See("P2/playAgainMsg");
        bo.Click("BtnPlayAgain");
        ann.See("PanelMatchPlayer");
        // The opening turn changes hands in a rematch: ann broke in the first match, so bo must
        // now get ready first.
        world.Until(() => IsReady(bo), 30, "The other didn't break");
        Assert.NotEqual(first, IdOf(ann));
        PlayTurn(world, ann, bo);
    }

    /// <summary>
    /// Runs on until both seats have shot once. Turns may stay with one player for a while, and
    /// removing someone who is already off the list does nothing.
    /// </summary>
    [Fact]
    public void Keys_shoot_from_both_seats()
    {
        using var world = new World();
        var (ann, bo) = Seat(world);
        var waiting = new List<TestGame> { ann, bo };
        for (var turns = 0; waiting.Count > 0; turns++)
        {
            Assert.True(turns < 20, "One of them never got the turn");
            world.Until(() => IsReady(ann) || IsReady(bo), 40);
            var shooter = IsReady(ann) ? ann : bo;
            var striker = MatchOf(shooter)!.StrikerController.svStriker;
            var (turn, x) = (TurnOf(shooter), ScreenX());
            shooter.Press(Key.Right);
            // Compared on the screen and not on the board, because the right key must move the
            // striker to the right for the player with the rotated camera too.
            Assert.True(ScreenX() > x);
            shooter.Wait(0.5f);
            foreach (var key in new[] { Key.Up, Key.Left, Key.Up, Key.Up, Key.Enter }) shooter.Press(key);
            // Place and speed along Z must have opposite signs, so the striker leaves its own
            // baseline for the middle from either side: -3 with +9 and 3 with -9 both give -27.
            Assert.True(striker.position.Z * striker.Body.velocity.Z < 0);
            world.Until(() => TurnOf(ann) > turn && TurnOf(bo) > turn, 40);
            waiting.Remove(shooter);

            float ScreenX() => shooter.Do(() => MatchOf(shooter)!.ToScreen(striker.position).X);
        }
    }

    /// <summary>
    /// Shots go on through the disk errors until the match ends or 300 seconds of the world's time
    /// have passed. If the time runs out, Result is null and the final assertion fails. The match
    /// must end by points, with no missed turn on either seat.
    /// </summary>
    [Fact]
    public void However_often_the_servers_disk_is_full_nobody_loses_a_heart()
    {
        using var world = new World();
        var (ann, bo) = Seat(world);
        var id = IdOf(ann);
        world.DiskFills = (1, 3);
        for (var end = world.Seconds + 300; !IsOver(ann) && world.Seconds < end; world.Wait(0.2))
            if (Array.Find([ann, bo], IsReady) is { } game) Shoot(world, game);
        var board = world.MatchOf(id)!.Board;
        Assert.Equal((GameOverReason.Points, 0), (board.Result?.Reason, board.Seats.Sum(seat => seat.Missed)));
    }

    /// <summary>
    /// Nobody else asks for a seat, so the switch puts a house player opposite her. She passes her
    /// turns with a short drag, which makes the result depend on his shots alone.
    /// </summary>
    [Fact]
    public void A_house_player_plays_a_match_to_its_end_on_rigid_bodies()
    {
        using var world = new World();
        var ann = world.SignIn("Annika", Older);
        ann.AskForSeat();
        ann.Wait(1);
        world.Switches.Seat(ann.Id);
        world.Until(() => MatchOf(ann) != null);
        var id = IdOf(ann);
        var striker = MatchOf(ann)!.StrikerController.svStriker;
        // She only nudges her striker, so every puck that falls is his.
        while (!IsOver(ann))
        {
            // His turns pass unseen inside this wait, so the comparison that follows covers
            // everything he has done since her last nudge.
            world.Until(() => IsReady(ann) || IsOver(ann), 120);
            Assert.Equal(OnlineSteps.InPlay(world.MatchOf(id)!.Board.Pucks), PucksOf(ann));
            Assert.True(TurnOf(ann) < 300, "The match doesn't end.");
            var at = ann.Do(() => MatchOf(ann)!.ToScreen(striker.position));
            ann.Drag(at, at + new Vector2(0, 50), 3);
            ann.Step();
        }
        Assert.Equal("You lost", Sentence(ann));
        ann.Click("BtnOnlineMenu");
        ann.Until(() => ann.IsInMenu);
    }

    [Fact]
    public void Aim_lines_and_emojis_reach_the_other_and_who_leaves_loses()
    {
        using var world = new World();
        var (ann, bo) = Seat(world);
        var mine = MatchOf(ann)!.StrikerController.svStriker;
        var seen = MatchOf(bo)!.StrikerController.svStriker;
        // Board coordinates are the same in both games, so the watcher must find the very same X,
        // although his camera may be turned.
        ann.Do(() => mine.SetPosition(2));
        bo.Until(() => seen.position.X == 2, 3);

        bo.Click("btnChat");
        bo.Click("CellChat1");
        // The second cell stands for the entry at index 1, so the expected words come from the
        // game's own data and not from a copy in the test.
        var line = bo.Do(() => GameManager.Instance.dataManager.appJSONData.preset_chat.inGameValues[1]);
        ann.Until(() => ann.Shown("Profile2")!.Words().Contains(line), 2);
        bo.Click("BtnGift");
        bo.Click("CellEmoji0");
        ann.See("EmojiAnim", 2);

        bo.Click("ButtonOption");
        bo.Click("BtnLeave");
        bo.Click("ok");
        // The one who stays wins at once, and since nobody is left opposite him he is offered no
        // further match.
        Assert.Equal("You won!", Sentence(ann));
        Assert.Null(ann.Shown("BtnPlayAgain"));
        Assert.True(bo.IsInMenu);
    }

    /// <summary>
    /// Goes through three breaks in one match: the line, the game, the server. After each a turn is
    /// played by both, which shows that the boards agree and the match goes on.
    /// </summary>
    [Fact]
    public void A_lost_report_is_played_again_and_the_match_outlives_a_restart_of_game_or_server()
    {
        using var world = new World();
        var (ann, bo) = Seat(world);
        var formation = PucksOf(ann);
        Shoot(world, ann);
        // Cut right after the release, while the pucks still roll, so the report of the shot can't
        // get out.
        ann.Plugged = false;
        ann.See("PanelNoInternet");
        ann.Wait(6);
        Assert.NotEqual(formation, PucksOf(ann));
        ann.Plugged = true;
        ann.Until(() => IsReady(ann));
        // The server never heard of the shot, so its board wins: the pucks stand as before and the
        // same player is on turn again.
        Assert.Equal(formation, PucksOf(ann));
        PlayTurn(world, ann, bo);

        bo.Quit();
        ann.Until(() => ann.Read("Profile2/TxtState") == "Connection lost", 6);
        bo.Restart(Older);
        bo.Click("BtnResume");
        world.Until(() => MatchOf(bo) != null);
        bo.Wait(1);
        Assert.Equal(PucksOf(ann), PucksOf(bo));
        PlayTurn(world, ann, bo);

        world.Restart();
        world.Until(() => world.Dialled.Count(address => address.Query.Contains("gConnect")) > 2 && ann.IsConnected && bo.IsConnected);
        PlayTurn(world, ann, bo);
    }

    [Fact]
    public void Who_lets_his_turns_run_out_loses_his_hearts_and_the_match()
    {
        using var world = new World();
        var (ann, bo) = Seat(world);
        world.Until(() => IsReady(bo), 21);
        // The list begins with the player's own seat. On bo's screen that is 0 for him and 1 for
        // ann, who let the first turn pass.
        Assert.Equal([0, 1], MatchOf(bo)!._OnlineUICanvas!.listPlayerProfile.Select(seat => seat.Stakes!.Missed));
        Assert.False(IsReady(ann));
        // Neither plays, so both lose hearts in turn. She missed first and so runs out first.
        world.Until(() => IsOver(ann), 400);
        Assert.Equal(("Too many missed turns", "You won!"), (Sentence(ann), Sentence(bo)));
    }

    /// <summary>
    /// The shot starts with less than half a second left and comes to rest later. Two things must
    /// hold: seat 0, the opener, has no missed turn, and the pucks no longer stand in the
    /// formation, so the shot itself was counted.
    /// </summary>
    [Fact]
    public void A_shot_in_the_last_moment_counts_although_it_rests_after_the_time()
    {
        using var world = new World();
        var (ann, bo) = Seat(world);
        ann.Until(() => TurnTimerManager.Instance!.waitTime < 0.5f, 20);
        PlayTurn(world, ann, bo);
        var board = world.MatchOf(IdOf(ann))!.Board;
        Assert.Equal(0, board.Seats[0].Missed);
        Assert.NotEqual(OnlineSteps.InPlay(Formations.NinePuck), OnlineSteps.InPlay(board.Pucks));
    }

    [Fact]
    public void A_blocked_baseline_passes_the_turn_and_costs_no_heart()
    {
        using var world = new World();
        var (ann, bo) = Seat(world);
        Report(world, ann, [], pucks =>
        {
            // Lays nine pucks in a row along the far baseline, 0.8 apart: id 1 at -3.2, id 5 at 0,
            // id 9 at 3.2. That leaves the other player no room for his striker.
            for (var id = 1; id <= 9; id++)
            {
                pucks[id].x = 0.8f * (id - 5);
                pucks[id].z = BoardMeasures.BaselineDistance;
            }
        });
        // Turn 1 was the report, turn 2 was his and passed by itself, so she is on again at turn
        // 3.
        world.Until(() => TurnOf(ann) == 3 && IsReady(ann), 12);
        bo.Wait(6);
        Assert.All(world.MatchOf(IdOf(ann))!.Board.Seats, seat => Assert.Equal(0, seat.Missed));
        Assert.Null(bo.Shown("PanelSyncInProgress"));
        Assert.Equal(MatchOf(ann)!.StrikerController.svStriker.position, MatchOf(bo)!.StrikerController.svStriker.position);
        PlayTurn(world, ann, bo);
    }

    [Fact]
    public void A_draw_gives_the_fees_back()
    {
        using var world = new World();
        var (ann, bo) = Seat(world);
        // Read after the seat was paid for, so the fee is already gone from it and must come back
        // on top in the final sum.
        var before = ann.Player.Coins;
        var fee = world.MatchOf(IdOf(ann))!.Terms.Fee;
        // She takes all whites but the first, then misses. He takes that white and the rest, which
        // makes the points equal.
        foreach (var white in Ids("W")[1..]) Report(world, ann, [white]);
        Report(world, ann, []);
        world.Until(() => IsReady(bo), 10);
        foreach (var puck in (int[])[Ids("W")[0], .. Ids("Q"), .. Ids("B")]) Report(world, bo, [puck]);
        Assert.All([ann, bo], game => Assert.Contains("draw", Sentence(game), StringComparison.OrdinalIgnoreCase));
        Assert.Equal((before + fee + world.LevelCoins(ann), 1), (ann.Profile.coins, ann.Profile.OMPFSD));
        ann.See("BtnPlayAgain");
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Who_cant_pay_for_the_rematch_is_rescued_or_led_to_the_store(bool mayBeRescued)
    {
        using var world = new World();
        var (ann, bo) = Seat(world);
        // Emptied on the server while the match runs, so he can finish it but can't pay for the
        // next.
        bo.Change(player => player.Pay("test", -player.Coins));
        Win(world, ann);
        ann.Click("BtnPlayAgain");
        Assert.Equal("I'm out of coins", ann.Read("P2/playAgainMsg"));
        ann.Click("BtnOnlineMenu");

        // With bankrupt at 2 no rescue is offered, and the same click leads to the store instead.
        if (!mayBeRescued) bo.Profile.bankrupt = 2;
        // Coins that still fly from the match would be taken for the rescue's in the check below.
        bo.Until(() => !CoinsFly(bo));
        bo.Click("BtnPlayAgain");
        if (mayBeRescued) bo.Until(() => CoinsFly(bo), 1);
        bo.Wait(2);
        bo.Click(mayBeRescued ? "BtnOnlineMenu" : "BtnBuyNow");
        world.Until(() => ann.IsInMenu && bo.IsInMenu);
        if (!mayBeRescued) bo.See(nameof(MainMenuUIPanelState.Store));
        // Checks two things at once: he has coins exactly if he was rescued, and his profile shows
        // what the server holds.
        Assert.Equal((mayBeRescued, bo.Player.Coins), (bo.Profile.coins > 0, bo.Profile.coins));
    }

    [Fact]
    public void A_rescue_that_is_claimed_at_the_table_flies_to_the_own_seat()
    {
        using var world = new World();
        var (ann, _) = Seat(world);
        // The seat shows its own amount, which is kept apart from the profile. As the account is
        // emptied next, what the server holds after the claim is the rescue alone, and the seat
        // must read the old amount plus that.
        var shown = ann.Do(() => MySocketManager.Instance.joinGame.data.GetUser()!.tmpCoins);
        ann.Change(player => player.Pay("test", -player.Coins));
        ann.Profile.coins = 0;
        ann.Do(() => Shortfall.CheckBankrupt(100, rescueBelow: 100));
        ann.Click("BtnClaim");
        ann.Until(() => CoinsFly(ann), 1);
        Assert.Equal(Constant.ViewFormatPrize(shown + ann.Player.Coins), ann.Read("Profile1/Stakes/Coins"));
    }

    /// <summary>
    /// The counter stands above zero while coins are under way.
    /// </summary>
    static bool CoinsFly(TestGame game) => game.Do(() => Constant.COIN_CASH_COUNT > 0);

    [Fact]
    public void The_lounges_gate_promises_a_guest_no_voices()
    {
        using var world = new World();
        var ann = world.SignIn("Annika", Older);
        ann.Profile.level = 30;
        ann.Click("BtnVip");
        Assert.DoesNotContain("voice", ann.Read("TxtIntroducing"));
        Assert.Null(ann.Shown("micbg"));
    }

    [Fact]
    public void The_lounge_is_played_without_a_question_for_the_microphone()
    {
        using var world = new World();
        TestGame[] games = [world.SignIn("Annika", Older), world.SignIn("Bodhi", Older)];
        foreach (var game in games)
        {
            // Qualify changes the player on the server only. The profile in the game is brought in
            // line by hand, since the lounge's button looks at it too.
            game.Change(VipTable.Qualify);
            game.Profile.level = game.Player.Level;
            game.Profile.loginType = LoginType.Google;
            game.Profile.coins = game.Player.Coins;
            game.Click("BtnVip");
            game.Click("ScrollObjVip/BtnPlay");
        }
        world.Until(() => games.Any(IsReady), 40);
        Assert.True(world.MatchOf(IdOf(games[0]))!.Terms.IsVip);
        PlayTurn(world, games);
    }

    /// <summary>
    /// While the question is open, the one who asked can't leave. Once the other has gone home he
    /// can, and after eight seconds the menu must offer him no match to resume.
    /// </summary>
    [Fact]
    public void A_rematch_that_the_other_has_declined_leads_home()
    {
        using var world = new World();
        var (ann, bo) = Seat(world);
        Win(world, ann);
        Assert.Equal(("You won!", "You lost"), (Sentence(ann), Sentence(bo)));
        ann.Click("BtnPlayAgain");
        bo.See("P2/playAgainMsg");
        Assert.False(((Button)ann.See("BtnOnlineMenu")).Interactable);
        bo.Click("BtnOnlineMenu");
        Assert.Equal("Can't play", ann.Read("P2/playAgainMsg"));
        ann.Click("BtnOnlineMenu");
        ann.Until(() => ann.IsInMenu && bo.IsInMenu);
        ann.Wait(8);
        Assert.Null(ann.Shown("BtnResume"));
    }

    /// <summary>
    /// The joinGame message of the rematch is dropped for ann only, so the server and bo are at the
    /// new table and she doesn't know of it. Resuming must bring her to bo's match and not to the
    /// first.
    /// </summary>
    [Fact]
    public void A_rematch_whose_table_is_lost_with_the_line_is_offered_in_the_menu()
    {
        using var world = new World();
        var (ann, bo) = Seat(world);
        var first = IdOf(ann);
        Win(world, ann);
        world.Switches.Drop(NetworkConstant.joinGame, ann.Id);
        ann.Click("BtnPlayAgain");
        bo.Click("BtnPlayAgain");
        ann.Wait(1);
        ann.Cut();
        ann.Until(() => ann.Shown("BtnOnlineMenu") is Button { Interactable: true }, 11);
        ann.Click("BtnOnlineMenu");
        ann.Click("BtnResume");
        world.Until(() => MatchOf(ann) != null && IdOf(ann) == IdOf(bo) && IdOf(ann) != first);
    }

    [Fact]
    public void Who_comes_back_when_his_match_is_long_gone_is_led_home_and_reads_how_it_ended()
    {
        using var world = new World();
        var (ann, bo) = Seat(world);
        var id = IdOf(ann);
        bo.Plugged = false;
        bo.See("PanelNoInternet");
        Win(world, ann);
        // The hour makes the server forget the match, so the returning player can't be sent back
        // to a table and has to learn the result in the menu.
        world.Advance(TimeSpan.FromHours(1));
        world.Until(() => world.MatchOf(id) == null);
        bo.Plugged = true;
        bo.Until(() => bo.IsInMenu, 30);
        Assert.Equal("You lost", bo.See("PanelMatchEnded").FindDown<Popup>()!.Title);
    }

    [Fact]
    public void A_path_that_unpacks_without_end_doesnt_stop_the_other_game()
    {
        using var world = new World();
        var (ann, bo) = Seat(world);
        var id = IdOf(ann);
        // 8 << 20 is 8,388,608 equal characters, which pack into very little. One puck also gets a
        // path that can't be unpacked at all. The other game must still take the turn and put the
        // pucks where the report says.
        var endless = PackedPath.Compress(new string('1', 8 << 20));
        var pucks = GameData.Of(world.MatchOf(id)!.Board.Pucks);
        pucks[3].x = 4;
        pucks[3].listPos = "not packed";
        var report = new GameSync { _id = id, turnNo = 1, gameData = pucks, strikerPos = endless };
        ann.Do(() => MySocketManager.Instance.Emit("gameSync", report));
        world.Until(() => IsReady(bo), 10);
        Assert.Equal(OnlineSteps.InPlay(pucks), PucksOf(bo));
    }

    /// <summary>
    /// She is a friend of both, so friendship can't be the reason for the refusal: only the kind of
    /// game differs. The same challenge between two older games then leads to a table.
    /// </summary>
    [Fact]
    public void A_challenge_is_played_within_a_kind_only()
    {
        using var world = new World(out var newer);
        var ann = world.SignIn("Asha", Older);
        var bo = world.SignIn("Bodhi", Older);
        ann.Befriend(world, newer);
        ann.Befriend(world, bo);
        var refusal = newer.Bare().Post("/challenge/send", new { receiverId = ann.Id, gameType = GameType.freeStyle, lobbyId = "1" });
        Assert.Contains(Server.Lobbies.OtherKind, refusal.Text);
        ann.Challenge(bo);
        bo.Click(ChallengeSteps.Accept);
        ann.Click(ChallengeSteps.Play);
        world.Until(() => IsReady(ann) || IsReady(bo), 40);
        PlayTurn(world, ann, bo);
    }

    [Fact]
    public void The_winner_of_a_third_match_is_asked_for_a_rating_and_then_sees_his_result()
    {
        using var world = new World();
        var (winner, leaver) = Seat(world);
        winner.App.Settings.Set("rateusFrequency", 3);
        // Two matches counted before plus this one reach the frequency of three, so the question
        // comes before the result.
        winner.App.Settings.Set("GameOverCount", 2);
        leaver.Do(RunningMatch.LeaveOlder);
        winner.See("PanelRateNow");
        winner.Wait(5);
        winner.Click("BtnNo");
        Assert.NotEqual("", Sentence(winner));
        winner.Click("BtnOnlineMenu");
        winner.See("BtnVsComputer");
    }
}
