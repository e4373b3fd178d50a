/*
 * Checks what the session and the server make of each other's messages: logins, profiles, offline
 * winnings, renames, notices and tables. LogIn fills in the profile as a sign-in screen would and
 * starts the login, and Refresh fetches the profile again; both then wait a fixed short time, so
 * an answer delayed by a switch is still under way when they return. The tests compare
 * game.Profile, the machine's copy, with game.Player, the server's. Session and Data name no game,
 * so they are used inside Do or the callback of Start. The test framework builds a new instance,
 * and with it a new World, for each test case.
 */
using System.Text.Json.Nodes;

namespace Strivane.Game.Tests;

public sealed class SessionTests : IDisposable
{
    readonly World world = new();

    static SessionManager Session => SessionManager.Instance;
    static DataManager Data => GameManager.Instance.dataManager;

    public void Dispose() => world.Dispose();

    /// <summary>Does what a sign-in screen does, and waits until the server has had its say.</summary>
    static TestGame LogIn(TestGame game, LoginType type = LoginType.None, string word = "word")
    {
        // The login may start only when the main menu's scene is active, which is not yet so right
        // after Start or a restart.
        game.Until(() => GameUtility.GetActiveScene() == Carrom.SceneState.MAINMENU);
        var profile = game.Profile;
        profile.loginType = type;
        profile.s_name = "Mira";
        // The three providers share one id and one word, so the login type alone picks the
        // account, and another word plays the wrong password.
        profile.s_facebook_id = profile.s_apple_id = profile.google_id = "mira";
        profile.fbAccessToken = profile.appleAccessToken = profile.googleAccessToken = word;
        // Despite its name this call serves the providers too; loginType decides, and None ends up
        // as a guest.
        game.Do(() => Session.LoginWithGuestToServer());
        game.Wait(0.5f);
        return game;
    }

    static void Refresh(TestGame game)
    {
        game.Do(() => Session.GetProfile());
        game.Wait(0.2f);
    }

    [Fact]
    public void A_first_login_brings_profile_configuration_and_tables_and_no_secret_reaches_a_log()
    {
        var game = LogIn(world.Start());

        var profile = game.Profile;
        Assert.Equal((LoginType.GuestLogin, "Mira"), (profile.loginType, profile.s_name));
        Assert.Equal((1000, 10, 100), (profile.coins, profile.cash, profile.xpReq));
        Assert.Equal((3, 6, 2), (profile.powerUps.powder, profile.sandbox.pucks.white, profile.chestUnlockKeys));
        Assert.True(game.IsConnected);
        game.Do(() =>
        {
            Assert.True(Session is { _GetJsonDataLoaded: true, _GetProfileLoaded: true, _LoadDefaultDataFromServerLoaded: true });
            Assert.False(Session.IsFetching);
            Assert.NotEmpty(Data._TeamupGameOverIAPClass.data);
            Assert.NotEmpty(OfflineDataConfig.Instance.offlineModeConfig.d.computerMode.rewards);
            // The game's clock runs 330 minutes ahead of the world's: 12:00 there is 17:30 here.
            // Two seconds are allowed for the time the test takes.
            Assert.Equal(world.Now.AddMinutes(330), ServerTime.DateTimeNow, TimeSpan.FromSeconds(2));
            // Both logs are searched, the game's and the server's, for the access token and the
            // device's identifier.
            Assert.DoesNotContain(game.App.Log.Lines.Concat(world.Log),
                line => line.Contains(profile.s_access_token) || line.Contains(Session.UniqueIdentifire) || line.StartsWith("Error"));
        });
    }

