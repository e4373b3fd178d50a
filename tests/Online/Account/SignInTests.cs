/*
 * Plays the ways into the game as a guest or with Facebook, Google or Apple, and what becomes of
 * the account when a step fails, is cut short or meets another machine. Ask opens a provider's
 * dialog and fills it in, SignedIn waits until that kind of login holds, and most steps return the
 * game so that they can be chained. World.Switches makes the server refuse, delay or lose single
 * requests. A World built with "out var ann" begins with a guest named Annika already in, while
 * the plain one begins with nobody. The amounts rest on two numbers: 1000 coins for a new account
 * and 500 for the first sign-in with a provider.
 */
namespace Strivane.Game.Tests;

/// <summary>Each way in, played through the screens.</summary>
public class SignInTests
{
    public static TheoryData<LoginType> Providers => [LoginType.Facebook, LoginType.Google, LoginType.Apple];

    [Fact]
    public void A_stranger_is_in_the_game_after_two_taps_and_the_next_start_asks_nothing()
    {
        using var world = new World();
        var game = world.Start();
        game.Until(() => game.Shown("SelectLoginScreen") != null && game.Shown("TxtCoinValue") != null);
        Assert.Equal("500", game.Read("TxtCoinValue"));
        Assert.Null(game.Shown("AppleLoginButton"));
        // This is the first screen, so Back has nowhere to lead and answers with a toast.
        game.Back();
        game.UntilToast("You can't go back here!");

        game.AsGuest().See("MainMenuScreen");

        Assert.Matches(@"^Guest\d{4,5}$", game.Player.Name);
        Assert.Equal(game.Player.Name, game.Read("ProfileIcon/Name"));
        Assert.NotNull(game.Shown("ImgOnline"));
        // One request, though the start and two taps might each have caused one.
        Assert.Equal((1000, 1), (game.Profile.coins, world.Asked("/guest_login")));

        var id = game.Id;
        game.Restart();
        game.See("MainMenuScreen");
        Assert.Equal(id, game.Id);
    }

    [Theory]
    [InlineData(400, """{"s":400,"m":"Too many","f":1}""")]
    [InlineData(429, """{"s":429,"m":"Too many connections","f":0}""")]
    [InlineData(503, """{"s":503,"m":"The disk is full","f":0}""")]
    public void A_guest_whom_the_server_puts_off_gets_in_a_moment_later(int status, string answer)
    {
        using var world = new World();
        world.Switches.Answer("/guest_login", status, answer);
        world.Start().AsGuest();
        // The planted answer serves one request, so the count is one refusal and one successful
        // repeat.
        Assert.Equal(2, world.Asked("/guest_login"));
    }

    [Fact]
    public void A_guest_who_was_put_off_still_gets_in_if_another_login_fails_meanwhile()
    {
        using var world = new World();
        // Both logins fail once. The Facebook failure falls into the time in which the guest waits
        // for his repeat, and must not cancel it.
        world.Switches.Answer("/guest_login", 503, "{}");
        world.Switches.Answer("/facebook_login", 503, "{}");
        var game = world.Start();
        game.Click("PlayAsGuestButton");
        game.Click("DoneButton");
        game.Click("btn_Settings");
        game.Ask(LoginType.Facebook, "Mira");
        game.Until(() => world.Asked("/facebook_login") == 1);
        game.Wait(1);
        game.Back();
        game.SignedIn(LoginType.GuestLogin);
    }

    [Fact]
    public void Who_ended_his_first_start_before_he_had_a_name_still_gets_his_account()
    {
        using var world = new World();
        var game = world.Start();
        game.Click("PlayAsGuestButton");
        game.See("GuestLoginScreen");
        // Stores a profile in which the guest has been chosen but no name given, the state a game
        // closed on this screen leaves behind.
        game.Do(() => GameManager.Instance.dataManager.SavePlayerProfile());

        game.Restart();
        // DoneButton is not pressed this time: the one tap has to be enough to get an account with
        // a name.
        game.Click("PlayAsGuestButton");
        game.UntilOnline();
        Assert.Equal(game.Player.Name, game.Read("ProfileIcon/Name"));
    }

