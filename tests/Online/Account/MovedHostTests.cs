namespace Strivane.Game.Tests;

/// <summary>A server is joined at another address than before, or another server is.</summary>
public sealed class MovedHostTests : IDisposable
{
    const string Home = "192.168.1.20:3000", Cafe = "192.168.7.4:3000";

    readonly World world;
    readonly TestGame ann, bo;

    public MovedHostTests() => world = new(out ann, out bo);

    public void Dispose() => world.Dispose();

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_guest_comes_back_to_his_coins_and_his_buddy_also_if_the_answer_comes_after_another_start(bool isLate)
    {
        ann.Befriend(world, bo);
        world.Switches.Set(ann.Id, "coins", 4321);
        var id = ann.Id;
        var before = Kept(ann);
        ann.Quit();
        var logins = world.Asked(NetworkConstant.loginGuest);

        var again = world.Newcomer(app => Meet(app, (Home, before)));
        again.See("SelectLoginScreen");
        Assert.Equal(("Play as guest", "Go on as Annika"), (again.Read("PlayAsGuestButton"), again.Read("GoOnButton/Face/Who")));
        Assert.Equal($"if this host was at {Home}", again.Read("GoOnButton/Face/When"));
        Assert.Null(again.Shown("NextGuestButton"));
        again.Wait(5);
        Assert.Equal(logins, world.Asked(NetworkConstant.loginGuest));
        if (isLate)
        {
            again.Plugged = false;
            again.Click("GoOnButton");
            again.See("MainMenuScreen");
            again.Do(() =>
            {
                again.Profile.offlineCoins = 40;
                GameManager.Instance.dataManager.SavePlayerProfile();
            });
            again.Plugged = true;
            again.Restart(app => Meet(app, (Cafe, Kept(bo)), (Home, before)));
        }
        again.Click("GoOnButton");
        again.SignedIn(LoginType.GuestLogin).See("MainMenuScreen");

        again.Until(() => again.Player.Coins == (isLate ? 4361 : 4321));
        Assert.Equal((id, "Annika", "Annika"), (again.Id, again.Player.Name, again.Read("ProfileIcon/Name")));
        Assert.True(again.Do(() => SocketAddBuddy.IsBuddy(bo.Id)));
        Assert.Equal(before, Kept(ann));
        again.Restart();
        again.UntilOnline();
        Assert.Equal(id, again.Id);
    }

    [Fact]
    public void A_guest_is_let_in_though_another_host_has_had_his_address_and_his_key_meanwhile()
    {
        var kept = Kept(ann);
        kept[Constant.knownGuest] = kept[Constant.knownGuest].Replace(ann.Id, bo.Id);
        var again = world.Newcomer(app => Meet(app, (Home, kept)));
        world.Switches.Drop(NetworkConstant.loginGuest); // his friend's game may open later than his own
        again.Click("GoOnButton");
        Assert.Equal(ann.Id, again.SignedIn(LoginType.GuestLogin).Id);
    }

    /// <summary>A server that never told him makes an account for his key, and later takes that for his.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Another_host_says_that_he_does_not_know_the_guest_and_only_Play_as_guest_begins_anew(bool isAnswerLost)
    {
        (string, IReadOnlyDictionary<string, string>)[] profiles = [(Home, Kept(ann)), ("localhost:3000", Kept(ann)), (Cafe, Kept(bo))];
        using var elsewhere = new World();
        string[] others = [.. Enumerable.Range(0, 3).Select(_ => elsewhere.Join().Id).Order()];
        var game = elsewhere.Newcomer(app => Meet(app, profiles));
        game.Click("NextGuestButton");
        Assert.Equal("Go on as Bodhi", game.Read("GoOnButton/Face/Who"));
        game.Click("NextGuestButton");
        if (isAnswerLost)
        {
            elsewhere.Switches.DropAnswer(NetworkConstant.loginGuest);
            game.Click("GoOnButton");
            game.See("MainMenuScreen");
            game.Plugged = false;
            game.Restart(app => Meet(app, profiles));
            game.Click("GoOnButton");
            game.See("MainMenuScreen");
            game.Do(() => game.App.Settings.Set(nameof(GameProperties.MainMenuCount), 5));
            game.Plugged = true;
            game.Restart(app => Meet(app, profiles));
        }
        else game.Click("GoOnButton");

        game.Until(() => game.Says("This host doesn't know Annika."));
        game.Click("BtnOk");
        Assert.Equal("Go on as Bodhi", game.Read("GoOnButton/Face/Who"));
        Assert.Null(game.Shown("NextGuestButton"));
        game.Click("GoOnButton");
        game.Until(() => game.Says("This host doesn't know Bodhi."));
        game.Do(() => game.App.Settings.Set(nameof(GameProperties.MainMenuCount), 5));
        game.Restart(app => Meet(app, profiles));
        game.See("SelectLoginScreen");
        game.Wait(20);
        Assert.Equal((LoginType.None, null, false),
            (game.Profile.loginType, game.Shown("GoOnButton"), game.App.Settings.Has(Constant.deviceId)));

        game.Click("PlayAsGuestButton");
        game.Write("UserNameInputField/Field", "Annika");
        game.Click("DoneButton");
        game.SignedIn(LoginType.GuestLogin).See("MainMenuScreen");
        Assert.Equal("Annika", game.Player.Name);
        Assert.DoesNotContain(profiles, profile => profile.Item2[Constant.deviceId] == Kept(game)[Constant.deviceId]);
        var id = game.Id;
        elsewhere.Advance(TimeSpan.FromDays(2));
        var stay = elsewhere.Server.Do(() => elsewhere.Server.Store.All<Server.Player>("").Select(player => player.Id));
        Assert.Equal(((string[])[.. others, id]).Order(), stay.Order());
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
        elsewhere.Switches.Delay(NetworkConstant.loginGuest, 12);
        var game = elsewhere.Newcomer(app => Meet(app, (Home, Kept(ann))));
        game.Click("GoOnButton");
        game.Click("BtnVsComputer");
        game.Click("btn_Play");
        game.Until(() => game.Profile.s_name != "Annika");
        Assert.Equal(Carrom.SceneState.COMPUTER, game.Do(GameUtility.GetActiveScene));
        game.Wait(2);
        Assert.False(game.Says("This host doesn't know"));

        if (closesGame) game.Restart();
        else game.Do(() => game.App.Scenes.Load("IntroScene"));
        game.Until(() => game.Says("This host doesn't know Annika."));
        game.Click("BtnOk");
        game.Wait(10);
        Assert.Equal((1, "Play as guest"), (elsewhere.Asked(NetworkConstant.loginGuest), game.Read("PlayAsGuestButton")));
    }

    static Dictionary<string, string> Kept(TestGame game) =>
        Constant.SpareKeys.Where(game.App.Settings.Has).ToDictionary(static key => key, key => game.App.Settings.GetString(key));

    static void Meet(App app, params (string, IReadOnlyDictionary<string, string>)[] profiles) =>
        app.Do(() => GameManager.Instance.dataManager.MeetGuestsElsewhere(profiles));
}