    [Fact]
    public void The_server_tells_every_field_of_the_profile_that_is_not_the_games_own()
    {
        string[] onlyWhenThere = ["weekendReward"];
        // Works in both directions: a field added to the class without the server sending it
        // fails, and so does a key the class lacks. Fields that belong to the game itself are
        // listed in Own and must not be sent; weekendReward is left out because it is absent here.
        var expected = typeof(APIPlayerProfileData).GetFields().Where(field => !field.IsStatic).Select(field => field.Name)
            .Except(APIPlayerProfileData.Own).Except(onlyWhenThere);

        var told = (JsonObject)world.Join().Post("/get_profile_v1").Data;

        Assert.Equal(expected.Order(), told.Select(field => field.Key).Order());
    }

    [Theory]
    [InlineData(LoginType.Facebook)]
    [InlineData(LoginType.Apple)]
    [InlineData(LoginType.Google)]
    public void A_guest_takes_his_coins_to_a_provider_and_only_the_right_word_opens_them_elsewhere(LoginType provider)
    {
        var desk = LogIn(world.Start());
        var id = desk.Id;
        desk.Change(player => player.Pay("test", 234));
        LogIn(desk, provider);
        // 1000 to begin with, 234 paid in and 500 for the first sign-in with a provider make 1734,
        // under the guest's unchanged id.
        Assert.Equal((id, provider, 1734), (desk.Id, desk.Profile.loginType, desk.Profile.coins));

        var laptop = LogIn(world.Start());
        var guest = laptop.Id;
        LogIn(laptop, provider, "guess");
        Assert.True(laptop.Says(Constant.strSignInFailed));
        // A wrong word costs the laptop nothing: it keeps its own guest, his coins and the
        // connection.
        Assert.Equal((guest, LoginType.GuestLogin, 1000), (laptop.Id, laptop.Profile.loginType, laptop.Profile.coins));
        Assert.True(laptop.IsConnected);

        // Taken before the laptop gets in, so the request below goes out with the desk's earlier
        // access, which the laptop's login ends: 401.
        var left = desk.Bare();
        LogIn(laptop, provider);
        Assert.Equal((id, 1734), (laptop.Id, laptop.Profile.coins));
        Assert.Equal(401, left.Post(NetworkConstant.getProfile).Status);
    }

