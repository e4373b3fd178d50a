/*
 * Leads a new guest through the tutorial, the first match against the computer and the menu, and
 * breaks that path off at various points. The constructor signs him in and stops at the first
 * lesson, and as the test framework builds the class anew for each case, every case starts there
 * with a fresh world. Meet goes from the tutorial to the table, and PlayOut plays the match with
 * real touches. The checks compare the server's Player with the game's Profile, because the reward
 * has to be paid exactly once and both must agree on it.
 */
using System.Numerics;
using Strivane.Carrom;
using Strivane.Game.Modes.Offline;
using Strivane.Game.Modes.Tutorial;

namespace Strivane.Game.Tests;

/// <summary>The first five minutes: sign-in, tutorial, first match, menu; and every way of not seeing them through.</summary>
public sealed class NewcomerTests : IDisposable
{
    /// <summary>
    /// The heading is how the tests tell which step the lesson is at: an unchanged text means that
    /// the last try wasn't accepted.
    /// </summary>
    const string Turn = "Turn the pucks to the green dot";
    const string Slide = "Slide the striker to the far right";
    const string Shoot = "Pull the striker back, then let go";

    readonly World world = new() { Greets = true };
    readonly TestGame game;

    public NewcomerTests()
    {
        game = world.Newcomer();
        game.Click("PlayAsGuestButton");
        game.Click("DoneButton");
        game.See("txtHeading");
        game.SignedIn(LoginType.GuestLogin);
    }

    /// <summary>
    /// Looked up anew on each use, since the scene changes between tutorial, match and menu. It
    /// fails where no match scene is open.
    /// </summary>
    BoardView Board => game.Do(() => game.App.Find<MatchScene>()!.Board);
    TutorialMatchManager Manager => game.Do(() => TutorialMatchManager.Instance!);

    public void Dispose() => world.Dispose();

    [Fact]
    public void From_an_empty_folder_to_the_menu_by_taps_and_pulls()
    {
        // A turn to 60 falls short and the step stays, while 90 is accepted.
        TurnPucks(to: 60);
        Assert.Equal(Turn, game.Read("txtHeading"));
        TurnPucks(to: 90);
        SlideTo(0.8f);
        // At 0.8 of the way the slider must spring back to the middle, which is 0.5. The next try
        // goes past the mark, to 1.1, and is accepted.
        Assert.Equal((Slide, 0.5f), (game.Read("txtHeading"), Board.Placement.SliderAt(Edge.Bottom).Value));
        SlideTo(1.1f);
        Assert.Equal(Shoot, game.Read("txtHeading"));
        game.Back();
        game.UntilToast("You can't go back here!");

        // Into the near pocket with the striker, then a hit that misses; each time both pieces come back.
        foreach (var miss in (Vec2[])[new(2.2f, -3.1f), LessonShot.Grip + new Vec2(0.45f, 0)])
        {
            // The pocket is lit only for a pull that would do, so both misses return false. The
            // guide must be back before the next try.
            Assert.False(PullInLesson(miss));
            game.Until(() => game.Shown("Guide") != null);
            Assert.Equal("So close! Try that shot again", game.Read("txtHeading"));
        }
        Assert.True(PullInLesson(LessonShot.Grip));
        game.Click("BtnOk");
        string[] steps = ["ftue_start", "move_pucks", "move_striker_3", "pocket_coin", "ftue_end"];
        Assert.All(steps, key => Assert.Contains($"ftue={key}", game.Reported));

        Assert.Equal("00.40", game.Read("TxtTime"));
        var main = Meet();
        Assert.Equal(Manager.SelectedBot.name, game.Read("Profile2/TxtPlayerName"));
        // He has learned the pull in the lesson, so the hint stays away. Who skips the lesson gets
        // it, as another test shows.
        Assert.Null(game.Shown("PullHint"));
        PlayOut(main);
        game.See("btnMainMenu");
        Assert.Equal(("Congratulations!", "+1,000"), (game.Read("PanelOnline/Ribbon"), game.Read("Words/Amount")));
        game.See("GachaChestReward");
        Assert.Equal((2, true), game.Player.Chests.Select(chest => (chest.Type, chest.IsFirst)).Single());
        game.Click("btnRematch");
        game.Until(() => game.Says("Can't play"));
        game.Click("btnMainMenu");
        game.See("MainMenuScreen");
        // He starts with 1,000 coins and the win adds 1,000.
        game.Until(() => game.Profile is { coins: 2000, ftue: 1 });

        // If the end is reported again, it isn't paid again.
        world.Client(game.Profile.s_access_token).Post(NetworkConstant.ftueEnd, new { userId = game.Id, isWin = 1 });
        // Neither the coins nor the counts of won matches against the computer may change with the
        // second report.
        Assert.Equal((2000, 0), (game.Player.Coins, game.Profile.offlineCOMBWW + game.Profile.COMBWW));

        // The first look at the menu is left alone, also by the day's reward.
        game.Wait(5);
        Assert.False(game.Do(() => PopupPriority.Instance!.CheckAnyActiveScreen()));
        game.Click("BtnMoreGames");
        game.Click("BtnHome");
        // The day's reward is held back only until he has left the first view of the menu and come
        // home again.
        game.See("DailyReward_V2");
    }

