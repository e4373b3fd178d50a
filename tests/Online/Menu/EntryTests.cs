/*
 * Plays the menu through a test World and checks where taps, arrivals and a lost connection leave
 * the player. OpenMenu, in the tests that use it, loads the menu scene and then puts the local
 * profile at ftue 1 and level 12. After that a test changes what it wants different inside ann.Do,
 * clicks, lets time pass with Wait or Until, and reads the result through Where. A change to ftue
 * or level has to follow OpenMenu, which would overwrite it.
 */
using Panel = Strivane.Game.MainMenuUIPanelState;
using Popups = Strivane.Game.PriorityPanelState;

namespace Strivane.Game.Tests;

/// <summary>The ways out of the menu with all its tiles, for a player who is connected.</summary>
public class EntryTests
{
    /// <summary>
    /// Attribute arguments must be constants, so a row of the theory only names its state and the
    /// change is looked up here. It is made on top of what OpenMenu leaves: newcomer keeps level 12
    /// and puts ftue back to 0, while level 1 and level 2 keep ftue at 1.
    /// </summary>
    static readonly Dictionary<string, Action<GameManager, APIPlayerProfileData>> states = new()
    {
        ["plain"] = static (_, _) => { },
        ["newcomer"] = static (_, me) => me.ftue = 0,
        ["level 1"] = static (_, me) => me.level = 1,
        ["level 2"] = static (_, me) => me.level = 2,
        ["signed in"] = static (hub, me) =>
        {
            me.loginType = LoginType.Google;
            hub.microphone = MicrophoneAnswer.Granted;
        },
        ["maintenance"] = static (hub, _) =>
            hub.dataManager.appJSONData.settings.is_under_maintenance = [NetworkConstant.GetAppVersionCode()],
        ["blocked"] = static (_, me) => me.eStatus = 1,
        ["banned"] = static (hub, me) =>
        {
            me.eStatus = 5;
            hub.reportData = [new(ReportType.Ban_Name, default, 3)];
        },
        ["odd report"] = static (hub, me) =>
        {
            // The status is the same 5 as in banned, only the report has another type. The status
            // alone must not open the ban panel: the rows expect Btn1v1 to go on to the lobby and
            // BtnPVP to stay where it is.
            me.eStatus = 5;
            hub.reportData = [new(ReportType.None, default, 0)];
        },
        ["in a match"] = static (_, _) => GameProperties.OnlineJoinGameId.SetValue("g7"),
        ["accepting"] = static (_, _) => PVPNotificationHandler.instance.AcceptBtnClicked = true,
        ["no equipment"] = static (hub, _) => hub.isFetchedEquipment = false,
        ["no internet"] = static (hub, _) => hub.App.Get<InternetCheck>().currentNetworkStatus("false"),
    };

