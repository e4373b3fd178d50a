/*
 * Lets guest, Google and Facebook accounts follow one another in one game, and checks that coins,
 * progress, videos and challenges stay with the account that earned them. World supplies the
 * server and the games, and its Switches lose requests or answers so that something is still
 * unsent when the account changes. A test usually signs in, leaves something behind, signs out,
 * looks at the next account and then returns to the first. The game is started in the constructor,
 * and Data and Session reach its state through static instances.
 */
namespace Strivane.Game.Tests;

/// <summary>Several accounts take turns on one machine, and each finds what is its own.</summary>
public sealed class AccountTurnsTests : IDisposable
{
    readonly World world = new();
    readonly TestGame game;

    public AccountTurnsTests() => game = world.Start();

    static DataManager Data => GameManager.Instance.dataManager;
    static SessionManager Session => SessionManager.Instance;

    public void Dispose() => world.Dispose();

    [Fact]
    public void What_one_account_has_won_and_chosen_waits_for_it_while_another_plays()
    {
        var mira = game.With(LoginType.Google, "Mirabai").Id;
        // From here the server's answer to the coin sync is lost, and the two requests below never
        // get through. The level and the new name therefore exist only on this machine when the
        // player signs out.
        world.Switches.DropAnswer(NetworkConstant.offlineSync);
        world.Switches.Drop("/trick_shot/update_level", times: Server.Switches.Always);
        world.Switches.Drop(NetworkConstant.updateProfile, times: Server.Switches.Always);
        game.Do(() =>
        {
            game.Profile.s_name = "Lalita";
            Session.UpdateProfile();
            game.Profile.offlineCoins = 100;
            Session.OfflineDataSynching();
            // Added after the sync was sent, so these 30 coins must be kept apart from the 100
            // that the server may already have booked.
            game.Profile.offlineCoins += 30;
            Data.AddTrickShotReward(5, 500);
            TrickShotProgress.Improve(4, 3);
            game.App.Settings.Set(Constant.offlineLevelData, """{"data":{"level":7,"reward":{"coins":70}}}""");
            game.App.Settings.Set(Constant.savedWeekendReward, """{"reward":900}""");
        });
        game.Wait(1);
        game.Click("btn_Settings");
        game.Click("GoogleLogoutButton");
        // Requests get through again before the guest signs in, so anything left lying about could
        // now reach the guest's account.
        world.Mend();

        game.AsGuest().Wait(3);
        // The guest has the starting 1000 on the server and in the game, and no trick shot
        // progress.
        Assert.Equal((1000, 1000, 0), (game.Player.Coins, game.Do(() => Data.GetCoins()), game.Do(() => TrickShotProgress.Total)));
        Assert.Empty(game.Player.TsLevel);
        Assert.Null(game.Shown("LevelUpAnimCanvas"));
        Assert.Null(game.Do(() => Session.savedWeekendReward));

        // After a restart, what waits for the first account can only come from the saved settings.
        game.Restart();
        game.UntilOnline();
        game.Click("btn_Settings");
        game.Ask(LoginType.Google, "Mirabai").SignedIn(LoginType.Google).Back();
        game.See("LevelUpAnimCanvas");
        Assert.Equal((mira, 3, 900), (game.Id, game.Do(() => TrickShotProgress.Total), game.Do(() => Session.savedWeekendReward?.reward)));
        Assert.Equal([5], game.Player.TsLevel);
        // 1000 at the start, 100 synced, 30 added later and 500 for the trick shot make 1630. The
        // 100 count once although their answer was lost, and the 70 of the level reward are not in
        // this sum.
        Assert.Equal((1630, 0), (game.Player.Coins, game.Profile.offlineCoins));
        game.Click("OkayBtn");
        game.Until(() => game.Player.Name == "Lalita");
    }

    [Fact]
    public void A_won_first_match_that_the_server_has_not_heard_of_is_paid_to_its_own_account()
    {
        game.With(LoginType.Google, "Mirabai").Change(static player => player.Ftue = 0);
        var before = game.Player.Coins;
        // The two marks together say that the first match was won but the server was not told,
        // which fits the Ftue of 0 set above.
        foreach (var key in (string[])[Constant.prefasFTUECompletedButAPIFailed, Constant.prefasFTUEWon]) game.App.Settings.Set(key, 1);
        // Without a line the restarted game can't report the win before the player signs out, so
        // the marks are still open when the guest comes.
        game.Plugged = false;
        game.Restart();
        game.Click("btn_Settings");
        game.Click("GoogleLogoutButton");
        game.Plugged = true;
        game.AsGuest().Wait(3);
        Assert.Equal((0, 1000), (game.Player.Ftue, game.Player.Coins));

        game.Click("btn_Settings");
        game.Ask(LoginType.Google, "Mirabai").SignedIn(LoginType.Google).Back();
        // The win is paid only now, to the account that earned it: 1000 more coins and the first
        // match marked as done.
        game.Until(() => game.Profile.coins == before + 1000 && game.Player.Ftue == 1);
    }

