/*
 * Plays the game against test hosts to check what becomes of a guest whose saved profile was made
 * under another server address than the one now joined. A test copies a guest's saved settings
 * with Kept, points a game to an address with At and hands it the copy, labelled with the former
 * address, through Meet. The game can then offer to go on as that guest, and the tests follow that
 * offer through waiting, refusal, other sign-ins and restarts. The outcome is read from the
 * screen, from the account id and from the requests the host has recorded. Those lists also hold
 * what went before, so a test notes their length first and skips that many.
 */
using System.Net;
using System.Text;
using Strivane.Wire;

namespace Strivane.Game.Tests;

/// <summary>A server is joined at another address than before, or another server is.</summary>
public sealed class MovedHostTests : IDisposable
{
    /// <summary>
    /// The copied profile is mostly labelled Home while the game joins at Cafe. In the tests that
    /// use only the shared world, the same host stands behind both, so just the label differs.
    /// </summary>
    const string Home = "192.168.1.20:3000", Cafe = "192.168.7.4:3000";

    readonly World world;
    readonly TestGame ann, bo;

    /// <summary>
    /// xUnit builds a new instance for each test case, so every row of a theory has a world of its
    /// own with both guests freshly in it. On screen ann is called Annika and bo is called Bodhi.
    /// </summary>
    public MovedHostTests() => world = new(out ann, out bo);

    public void Dispose() => world.Dispose();

    [Theory]
    [InlineData("at once")]
    [InlineData("once the host is there")]
    [InlineData("after another start")]
    public void A_guest_comes_back_to_his_coins_and_his_buddy(string when)
    {
        ann.Befriend(world, bo);
        world.Switches.Set(ann.Id, "coins", 4321);
        var id = ann.Id;
        // Taken while she still plays and compared again near the end, to show that going on
        // elsewhere leaves the settings of the first game as they were.
        var before = Kept(ann);
        ann.Quit();
        var asked = world.Requests.Count;

        var again = world.Newcomer(app => Meet(app, (Home, before)), At(Cafe));
        again.See("SelectLoginScreen");
        Assert.Equal(("Play as guest", "Go on as Annika"), (again.Read("PlayAsGuestButton"), again.Read("GoOnButton/Face/Who")));
        Assert.Equal($"if this host was at {Home}", again.Read("GoOnButton/Face/When"));
        Assert.Null(again.Shown("NextGuestButton"));
        again.Wait(5);
        // The offer alone must send nothing: five seconds on the sign-in screen pass without a
        // request that proves or signs in a guest.
        Assert.DoesNotContain(world.Requests.Skip(asked), IsAboutGuests);
        // In the other two cases the game is offline at the tap, so the main menu has to open
        // before the host could be asked.
        again.Plugged = when == "at once";
        again.Click("GoOnButton");
        again.See("MainMenuScreen");
        if (!again.Plugged)
        {
            // Without an answer he already plays under his name, but his key is not yet in the
            // settings of this game.
            Assert.Equal(("Annika", false), (again.Read("ProfileIcon/Name"), again.App.Settings.Has(Constant.deviceId)));
            again.Do(() =>
            {
                // Coins won offline have to reach the account later: 4321 there and 40 here make
                // the 4361 awaited below. At once, nothing was won offline and 4321 stays.
                again.Profile.offlineCoins = 40;
                GameManager.Instance.dataManager.SavePlayerProfile();
            });
            again.Plugged = true;
        }
        if (when == "after another start")
        {
            // The other guest's profile comes first this time, so one tap on Next leads from Bodhi
            // to Annika. The id checked below shows that she was the one chosen.
            again.Restart(app => Meet(app, (Cafe, Kept(bo)), (Home, before)));
            again.Click("NextGuestButton");
            again.Click("GoOnButton");
        }
        again.SignedIn(LoginType.GuestLogin).See("MainMenuScreen");

        again.Until(() => again.Player.Coins == (when == "at once" ? 4321 : 4361));
        Assert.Equal((id, "Annika", "Annika"), (again.Id, again.Player.Name, again.Read("ProfileIcon/Name")));
        Assert.True(again.Do(() => SocketAddBuddy.IsBuddy(bo.Id)));
        Assert.Equal(before, Kept(ann));
        // No profile is handed over at this start, so the same id can come only from what the game
        // itself has kept.
        again.Restart();
        again.UntilOnline();
        Assert.Equal(id, again.Id);
    }