    /// <summary>
    /// The end is what Where must give after the tap, and told is the exact text of the toast. A
    /// row without told demands an empty toast, so a tile that opens the right panel but also
    /// complains fails.
    /// </summary>
    [Theory]
    [InlineData("plain", "Btn1v1", "NewLobby")]
    [InlineData("plain", "Btn2v2", "NewLobby")]
    [InlineData("plain", "BtnVip", "LoginRequiredScreen")]
    [InlineData("plain", "BtnFriends", "PanelPVP")]
    [InlineData("plain", "BtnSB", "SandboxModeSelectPanel")]
    [InlineData("plain", "BtnGoals", "Goals")]
    [InlineData("plain", "BtnInbox", "PanelInbox")]
    [InlineData("plain", "Cash", "Store")]
    [InlineData("plain", "BtnShare", "PanelEquipment")]
    [InlineData("no equipment", "BtnShare", "MainMenuScreen", Constant.strConnectingtoserver)]
    [InlineData("signed in", "BtnVip", "NewLobby")]
    [InlineData("signed in", "BtnPVP", "PVPChallengePanel")]
    [InlineData("signed in", "Ref&Earn", "PanelReferAndEarn")]
    [InlineData("newcomer", "Btn1v1", "TutorialMatch")]
    [InlineData("level 2", "Btn2v2", "PanelModeLock")]
    [InlineData("level 1", "BtnSB", "PanelModeLock")]
    [InlineData("maintenance", "Btn1v1", "PanelMaintenance")]
    [InlineData("maintenance", "BtnPVP", "PanelMaintenance")]
    [InlineData("blocked", "Btn2v2", "BlockedPlayer")]
    [InlineData("banned", "Btn1v1", "PanelBan")]
    [InlineData("odd report", "Btn1v1", "NewLobby")]
    [InlineData("odd report", "BtnPVP", "MainMenuScreen")]
    [InlineData("in a match", "Btn1v1", "NewLobby", Constant.strResumeGame)]
    [InlineData("in a match", "BtnPVP", "MainMenuScreen", Constant.strResumeGame)]
    [InlineData("accepting", "Btn1v1", "MainMenuScreen")]
    [InlineData("accepting", "BtnVsComputer", "MainMenuScreen")]
    [InlineData("no internet", "Btn1v1", "MainMenuScreen", Constant.strNoInterNet)]
    [InlineData("no internet", "BtnStore", "MainMenuScreen", Constant.strNoInterNet)]
    public void A_tap_ends_at_the_first_gate_that_is_shut(string state, string button, string end, string told = "")
    {
        using var world = new World(out var ann);
        OpenMenu(ann);
        ann.Do(() => states[state](GameManager.Instance, ann.Profile));
        ann.Click(button);
        // Place and toast are read once, with no retry, so the way to the end has to be over
        // within this time.
        ann.Wait(0.6f);
        Assert.Equal((end, told), (Where(ann), ann.Do(() => GameManager.Instance.toastMsg.Text)));
    }

    [Fact]
    public void Equipment_that_failed_to_come_at_the_start_is_asked_for_again_by_a_tap()
    {
        using var world = new World();
        // Set before SignIn, so that it is in force when the game first asks for its inventory.
        world.Switches.Drop(NetworkConstant.getInventory);
        var ann = world.SignIn("Annika");
        ann.Click("BtnShare");
        ann.UntilToast(Constant.strConnectingtoserver);
        ann.Wait(1);
        // The first tap only has to tell that the game is connecting. This one must reach the
        // panel, so the inventory has to have been asked for anew in between.
        ann.Click("BtnShare");
        ann.Until(() => Where(ann) == "PanelEquipment", 3);
    }

    [Fact]
    public void A_mode_that_was_chosen_without_a_connection_starts_when_one_comes_and_its_tile_never_stays_dead()
    {
        using var world = new World(out var ann);
        OpenMenu(ann);
        ann.Cut();
        // The taps below must meet a game that has noticed the loss, so the test waits for that
        // before it goes on.
        ann.Until(() => !ann.IsConnected);
        ann.Plugged = false;
        var tile = (Button)ann.See("Btn2v2");

        ann.Click("Btn2v2");
        // The tile is dead while the choice waits for a connection. Three ends of that wait are
        // played: time runs out, the player turns to another tile, and the connection comes.
        Assert.False(tile.Interactable);
        ann.Wait(10.1f);
        Assert.Equal((true, "MainMenuScreen"), (tile.Interactable, Where(ann)));
        Assert.Equal("The game's server can't be reached. You can still play the computer.", ann.Do(() => GameManager.Instance.toastMsg.Text));

        ann.Click("Btn2v2");
        ann.Click("BtnVsComputer");
        ann.Click("BtnHome");
        Assert.True(tile.Interactable);

        ann.Click("Btn2v2");
        ann.Plugged = true;
        // Nothing is tapped once the plug is back, so the choice itself must have been kept, and
        // as TeamUp. The limit of 9 is shorter than the 10.1 after which the first choice had
        // lapsed.
        ann.Until(() => Where(ann) == "NewLobby", 9);
        Assert.Equal(OMPGameType.TeamUp, ann.Do(() => GameManager.Instance.ompGameType));
    }

