using Strivane.Carrom;

namespace Strivane.Game.Tests;

/// <summary>From the start of the game to its menu, with a server in every state.</summary>
public class StartTests
{
    /// <summary>Starts the game again, and answers the seconds until its menu.</summary>
    static double StartAgain(TestGame game, Action<App>? prepare = null)
    {
        game.Restart(prepare);
        game.Until(() => GameUtility.GetActiveScene() == SceneState.MAINMENU);
        return game.App.Time;
    }

    [Fact]
    public void A_first_start_goes_on_at_once_and_asks_the_server_nothing()
    {
        using var world = new World();
        var game = world.Start();
        world.Step(2);
        Assert.Equal("IntroScene", game.App.Scenes.Active);
        Assert.Null(game.Shown("loadingScreen"));
        Assert.Equal(0, world.Asked("/get_profile_v1"));
        Assert.Equal([1, 1, 3], ((string[])["LoaderCount", "Gamecount", "rateusFrequency"]).Select(key => game.App.Settings.GetInt(key)));
    }

    [Fact]
    public void With_a_login_the_menu_opens_as_soon_as_the_profile_is_there_whatever_the_adverts_do()
    {
        using var world = new World(out var ann);
        ann.Quit();
        world.Switches.Set(world.Server.Do(() => world.Server.Store.All<Server.Player>().Single().Id), "coins", 4321);
        var asked = world.Asked("/get_profile_v1");
        var seconds = StartAgain(ann, static app => app.Get<HouseAds>().Mood = AdNetworkMood.NeverAnswers);
        Assert.InRange(seconds, 0, 0.25);
        Assert.Equal(4321, ann.Profile.coins);
        ann.Wait(2);
        Assert.Equal(asked + 1, world.Asked("/get_profile_v1"));
        Assert.Null(ann.Shown("loadingScreen"));
    }

    public static TheoryData<string, double, double> Troubles => new()
    {
        { "stopped", 0, 0.25 },
        { "failing", 0, 0.25 },
        { "a hotspot's page", 0, 0.25 },
        { "slow", 3, 3.25 },
        { "silent", 10, 10.25 },
    };

    [Theory]
    [MemberData(nameof(Troubles))]
    public void The_game_starts_and_plays_although_the_server_is(string trouble, double soonest, double latest)
    {
        using var world = new World(out var ann);
        ann.Wait(1);
        if (trouble == "stopped") world.Stop();
        if (trouble == "failing") world.Switches.Answer("/get_profile_v1", 500);
        if (trouble == "a hotspot's page") world.Switches.Answer("*", 200, "<html>Log in</html>", times: Server.Switches.Always);
        if (trouble == "slow") world.Switches.Delay("/get_profile_v1", 3);
        if (trouble == "silent") world.Switches.Delay("/get_profile_v1", 1000);
        Assert.InRange(StartAgain(ann), soonest, latest);
        ann.Click("BtnVsComputer");
        ann.See("GameTypePannel");
    }

    [Fact]
    public void A_game_that_started_without_its_server_fetches_its_data_once_that_is_back()
    {
        using var world = new World(out var ann);
        world.Stop();
        StartAgain(ann);
        ann.Wait(3);
        world.Restart();
        ann.Until(() => SessionManager.Instance is
        {
            _GetProfileLoaded: true,
            _GetJsonDataLoaded: true,
            _LoadDefaultDataFromServerLoaded: true,
        });
    }

