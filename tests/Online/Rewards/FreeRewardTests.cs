/*
 * Tests the free rewards where something goes wrong or comes at an odd time: wheel, video ladders,
 * doubled rewards, rescue, chest and levels. Each test gets a fresh world with one player signed
 * in, changes her account on the server, starts the game again so that it learns of this, and then
 * works the screen by the names of its controls. Results are read on both sides, the server's
 * Player and the game's Profile or Purse. The network is troubled through world.Switches for
 * single calls and through Plugged for the whole line.
 */
namespace Strivane.Game.Tests;

/// <summary>The ways through the free rewards that a plain month doesn't take.</summary>
public sealed class FreeRewardTests : IDisposable
{
    /// <summary>
    /// Seconds until the answer to a video, which also serve to tell the cases apart. Lost is an
    /// answer so late that the test is over before it comes; Refused, 0, stands for an error
    /// instead of a delay.
    /// </summary>
    const int Refused = 0, Late = 5, Lost = 600;

    readonly World world = new() { Greets = true };
    readonly TestGame ann;

    /// <summary>
    /// Claims the first bonus and clears the popups, so that each test begins on a free main
    /// screen. Sums such as 1100 + 100 + 150 count from the purse this leaves her.
    /// </summary>
    public FreeRewardTests()
    {
        ann = world.SignIn("Annika");
        ann.Click("BtnClaim");
        ann.UntilPopupsAreGone();
    }

    /// <summary>
    /// Read from the running game at each use. Tests change it after StartAgain, so that the change
    /// applies to the run they go on with.
    /// </summary>
    AppJSONData Configuration => ann.Hub.dataManager.appJSONData;

    public void Dispose() => world.Dispose();

    [Fact]
    public void The_wheel_rests_until_the_servers_time_and_its_reminder_leads_back_to_it()
    {
        // 70 seconds leave a little over a minute when the popup opens, hence a clock that begins
        // with "00:01:0".
        ann.Change(player => player.FreeSpinAt = world.Now.AddSeconds(70));
        ann.StartAgain();
        ann.OpenFree("SpinWheel");
        Assert.StartsWith("00:01:0", ann.Read("LockedPopup/Cover/Stage/txtTimer"));
        Assert.Null(ann.Shown("BtnSpin"));
        ann.See("BtnSpin", 70);
        // The button may come up to one second before the server's time, but no earlier.
        Assert.True(world.Now.AddSeconds(1) >= ann.Player.FreeSpinAt);
        ann.Back();
        ann.UntilPopupsAreGone();

        // Plays the arrival of the reminder: the flag is set first, then the call that opens the
        // wheel.
        ann.Do(() =>
        {
            NotificationScheduler.Instance.WOFRecieved = true;
            ItroGameController.GetInstance()!.FireLnsSpinWheel();
        });
        ann.See("BtnSpin");
        // A spin without a line must end in a toast and leave the button usable, for the same
        // button is clicked again once the line is back.
        ann.Plugged = false;
        ann.Until(() => !ann.IsConnected);
        ann.Click("BtnSpin");
        ann.UntilToast(Constant.strConnectingtoserver);
        ann.Plugged = true;
        ann.Until(() => ann.IsConnected);
        ann.Click("BtnSpin");
        ann.Wait(1);
        // One second after the click the wheel is still turning, and going back must be refused
        // with a message while the prize is yet to come.
        ann.Back();
        Assert.True(ann.Says("You can't go back here!"));
        ann.See("RewardedPopup");
    }

    [Theory]
    [InlineData(5)]
    [InlineData(-1)]
    public void A_granted_spin_needs_no_clock_and_a_video_may_double_it(int hoursToTheFreeOne)
    {
        // The free spin lies five hours ahead or one hour back, and the granted one must work in
        // both cases. The slice is fixed at 8, which pays 5 cash, so the sum doesn't hang on
        // chance.
        ann.Change(player =>
        {
            player.FreeSpinAt = world.Now.AddHours(hoursToTheFreeOne);
            player.GrantedSpins = 1;
            player.NextSlice = 8;
        });
        ann.StartAgain();
        ann.OpenFree("SpinWheel");
        Configuration.settings.spin_wheel_double_up = 1;
        ann.Click("BtnSpin");
        ann.Watch("btnDoubleUp");
        Assert.Equal(("5", "+5"), (ann.Read("RewardedPopup/Prize/txtAmount"), ann.Read("RewardedPopup/Prize/DoubleUp")));
        ann.Click("BtnCollect");
        ann.UntilPopupsAreGone();
        // The 5 cash and the 5 for the video bring her to 20; the coins stay at 1100.
        Assert.Equal(((1100, 20), 20, 0), (ann.Purse, ann.Player.Cash, ann.Profile.spinWheelAgainRewardCount));
    }