    /// <summary>
    /// "after" is the time between the end of the match and the closing of the game. When the
    /// answer is lost, the server has already paid, so the game's second report must not pay again.
    /// In the other mishaps the first report never arrives, and the restarted game has to send it.
    /// </summary>
    [Theory]
    [InlineData(0.5f)]
    [InlineData(2.4f)]
    [InlineData(0.5f, "the call is lost")]
    [InlineData(0.5f, "the answer is lost")]
    [InlineData(4, "the line is away")]
    public void A_won_first_match_is_paid_once_whenever_the_game_is_closed(float after, string mishap = "")
    {
        game.Click("btnSkip");
        var main = Meet();
        if (mishap == "the call is lost") world.Switches.Drop(NetworkConstant.ftueEnd);
        if (mishap == "the answer is lost") world.Switches.DropAnswer(NetworkConstant.ftueEnd);
        game.Plugged = mishap != "the line is away";
        game.Do(() => main.Match.EndByTimeOut(1));
        game.Wait(after);
        game.Plugged = true;
        game.Restart();
        game.UntilOnline();
        game.Until(() => game.Profile is { coins: 2000, ftue: 1 } && game.Do(GachaService.Instance.GetTotalChestInSlotsCount) == 1);
        // Leaves time for a second payment to show up before the sums are checked again.
        game.Wait(5);
        Assert.Equal((2000, 1, 2000), (game.Player.Coins, game.Player.Chests.Count, game.Profile.coins));
        Assert.Equal(0, game.App.Settings.GetInt(Constant.prefasFTUECompletedButAPIFailed));
    }

    [Theory]
    [InlineData("killed in the tutorial")]
    [InlineData("skips without a connection")]
    [InlineData("cancels the search")]
    [InlineData("leaves the match")]
    [InlineData("killed in the match")]
    public void Who_breaks_off_is_in_the_menu_and_finds_the_first_match_there(string way)
    {
        if (way == "skips without a connection") game.Cut();
        if (way != "killed in the tutorial") game.Click("btnSkip");
        // Holds for the two ways that end in "the match". "killed in the match" therefore skips,
        // meets the computer, has no taps and goes on with a restart.
        if (way.EndsWith("the match")) Meet();
        string[] taps = way switch
        {
            "skips without a connection" => ["btnCancel"],
            "cancels the search" => ["BtnBack"],
            "leaves the match" => ["compModeSetting", "backButton", "ok"],
            _ => [],
        };
        foreach (var tap in taps) game.Click(tap);
        if (taps.Length == 0) game.Restart();
        game.UntilOnline();
        game.Click("Btn1v1");
        game.See("FTUESearchingPlayerPanel");
        // Breaking off counts neither as finished nor as lost: the first match is still open, and
        // he has the coins he began with.
        Assert.Equal((0, 1000, 0), (game.Player.Ftue, game.Player.Coins, game.Profile.offlineCOMBWL));
    }

    [Fact]
    public void The_days_reward_leaves_his_first_look_alone_though_his_profile_comes_late()
    {
        world.Switches.Delay(NetworkConstant.getProfile, 12);
        game.Restart();
        game.See("MainMenuScreen");
        // The profile comes after 12 seconds, so 15 leave some time in which the reward could
        // wrongly appear.
        game.Wait(15);
        Assert.Null(game.Shown("DailyReward_V2"));
    }

