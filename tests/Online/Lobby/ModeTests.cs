/*
 * Covers the screen where the mode is chosen: which kind of game a button leads to, which modes
 * are locked, and when the VIP lounge lets a player in. Locks depend on level and experience, the
 * lounge also on an account and on its hours. The tests of the hours go through SetHours, which
 * replaces the timer and then opens the screen, because the timer keeps state from the hours it
 * had before.
 */
using Kind = Strivane.Game.OMPGameType;
using Panel = Strivane.Game.MainMenuUIPanelState;

namespace Strivane.Game.Tests;

/// <summary>The choice of the mode, and the door of the VIP lounge.</summary>
public class ModeTests
{
    /// <summary>
    /// The button changes the mode and keeps the way players are brought together: a private code
    /// stays a private code, friends stay friends, and public stays public. So
    /// VipLobbyWithPrivateCode with the button for two against two becomes TeamUpPrivateCode4P.
    /// </summary>
    [Theory]
    [InlineData(Kind.VipLobbyWithPrivateCode, "1v1Button", Kind.PlayWithPrivateCode)]
    [InlineData(Kind.VipLobbyWithPrivateCode, "2v2Button", Kind.TeamUpPrivateCode4P)]
    [InlineData(Kind.TeamUpFBfriends2P, "2v2Button", Kind.TeamUpFBfriends2P)]
    [InlineData(Kind.TeamUpFBfriends2P, "VipButton", Kind.VipLobbyWithFbFriends)]
    [InlineData(Kind.VipLobby, "2v2Button", Kind.TeamUp)]
    public void A_mode_keeps_the_company(Kind before, string button, Kind after)
    {
        using var world = new World(out var ann);
        ann.Profile.loginType = LoginType.Google;
        ann.OpenAs(before, Panel.OnlineSelectModePanel);
        // The lounge's button is missing for the public kinds.
        Assert.Equal(before.IsPublic, ann.Shown("VipButton") == null);
        ann.Click("InfoBtn");
        Assert.Contains(before.IsPublic ? "looking for a match" : "with a friend", ann.Read("Description"));
        ann.Back();

        ann.Click(button);
        ann.UntilPanel(Panel.NewLobby);
        Assert.Equal(after, ann.Hub.ompGameType);
        Assert.Equal(after == Kind.TeamUpPrivateCode4P, ann.App.Settings.GetInt(Constant.redBadgeKey) == 100);
    }

    [Fact]
    public void The_tile_Online_is_new_until_it_has_been_opened()
    {
        using var world = new World(out var ann);
        // The badge is kept as a node, so that the same one can be looked at again after the
        // panels have changed.
        var badge = ann.App.Get<MainMenuButtons>().All().First(static node => node.Name == "OmpBadge");
        Assert.True(badge.Active);
        ann.Do(() => ann.App.Get<IntroSceneCanvas>().OnClick1v1Lobby());
        ann.UntilPanel(Panel.Online1v1SelectModePanel);
        ann.Back();
        ann.UntilPanel(Panel.MainMenuScreen);
        Assert.False(badge.Active);
    }

    [Fact]
    public void A_guest_gets_from_the_goals_to_the_open_lounges_door()
    {
        using var world = new World(out var ann);
        SetHours(ann, static now => ($"{now.AddHours(-1):s}", $"{now.AddHours(1):s}"));
        // The login is set after SetHours, which signs the player in with Google and would undo
        // it.
        ann.Profile.loginType = LoginType.GuestLogin;
        ann.OpenAs(Kind.Global, Panel.Goals);
        ann.Do(static () => GOALS.NavigationHandler.SetNavigation(GOALS.GOAL_REDIRECT.REDIRECT_TO_VIP_COMPUTER_MODE));
        ann.UntilPanel(Panel.Online1v1SelectModePanel);
    }

    /// <summary>
    /// The asked words are held against a real win. At level 9 the step lies between 1,299 and
    /// 1,300 experience: below it one win is not enough and the text says "games", from there on it
    /// says "1 game". BtnSB asks for "a game", which one win must also satisfy.
    /// </summary>
    [Theory]
    [InlineData("BtnSB", 1, 50, "a game")]
    [InlineData("Btn2v2", 1, 99, "games")]
    [InlineData("Btn2v2", 2, 50, "games")]
    [InlineData("Btn2v2", 2, 150, "1 game")]
    [InlineData("BtnVip", 9, 1299, "games")]
    [InlineData("BtnVip", 9, 1300, "1 game")]
    public void A_locked_mode_asks_for_one_win_only_where_that_opens_it(string mode, int level, int xp, string asked)
    {
        using var world = new World(out var ann, out var bo);
        ann.Change(player =>
        {
            player.Level = level;
            player.Xp = xp;
        });
        // Level and experience were changed on the server only, so the game starts anew to learn
        // them.
        ann.Restart();
        ann.UntilOnline();
        ann.Click(mode);
        Assert.Contains($" by winning\n{asked} in", ann.Read("TxtMsg"));
        ann.Click("BtnOk");

        world.Pair(ann, bo);
        // Decides the match for her own seat, so that she gets the experience of one win.
        new TestMatch(world, ann.Table!.Join._id).Decide(ann.Table!.Match.OwnSeat);
        ann.Click("btnMainMenu");
        ann.UntilOnline();
        ann.Click(mode);
        ann.Wait(1);
        // Only the rows that asked for several games may still show the lock.
        Assert.Equal(asked == "games", ann.Shown("PanelModeLock") != null);
    }