    [Theory]
    [InlineData("level", "BtnDoubleup", "OkayBtn", 100, Late)]
    [InlineData("level", "BtnDoubleup", "OkayBtn", 100, Lost)]
    [InlineData("chest", "BtnDoubleup", "BtnClaim", 400, Lost)]
    [InlineData("wheel", "btnDoubleUp", "BtnCollect", 100, Lost)]
    [InlineData("trick shot", "WatchAd", "Btn_Home", 100, Late)]
    [InlineData("trick shot", "WatchAd", "Btn_Home", 100, Lost)]
    [InlineData("track", "btnDoubleUp", "BtnOK", 100, Late)]
    [InlineData("computer", "BtnWatchAd", "BtnLocalMenu", 20, Late)]
    [InlineData("computer", "BtnWatchAd", "BtnLocalMenu", 20, Lost)]
    [InlineData("trick shot", "WatchAd", "Btn_Home", 0, Refused)]
    [InlineData("computer", "BtnWatchAd", "BtnLocalMenu", 0, Refused)]
    public void A_video_whose_answer_is_late_or_lost_or_a_refusal_pays_once_at_most_and_no_second_one_is_shown(
        string place, string button, string wayOn, int more, int seconds)
    {
        GoToReward(place);
        ann.See(button);
        // Taken once the button is in sight, when the plain reward is already on the account, so
        // "more" is only what the video adds.
        var due = ann.Player.Coins + more;
        // The switches are set after GoToReward so that they don't disturb the way there. Which of
        // the two paths is called depends on the place, so both are set.
        foreach (var path in (string[])[NetworkConstant.rvDoubleUp, NetworkConstant.rvLocalReward])
            if (seconds == Refused) world.Switches.Answer(path, 400);
            else world.Switches.Delay(path, seconds);
        ann.Watch(button);
        if (seconds == Lost) ann.Wait(21);
        // Where the button is still shown, a second click tries to get another video; a late
        // answer has to meet it with the toast.
        if (ann.Shown(button) != null) ann.Click(button);
        if (seconds == Late) ann.UntilToast(Constant.strConnectingtoserver);
        ann.Wait(1);
        Assert.Null(ann.Shown("Ad_VIDEO"));

        ann.Click(wayOn);
        // Calls that wait in the queue can still change the purse, so it must be empty before the
        // sums are compared.
        ann.Until(static () => OfflineDataHandler.Instance.offlineData.list.Count == 0, 30);
        ann.Wait(1);
        if (ann.Shown("PanelOfflineReward") != null) ann.Click("BtnOk");
        ann.Wait(8);
        // A reward paid twice would give due + more, and one that only the game believes in would
        // set the two sides apart. For a refusal more is 0, so nothing may be added.
        Assert.Equal((due, due), (ann.Player.Coins, ann.Profile.coins));
        // The day's allowance must agree as well: 2 doubles and 5 videos after the computer,
        // counted by the server for its own date.
        var today = DateOnly.FromDateTime(world.Now);
        Assert.Equal((ann.Player.Left("doubles", 2, today), ann.Player.Left("computer videos", 5, today)),
            (ann.Profile.doublesLeft, ann.Profile.computerVideosLeft));
    }

    [Fact]
    public void A_video_that_is_broken_off_pays_nothing_and_leaves_the_screen_usable()
    {
        ann.OpenFree("FreeGift");
        ann.Until(static () => RewardVideo.IsReady);
        ann.Click("Tier1/Card/BtnCollect");
        ann.Click("btn_Close");
        ann.Wait(6);
        // A closed video mustn't even ask for the reward; an unchanged purse alone wouldn't show
        // that.
        Assert.Equal(0, world.Asked(NetworkConstant.menuAdsOnClaim));

        // Any row stands for the next tier.
        ann.Watch("Tier3/Card/BtnCollect");
        // The first tier pays 100 on top of 1100, so the broken video hasn't used it up.
        ann.Until(() => ann.Purse.Coins == 1200);
    }