    [Fact]
    public void Without_a_server_the_offline_game_is_open_and_what_is_won_there_reaches_the_account_later()
    {
        using var world = new World();
        var game = world.Start();
        // Cuts the game off from the server, while the server itself goes on running.
        game.Plugged = false;
        game.Click("PlayAsGuestButton");
        game.Click("DoneButton");
        game.See("ImgOffline");
        game.Click("BtnVsComputer");
        game.See("GameTypePannel");
        game.Do(() =>
        {
            // Enters the winnings directly in place of a played game: 40 coins and two wins.
            game.Profile.offlineCoins = 40;
            game.Profile.offlineCOMBWW = 2;
            GameManager.Instance.dataManager.SavePlayerProfile();
        });

        game.Plugged = true;
        game.Restart();
        game.Ask(LoginType.Google, "Mirabai").SignedIn(LoginType.Google);

        // The offline coins fall to 0 once the server has confirmed them, so the server's numbers
        // are read after that.
        game.Until(() => game.Profile.offlineCoins == 0);
        // 1000 + 500 + 40 = 1540.
        Assert.Equal((1540, 2), (game.Player.Coins, game.Player.Results["COMBWW"]));
    }

    [Theory, MemberData(nameof(Providers))]
    public void An_account_opens_on_a_second_machine_with_its_coins_but_not_with_a_wrong_word(LoginType provider)
    {
        using var world = new World();
        var first = world.Start().With(provider, "Mirabai");
        first.See("MainMenuScreen");
        var id = first.Id;
        Assert.Equal(("Mirabai", 1500), (first.Player.Name, first.Profile.coins));
        // Changed on the server alone, so the second machine can have this number from nowhere
        // else.
        world.Switches.Set(id, "coins", 4321);

        var second = world.Start();
        // The start screen offers no Apple button, so the way there leads through a guest and the
        // gate.
        if (provider == LoginType.Apple) second.AsGuest().OpenGate();
        // The dialog stays open after a wrong word, and below just the word is typed again.
        second.Ask(provider, "Mirabai", "not the word").Until(() => second.Says("has another word"));
        Assert.NotEqual(provider, second.Profile.loginType);
        // A wrong guess elsewhere must not throw the owner out; the right word does, further down.
        Assert.True(first.IsConnected);

        second.Type(AccountSteps.Word);
        second.Click("BtnSignIn");
        second.SignedIn(provider).See("MainMenuScreen");
        Assert.Equal((id, 4321), (second.Id, second.Profile.coins));

        // The first machine has lost the account by that.
        first.Click("PanelAutoLogout/Frame/DialogBox/Body/Buttons/BtnOk");
        first.Click("PlayAsGuestButton");
        // The lost account leaves nothing behind. The tap has merely opened the guest's name
        // screen, so there is no new account yet either.
        Assert.Equal((LoginType.None, 0), (first.Profile.loginType, first.Profile.coins));
    }

    [Fact]
    public void After_too_many_wrong_words_the_dialog_says_to_wait_but_never_on_the_owners_machine()
    {
        using var world = new World();
        var first = world.Start().With(LoginType.Google, "Mirabai");
        var second = world.Start().Ask(LoginType.Google, "Mirabai", "not the word");
        // Ask has already sent one wrong word and each click sends it again, so this is one try
        // more than the server allows.
        for (var i = 0; i < Server.SignIn.Guesses; i++) second.Click("BtnSignIn");
        second.Until(() => second.Says("Wait a minute"));
        // While the second machine has to wait, the owner signs out and in again on the first,
        // which the limit must not prevent.
        first.Click("btn_Settings");
        first.Click("GoogleLogoutButton");
        first.With(LoginType.Google, "Mirabai");
        // Moves the clock to the end of the waiting time; the right word is then accepted on the
        // second machine too.
        world.Advance(TimeSpan.FromSeconds(Server.SignIn.Seconds));
        second.Type(AccountSteps.Word);
        second.Click("BtnSignIn");
        second.SignedIn(LoginType.Google);
    }