    [Fact]
    public void The_lounge_wants_a_level_and_an_account_and_then_plays_black_and_white_only()
    {
        using var world = new World(out var ann);
        ann.App.Settings.Set(Constant.prefasGameTypeOMP, 1);
        ann.Hub.microphone = MicrophoneAnswer.Granted;
        ann.OpenAs(Kind.Global, Panel.Online1v1SelectModePanel);
        Assert.Contains("Unlocks at level 10", ann.See("VipButton").Words());
        foreach (var (level, games) in new[] { (1, "games"), (9, "1 game") })
        {
            ann.Having(1000, level).Click("VipButton");
            Assert.Equal($"To unlock this mode,\nreach level 10 by winning\n{games} in 1 vs 1 mode", ann.Read("TxtMsg"));
            ann.Click("BtnOk");
        }

        // The level is reached but the account is missing. Signing in leads on to the lobby
        // without a second click on the button.
        ann.Having(1000, level: 10).Click("VipButton");
        ann.See("LoginRequiredScreen");
        ann.With(LoginType.Google, "Annika");
        ann.UntilPanel(Panel.NewLobby);
        Assert.Equal((GameType.blackAndWhite, null), (ann.Hub.gameType, ann.Shown("BtnFreeStyle")));

        ann.Click("BtnPlay");
        ann.See("boxFull", 20);
        Assert.Contains("VIP-Black&White-R1", ann.Reported);
        ann.Until(() => ann.App.Scenes.Active == SocketResumeGame.MatchScene);
        // The table shows 2,000, twice the lounge's entry of 1,000.
        Assert.Equal("2,000", ann.Read("imgLobbyamount"));
    }

    [Fact]
    public void The_lounge_counts_down_opens_by_itself_and_stays_closed_once_its_hours_are_over()
    {
        using var world = new World(out var ann);
        // The hours begin in ten seconds and end in twenty, short enough to live through both
        // changes.
        SetHours(ann, now => ($"{now.AddSeconds(10):s}", $"{now.AddSeconds(20):s}"));
        // The last digit is left out of the expected text because it changes while the test reads.
        Assert.Contains("Starts in  | 00:00:00:0", ann.See("VipButton").Words());
        ann.Click("VipButton");
        Assert.Contains("Entry | 1,000 | Prize | 2,000 | Starts | 00:00:00:0", ann.See("VIPLoungeScreen").Words());
        ann.UntilPanel(Panel.NewLobby);
        ann.Until(() => ann.Shown("VIPLoungeScreen") == null, 1);

        ann.Until(() => VipTimerHandler.CurrentTimerType == TimerType.PAST);
        ann.Click("BtnPlay");
        ann.UntilToast(Constant.msgOnToastComingSoon);
        // The end is moved far ahead and the timer set again, yet the lounge stays closed: once
        // its hours are past, new ones do not open it in the same run.
        ann.Hub.dataManager.appJSONData.viplobby.endTime = "2099-01-01";
        ann.Do(VipTimerHandler.SetTimer);
        ann.Back();
        Assert.Contains("Coming soon", ann.See("VipButton").Words());
    }

    [Fact]
    public void Hours_that_cannot_be_read_keep_the_lounge_closed()
    {
        using var world = new World(out var ann);
        // Neither text is a time, and the button then says the same as for a lounge that is not
        // open.
        SetHours(ann, _ => ("soon", ""));
        ann.Click("VipButton");
        Assert.Equal(("Coming", "soon"), (ann.Read("TextAccess_1"), ann.Read("TextAccess_2")));
    }

    /// <summary>As if the run had begun with these hours, for a player who may enter.</summary>
    static void SetHours(TestGame game, Func<DateTime, (string Start, string End)> hours)
    {
        game.Wait(1);
        game.Having(1000, level: 10).Profile.loginType = LoginType.Google;
        game.Hub.microphone = MicrophoneAnswer.Granted;
        game.Do(() =>
        {
            // The hours are counted from the server's time and must be written before SetTimer
            // reads them. The old handler is destroyed and a new one added, as otherwise a state
            // such as PAST would outlive the change.
            var lounge = game.Hub.dataManager.appJSONData.viplobby;
            (lounge.startTime, lounge.endTime) = hours(ServerTime.DateTimeNow);
            VipTimerHandler.Instance.Destroy();
            game.App.Root.Add(new VipTimerHandler());
            VipTimerHandler.SetTimer();
        });
        game.OpenAs(Kind.Global, Panel.Online1v1SelectModePanel);
    }
}