    [Fact]
    public void What_is_due_greets_the_player_in_order_and_once_and_waits_for_a_chest()
    {
        using var world = new World(out var ann);
        ann.Change(player =>
        {
            // Paying minus the whole balance brings the cash to 0, which is what makes the chest
            // too dear further down.
            player.Pay("test", 0, -player.Cash);
            player.Chests = [new("c1", 0, 0, 1, false, false, world.Now)];
        });
        OpenMenu(ann);
        // Leaves the home tab before anything is made due, so that the next BtnHome is an arrival
        // that finds it all waiting.
        ann.Click("BtnMoreGames");
        var opened = new List<Popups>();
        ann.Do(() =>
        {
            var hub = GameManager.Instance;
            var settings = ann.App.Settings;
            ann.Profile.showRefundPopup = ann.Profile.canLastClaim = hub._bLastGameStatus = hub.isDailyRewardRequested = true;
            settings.Set(Constant.prefasWinCounter, 5);
            settings.Set(Constant._CanShowQueenChestClaim, 1);
            settings.Set(Constant._CanShowDailyBonus, 1);
            settings.Set(Constant._NextDBTimer, $"{GameUtility.UTCDateTimeToTimestamp(world.Now.AddHours(5))}");
            // The callback also tells of popups that aren't opening, so those are filtered out.
            // One that opened twice would stand in the list twice.
            PopupPriority.Instance!.onGetCurrentPopup.Add(hub, (popup, opens) => { if (opens) opened.Add(popup); });
        });

        // Two arrivals within a second.
        foreach (var tab in (string[])["BtnHome", "BtnMoreGames", "BtnHome"]) ann.Click(tab);
        ann.Click("Chest1/Niche");
        CloseAll();
        // Two arrivals gave four popups, so none came again. The daily bonus was made due together
        // with them but is missing here, as it has to wait until the chest is closed.
        Assert.Equal([Popups.PanelRefundSuccessful, Popups.WhatsNewPanel, Popups.RateUs, Popups.PanelQueenChestClaim], opened);

        // It is too dear, so it closes as the main screen makes way for what tells that.
        ann.Click("OpenNow");
        ann.Wait(1);
        ann.Back();
        ann.Until(() => opened[^1] == Popups.DailyReward_V2);

        void CloseAll()
        {
            // Closes what opened last until nothing is active. The pause after a close gives the
            // next popup time to open; without it the loop could end too early.
            for (ann.Wait(1.5f); ann.Do(() => PopupPriority.Instance!.CheckAnyActiveScreen()); ann.Wait(1))
                ann.Do(() => PopupPriority.Instance!.GetPopUpOfType(opened[^1])!.Close());
        }
    }

    [Fact]
    public void An_accepted_invitation_goes_on_to_the_search_and_holds_the_update_back()
    {
        using var world = new World(out var ann);
        OpenMenu(ann);
        ann.Do(() =>
        {
            HeaderNotificationManager.Instance.AcceptBtnClicked = ann.Profile.showRefundPopup = true;
            PopupPriority.Instance!.AddPriorityState(1, Popups.PanelUpdate, PopupAnimationType.Flash);
        });
        ann.Click("BtnMoreGames");
        ann.Click("BtnHome");
        ann.Wait(2);
        // Where prefers an open popup to the panel, so this one comparison also shows that neither
        // the refund nor the update has opened.
        Assert.Equal(nameof(Panel.SearchingPlayerPannel), Where(ann));
    }

    [Fact]
    public void Each_arrival_in_the_menu_brings_the_servers_balance_into_the_purse()
    {
        using var world = new World(out var ann);
        ann.Wait(3);
        // Pay adds to a balance, so the difference is handed over: a player with 500 coins gets
        // 1,234,067 to arrive at 1,234,567.
        ann.Change(static player => player.Pay("test", 1_234_567 - player.Coins, 89 - player.Cash));
        ann.Do(() => ann.App.Scenes.Load("IntroScene"));
        ann.Wait(3);
        Assert.Equal(("1,234,567", "89"), (ann.Read("UIMainMenuHeader/Coin"), ann.Read("UIMainMenuHeader/Cash")));
    }