    [Theory]
    [InlineData(LoginType.Facebook)]
    [InlineData(LoginType.Google)]
    public void A_sign_in_that_the_games_end_has_cut_short_is_finished_at_the_next_start(LoginType provider)
    {
        using var world = new World();
        var account = world.Start().With(provider, "Mirabai").Id;
        var game = world.Start().AsGuest();
        var guest = game.Id;
        CutShort();
        game.Restart();
        // Nothing is tapped here: the restarted game repeats the lost login by itself.
        game.SignedIn(provider).See("MainMenuScreen");
        Assert.Equal(account, game.Id);

        // Who isn't let in chooses anew, and nobody makes him a guest.
        CutShort();
        // The status says success but the answer holds no account, which must count as not being
        // let in.
        world.Switches.Answer(Path(), 200, "{}");
        game.Restart();
        game.See("SelectLoginScreen");
        // Leaves time for a guest login that should not come. The one counted is from AsGuest at
        // the beginning.
        game.Wait(20);
        Assert.Equal((LoginType.None, 1), (game.Profile.loginType, world.Asked("/guest_login")));
        game.Restart();
        // The device's guest still exists on the server, so the button offers to go on with him,
        // and his id comes back below.
        Assert.StartsWith("Go on as Guest", game.Read("PlayAsGuestButton"));
        game.Click("PlayAsGuestButton");
        game.SignedIn(LoginType.GuestLogin);
        Assert.Equal(guest, game.Id);

        string Path() => $"/{provider}_login".ToLowerInvariant();

        void CutShort()
        {
            game.Do(() =>
            {
                // Brings up the sign-in screen with no account on the machine, so that the login
                // cut off afterwards is the sole thing left to finish.
                Logout.Wipe();
                Logout.ShowSignIn();
            });
            world.Switches.Drop(Path());
            // Read before the dialog is answered, because earlier logins count too. The wait ends
            // once the request has gone out, so the restart falls between question and answer.
            var asked = world.Asked(Path());
            game.Ask(provider, "Mirabai").Until(() => world.Asked(Path()) > asked);
        }
    }

    [Fact]
    public void A_guest_whose_sign_in_was_cut_short_keeps_his_account_whether_it_is_finished_or_fails()
    {
        using var world = new World(out var ann);
        var id = ann.Id;
        // The failure comes first because it leaves ann a guest, which the second round needs to
        // begin with.
        foreach (var isLetIn in (bool[])[false, true])
        {
            ann.Click("btn_Settings");
            world.Switches.Drop("/google_login");
            var asked = world.Asked("/google_login");
            ann.Ask(LoginType.Google, "Mirabai").Until(() => world.Asked("/google_login") > asked);
            // Planted after the first request was lost, so it meets the repeat that follows the
            // restart.
            if (!isLetIn) world.Switches.Answer("/google_login", 500);
            ann.Restart();
            ann.SignedIn(isLetIn ? LoginType.Google : LoginType.GuestLogin).See("MainMenuScreen");
            // The id is the same both times: a failed login leaves the guest alone, and a finished
            // one ties his account to the provider.
            Assert.Equal(id, ann.Id);
        }
    }