    [Fact]
    public void Retry_leads_on_once_the_connection_is_back_and_who_has_skipped_is_shown_the_pull()
    {
        game.Plugged = false;
        game.Until(() => !game.IsConnected);
        game.Click("btnSkip");
        game.Click("btnRetry");
        game.UntilToast(Constant.strConnectingtoserver);
        game.Plugged = true;
        // The game takes a while to notice the line. A retry before that would only bring the
        // toast again.
        game.Until(() => ThirdParty.Instance.IsInternetAvailable());
        game.Click("btnRetry");
        Meet();
        game.Until(() => game.Shown("PullHint") is { Alpha: 1 }, 10);
    }

    /// <summary>
    /// Needs a world of its own, in which the profile's answer is held up for two seconds. The
    /// click comes before it, and the stale answer must neither set ftue back nor lead away from
    /// the lobby.
    /// </summary>
    [Fact]
    public void A_profile_that_is_overtaken_by_the_end_of_the_first_match_does_not_bring_it_back()
    {
        using var other = new World();
        other.Switches.Delay(NetworkConstant.getProfile, 2);
        var late = other.Start().AsGuest();
        late.UntilOnline();
        late.Click("Btn1v1");
        late.See("BtnPlay");
        Assert.Equal((1, 1, MainMenuUIPanelState.NewLobby), (late.Player.Ftue, late.Profile.ftue, late.MenuPanel));
    }

    [Fact]
    public void The_fourth_time_out_loses_and_an_end_that_the_server_missed_is_told_from_the_menu()
    {
        game.Click("btnSkip");
        var main = Meet();
        game.Until(() => game.Shown("Profile2")!.FindDown<EmojiAnim>() != null, TurnTimer.timerDuration);
        game.Until(() => main.hudHandler.Players[0].Stakes!.Missed == TutorialHUD.Hearts, 400);
        // Having used up the hearts doesn't end the match yet. It takes one more time-out, and
        // that one falls while the line is away, so the server misses the end.
        Assert.Null(main.Match.Result);
        game.Plugged = false;
        game.See("btnMainMenu", 120);
        Assert.Equal((TutorialMatchManager.MatchResult.LoseByTimer, 0), (Manager.Result, game.Player.Ftue));
        game.See("P1/txtReason");

        game.Plugged = true;
        game.Restart();
        game.UntilOnline();
        // The setting remembers the end that couldn't be told. It goes back to 0 once the
        // restarted game has delivered it.
        game.Until(() => game.Player.Ftue == 1 && game.App.Settings.GetInt(Constant.prefasFTUECompletedButAPIFailed) == 0);
        // A lost first match is finished too, but pays nothing.
        Assert.Equal(1000, game.Player.Coins);

        // Seen again from the settings, the tutorial leads back to the menu.
        game.Setting("Tutorial");
        game.Click("btnSkip");
        game.See("MainMenuScreen");
    }

    [Fact]
    public void Talk_stays_at_the_table_and_an_emoji_costs_its_own_price()
    {
        game.Click("btnSkip");
        Meet();
        var emojis = game.Do(() => GameManager.Instance.dataManager.equipmentDataRoot.d.emojis);
        // Only an emoji with a price of type 0 will do, because the check below counts coins.
        var emoji = emojis.First(emoji => emoji.spend is { amt: > 0, type: 0 });
        game.Click("btnChat");
        game.Do(() => game.See($"CellEmoji{emoji.id}").FindDown<EmojiOption>()!.OnClickReceived());
        game.Until(() => game.Profile.coins == 1000 - emoji.spend.amt && game.Player.Coins == game.Profile.coins);
        Assert.NotNull(game.See("Profile1").FindDown<EmojiAnim>());
        // A negative amount must not add coins, and 777 must not be taken either: after both calls
        // the balance is what it was.
        foreach (var amt in (int[])[-emoji.spend.amt, 777]) game.Bare().Post(NetworkConstant.ftueEmoji, new { amt, cType = 0 });
        Assert.Equal(game.Profile.coins, game.Player.Coins);

        game.Wait(4);
        // He is a guest, so the limit on typed chat is lifted here for the line below.
        game.Do(() => GameManager.Instance.dataManager.appJSONData.settings.customchat_fb_only = 0);
        game.Click("btnCustomChat");
        game.Wait(0.5f);
        game.Type("Hello there");
        game.Click("BtnSend");
        Assert.Equal("Hello there", game.Read("Profile1/Bubble"));

        game.Click("Profile2/Portrait/btnProfilePic");
        var bot = Manager.SelectedBot;
        Assert.Equal((bot.country, bot.vs1WinRate), (game.Read("txtCountryFlag"), game.Read("Online/Note")));
        game.Click("btnChatOn");
        game.Back();
        // Gives the computer time in his turn to send an emoji. After the click on the chat button
        // none may appear at its seat.
        game.Until(() => Manager.tutorialHUD.TimerOf(isPlayer: true).remainingTimeToTakeShot < 9);
        Assert.Null(game.See("Profile2").FindDown<EmojiAnim>());
    }