    /// <summary>Taps, drags and the back key at random, in the middle of every movement, while the connection comes and goes.</summary>
    [Fact]
    public void A_hasty_player_leaves_nothing_stuck()
    {
        using var world = new World(out var ann);
        OpenMenu(ann);
        // The fixed seed gives the same draws in each run, which helps to play a failure again.
        var random = new Random(3);
        var seen = new HashSet<string>();
        for (var round = 0; round < 12; round++)
        {
            for (var step = 0; step < 40; step++)
            {
                var at = new System.Numerics.Vector2(random.Next(1080), random.Next(1920));
                // A cut comes on top of a move. The moves are drawn one after the other, so each
                // share is taken from what is left: back 1 in 8, a sideways drag 1 in 6 of the
                // rest, home 1 in 3 of what then remains, and otherwise a tap, in about 49 of 100
                // steps.
                if (random.Next(40) == 0) ann.Cut();
                if (random.Next(8) == 0) ann.Back();
                else if (random.Next(6) == 0) ann.Drag(at, at with { X = random.Next(1080) }, 3);
                else if (random.Next(3) == 0) GoHome();
                else ann.Tap(at);
                // 0 to 19 steps are short enough for the next move to fall into a transition that
                // is still running.
                ann.Step(random.Next(20));
                seen.Add(Where(ann));
            }
            ann.Until(() => ann.IsConnected);
            // One call of GoHome either loads the scene or moves to the main panel, never both, so
            // a single call may not be enough.
            for (var tries = 0; tries < 4; tries++, ann.Wait(1.2f)) GoHome();
            var main = ann.See("MainMenuScreen");
            // A screen caught halfway through a transition would be faint, shifted or deaf to
            // touches. The next check finds tiles that were never given back.
            Assert.Equal((1, 0, true), (main.Alpha, main.X, main.TakesTouches));
            Assert.DoesNotContain(
                main.All(), static node => node is Spinner or ModeTile { Interactable: false } or HeroTile { Interactable: false });
            Assert.Equal(0, ann.Do(() => ann.App.Get<CreateMainMenu>() is var pages ? pages.DistanceTo(pages.Page) : 1), 0.01f);
        }
        // Keeps the test from passing just because the player got nowhere. The places seen are
        // told when there are fewer than ten.
        Assert.True(seen.Count >= 10, string.Join(' ', seen));

        void GoHome() => ann.Do(() =>
        {
            // The popups are copied first, because closing one could change Children while it is
            // being read.
            foreach (var popup in PopupPriority.Instance!.Children.OfType<PriorityPanel>().ToArray()) popup.Close();
            var navigator = LoadUnloadOnlineModePannel.GetInstance();
            if (navigator == null) ann.App.Scenes.Load("IntroScene");
            else if (navigator._OnlineCurrState != Panel.MainMenuScreen)
                navigator.OnlineTransitionToState(Panel.MainMenuScreen, AnimationType.LEFTENTRY);
        });
    }

    static void OpenMenu(TestGame game)
    {
        game.Wait(2);
        game.Do(() =>
        {
            GameManager.Instance.isGameRunning = true;
            game.App.Scenes.Load("IntroScene");
        });
        game.Wait(2);
        // Far enough on that neither the tutorial nor a mode lock stands in the way, which the
        // rows for newcomer, level 1 and level 2 bring back.
        game.Profile.ftue = 1;
        game.Profile.level = 12;
    }

    /// <summary>The open popup, else the panel, else the scene.</summary>
    static string Where(TestGame game) => game.Do(() =>
        PopupPriority.Instance!.Children.OfType<PriorityPanel>().FirstOrDefault(static popup => popup.Active)?.Name
        ?? LoadUnloadOnlineModePannel.GetInstance()?._OnlineCurrState.ToString() ?? game.App.Scenes.Active);
}