    [Theory]
    [InlineData("/facebook_login", "Mirabai", 4321, false)]
    [InlineData("/facebook_login", "Mirabai", 4321, true)]
    [InlineData(NetworkConstant.getProfile, "Zubin", 0, false)]
    public void Who_is_cut_off_on_the_way_to_another_account_sees_nothing_of_the_one_under_the_name_of_the_other(
        string lost, string name, int coins, bool isLate)
    {
        using var world = new World();
        world.Start().With(LoginType.Facebook, "Zubin").Quit();
        var game = world.Start().With(LoginType.Google, "Mirabai");
        world.Switches.Set(game.Id, "coins", 4321);
        // The game must know the 4321 coins before the change, or they could not turn up under the
        // wrong name.
        game.Do(() => SessionManager.Instance.GetProfile());
        game.Until(() => game.Profile.coins == 4321);
        game.Click("BtnPVP");
        game.Click("BtnFbLogIn");
        game.Click("BtnOther");
        // Drops the repeats as well, so the game stays stuck at this step until Mend.
        world.Switches.Drop(lost, times: Server.Switches.Always);
        var asked = world.Asked(lost);
        game.Answer("Zubin");
        game.Until(() => world.Asked(lost) > asked);
        game.Step();

        world.Mend();
        // After the restart the answer either takes eight seconds or cannot come at all, and in
        // both cases the screen is read after one second.
        if (isLate) world.Switches.Delay(lost, 8);
        else game.Plugged = false;
        game.Restart();
        game.See("MainMenuScreen");
        game.Wait(1);
        Assert.Equal((name, coins), Shown());
        if (!isLate) return;
        game.SignedIn(LoginType.Facebook);
        // Once the late login is through, name and coins change together.
        Assert.Equal(("Zubin", 1500), Shown());

        (string, int) Shown() => (game.Read("ProfileIcon/Name"), game.Do(() => GameManager.Instance.dataManager.GetCoins()));
    }

    [Fact]
    public void A_guest_who_never_heard_that_he_was_let_in_takes_his_account_to_another_provider()
    {
        using var world = new World(out var ann);
        var id = ann.Id;
        ann.Click("btn_Settings");
        // The server carries out the login and only its answer is lost. It now ties the account to
        // Google while the game still believes in a guest.
        world.Switches.DropAnswer("/google_login");
        ann.Ask(LoginType.Google, "Mirabai").UntilToast(Constant.strSignInFailed);
        ann.SignedIn(LoginType.GuestLogin).Ask(LoginType.Facebook, "Mirabai").SignedIn(LoginType.Facebook);
        // The same account with 1500 coins and not 2000: the reward is not paid again for the
        // second provider.
        Assert.Equal((id, 1500), (ann.Id, ann.Player.Coins));
    }

    [Fact]
    public void A_sign_in_that_is_asked_of_a_sleeping_service_begins_a_moment_later()
    {
        using var world = new World(out var ann);
        // The service is not active when it is asked. The request must be kept and not dropped, so
        // the dialog appears a moment later.
        ann.Do(() => ann.App.Root.Add(new SigninGoogle { Active = false }).OnSignIn());
        ann.See("ProviderDialog");
    }

    [Fact]
    public void Time_stands_while_Facebook_covers_the_game()
    {
        using var world = new World(out var ann);
        var facebook = ann.App.Get<LocalFacebook>();
        var time = ann.App.Time;
        facebook.CoversGame = true;
        // The app still steps while it is covered, but its time does not move on.
        ann.App.Step(0.1f);
        Assert.Equal(time, ann.App.Time);
        facebook.CoversGame = false;
        ann.App.Step(0.1f);
        Assert.True(ann.App.Time > time);
    }

    [Theory]
    [InlineData("btn_Settings", LoginType.Facebook, "Mirabai")]
    [InlineData("btn_Settings", LoginType.Google, "राहुल")]
    [InlineData("profile", LoginType.Facebook, "Mirabai")]
    [InlineData("profile", LoginType.Google, "Annika")]
    public void A_guest_who_signs_in_keeps_his_account_and_gets_the_reward(string way, LoginType provider, string name)
    {
        using var world = new World(out var ann);
        var id = ann.Id;
        var coins = ann.Player.Coins;
        if (way == "profile") ann.OpenProfile();
        else ann.Click(way);

        ann.Ask(provider, way == "profile" ? "Mirabai" : name, word: "अमित").SignedIn(provider);

        Assert.Equal((id, name, coins + 500), (ann.Id, ann.Player.Name, ann.Profile.coins));
        Assert.StartsWith(ProviderAccount.IdMark, ann.Profile.s_profile);
        // Changes the name on the server alone. The sign-in repeated at the next start must not
        // put the provider's name back.
        ann.Change(static player => player.Name = "Tamsin");
        ann.Restart();
        ann.SignedIn(provider).See("MainMenuScreen");
        ann.Wait(3);
        Assert.Equal((id, "Tamsin"), (ann.Id, ann.Profile.s_name));
    }