    [Fact]
    public void A_guest_is_let_in_though_another_host_has_had_his_address_meanwhile_and_the_answer_is_lost()
    {
        var kept = Kept(ann);
        // Only the remembered guest gets the other's id; the key stays Ann's. The host must
        // therefore go by the key, and her own id has to come back.
        kept[Constant.knownGuest] = kept[Constant.knownGuest].Replace(ann.Id, bo.Id);
        var again = world.Newcomer(app => Meet(app, (Home, kept)), At(Cafe));
        // A dropped answer must not end the attempt: the game has to ask again until she is signed
        // in.
        world.Switches.Drop(NetworkConstant.loginGuest);
        again.Click("GoOnButton");
        Assert.Equal(ann.Id, again.SignedIn(LoginType.GuestLogin).Id);
    }

    /// <summary>
    /// A Google sign-in that succeeds takes the guest's account over, and one answered with 500
    /// leaves the player signed in as the guest. In both cases the id is Ann's. In the last row
    /// somebody else has signed in and out at this address before.
    /// </summary>
    [Theory]
    [InlineData(200, LoginType.Google)]
    [InlineData(500, LoginType.GuestLogin)]
    [InlineData(200, LoginType.Google, true)]
    public void Who_signs_in_before_the_host_has_said_whether_it_knows_the_guest_still_comes_back_as_him(
        int status, LoginType login, bool isAfterAnother = false)
    {
        var (id, kept) = (ann.Id, Kept(ann));
        ann.Quit();
        // The eight seconds keep the proof open while the Google sign-in is asked for, one second
        // after the tap.
        world.Switches.Delay(NetworkConstant.proveGuest, 8);
        if (status != 200) world.Switches.Answer(NetworkConstant.loginGoogle, status);
        var again = world.Newcomer(app =>
        {
            if (isAfterAnother) Lessons.Pass(app.Settings);
            Meet(app, (Home, kept));
        }, At(Cafe));
        if (isAfterAnother)
        {
            again.With(LoginType.Facebook, "Zubin").Click("btn_Settings");
            again.Click("FbLogOutButton");
        }
        again.Click("GoOnButton");
        again.Wait(1);
        again.Ask(LoginType.Google, "Mirabai");
        Assert.Equal(id, again.SignedIn(login).Id);
    }

    [Fact]
    public void Who_signs_in_first_at_the_new_address_takes_no_guest_along_and_leaves_her_the_way_back()
    {
        world.Switches.Set(ann.Id, "coins", 4321);
        var (id, kept) = (ann.Id, Kept(ann));
        ann.Quit();
        // Requests up to here contain the key, because Ann herself has signed in with it. Counted
        // in, they would make the check for the key fail.
        var asked = world.Requests.Count;
        // She signs in without touching the offer, so this Google account is a new one and not the
        // guest's.
        var game = world.Start(app => Meet(app, (Home, kept)), At(Cafe)).With(LoginType.Google, "Mirabai");
        var brother = game.Id;
        game.Restart(app => Meet(app, (Home, kept)));
        SignOut("GoogleLogoutButton");
        game.With(LoginType.Google, "Mirabai");
        SignOut("GoogleLogoutButton");
        // Two sign-ins, two sign-outs and a restart later the offer still stands beside the plain
        // guest button.
        Assert.Equal(("Play as guest", "Go on as Annika"), (game.Read("PlayAsGuestButton"), game.Read("GoOnButton/Face/Who")));
        Assert.DoesNotContain(world.Requests.Skip(asked), request => Holds(request, kept[Constant.deviceId]));

        game.Click("GoOnButton");
        Assert.Equal((id, 4321), (game.SignedIn(LoginType.GuestLogin).Id, game.Player.Coins));
        game.Click("btn_Settings");
        game.Ask(LoginType.Google, "Mirabai").SignedIn(LoginType.Google);
        // This Google account already exists, so signing in from the guest opens it as it was,
        // with its own 1500 coins, and does not join the two.
        Assert.Equal((brother, 1500), (game.Id, game.Player.Coins));
        SignOut("GoogleLogoutButton");
        // By now Ann has been a guest in this game, so the ordinary guest button leads back to her
        // and the separate offer is gone.
        Assert.Equal(("Go on as Annika", null), (game.Read("PlayAsGuestButton"), game.Shown("GoOnButton")));

        // With an account of her own she is no guest any more.
        game.AsGuest().Click("btn_Settings");
        // Facebook has no account for her yet, so here, unlike with Google above, the guest's
        // account itself gets the login and the id stays.
        Assert.Equal(id, game.Ask(LoginType.Facebook, "Annika").SignedIn(LoginType.Facebook).Id);
        SignOut("FbLogOutButton");
        Assert.Equal(("Play as guest", null), (game.Read("PlayAsGuestButton"), game.Shown("GoOnButton")));

        void SignOut(string button)
        {
            // The panel can still be open from the step before, so the settings button is tapped
            // only when it is not.
            if (game.Shown("SettingsPanel") == null) game.Click("btn_Settings");
            game.Click(button);
        }
    }