    /// <summary>
    /// Takes a point of the board through the view to the canvas, where touches are given.
    /// </summary>
    Vector2 OnCanvas(Vec2 point) => game.Do(() => Board.ToCanvas(Board.ToView(point)));

    void TurnPucks(int to)
    {
        // Starts at the knob's place for 0 each time, so a turn that fell short must have gone
        // back before the next call.
        var (from, end) = game.Do(() => (Board.ToCanvas(LessonDial.KnobAt(0)), Board.ToCanvas(LessonDial.KnobAt(to))));
        game.Drag(from, end);
        game.Wait(0.5f);
    }

    /// <summary>
    /// A share of 1 is the place that the lesson asks for. The knob keeps its height, and only X is
    /// taken from the scaled point.
    /// </summary>
    void SlideTo(float share)
    {
        var knob = game.Middle(Board.Placement.SliderAt(Edge.Bottom));
        game.Drag(knob, knob with { X = OnCanvas(LessonShot.Striker * share).X });
        game.Wait(0.1f);
    }

    /// <summary>Returns whether the pocket was lit when the finger let go.</summary>
    bool PullInLesson(Vec2 to)
    {
        Hold(LessonShot.Striker, to);
        // Must be read while the finger is still down, because the release ends the aiming.
        var isLit = ((LessonGuide)game.See("Guide")).IsLit;
        game.App.Input.Release(0, OnCanvas(to));
        game.Step(2);
        return isLit;
    }

    /// <summary>
    /// Leaves the finger on the board, so the caller can look at the aim and must release touch 0
    /// itself.
    /// </summary>
    void Hold(Vec2 striker, Vec2 finger)
    {
        game.App.Input.Press(0, OnCanvas(striker));
        game.Step();
        game.App.Input.Move(0, OnCanvas(finger));
        game.Step(60);
    }

    /// <summary>
    /// Waits until the player may shoot, not just until the table is shown, so callers can touch
    /// the striker at once.
    /// </summary>
    LocalVsGameStateMain Meet()
    {
        game.Until(() => TutorialMatchManager.Instance is { stateMain.Match.CanShoot: true });
        return Manager.stateMain;
    }

    /// <summary>Plays the match to its end. The computer at its best says where to aim.</summary>
    void PlayOut(LocalVsGameStateMain main)
    {
        var match = main.Match;
        var skill = new StreakPocketData { easy = 99, medium = 99, hard = 99, veryHard = 99 };
        var adviser = new AI(match.Engine, match.Rules, 0, AiLevel.VeryHard, skill, new(), new(1));
        while (match.Result == null)
        {
            // Without a shot from the adviser the striker goes straight ahead from the middle, so
            // the loop can't stall on a hard board.
            var (x, velocity) = game.Do(adviser.GetShot) is { } shot ? (shot.pos.x, shot.velocity) : (0, new(0, 12));
            game.Tap(game.Middle(Board.Placement.SliderAt(Edge.Bottom)) with { X = OnCanvas(new(x, 0)).X });
            // Read after the tap, because the tap on the slider has moved the striker and the pull
            // must start from its new place.
            var striker = match.Engine.turnHandler.currentStriker.ipos;
            // A velocity as large as mPower gives a pull of FullPull, and half of it gives half
            // the pull. The minus sign puts the finger behind the striker.
            var finger = striker - velocity * (BoardMeasures.FullPull / match.Engine.carromCustomPhyConfig.striker.mPower);
            Hold(striker, finger);
            game.App.Input.Release(0, OnCanvas(finger));
            game.Step(2);
            // The computer's turns pass inside this wait. The result is asked for as well, since
            // after the last shot nobody can shoot again.
            game.Until(() => match.CanShoot || match.Result != null, 120);
        }
    }
}