    [Theory]
    [InlineData(LoginType.Google, "BtnPVP", "BtnFbLogIn")]
    [InlineData(LoginType.Apple, "btn_Settings", "FbLoginButton")]
    public void Who_is_signed_in_is_asked_before_another_provider_opens_another_account(LoginType provider, string way, string button)
    {
        using var world = new World();
        var game = world.Start().With(provider, "Mirabai");
        var own = game.Id;
        if (provider == LoginType.Apple) game.See("MainMenuScreen");
        game.Click(way);
        game.Click(button);
        Assert.True(game.Says("Facebook opens another account") && game.Says($"Sign in with {provider}"));
        game.Click("BtnStay");
        game.Wait(2);
        // Staying opens no dialog and keeps the account. The same button then asks again, and
        // BtnOther goes through with it.
        Assert.Equal((null, own), (game.Shown("ProviderDialog"), game.Id));

        game.Click(button);
        game.Click("BtnOther");
        game.Answer("Mirabai").SignedIn(LoginType.Facebook);
        Assert.NotEqual(own, game.Id);
        // Joined, the two are empty only if both are, so no token of the former provider is left
        // beside the new login.
        Assert.Equal("", game.Profile.googleAccessToken + game.Profile.appleAccessToken);
    }

    [Theory, MemberData(nameof(Providers))]
    public void A_provider_that_refuses_or_is_silent_and_a_server_that_fails_leave_the_guest_as_he_was(LoginType provider)
    {
        using var world = new World(out var ann);
        var standIn = ann.App.Root.Children.OfType<LocalProvider>().Single(it => it.Name == $"{provider}SignIn");
        var button = provider == LoginType.Facebook ? "FbLoginButton" : $"{provider}LoginButton";
        var told = ann.OpenGate();

        standIn.Outcome = Outcome.NoAnswer;
        ann.Click(button);
        // The limit for a silent provider lies between 29 and 31 seconds: the button is still
        // locked before it, and the waiting sign is gone after it.
        ann.Wait(29);
        Assert.False(((Button)ann.See(button)).Interactable);
        ann.Wait(2);
        Assert.Null(ann.Shown("ImgRotator"));

        standIn.Outcome = Outcome.Refusal;
        ann.Click(button);
        ann.Wait(1);
        // A refusal by Apple also closes the gate and tells the waiting caller false. With the
        // other two the gate stays open and nothing has been told, so just Apple needs it opened
        // again.
        Assert.Equal(provider == LoginType.Apple ? [false] : [], told);
        if (provider == LoginType.Apple) ann.OpenGate();

        standIn.Outcome = Outcome.Success;
        world.Switches.Answer($"/{provider}_login".ToLowerInvariant(), 500);
        // A count of 1 also shows that the silence and the refusal before it never reached the
        // server.
        ann.Ask(provider, "Mirabai").Until(() => world.Asked($"/{provider}_login".ToLowerInvariant()) == 1);
        ann.SignedIn(LoginType.GuestLogin);
        // Name, picture and tokens are as they were before the dialog; a kept token would belong
        // to a login that never took place.
        Assert.Equal(("Annika", "0"), (ann.Profile.s_name, ann.Profile.s_profile));
        Assert.Equal("", ann.Profile.fbAccessToken + ann.Profile.googleAccessToken + ann.Profile.appleAccessToken);
    }

    [Fact]
    public void The_dialog_tells_what_is_wrong_and_can_always_be_left()
    {
        using var world = new World();
        var game = world.Start();
        game.Ask(LoginType.Facebook, "Bitchy", "abc");
        // Both faults are told at once, and the server is not asked about input that the dialog
        // itself rejects.
        Assert.True(game.Says("friendlier") && game.Says("at least 4"));
        Assert.Equal(0, world.Asked("/provider/check"));

        game.Plugged = false;
        game.Write("Name/Field", "Mirabai");
        game.Write("Word/Field", "secret word");
        game.Press(Key.Enter);
        game.Until(() => game.Says("doesn't answer"));
        game.Back();
        game.Wait(1);
        // Who leaves the dialog himself has not failed to sign in, so no such message may follow.
        Assert.False(game.Says(Constant.strSignInFailed));

        game.Plugged = true;
        game.AsGuest();
        // The word was typed and sent off in vain, which must not have brought it into the log.
        Assert.DoesNotContain(game.App.Log.Lines, line => line.Contains("secret word"));
    }