    [Fact]
    public void The_leaderboard_tells_an_account_all_that_it_has_won_and_nothing_of_another()
    {
        game.With(LoginType.Google, "Mirabai").Profile.offlineCOMFSW = 3;
        Assert.Equal("Wins against the computer, free style: 3", Leaderboard());
        game.Setting("GoogleLogoutButton");
        game.AsGuest();
        Assert.Equal("Nothing here yet", Leaderboard());

        // Setting opens the settings only if they are closed, so this works from the menu as well
        // as after an earlier visit.
        string Leaderboard()
        {
            game.Setting("Leaderboard");
            var told = game.Read("ListWindow/Frame/DialogBox/Body/Text");
            game.Back();
            return told;
        }
    }

    [Fact]
    public void Who_has_signed_out_is_asked_at_the_next_start_and_what_he_won_meanwhile_joins_what_he_had()
    {
        game.With(LoginType.Google, "Mirabai").Do(() => TrickShotProgress.Improve(0, 2));
        game.Wait(1);
        game.Click("btn_Settings");
        game.Click("GoogleLogoutButton");
        game.See("SelectLoginScreen");
        // The guest plays without a line, so his winnings have no server account yet and wait on
        // this machine.
        game.Plugged = false;
        game.Click("PlayAsGuestButton");
        game.Click("DoneButton");
        game.See("MainMenuScreen");
        game.Do(() =>
        {
            // Worse than the 2 from before, so it must not lower them. With the 3 of the next line
            // the total becomes 2 + 3 = 5.
            TrickShotProgress.Improve(0, 1);
            TrickShotProgress.Improve(4, 3);
            Data.AddTrickShotReward(5, 500);
            game.Profile.offlineCoins = 40;
            Data.SavePlayerProfile();
            Session.RVLocalRewardRequest("1", "a match", static _ => { });
        });
        game.Wait(1);
        // The amount is read from the configuration, so the expected sum follows it when the
        // reward changes.
        var video = game.Do(() => OfflineDataConfig.Instance.offlineModeConfig.d.computerMode.rewards.Find(won => won.bLevel == 1)!.amt);

        game.Plugged = true;
        // The question has to come at both starts. The long wait then shows that no guest login
        // happens behind it, which the count of 0 confirms.
        game.Restart();
        game.See("SelectLoginScreen");
        game.Restart();
        game.Wait(20);
        game.See("SelectLoginScreen");
        Assert.Equal((0, LoginType.None), (world.Asked(NetworkConstant.loginGuest), game.Profile.loginType));

        game.With(LoginType.Google, "Mirabai").Wait(2);
        // 1000 at the start, 500 for the trick shot, 40 offline coins and the video's reward.
        Assert.Equal((5, 1540 + video), (game.Do(() => TrickShotProgress.Total), game.Player.Coins));
        Assert.Equal([5], game.Player.TsLevel);

        world.Stop();
        // This game has never seen the progress, so the 5 must have come with the account. The
        // last restart checks that they were kept here too.
        var elsewhere = world.Start();
        world.Restart();
        elsewhere.With(LoginType.Google, "Mirabai").Quit();
        world.Stop();
        elsewhere.Restart();
        Assert.Equal(5, elsewhere.Do(() => TrickShotProgress.Total));
    }