    [Fact]
    public void Who_goes_on_as_a_guest_while_her_brothers_sign_in_hangs_stays_a_guest()
    {
        var (id, kept) = (ann.Id, Kept(ann));
        ann.Quit();
        var game = world.Start(app => Meet(app, (Home, kept)), At(Cafe));
        world.Switches.Drop(NetworkConstant.loginGoogle);
        // Going on only after the request has reached the host makes sure that the Google sign-in
        // is really under way at the tap.
        game.Ask(LoginType.Google, "Mirabai").Until(() => world.Asked(NetworkConstant.loginGoogle) == 1);
        game.Click("GoOnButton");
        Assert.Equal(id, game.SignedIn(LoginType.GuestLogin).Id);
    }

    /// <summary>The key with which she was a guest stands in the profiles of both addresses.</summary>
    [Theory]
    [InlineData(Home, LoginType.GuestLogin)]
    [InlineData(Cafe, LoginType.GuestLogin)]
    [InlineData(Cafe, LoginType.Facebook)]
    public void Who_plays_where_a_guest_has_signed_in_never_comes_into_the_account_of_another_addresss_guest(string address, LoginType login)
    {
        ann.Quit();
        // Going on at Cafe gives this second game the same key that the first one keeps for Home.
        var moved = world.Start(app => Meet(app, (Home, Kept(ann))), At(Cafe));
        moved.Click("GoOnButton");
        moved.SignedIn(LoginType.GuestLogin).Quit();
        // The address in the row is where the game under test is played; the other game supplies
        // the foreign guest.
        var (game, other) = address == Home ? (ann, moved) : (moved, ann);
        game.Restart();
        game.Click("btn_Settings");
        // This turns the shared guest account into one with a Google login, so the key no longer
        // belongs to a mere guest.
        game.Ask(LoginType.Google, "Annika").SignedIn(LoginType.Google);
        game.Click("GoogleLogoutButton");
        game.Quit();

        world.Start().With(LoginType.Google, "Annika").Quit(); // on another machine, which signs her out everywhere else
        other.Restart();
        other.Click("PanelAutoLogout/Frame/DialogBox/Body/Buttons/BtnOk");
        // Having been signed out, the other game begins as a guest again. This is the account that
        // the game under test must not get into.
        var guest = other.AsGuest().Id;
        other.Quit();

        game.Restart(app => Meet(app, (address == Home ? Cafe : Home, Kept(other))));
        if (login == LoginType.GuestLogin) game.AsGuest();
        else game.With(login, "Mirabai");
        Assert.NotEqual(guest, game.Id);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Who_has_become_a_guest_there_is_offered_no_other_though_his_profile_has_never_come(bool wasOlderVersion)
    {
        var kept = Kept(ann);
        // The Google account is made beforehand, so that signing in with it further down opens
        // that account and leaves the guest's alone.
        world.Start().With(LoginType.Google, "Mirabai").Quit();
        world.Switches.Drop(NetworkConstant.getProfile, times: Server.Switches.Always);
        var game = world.Start(app => Meet(app, (Home, kept)), At(Cafe));
        game.Click("PlayAsGuestButton");
        game.Click("BtnNew");
        game.Click("DoneButton");
        // The profile never arrives here, so the login type is the only sign that he has become a
        // guest.
        game.Until(() => game.Profile.loginType == LoginType.GuestLogin);
        if (wasOlderVersion)
        {
            game.Restart(app =>
            {
                // Without this entry the game must tell from its remaining settings that it has a
                // guest of its own.
                app.Settings.Delete(Constant.knownGuest);
                app.Settings.Set(Constant.gameCount, 4); // guests are asked to sign in at every fifth start
                Meet(app, (Home, kept));
            });
        }
        else
        {
            game.Click("btn_Settings");
            world.Mend();
            game.Ask(LoginType.Google, "Mirabai").SignedIn(LoginType.Google);
            game.Click("GoogleLogoutButton");
        }
        // No name was typed, so only the beginning of the given one is checked. What matters is
        // that the game's own guest is offered, not Annika.
        Assert.StartsWith("Go on as Guest", game.Read("PlayAsGuestButton"));
        Assert.Null(game.Shown("GoOnButton"));
    }

    [Fact]
    public void Who_goes_on_after_a_guest_who_left_his_deleted_account_for_good_keeps_her_name_and_her_own_deleted_account()
    {
        var (id, kept) = (ann.Id, Kept(ann));
        // The copy was taken before the deletion, so the new game still gets a profile with which
        // she can be offered.
        Delete(ann);
        var game = world.Start(app => Meet(app, (Home, kept)), At(Cafe));
        game.Click("PlayAsGuestButton");
        game.Click("BtnNew");
        game.Write("UserNameInputField/Field", "Tamsin");
        game.Click("DoneButton");
        Delete(game.SignedIn(LoginType.GuestLogin));
        // Signing in again leads to the deleted account, and logging out there leaves it for good.
        // Nothing of Tamsin may then pass to the next guest.
        game.AsGuest().Click("BtnLogOut");

        game.Click("GoOnButton");
        // Ann's own account was deleted as well, so she must find that notice again, under her
        // name and id.
        game.SignedIn(LoginType.GuestLogin).See("PanelAccountDeleted");
        Assert.Equal((id, "Annika"), (game.Id, game.Player.Name));

        static void Delete(TestGame game)
        {
            game.Setting("BtnDelete");
            game.Click("Buttons/BtnDelete");
            game.See("SelectLoginScreen");
        }
    }

    /// <summary>His only key would open his account to whoever has it.</summary>
    [Theory]
    [InlineData("another host", "begins anew")]
    [InlineData("an older host", "begins anew")]
    [InlineData("one who has heard an answer", "begins anew")]
    [InlineData("one who passes all on to the right host", "begins anew")]
    [InlineData("one who passes all on to the right host", "signs in")]
    [InlineData("one who passes all on to the right host", "tries again")]
    [InlineData("one who answers late", "signs in")]
    [InlineData("one who answers late", "tries again")]
    public void A_stranger_never_gets_the_key_of_a_guest(string host, string next)
    {
        var kept = Kept(ann);
        var key = kept[Constant.deviceId];
        ann.Quit();
        using var elsewhere = new World();
        // Only the host that passes all on is the world that knows the key. The others stand for a
        // world in which Ann has never played.
        var joined = host == "one who passes all on to the right host" ? world : elsewhere;
        // A proof is made from the hashed key, a question and an address. This world now takes
        // Home for its address while the game asks at Cafe, so even a host that knows the key
        // gives no proof that fits.
        world.Place = IPEndPoint.Parse(Home);
        if (host == "an older host") Answer(404, """{"s":404,"m":"no such path","f":0}""");
        // The answer comes after eight seconds, so the player's next step is taken before the game
        // knows whether the host is the right one.
        if (host == "one who answers late") joined.Switches.Delay(NetworkConstant.proveGuest, 8);
        if (host == "one who has heard an answer")
        {
            // The key and the address are right in this proof, but it answers another question. It
            // must count for nothing, or a proof once overheard could be used again.
            var former = GuestProof.Of(GuestProof.HashOf(key), "an earlier question", IPEndPoint.Parse(Cafe));
            Answer(200, $$$"""{"s":200,"d":{"proofs":["{{{former}}}"]}}""");
        }
        // When the joined host is Ann's own world, her earlier sign-in with the key is already on
        // its list and must not be counted.
        var before = joined.Requests.Count;

        var game = joined.Start(app => Meet(app, (Home, kept)), At(Cafe));
        game.Click("GoOnButton");
        if (host != "one who answers late") ReadThatHeIsUnknown();
        switch (next)
        {
            case "begins anew":
                game.AsGuest();
                break;
            case "signs in":
                game.With(LoginType.Google, "Mirabai");
                break;
            case "tries again":
                // A refusal holds for the running game only: after a new start she is offered
                // again, and refused again.
                game.Restart(app => Meet(app, (Home, kept)));
                Assert.Equal("Go on as Annika", game.Read("GoOnButton/Face/Who"));
                game.Click("GoOnButton");
                ReadThatHeIsUnknown();
                break;
        }
        // Twenty seconds outlast the delayed answer, and the restart brings whatever the game
        // sends at its start, so a late use of the key would be on the list too.
        game.Wait(20);
        game.Restart();
        game.Wait(5);

        var heard = joined.Requests.Skip(before).ToArray();
        // Makes sure that the host was asked about a guest at all; without it the next check would
        // also pass if nothing had been sent.
        Assert.Contains(heard, IsAboutGuests);
        Assert.DoesNotContain(heard, request => Holds(request, key));
        Assert.NotEqual(key, game.App.Settings.GetString(Constant.deviceId));

        void Answer(int status, string text) => joined.Switches.Answer(NetworkConstant.proveGuest, status, text);

        void ReadThatHeIsUnknown()
        {
            game.Until(() => game.Says("This host doesn't know Annika."));
            game.Click("BtnOk");
        }
    }

    [Fact]
    public void Who_taps_Play_as_guest_is_asked_first_and_each_guest_is_offered_once_a_start()
    {
        (string, IReadOnlyDictionary<string, string>)[] profiles = [(Home, Kept(ann)), ("localhost:3000", Kept(ann)), (Cafe, Kept(bo))];
        using var elsewhere = new World();
        var game = elsewhere.Newcomer(app => Meet(app, profiles));
        // Ann's profile is there under two addresses but counts as one guest. The taps go from
        // Annika to Bodhi and round to Annika again.
        game.Click("NextGuestButton");
        Assert.Equal("Go on as Bodhi", game.Read("GoOnButton/Face/Who"));
        game.Click("NextGuestButton");
        game.Click("PlayAsGuestButton");
        Assert.Equal("Go on as Annika", game.Read("BtnGoOn"));
        game.Click("BtnGoOn");
        game.Until(() => game.Says("This host doesn't know Annika."));
        game.Click("BtnOk");
        // The refusal takes Annika out of the round under both addresses. Bodhi alone is left, so
        // there is no button for a next one.
        Assert.Equal("Go on as Bodhi", game.Read("GoOnButton/Face/Who"));
        Assert.Null(game.Shown("NextGuestButton"));
        game.Click("GoOnButton");
        game.Until(() => game.Says("This host doesn't know Bodhi."));
        game.Click("BtnOk");
        Assert.Null(game.Shown("GoOnButton"));

        game.Do(() => game.App.Settings.Set(nameof(GameProperties.MainMenuCount), 5));
        game.Restart(app => Meet(app, profiles));
        game.See("SelectLoginScreen");
        game.Wait(20);
        // Though guests could be offered, nobody may be signed in unasked: after twenty seconds
        // there is neither a login nor a key.
        Assert.Equal((LoginType.None, false), (game.Profile.loginType, game.App.Settings.Has(Constant.deviceId)));
        game.Click("PlayAsGuestButton");
        game.Click("BtnNew");
        game.Write("UserNameInputField/Field", "Annika");
        game.Click("DoneButton");
        game.SignedIn(LoginType.GuestLogin);
        Assert.Equal("Annika", game.Player.Name);
        var id = game.Id;
        // With a guest of its own the game goes online as that one, even though a profile of the
        // same name is handed to it.
        game.Restart(app => Meet(app, profiles));
        game.UntilOnline();
        Assert.Equal(id, game.Id);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Who_plays_the_computer_when_the_host_does_not_know_him_ends_his_match_and_then_chooses(bool closesGame)
    {
        using var elsewhere = new World();
        // Twelve seconds leave time to get into a match against the computer before the host's
        // answer comes.
        elsewhere.Switches.Delay(NetworkConstant.proveGuest, 12);
        var game = elsewhere.Newcomer(app => Meet(app, (Home, Kept(ann))));
        game.Click("GoOnButton");
        game.Click("BtnVsComputer");
        game.Click("btn_Play");
        // The change of name shows that the refusal has arrived; the match must go on all the
        // same, without a message.
        game.Until(() => game.Profile.s_name != "Annika");
        Assert.Equal(Carrom.SceneState.COMPUTER, game.Do(GameUtility.GetActiveScene));
        game.Wait(2);
        Assert.False(game.Says("This host doesn't know"));

        if (closesGame) game.Restart(app => Meet(app, (Home, Kept(ann))));
        else
        {
            // Leaving the match is what brings up the message that was held back.
            game.Do(() => game.App.Scenes.Load("IntroScene"));
            game.Until(() => game.Says("This host doesn't know Annika."));
            game.Click("BtnOk");
        }
        game.Wait(10);
        Assert.Equal((0, "Play as guest"), (elsewhere.Asked(NetworkConstant.loginGuest), game.Read("PlayAsGuestButton")));
        // In the same run the refused guest is not offered again; after a restart she is.
        Assert.Equal(closesGame, game.Shown("GoOnButton") != null);
    }

    [Fact]
    public void A_key_that_an_older_version_has_taken_along_unproven_goes_at_the_start()
    {
        var kept = Kept(ann);
        ann.Quit();
        using var elsewhere = new World();
        var game = elsewhere.Newcomer(app =>
        {
            // The settings are written directly, key included, instead of being handed over
            // through Meet. The entry for the former address marks the key as one from elsewhere.
            foreach (var (key, value) in kept) app.Settings.Set(key, value);
            app.Settings.Set(Constant.guestFrom, Home);
            app.Settings.Set(nameof(GameProperties.MainMenuCount), 5);
        });
        game.Restart(app => Meet(app, (Home, kept)));
        Assert.Equal("Go on as Annika", game.Read("GoOnButton/Face/Who"));
        // The key has to go from the settings, while the offer stays, so that she can still go on
        // once a host has proved to know her.
        Assert.False(game.App.Settings.Has(Constant.deviceId));
    }

    static AppParts At(string address) => new() { Server = () => $"http://{address}" };

    static bool IsAboutGuests(Server.Request request) =>
        request.Path.EndsWith(NetworkConstant.loginGuest) || request.Path.EndsWith(NetworkConstant.proveGuest);

    /// <summary>
    /// Body and headers are searched as one text, so the key counts as sent wherever in them it
    /// stands.
    /// </summary>
    static bool Holds(Server.Request request, string key) =>
        $"{Encoding.UTF8.GetString(request.Body)} {string.Join(' ', request.Headers)}".Contains(key);

    /// <summary>
    /// Copies only the entries that the game has, as a dictionary of its own, so later changes to
    /// the settings don't reach it. A test that reads one key from it relies on the guest having
    /// that entry.
    /// </summary>
    static Dictionary<string, string> Kept(TestGame game) =>
        Constant.SpareKeys.Where(game.App.Settings.Has).ToDictionary(static key => key, key => game.App.Settings.GetString(key));

    /// <summary>
    /// Is passed to the start of a game, so that the profiles are there before the sign-in screen
    /// is looked at.
    /// </summary>
    static void Meet(App app, params (string, IReadOnlyDictionary<string, string>)[] profiles) =>
        app.Do(() => GameManager.Instance.dataManager.MeetGuestsElsewhere(profiles));
}
