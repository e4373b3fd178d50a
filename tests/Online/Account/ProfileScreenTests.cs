/*
 * Uses the profile screen as a player would and compares three things: the account on the server
 * (Player), the game's own copy (Profile) and what is shown. Many tests delay an answer so that it
 * arrives before, during or after a change, and check that the newer choice wins. The game's copy
 * is marked with isDataChanged while a change has yet to reach the server, so tests wait for that
 * mark to go before they compare.
 */
using System.Globalization;

namespace Strivane.Game.Tests;

/// <summary>Name, picture and country, and the statistics.</summary>
public class ProfileScreenTests
{
    const string NameField = "UserNameInputField/Field";

    [Fact]
    public void Name_picture_and_country_reach_the_server_also_when_they_were_chosen_without_it()
    {
        using var world = new World(out var ann);
        ann.OpenProfile();
        ann.Write(NameField, "Mirabai");
        ann.Click("Avatar7");
        ann.Click("CountryDropDown");
        ann.Tap(WhenStill(ann, () => ann.App.Get<ListView<Country>>().CellOf(2)));
        // From here the choice can only be kept in the game. The new name must show at once, and
        // the change must outlast the restart to reach the server.
        ann.Plugged = false;
        ann.Click("DoneButton");
        Assert.Equal("Mirabai", ann.Read("ProfileIcon/Name"));

        ann.Wait(1);
        ann.Plugged = true;
        ann.Restart();
        ann.Until(() => ann.Player.Name == "Mirabai");
        Assert.Equal((7, 2), (ann.Player.Avatar, ann.Player.Country));

        // On a machine where no country was picked, the account's stays.
        ann.App.Settings.Delete("SETINDEX");
        ann.OpenProfile();
        Assert.Equal("Albania", ann.Read("CountryDropDown"));
        ann.Click("DoneButton");
        Assert.Equal(2, ann.Profile.s_country_code);
    }