    [Fact]
    public void The_videos_card_says_which_ladder_rests_and_a_video_that_never_comes_is_told()
    {
        // Tier 3 rests for an hour, so the card counts down from just under it. The network
        // without videos is set up during Restart, before the game can load one.
        ann.Change(player => player.Ladders["coins"] = new(3, world.Now.AddHours(1)));
        ann.Restart(static app => app.Get<HouseAds>().Mood = AdNetworkMood.HasNothing);
        ann.UntilOnline();
        ann.Click("BtnFreeRewards");
        ann.Until(() => ann.Says("Coins in 00:59:"));
        ann.Click("FreeGift/BtnOpen");
        ann.Click("Tier1/Card/BtnCollect");
        ann.Until(() => ann.Says("Loading video"));
        ann.Until(() => ann.Says("No video is ready just now."), 10);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void After_a_sleep_the_videos_are_ready_when_they_should_be_whether_the_line_has_lasted(bool lasts)
    {
        // The ladder rests for one hour and the world leaps two, so nothing waits before the leap
        // and three videos do after it. In the second case the line is down during the leap, and
        // the game has to catch up once it is back.
        ann.Change(player => player.Ladders["coins"] = new(3, world.Now.AddHours(1)));
        ann.StartAgain();
        ann.Wait(3);
        Assert.Equal(0, ann.Do(static () => VideoLadder.Coins.Waiting));
        ann.Plugged = lasts;
        world.Advance(TimeSpan.FromHours(2));
        ann.Wait(3);
        ann.Plugged = true;
        ann.Until(static () => VideoLadder.Coins.Waiting == 3);
    }

    [Theory]
    [InlineData(2, 1100, 0, "get coins")]
    [InlineData(2, 50_000, 0, "get cash")]
    [InlineData(2, 1100, 3, "get cash")]
    [InlineData(1, 1100, 0, "get cash")]
    [InlineData(0, 50_000, 0, "purse is full")]
    public void The_videos_open_on_the_ladder_that_has_something_to_give(int tabs, int coins, int tier, string words)
    {
        // Pays the difference, so the purse ends at exactly the given amount, even if that means
        // taking coins away.
        ann.Change(player => player.Pay("test", coins - player.Coins));
        // Tier 0 gets the default time and is open at once; a higher tier rests for an hour and so
        // has nothing to give.
        ann.Change(player => player.Ladders["coins"] = new(tier, tier > 0 ? world.Now.AddHours(1) : default));
        ann.StartAgain();
        ann.Wait(2);
        Configuration.free_reward.enable_tab = tabs;
        ann.OpenFree("FreeGift");
        Assert.Contains(words, ann.Read("Middle/Title"));
    }

    [Fact]
    public void Each_attempt_at_a_video_is_reported_also_before_one_has_loaded()
    {
        // A video takes 60 seconds to load and the test waits only 9, so all three reports come
        // from attempts made without one.
        ann.Restart(static app =>
        {
            app.Settings.Set(Constant.gameCount, 5);
            app.Get<HouseAds>().LoadTime = 60;
        });
        ann.UntilOnline();
        ann.OpenFree("FreeGift");
        ann.Do(() => AdFlow.Instance!.AdBtnClicked(isCoinBtnClicked: true));
        ann.Wait(9);
        Assert.Equal(3, ann.Reports.Count(static report => report.Contains("video_reward_start") && report.Contains("freeAd_1_coins")));
    }

    [Theory]
    [InlineData(0, true)]
    [InlineData(1, false)]
    public void A_wait_that_was_shortened_on_another_machine_isnt_shortened_again(int skips, bool isOffered)
    {
        // The last value counts the skips already used on this wait. It lives on the server, so a
        // game that has never skipped must still hide the button when it is 1.
        ann.Change(player => player.Ladders["coins"] = new(Tier: 3, world.Now.AddHours(16), skips));
        ann.StartAgain();
        ann.OpenFree("FreeGift");
        ann.Click("Tabs/Segment1");
        ann.Wait(1);
        Assert.Equal(isOffered, ann.Shown("BtnSkipTime") != null);
    }

    [Fact]
    public void The_rescue_for_a_video_outlives_a_lost_call_and_the_game()
    {
        // The purse is emptied, the first rescue is taken by a bare call past the game, and the
        // purse is emptied again. Only then does the game offer the rescue that costs a video.
        ann.Change(player => player.Pay("test", -player.Coins));
        ann.Bare().Post(NetworkConstant.bankrupt);
        ann.Change(player => player.Pay("test", -player.Coins));
        ann.StartAgain();
        ann.Click("Btn1v1");
        ann.Click("BtnPlay");
        ann.See("BtnWatchVideo");
        // The call is dropped after the video was watched, and the game is started anew. The claim
        // must have been kept through that, and 300 coins must reach both sides.
        world.Switches.Drop(NetworkConstant.bankrupt);
        ann.Watch("BtnWatchVideo");

        ann.StartAgain();
        Assert.Contains("an empty purse", ann.Read("TxtMsg"));
        ann.Until(() => ann.Purse.Coins == 300 && ann.Player.Coins == 300);
    }

    [Fact]
    public void The_stores_video_leads_to_the_ladder_and_back_and_then_tells_its_rest()
    {
        // At tier 2 the next video pays 150, so 1100 becomes 1250. It is the last before the
        // ladder rests for 20 hours, which the store's card shows as "19:59:" a moment later.
        ann.Change(player => player.Ladders["coins"] = new(2));
        ann.Click("BtnStore");
        ann.Until(() => ann.Says("+150"));
        ann.Click("StoreVideoAds");
        ann.Watch("Tier3/Card/BtnCollect");
        ann.Until(() => ann.Purse.Coins == 1250);
        ann.Back();
        ann.UntilPanel(MainMenuUIPanelState.Store);
        Assert.StartsWith("19:59:", ann.Read("StoreVideoAds/btnBackground/TimerText"));
    }

    [Fact]
    public void Who_cant_pay_for_a_rematch_is_led_to_the_stores_coins()
    {
        var bo = world.SignIn("Bodhi");
        bo.Click("BtnClaim");
        bo.UntilPopupsAreGone();
        // 120 coins are enough to be paired with bo but, once the match is lost, not for a
        // rematch. The match is therefore decided for bo's seat.
        ann.Change(player => player.Pay("test", 120 - player.Coins));
        ann.StartAgain();
        world.Pair(ann, bo);
        new TestMatch(world, ann.Table!.Join._id).Decide(bo.Table!.Match.OwnSeat);
        ann.Click("btnRematch");
        ann.Click("BtnBuyNow");
        ann.Until(() => ann.IsInMenu);
        ann.See("coin_pack_1");
    }

    [Fact]
    public void A_queen_chest_whose_answer_was_lost_is_opened_at_the_next_arrival_and_paid_once()
    {
        ann.Change(player => player.QueenCount = 10);
        // Only the answer is dropped, so the server has paid while the game doesn't know it. The
        // next claim must show the chest without paying again.
        world.Switches.DropAnswer(NetworkConstant.claimQueenChestbox);
        ann.StartAgain();
        ann.Wait(25);
        ann.Click("BtnMoreGames");
        ann.Click("BtnHome");
        ann.See("TxtTap");
        ann.Back();
        ann.UntilPopupsAreGone();
        // The chest adds 400 coins and 3 cash, once: 1100 becomes 1500 and 10 becomes 13.
        ann.Until(() => ann.Purse == (1500, 13));
        Assert.Equal((1500, 0), (ann.Player.Coins, ann.Profile.queenCount));
    }

    [Fact]
    public void A_level_that_is_told_on_another_panel_waits_for_the_main_screen_and_comes_once()
    {
        ann.Wait(4);
        ann.Click("BtnMoreGames");
        // The points come while another panel is open, and GetProfile makes the game hear of them
        // there. The popup must wait until she is home.
        ann.Change(player => player.GainXp(400));
        ann.Do(static () => SessionManager.Instance.GetProfile());
        ann.Wait(5);
        Assert.Null(ann.Shown("OkayBtn"));
        ann.Click("BtnHome");
        Assert.Equal(("3", "+150"), (ann.Read("TxtLevelTop"), ann.Read("TxtCoinsValue")));
        ann.Back();
        // 400 points lead to level 3. Its popup shows 150, and the sum holds another 100 for the
        // level passed on the way.
        ann.Until(() => ann.Purse.Coins == 1100 + 100 + 150);

        // A new start reads the same level again and must not celebrate it twice.
        ann.StartAgain();
        ann.Wait(5);
        Assert.Null(ann.Shown("OkayBtn"));
    }

    [Theory]
    [InlineData(90_063, "Ends in : 1 day")]
    [InlineData(18_431, "Ends in 05:07:0")]
    [InlineData(-5, null)]
    public void The_queen_chest_tells_its_end_and_then_leaves_the_events(int seconds, string? told)
    {
        // 90,063 seconds are a day and an hour, told in days only. 18,431 are 05:07:11, and the
        // clock has dropped below ten seconds by the time it is read. An end that has passed hides
        // the button.
        var end = GameUtility.ToEpochTime(world.Now.AddSeconds(seconds));
        world.Switches.Answer(NetworkConstant.getQueenChestboxJson, 200, $$"""{ "s": 200, "d": { "endMilli": "{{end}}" } }""");
        ann.Click("BtnMoreGames");
        ann.Wait(1);
        if (told != null) Assert.StartsWith(told, ann.Read("qcTimer"));
        else Assert.Null(ann.Shown("BtnQueenChest"));
        ann.Back();
        ann.UntilPanel(MainMenuUIPanelState.MainMenuScreen);
    }

    [Fact]
    public void No_video_is_offered_after_the_computer_when_today_pays_no_more()
    {
        // Uses up the five videos of the day by bare calls, so the game learns of it only at its
        // next start.
        for (var i = 0; i < 5; i++) ann.Bare().Post(NetworkConstant.rvLocalReward, new { bLevel = 1 });
        ann.StartAgain();
        ann.Do(() => ann.App.Scenes.Load("GameScene"));
        ann.Wait(3);
        // Ends the match as won without playing it; the text below confirms that it was a victory,
        // after which a video would otherwise be offered.
        ann.Do(static () => Modes.Offline.LocalVsGameStateMain.Instance!.Match.EndByTimeOut(1));
        ann.See("BtnLocalPlayAgain");
        ann.Wait(3);
        Assert.Equal("You won", ann.Read("TxtLocalWinLoseSentence1"));
        Assert.Null(ann.Shown("BtnWatchAd"));
    }

    [Fact]
    public void Victories_over_the_computer_become_achievements()
    {
        ann.Do(static () => ThirdParty.Instance.AuthenticatePlayer(static _ => { }));
        ann.Wait(1);
        // 50 wins reach the marks of 10 and 50 but not 100, and 9 wins just miss 10, so both sides
        // of a mark are tested.
        ann.Change(player =>
        {
            player.Results["COMFSW"] = 50;
            player.Results["COMBWW"] = 9;
        });
        ann.StartAgain();
        ann.Wait(1);
        ann.Do(static () => ThirdParty.Instance.LoadAchievements(static _ => { }));
        ann.Wait(1);
        string[] achievements = ["Free style: 10 wins", "Free style: 50 wins", "Free style: 100", "Black and white: 10"];
        Assert.Equal([true, true, false, false], achievements.Select(ann.Says));
    }

    /// <summary>
    /// Leads ann to the screen where the plain reward is shown and a video for more is on offer.
    /// The names are those of the theory's cases; "trick shot" is the default arm, so a misspelt
    /// name would end there too.
    /// </summary>
    void GoToReward(string place)
    {
        switch (place)
        {
            case "level":
                ann.Wait(4);
                ann.Change(player => player.GainXp(100));
                ann.StartAgain();
                break;
            case "chest":
                ann.Change(player => player.QueenCount = 10);
                ann.StartAgain();
                // The chest opens only after three taps, and See waits for the prompt before each
                // one.
                for (var tap = 0; tap < 3; tap++) ann.Tap(ann.See("TxtTap"));
                break;
            case "wheel":
                ann.Change(player => player.NextSlice = 0);
                ann.StartAgain();
                ann.OpenFree("SpinWheel");
                // Set after StartAgain and before the spin, since the offer to double appears with
                // the result.
                Configuration.settings.spin_wheel_double_up = 1;
                ann.Click("BtnSpin");
                break;
            case "track":
                ann.Do(static () => TrickShotSteps.HavePlayed(1, 1, 1, 1, 3));
                ann.Change(static player => player.TsLevel = [5]);
                ann.StartAgain();
                ann.Click("BtnChallenge");
                ann.Click("btnCollect");
                ann.Click("collectButton");
                break;
            case "computer":
                ann.Do(() => ann.App.Scenes.Load("GameScene"));
                ann.Wait(3);
                ann.Do(static () => Modes.Offline.LocalVsGameStateMain.Instance!.Match.EndByTimeOut(1));
                break;
            default:
                ann.Do(static () => TrickShotSteps.HavePlayed(1, 1, 1, 1));
                ann.Click("BtnChallenge");
                ann.Click("BtnPlayLevel");
                ann.Solve(5);
                break;
        }
    }
}