    [Fact]
    public void A_guest_who_began_without_a_server_is_let_in_when_one_answers_but_not_in_the_middle_of_something()
    {
        using var world = new World();
        var game = world.Start();
        world.Stop();
        game.Click("PlayAsGuestButton");
        game.Click("DoneButton");
        game.Click("BtnVsComputer");
        world.Restart();
        game.Wait(10);
        Assert.Equal(LoginType.None, game.Profile.loginType);

        game.Back();
        game.Wait(9);
        Assert.Equal((LoginType.GuestLogin, true, 1000), (game.Profile.loginType, game.IsConnected, game.Profile.coins));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void What_either_side_has_missed_without_the_line_is_made_up_for_in_the_menu(bool startsWithout)
    {
        using var world = new World(out var ann);
        ann.Wait(3);
        ann.Plugged = false;
        ann.Change(player => player.Pay("a gift", 500));
        ann.Do(() =>
        {
            ann.Profile.offlineCoins = 70;
            GameManager.Instance.dataManager.SavePlayerProfile();
            SessionManager.Instance.RVLocalRewardRequest("3", "a match", static _ => { });
        });
        if (startsWithout) StartAgain(ann);
        ann.Wait(12);

        ann.Plugged = true;
        ann.Wait(4);
        Assert.Equal((1610, 1610, 0), (ann.Player.Coins, ann.Profile.coins, ann.Profile.offlineCoins));
    }

    [Fact]
    public void A_match_that_died_with_its_server_gives_its_entry_back_and_the_next_start_says_so()
    {
        using var world = new World(out var ann, out var bo);
        world.Pair(ann, bo);
        ann.Quit();
        bo.Quit();
        world.Restart();
        world.Advance(TimeSpan.FromMinutes(11));
        world.Step();

        StartAgain(ann);
        ann.See("PanelCoinsReturned");
        Assert.Equal((1000, $"{ann.Player.LastGame.Coins}"), (ann.Profile.coins, ann.Read("TxtCoins")));
    }

    [Fact]
    public void A_token_that_was_withdrawn_meanwhile_leads_to_the_sign_in_and_does_not_bar_the_game()
    {
        using var world = new World(out var ann);
        var id = ann.Id;
        ann.Quit();
        world.Change(id, player => world.Server.Tokens.Withdraw(player));
        Assert.InRange(StartAgain(ann), 0, 1);
        ann.See("SelectLoginScreen");
        ann.Wait(3);
        Assert.Null(ann.Shown("PanelAuthorization"));
    }

    [Theory]
    [InlineData(AdNetworkMood.Serves, false, 4)]
    [InlineData(AdNetworkMood.NeverAnswers, false, 6)]
    [InlineData(AdNetworkMood.Serves, true, 0)]
    public void The_loader_waits_for_its_banner_but_not_for_ever_nor_before_consent(AdNetworkMood mood, bool isStranger, double waits)
    {
        using var world = new World(out var ann);
        ann.Wait(1);
        world.Switches.Configure(new { ads_setting = new { admob_gdpr_on = 1, getAdsConfig = new { splashBanner = 1 } } });
        ann.Restart(app =>
        {
            if (isStranger) LocalConsent.Forget(app.Settings);
            app.Get<HouseAds>().Mood = mood;
        });
        var isSeen = false;
        while (ann.App.Scenes.Active != "IntroScene")
        {
            ann.Wait(0.1f);
            isSeen |= IsShown();
        }
        Assert.InRange(ann.App.Time, waits, waits + 0.5);
        Assert.Equal(waits == 4, isSeen);
        ann.Wait(0.5f);
        Assert.False(IsShown());

        bool IsShown() => ann.App.Get<AdController>().IsBannerVisible(AdType.Banner_SPLASH, AdHandlerPlacements.PrimaryHigh);
    }

    [Fact]
    public void What_is_won_while_the_game_starts_counts_at_once()
    {
        using var world = new World(out var ann, out var bo);
        world.Pair(ann, bo);
        new TestMatch(world, ann.Table!.Join._id).CountAsPlayed();
        world.Switches.Configure(new { ads_setting = new { getAdsConfig = new { splashBanner = 1 } } });
        bo.Restart();
        bo.Until(() => bo.IsConnected && SessionManager.Instance._GetProfileLoaded);
        ann.Do(SocketExitGame.EmitExitGame);
        bo.Wait(1);
        Assert.False(bo.IsInMenu);

        bo.UntilOnline();
        bo.Wait(1);
        Assert.Equal((2, bo.Player.Xp), (bo.Profile.level, bo.Profile.xp));
    }

    [Fact]
    public void A_match_that_has_ended_while_the_line_was_gone_holds_up_no_click()
    {
        using var world = new World(out var ann, out var bo);
        world.Pair(ann, bo);
        ann.Plugged = false;
        ann.Restart();
        ann.Until(() => ann.IsInMenu, 60);
        bo.Do(SocketExitGame.EmitExitGame);
        world.Wait(1);
        ann.Plugged = true;
        ann.UntilOnline();
        ann.Wait(1);
        Assert.Equal("", ann.Do(() => GameProperties.OnlineGameId.GetValue()));
    }

    [Fact]
    public void The_probe_is_heard_before_the_game_counts_as_offline()
    {
        using var world = new World(out var ann);
        ann.Wait(1);
        var seconds = StartAgain(ann, _ =>
        {
            var probe = GameManager.Instance.dataManager.appJSONData.pingPong;
            probe.isOn = 1;
            probe.url = "/ping";
        });
        Assert.InRange(seconds, 0, 1.5);
        Assert.True(ann.Do(() => SessionManager.Instance._GetProfileLoaded));
    }

    [Theory]
    [InlineData("0", true)]
    [InlineData("84", true)]
    [InlineData("85", false)]
    [InlineData("86", false)]
    [InlineData("none", false)]
    public void Only_a_newer_version_forgets_the_tables_of_the_last(string last, bool forgets)
    {
        using var world = new World();
        var game = world.Start(app =>
        {
            app.Settings.Set("PREVIOUS_VERSION_CODE", last);
            app.Settings.Set("NextDBTimer", "1800000000");
            app.Settings.Set("Online_Equipment_Json", """{"d":{"version":7}}""");
            app.Get<DataManager>().appJSONData.conf_ver = "stale";
        });
        world.Step(2);
        var data = game.App.Get<DataManager>();
        var settings = game.App.Settings;
        game.Do(() =>
        {
            Assert.Equal((forgets, forgets), (data.equipmentDataRoot.d.version == 0, data.appJSONData.conf_ver != "stale"));
            Assert.Equal(forgets, !settings.Has("NextDBTimer"));
            Assert.Equal(forgets ? "85" : last, settings.GetString("PREVIOUS_VERSION_CODE"));
        });
    }

    [Fact]
    public void What_is_new_shows_the_servers_picture_and_no_other_file_can_be_had()
    {
        using var world = new World(out var ann);
        ann.Do(() => PopupPriority.Instance!.AddPriorityState(7, PriorityPanelState.WhatsNewPanel));
        var promotion = (Image)ann.See("Promotion");
        ann.Until(() => promotion.Picture!.Width == 1080);

        List<int> statuses = [];
        foreach (var name in (string[])["nothing.png", "..%2Frules.json", "%2Fetc%2Fpasswd", "*.jpg"])
            world.Take(new("GET", "/pictures/" + name), response => statuses.Add(response!.Status));
        world.Step();
        Assert.Equal([404, 404, 404, 404], statuses);
    }
}