    [Theory]
    [InlineData(NetworkConstant.loginGuest, false)]
    [InlineData(NetworkConstant.loginGuest, true)]
    [InlineData(NetworkConstant.updateProfile, true)]
    public void What_is_chosen_while_an_answer_is_due_outlasts_it(string due, bool comesBeforeDone)
    {
        using var world = new World();
        var game = world.Start().AsGuest();
        if (due == NetworkConstant.loginGuest)
        {
            game.Do(() =>
            {
                // Leaves an unsent older name behind before the sign-in, so that the coming login
                // has something outdated to bring back.
                game.Profile.s_name = "Older";
                game.Profile.isDataChanged = true;
                Logout.Wipe();
                Logout.ShowSignIn();
            });
            game.Click("PlayAsGuestButton");
        }
        else game.OpenProfile();
        // The two spellings differ on purpose: this one goes out with the delayed request, and
        // Mirabai is typed while its answer is due.
        game.Write(NameField, "Mirabia");
        // Set only now, so that the delay meets the request that the next tap on Done sends and
        // not an earlier one.
        world.Switches.Delay(due, 8);
        game.Click("DoneButton");

        game.OpenProfile();
        game.Write(NameField, "Mirabai");
        game.Click("Avatar7");
        game.Click("CountryDropDown");
        game.Tap(WhenStill(game, () => game.App.Get<ListView<Country>>().CellOf(2)));
        // Lets the answer arrive while the new choice stands on the screen but is not yet
        // confirmed. Otherwise it comes after Done.
        if (comesBeforeDone) game.Wait(8);
        game.Click("DoneButton");

        game.SignedIn(LoginType.GuestLogin).Until(() => game.Player.Name == "Mirabai");
        Assert.Equal((7, 2), (game.Player.Avatar, game.Player.Country));
        Assert.Equal(("Mirabai", "7", "Albania"), (game.Profile.s_name, game.Profile.s_profile, game.Profile.countryName));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_late_profile_brings_no_former_name_back(bool signsIn)
    {
        using var world = new World();
        var game = world.Start().AsGuest();
        world.Switches.Delay(NetworkConstant.getProfile, 12);
        // Asked before the name changes, so this answer belongs to the former state and comes
        // twelve seconds later.
        game.Do(static () => SessionManager.Instance.GetProfile());
        if (signsIn)
        {
            game.Click("btn_Settings");
            game.Ask(LoginType.Google, "Mirabai");
        }
        else
        {
            game.OpenProfile();
            game.Write(NameField, "Mirabai");
            game.Click("Avatar7");
            game.Click("DoneButton");
        }
        // The limit of five seconds makes sure that the new name is there before the late answer,
        // which the wait further down then lets in.
        game.Until(() => game.Player.Name == "Mirabai", 5);
        var (name, picture) = (game.Player.Name, game.Player.Picture);
        game.Wait(12);
        Assert.Equal((name, picture, false), (game.Profile.s_name, game.Profile.s_profile, game.Profile.isDataChanged));
    }

    [Fact]
    public void A_country_that_is_only_picked_keeps_no_newer_name_out()
    {
        using var world = new World(out var ann);
        ann.OpenProfile();
        // Changes the name on the server only; the open screen still has the former one.
        ann.Change(static player => player.Name = "Mirabai");
        world.Switches.Delay(NetworkConstant.getProfile, 5);
        ann.Do(static () => SessionManager.Instance.GetProfile());
        ann.Click("CountryDropDown");
        ann.Tap(WhenStill(ann, () => ann.App.Get<ListView<Country>>().CellOf(2)));
        // The profile with the newer name arrives between the pick and Done. A mere pick must not
        // count as a change that keeps it out, or Done would send the old name back.
        ann.Wait(5);
        ann.Click("DoneButton");
        ann.Until(() => !ann.Profile.isDataChanged);
        Assert.Equal(("Mirabai", 2), (ann.Player.Name, ann.Player.Country));
    }

    [Theory]
    [InlineData(NetworkConstant.getProfile, 5, false)]
    [InlineData(NetworkConstant.getProfile, 6, true)]
    [InlineData(NetworkConstant.updateProfile, 5, true)]
    [InlineData(NetworkConstant.updateProfile, 12, true)]
    [InlineData(NetworkConstant.updateProfile, 12, true, true)]
    public void A_guest_keeps_his_name_while_a_slow_login_opens_another_account(
        string late, double seconds, bool isDone, bool comesFromElsewhere = false)
    {
        using var world = new World(out var ann);
        // Makes the Google account exist already, so that the sign-in below leaves the guest's
        // account for another one.
        world.Start().With(LoginType.Google, "Mirabai").Quit();
        var guest = ann.Id;
        world.Switches.Delay(late, seconds, times: Server.Switches.Always);
        // The login takes eight seconds at most. With a delay of twelve, the answer about the
        // guest's profile comes only after the other account is open; with five or six, both take
        // equally long.
        world.Switches.Delay(NetworkConstant.loginGoogle, Math.Min(seconds, 8));
        ann.Do(static () => SessionManager.Instance.GetProfile());
        if (isDone)
        {
            ann.OpenProfile();
            ann.Click("DoneButton");
        }
        ann.Click("btn_Settings");
        ann.Ask(LoginType.Google, "Mirabai").Wait(1);
        // The sign-in goes on while the player leaves the screen, either by loading a scene or by
        // going back.
        if (comesFromElsewhere) ann.Do(static () => LoadingScreenManager.LoadScene("IntroScene"));
        else ann.Back();
        ann.SignedIn(LoginType.Google).Wait(8);
        // Neither the guest's account on the server nor the guest remembered by the game may take
        // on the name of the other account.
        Assert.Equal(("Annika", "Annika"), (world[guest].Name, ann.Do(static () => GameManager.Instance.dataManager.KnownGuest!.s_name)));
    }

    /// <summary>
    /// The rows give the typed text, whether Done shows while it stands there, and the name that
    /// results; Annika means that the former name stays. Tags, control signs and leading
    /// underscores go before the length counts: _Tom leaves three letters and is refused, _Tomas
    /// leaves five and is taken. A long name is cut to 15 letters.
    /// </summary>
    [Theory]
    [InlineData("Al", false, "Annika")]
    [InlineData("Bob", true, "Annika")]
    [InlineData("    ", false, "Annika")]
    [InlineData("A12345", false, "Annika")]
    [InlineData("Ab12cd34", true, "Ab12cd34")]
    [InlineData("_Tom", true, "Annika")]
    [InlineData("_Tomas", true, "Tomas")]
    [InlineData("__ *bitch*", true, "Annika")]
    [InlineData("BitchBitch", true, "Annika")]
    [InlineData("BITCH", true, "Annika")]
    [InlineData("BigBitch", true, "Big***")]
    [InlineData("Mi\u202e\u0007ra\n", true, "Mira")]
    [InlineData("<b>Mira</b>", true, "Mira")]
    [InlineData("<b>Mia</b>", true, "Annika")]
    [InlineData("Mira   \u3164Devi", true, "Mira Devi")]
    [InlineData("Abcdefghijklmnopqrstuvwxyz", true, "Abcdefghijklmno")]
    [InlineData("मीराबाई", true, "मीराबाई")]
    [InlineData("राहुल", true, "राहुल")]
    [InlineData("குமார்", true, "குமார்")]
    [InlineData("-.-.-", false, "Annika")]
    public void What_the_server_makes_of_a_name_is_shown_as_soon_as_it_is_written(string typed, bool showsDone, string name)
    {
        using var world = new World(out var ann);
        ann.OpenProfile();
        ann.Write(NameField, typed);
        Assert.Equal(showsDone, ann.Shown("DoneButton") != null);

        // Enter ends the writing, and the field must then show the final name before anything is
        // sent. A refused text gives way to the former name, so Done can be tapped below in each
        // row.
        ann.Press(Key.Enter);
        Assert.Equal(name, ((TextField)ann.See(NameField)).Text);
        ann.Click("DoneButton");
        ann.Until(() => !ann.Profile.isDataChanged);

        Assert.Equal((name, name), (ann.Player.Name, ann.Read("ProfileIcon/Name")));
    }

    [Theory]
    [InlineData("Bob", "Enter at least 4 characters")]
    [InlineData("_Tom", "Enter at least 4 characters")]
    [InlineData("<<b>>", "Use letters or digits")]
    public void The_tap_on_Done_that_has_a_name_refused_only_says_why_and_brings_the_former_one_back(string typed, string why)
    {
        using var world = new World(out var ann);
        ann.OpenProfile();
        ann.Write(NameField, typed);
        // There is no Enter before this tap, so the tap itself ends the writing and has the name
        // refused.
        ann.Click("DoneButton");
        ann.UntilToast(why);
        ann.Wait(1);

        // The field is still there after a second, so the refused tap has not closed the screen
        // either.
        Assert.Equal("Annika", ((TextField)ann.See(NameField)).Text);
    }

    [Fact]
    public void The_accounts_own_picture_can_be_left_and_taken_again_but_nobody_elses()
    {
        using var world = new World();
        var game = world.Start().With(LoginType.Google, "Mirabai");
        var own = game.Profile.googleImageUrl;
        // An avatar is stored as its number and the account's picture as its address, so the same
        // property tells both apart.
        foreach (var (button, picture) in ((string, string)[])[("Avatar3", "3"), ("AccountPicture", own)])
        {
            game.OpenProfile();
            game.Click(button);
            game.Click("DoneButton");
            game.Until(() => game.Player.Picture == picture);
        }

        // Goes round the screen and posts straight to the server, which must keep the former
        // picture when the address is not the account's own.
        game.Bare().Post("/update_profile", new { s_name = "Mirabai", s_profile = "https://stranger.example/me.png" });
        Assert.Equal(own, game.Player.Picture);
    }

    [Fact]
    public void A_bought_avatar_can_be_chosen_and_outlasts_Done_on_another_machine()
    {
        using var world = new World();
        var first = world.Start().With(LoginType.Apple, "Mirabai");
        first.OpenProfile();
        Assert.Null(first.Shown("Avatar14"));
        first.Click("PlusButton");
        first.See("WindowAvatar");
        first.Change(player => player.Grant(Server.ItemKind.Avatar, 14));
        // The avatar was granted on the server only, so the game has to fetch its equipment before
        // it can offer it.
        first.Do(() => SocketEquipment.GetEquipment());
        first.Click("BtnHome");
        first.OpenProfile();
        first.Click("Avatar14");
        first.Click("DoneButton");
        first.Until(() => first.Player.Avatar == 14);

        var second = world.Start().With(LoginType.Apple, "Mirabai");
        second.OpenProfile();
        // Done without a pick on a machine that has not chosen the avatar itself must not put
        // another in its place.
        second.Click("DoneButton");
        second.Until(() => !second.Profile.isDataChanged);
        Assert.Equal(14, second.Player.Avatar);
    }

    [Fact]
    public void A_picture_that_was_tapped_on_the_way_elsewhere_is_no_choice()
    {
        using var world = new World(out var ann);
        ann.OpenProfile();
        ann.Click("Avatar7");
        // Leaves for the shop without Done, so the tapped avatar must be forgotten by the time the
        // screen is opened again.
        ann.Click("PlusButton");
        ann.See("WindowAvatar");
        ann.Click("BtnHome");
        ann.OpenProfile();
        ann.Click("DoneButton");
        ann.Until(() => !ann.Profile.isDataChanged);
        Assert.Equal((0, "0"), (ann.Player.Avatar, ann.Profile.s_profile));
    }

    [Fact]
    public void The_statistics_count_draws_as_played_and_offline_results_only_in_the_sums()
    {
        using var world = new World(out var ann);
        // One against one there is a win, a loss and a draw, so 1 of 3 or 33.33 %. The four draws
        // in teams give 0 of 4, and two wins and three losses against the computer give 2 of 5.
        ann.Change(player => player.Results = new()
        {
            ["OMPBWW"] = 1,
            ["OMPFSL"] = 1,
            ["OMPFSD"] = 1,
            ["OMP2FSD"] = 4,
            ["COMFSW"] = 2,
            ["COMBWL"] = 3,
        });
        ann.Do(() => SessionManager.Instance.GetProfile());
        ann.Until(() => ann.Profile.OMPBWW == 1);
        // These five wins leave the 2 of 5 alone and show only in the sum, where 2 and 5 make 7.
        ann.Profile.offlineCOMBWW = 5;
        ann.Do(() => GameManager.Instance.dataManager.equipmentDataRoot.d.strikers = [new()
        {
            // A pip stands for ten full points: power 35 gives 3 and aim 9 gives 0.
            level = 1,
            upgrades = [new() { power = 35, aim = 9 }],
        }]);

        ann.Click("ProfileIcon");

        string[] shown = ["OneVsOne/Large", "OneVsOne/Small", "TeamUp/Large", "TeamUp/Small", "VsComputer/Large", "Computer/Value/First"];
        // The percentage is written with the decimal sign of the running culture, so the expected
        // text is formed in the same way.
        Assert.Equal([33.33.ToString(CultureInfo.CurrentCulture) + "%", "1/3", "0%", "0/4", "2/5", "7"], shown.Select(ann.Read));
        Assert.Equal(3, ((Kit.Pips)ann.See("ImgStrikerProperties/Power")).Value);
        Assert.Equal(0, ((Kit.Pips)ann.See("ImgStrikerProperties/Aim")).Value);
        ann.Back();
        ann.See("MainMenuScreen");
    }

    /// <summary>
    /// Takes a function instead of a node, so that the cell is looked up after the wait, when the
    /// list has come to rest. The cell has to exist by then; null is not handled.
    /// </summary>
    static Node WhenStill(TestGame game, Func<Node?> node)
    {
        game.Wait(0.6f);
        return game.Do(node)!;
    }
}