    [Fact]
    public void What_was_played_before_signing_in_outlives_a_dead_server_and_a_restart_and_counts_once()
    {
        // Leaves winnings in two places before the first login: in the profile, and under separate
        // keys in the settings. Both have to reach the account.
        var game = world.Start(app =>
        {
            Data.PlayerProfileData.offlineCoins = 150;
            Data.PlayerProfileData.offlineCOMFSW = 3;
            Data.SavePlayerProfile();
            app.Settings.Set("Player1Coins", "150");
            app.Settings.Set("Player2Coins", "50");
            app.Settings.Set("COMP_P2FREESTYLE_WIN_COUNT", 4);
        });
        // The first login meets a stopped server, so the winnings must survive that failure and
        // the restart before they can be reported.
        world.Stop();
        LogIn(game);
        game.Restart();
        world.Restart();

        // The second login would add the winnings again if the first had not cleared them.
        LogIn(LogIn(game), LoginType.GuestLogin);

        // 1000 + 150 + 150 + 50 = 1350 coins, and 3 + 4 = 7 wins.
        Assert.Equal((1350, 7), game.Do(() => (Data.GetCoins(), Data.GetComputerWinCounter())));
        Assert.Equal((1350, 7, 0), (game.Player.Coins, game.Player.Results["COMFSW"], game.Profile.offlineCoins));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_report_whose_answer_was_lost_is_repeated_as_it_was_and_later_play_follows_it(bool logsOut)
    {
        var game = LogIn(world.Start());
        world.Switches.DropAnswer(NetworkConstant.offlineSync);
        game.Do(() =>
        {
            Data.PlayerProfileData.offlineCoins = 100;
            Session.OfflineDataSynching();
            Data.PlayerProfileData.offlineCoins += 30;
            // The first report is still unanswered, so this call must send nothing: the server is
            // asked once and knows of 100 coins, not 130.
            Session.OfflineDataSynching();
            Data.SavePlayerProfile();
        });
        game.Wait(1);
        Assert.Equal((1, 1100), (world.Asked(NetworkConstant.offlineSync), game.Player.Coins));

        if (logsOut)
        {
            game.Do(() => Logout.Wipe());
            LogIn(game).Wait(20);
        }
        else
        {
            game.Restart();
            game.UntilOnline();
        }
        game.Do(() => Session.OfflineDataSynching());
        game.Wait(1);
        // The repeated report still says 100, which the server has already counted, and the later
        // 30 follow in a report of their own: 1000 + 100 + 30 = 1130. Repeating it as 130 would
        // lose the 30 or count the 100 twice.
        Assert.Equal((1130, 1130, 0), (game.Player.Coins, game.Profile.coins, game.Profile.offlineCoins));
    }

    [Fact]
    public void A_name_that_the_server_has_not_heard_of_outlasts_a_profile_and_one_that_it_refuses_does_not()
    {
        var game = LogIn(world.Start());
        void Rename(string name)
        {
            game.Profile.s_name = name;
            game.Profile.s_country_code = 2;
            game.App.Settings.Set(Constant.keyCountryFlag, 1);
            game.Do(() => Session.UpdateProfile());
            game.Wait(0.2f);
        }

        // The planted error meets one request, so the first rename fails and the next one reaches
        // the server.
        world.Switches.Answer(NetworkConstant.updateProfile, 500);
        Rename("Meera");
        Refresh(game);
        // The refreshed profile brings the old name, yet the unsent one must stay on the machine.
        Assert.Equal(("Meera", "Mira"), (game.Profile.s_name, game.Player.Name));

        Rename("<b>Meera</b>");
        // The tags are gone from the name on both sides.
        Assert.Equal(("Meera", "Meera", "Albania"), (game.Profile.s_name, game.Player.Name, game.Profile.countryName));
        Rename("M");
        // A refusal brings back the server's name and clears isDataChanged, so the refused name is
        // not kept as something still to be sent.
        Assert.Equal(("Meera", false), (game.Profile.s_name, game.Profile.isDataChanged));
    }

    [Fact]
    public void A_late_profile_of_the_account_that_has_left_is_dropped()
    {
        // Creates the account that the guest changes to below, then leaves it.
        LogIn(world.Start(), LoginType.Google).Quit();
        var game = LogIn(world.Start());
        world.Switches.Delay(NetworkConstant.getProfile, 2);
        Refresh(game);

        LogIn(game, LoginType.Google).Wait(3);

        // The provider's account has 1500 coins and the guest 1000. The guest's profile arrives
        // two seconds late, within the wait of three, and would show as 1000 if it were applied.
        Assert.Equal(1500, game.Profile.coins);
    }

    [Fact]
    public void A_late_profile_does_not_undo_a_purchase_that_has_overtaken_it()
    {
        var game = world.SignIn("Mira");
        game.Wait(3);
        (long, long, int) Known() => (game.Profile.coins, game.Profile.cash, game.Profile.powerUps.god_finger);
        var before = Known();
        world.Switches.Delay(NetworkConstant.getProfile, 2);
        // Returns after 0.2 seconds while the answer is held back for two, so the purchase below
        // is answered first.
        Refresh(game);
        game.Do(() => PowerUpManager.instance.purchasePowerups.PurchasePowerUp((int)PowerUpType.GOD_FINGER, "2"));
        game.Wait(0.2f);
        var bought = Known();
        // Without a visible change the loop below would prove nothing.
        Assert.NotEqual(before, bought);

        // Looks after each step and not just at the end, so that even a short return to the old
        // amounts fails.
        for (var frame = 0; frame < 180; frame++)
        {
            game.Step();
            Assert.Equal(bought, Known());
        }
    }

    [Theory]
    [InlineData(2, 1)]
    [InlineData(1, 2)]
    public void Of_two_profiles_under_way_the_newer_holds_whichever_comes_first(double first, double second)
    {
        var game = world.SignIn("Mira");
        game.Wait(3);
        var asked = world.Asked(NetworkConstant.getProfile);
        foreach (var delay in (double[])[first, second])
        {
            // Each request finds one more point of experience, which tells the two profiles apart.
            game.Change(player => player.GainXp(1));
            world.Switches.Delay(NetworkConstant.getProfile, delay);
            Refresh(game);
        }
        game.Wait(4);
        // The count holds one request beyond the two made here.
        Assert.Equal((game.Player.Xp, asked + 3), (game.Profile.xp, world.Asked(NetworkConstant.getProfile)));
    }

    [Fact]
    public void Notices_come_in_their_order_and_go_with_the_ban()
    {
        var game = LogIn(world.Start());
        var now = new DateTimeOffset(world.Now).ToUnixTimeSeconds();
        game.Change(player =>
        {
            player.EStatus = 8;
            player.EStatusType = "13";
            // The picture is banned for good, through paramentType. The name's ban ended a minute
            // ago and the chat's ends in a minute. One end is in seconds and the other in
            // milliseconds, and both must be understood: with now = 1000 they are 940 and 1060000.
            player.Ban = new() { paramentType = "2", type = "13", nameEndTime = now - 60, chatEndTime = (now + 60) * 1000, cdays = 3 };
        });
        Refresh(game);
        // The order is warnings, bans for good, bans for a time, and last the bans that have
        // ended. Only the running ban carries its days.
        Assert.Equal(
            [
                new(ReportType.Warning_Name, ReportBanType.None, 0), new(ReportType.Warning_Chat, ReportBanType.None, 0),
                new(ReportType.Ban_ProfilePic, ReportBanType.PARAMENT, 0), new(ReportType.Ban_Chat, ReportBanType.Temp, 3),
                new(ReportType.UnBan_Name, ReportBanType.Temp, 0),
            ],
            game.Do(() => GameManager.Instance.reportData));

        game.Change(player =>
        {
            player.EStatus = 0;
            player.EStatusType = "";
            player.Ban = new();
        });
        Refresh(game);
        // The list is built anew from each profile, so a cleared sanction leaves no notice behind.
        Assert.Empty(game.Do(() => GameManager.Instance.reportData));
    }

    [Fact]
    public void A_table_of_another_version_replaces_the_held_one_for_good_and_one_of_the_same_does_not()
    {
        var game = world.Start(_ =>
        {
            // Empties the held tables and marks them with a version the server does not have, so
            // full tables afterwards can only have come from it.
            Data.onlineLobbyRoot.d.version = 99;
            Data.watchVideoEncapsulator.d.version = 99;
            GameManager.Instance.StoreData.version = 99;
            Data.onlineLobbyRoot.d.values.Clear();
            Data.watchVideoEncapsulator.d.values.Clear();
            GameManager.Instance.StoreData.coin.Clear();
        });
        // The first login replaces the tables. The second finds the server's versions already
        // held, and the tables must still be full after it.
        LogIn(LogIn(game), LoginType.GuestLogin);

        game.Do(() =>
        {
            // Reads the stored text and not the tables in memory, because the replacement has to
            // last beyond this run.
            Assert.Equal(10, Json.Read<OnlineLobbyRoot>(game.App.Settings.GetString(Constant.prefasOnlineLobbyData)).d.values.Count);
            Assert.Equal(3, Json.Read<WatchVideoEncapsulator>(game.App.Settings.GetString(Constant.prefMenuAdData)).d.values.Count);
            Assert.Equal(6, Json.Read<Store>(game.App.Settings.GetString(Constant.prefasStoreData)).coin.Count);
            Assert.NotEmpty(Data.appJSONData.lobby_setting.online);

            JsonDataScript._instance.GetJsonData();
        });
        game.Until(() => JsonDataScript._instance.Curr_Ver == 4.2f, 1);
    }
}