    [Fact]
    public void A_guest_who_comes_back_from_another_account_is_himself_again_with_all_that_an_older_version_had_kept()
    {
        // Mirabai gets an account first, so the guest's later sign-in switches to it instead of
        // turning his own into hers.
        game.With(LoginType.Google, "Mirabai").Quit();
        // The first report of the trick shot level is lost, so the level is still waiting when the
        // guest changes accounts.
        world.Switches.Drop("/trick_shot/update_level");
        var guest = world.SignIn("Annika", app => app.Settings.Set(Constant.prefasOfflineTrickShotReward, """{"levels":[5]}"""));
        var id = guest.Id;
        guest.Change(static player =>
        {
            player.Avatar = 7;
            player.Country = 2;
        });
        // Avatar and country were changed on the server only, so the game must fetch them before
        // it can remember them for the guest.
        guest.Do(() => Session.GetProfile());
        guest.Wait(1);
        guest.Click("btn_Settings");
        guest.Ask(LoginType.Google, "Mirabai").SignedIn(LoginType.Google).Wait(1);
        Assert.Empty(guest.Player.TsLevel);
        guest.Click("GoogleLogoutButton");
        guest.Restart();

        guest.See("SelectLoginScreen");
        Assert.True(guest.Says("Go on as Annika"));
        guest.AsGuest().Wait(1);

        Assert.Equal((id, "Annika", 7, 2), (guest.Id, guest.Player.Name, guest.Player.Avatar, guest.Player.Country));
        Assert.Equal([5], guest.Player.TsLevel);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_guests_account_is_taken_along_by_nobody_who_has_come_after_him(bool signsOut)
    {
        // The Google account has to exist beforehand, or the guest's sign-in could take his own
        // account along.
        world.Start().With(LoginType.Google, "Mirabai").Quit();
        var guest = game.AsGuest().Id;
        game.Click("btn_Settings");
        game.Ask(LoginType.Google, "Mirabai").SignedIn(LoginType.Google).Wait(1);
        if (signsOut)
        {
            game.Click("GoogleLogoutButton");
            Assert.Equal("or", game.Read("Or")); // promises nothing that isn't kept
            game.With(LoginType.Facebook, "Zubin");
        }
        else
        {
            // The other row changes accounts without signing out: Facebook is chosen from the
            // match menu while Google is still signed in.
            game.Back();
            game.Click("BtnPVP");
            game.Click("BtnFbLogIn");
            game.Click("BtnOther");
            game.Answer("Zubin").SignedIn(LoginType.Facebook);
        }
        // Zubin is new to the server, so this is where the guest's account could wrongly have
        // become his.
        Assert.NotEqual(guest, game.Id);

        game.Do(() =>
        {
            Logout.Wipe();
            Logout.ShowSignIn();
        });
        // The guest's account is still there and still his, even after two others have played.
        Assert.Equal(guest, game.AsGuest().Id);
    }

    [Fact]
    public void Who_comes_after_another_sees_neither_his_videos_nor_his_challenges()
    {
        const string badge = "BtnPVP/Badge";
        game.With(LoginType.Google, "Mirabai");
        game.Change(static player => player.Ladders["cash"] = new(Tier: 1));
        game.Restart();
        game.UntilOnline();
        var friend = world.SignIn("Bodhi");
        game.Befriend(world, friend);
        friend.Challenge(game);
        game.Do(() => Session.RequestMenuAds());
        // Makes sure there is something to leak: a badge on the button and one video already
        // watched.
        game.Until(() => game.Shown(badge) != null && Data.watchVideoCashEncapsulator.d.currentIndex == 1);
        game.UntilNoBanner(40);

        game.Click("btn_Settings");
        // A second challenge is left open on the screen while the player signs out.
        friend.Challenge(game);
        game.See(ChallengeSteps.Accept);
        game.Click("GoogleLogoutButton");
        game.AsGuest().See("MainMenuScreen");
        game.Wait(1);

        Assert.Null(game.Shown(ChallengeSteps.Accept));
        Assert.Equal((null, 0), (game.Shown(badge), game.Do(() => Data.watchVideoCashEncapsulator.d.currentIndex)));
        Assert.False(game.Do(() => SocketAddBuddy.KnowsAnybody));
        // Without a line the server can't correct the count, so the 0 must come from what was
        // saved.
        game.Plugged = false;
        game.Restart();
        Assert.Equal(0, game.Do(() => Data.watchVideoCashEncapsulator.d.currentIndex));
    }

    [Fact]
    public void A_guest_who_leaves_his_deleted_account_for_good_begins_anew()
    {
        var id = game.AsGuest().Id;
        game.Setting("BtnDelete");
        game.Click("Buttons/BtnDelete");
        // Signing in again leads back to the deleted account, and only the button in the next line
        // gives it up.
        Assert.Equal(id, game.AsGuest().Id);
        game.Click("BtnLogOut");

        // The first answer to the new guest login is lost. The game must still end up with one new
        // account and not fall back on the deleted one.
        world.Switches.DropAnswer(NetworkConstant.loginGuest);
        game.Click("PlayAsGuestButton");
        game.Click("DoneButton");
        game.SignedIn(LoginType.GuestLogin).Wait(1);
        var next = game.Id;
        Assert.Null(game.Shown("PanelAccountDeleted"));
        Assert.NotEqual(id, next);

        // After 100 days and a restart the game must still find the new account, not merely a
        // running session.
        world.Advance(TimeSpan.FromDays(100));
        game.Restart();
        game.UntilOnline();
        Assert.Equal(next, game.Id);
    }
}