    [Fact]
    public void The_gate_tells_who_waits_once_and_speaks_of_what_has_opened_it()
    {
        using var world = new World(out var ann);
        // Decides which text the gate shows. It holds for one opening: the second gate, opened
        // without it, speaks of playing.
        ann.Do(() => GameManager.Instance.mFromReferEarn = true);
        var declined = ann.OpenGate();
        Assert.True(ann.Says("INVITE & EARN"));
        ann.Back();
        ann.Wait(0.5f);

        var accepted = ann.OpenGate();
        Assert.True(ann.Says("LOGIN TO PLAY"));
        ann.Ask(LoginType.Google, "Mirabai").SignedIn(LoginType.Google);

        // Each opening collects its own answers. The first list must hold a single false even
        // after the second gate has been passed.
        Assert.Equal([false], declined);
        Assert.Equal([true], accepted);
        Assert.Null(ann.Shown("LoginRequiredScreen"));
        Assert.Contains("google_VIP_lounge", ann.Reported);
    }

    [Theory, MemberData(nameof(Providers))]
    public void The_gate_before_the_lounge_leads_on_to_a_table_there(LoginType provider)
    {
        using var world = new World(out var ann);
        // Granted beforehand, so that no question about the microphone stands between the gate and
        // the lounge.
        ann.Hub.microphone = MicrophoneAnswer.Granted;
        ann.Having(1000, level: 10).Click("BtnVip");
        // BtnVip is not pressed again: passing the gate has to lead on to the lobby by itself.
        ann.Ask(provider, "Mirabai").SignedIn(provider).UntilPanel(MainMenuUIPanelState.NewLobby);
        Assert.Equal(OMPGameType.VipLobby, ann.Hub.ompGameType);

        ann.Click("BtnPlay");
        ann.See("boxFull", 20);
    }

    [Fact]
    public void Friends_are_the_others_of_that_provider_by_name_with_what_the_server_knows_of_them()
    {
        using var world = new World();
        // Signed in with the other provider, so he must be missing from the list below.
        world.Start().With(LoginType.Google, "Gustav");
        world.Start().With(LoginType.Facebook, "Zubin").Quit();
        var leela = world.Start().With(LoginType.Facebook, "Leela");
        world.Wait(12); // the server notices that Zubin has gone

        var mira = world.Start().With(LoginType.Facebook, "Mirabai");
        var facebook = mira.App.Get<FacebookHandler>();
        // Waits for a friend with a user id, since the checks below read what the server adds to
        // him.
        mira.Until(() => facebook.faceBookFriendData.data.userIds is [{ userId.Length: > 0 }, ..]);

        var friends = facebook.faceBookFriendData.data.userIds.Select(friend => (friend.name, friend.isOnline));
        // Leela comes first although Zubin signed in before her, so the list does not follow the
        // order of arrival.
        Assert.Equal([("Leela", 1), ("Zubin", 0)], friends);
        Assert.Equal(leela.Id, facebook.faceBookFriendData.data.userIds[0].stats._id);

        // An answer holds for half a minute.
        world.Switches.Set(leela.Id, "level", 7);
        // After one second the held answer still says level 1. After thirty more it is too old,
        // and the new request brings 7. The waits add up because the second round starts where the
        // first ended.
        Assert.Equal([1, 7], ((float[])[1, 30]).Select(seconds =>
        {
            mira.Wait(seconds);
            mira.Do(() => facebook.GetFriendsData());
            mira.Wait(0.5f);
            return facebook.faceBookFriendData.data.userIds[0].level;
        }));
    }
}
