/*
 * Walks a simulated player through menus, matches, store and sandbox in windows of several shapes,
 * and checks after each step whether a banner is shown and whether an advert covers a control or
 * the board. The shape passed to Resize is small for a tall window and large for a wide one.
 * SwitchOn merges an advert configuration into the running client; it comes before the first look
 * at a place where a banner is expected. LookAt does the checking: it waits, counts visible
 * banners and compares boxes on the canvas. Local functions in the tests bundle the steps that
 * recur, such as leaving a match.
 */
using Strivane.Game.Modes.Offline;

namespace Strivane.Game.Tests;

/// <summary>A walk through menu and matches: as the game is shipped, and with every advert place switched on.</summary>
public sealed class BannerWalkTests
{
    const string Banner = "Ad_BANNER";

    /// <summary>
    /// The rows 0.68 and 0.7 enclose the limit for menus: the first still gets a banner, the second
    /// none. At an online table the limit is lower, so 0.5625 has a banner in the menu and loses it
    /// in the match. The last row repeats the tallest shape without SwitchOn and expects no banner
    /// anywhere.
    /// </summary>
    [Theory]
    [InlineData(0.45f, true, true, true)]
    [InlineData(0.5625f, true, true, false)]
    [InlineData(0.68f, true, true, false)]
    [InlineData(0.7f, true, false, false)]
    [InlineData(1.78f, true, false, false)]
    [InlineData(0.45f, false, false, false)]
    public void Banners_come_where_they_may_and_cover_nothing(float shape, bool isOn, bool inMenu, bool online)
    {
        using var world = new World(out var bo);
        var ann = world.SignIn("Anvi", static _ => TrickShotSteps.HavePlayed(1, 1, 1, 1));
        ann.App.Resize(shape);
        if (isOn) SwitchOn(ann);
        ann.Wait(2);
        // The main screen stays without a banner even when adverts are on, so this look and the
        // one after Back expect none in every row.
        Look(false);

        ann.Click("BtnPassPlay");
        Look(inMenu);
        // Raising the event by hand with false hides the banner while the screen stays open.
        // Raising it with true may bring it back only where the shape allows one, hence inMenu and
        // not true.
        ann.Do(static () => BannerAdsController.onDidBannerShow(BannerScreen.BANNER_NOTIFICATION, false));
        Look(false);
        ann.Do(static () => BannerAdsController.onDidBannerShow(BannerScreen.BANNER_NOTIFICATION, true));
        Look(inMenu);
        // The window changes while the screen is open: a wide one must drop the banner at once,
        // and the old shape must restore it without the screen being opened again.
        ann.App.Resize(1.5f);
        Look(false);
        ann.App.Resize(shape);
        Look(inMenu);
        ann.Back();
        Look(false);

        ann.Click("BtnChallenge");
        Look(inMenu);
        ann.Click("BtnPlayLevel");
        ann.Until(() => ann.App.Find<MatchScene>() != null);
        Look(inMenu);
        Quit();

        ann.Click("BtnVsComputer");
        Look(inMenu);
        ann.Click("btn_Play");
        ann.Until(() => ann.App.Find<MatchScene>() != null);
        Look(inMenu);
        Quit();

        world.Pair(ann, bo);
        Look(online);
        // A shape of 0.6 would still do for a menu, since 0.68 does, but it is too wide for the
        // online table, so a banner that was there has to go.
        ann.App.Resize(0.6f);
        Look(false);

        // Leaves a match by way of its exit dialog. In the dialog the banner gives way to the
        // rectangle, which depends on isOn alone and so comes in wide windows too. Cancelling has
        // to bring the banner back before the match is really left.
        void Quit()
        {
            ann.Wait(4);
            // The board's place is read before the dialog opens, so that the tuple below can show
            // that the rectangle didn't push it.
            var board = ann.App.Get<BoardView>().CanvasPosition;
            ann.Back();
            Look(false);
            Assert.Equal((isOn, board), (ann.Shown("Ad_RECTANGLE") != null, ann.App.Get<BoardView>().CanvasPosition));
            ann.Click("cancel");
            Look(inMenu);
            ann.Do(() => ann.App.Get<MatchScene>().LeaveMatch());
            // The menu scene is loaded directly, so the next part of the walk starts from the main
            // screen without passing a result.
            ann.App.Scenes.Load("IntroScene");
            Look(false);
        }

        void Look(bool hasBanner) => LookAt(ann, hasBanner);
    }

    /// <summary>
    /// Results and the search share the limit of the menus, so three of these four shapes expect a
    /// banner there. The table itself is stricter and depends on the mode.
    /// </summary>
    [Theory]
    [InlineData(0.45f)]
    [InlineData(0.5625f)]
    [InlineData(0.68f)]
    [InlineData(1.78f)]
    public void The_search_and_every_result_have_a_banner_that_covers_nothing(float shape)
    {
        using var world = new World(out var bo);
        var ann = world.SignIn("Anvi", static _ => TrickShotSteps.HavePlayed(1, 1, 1, 1));
        var isUpright = shape < 0.7f;
        ann.App.Resize(shape);
        SwitchOn(ann);
        ann.Wait(2);

        ann.Click("BtnChallenge");
        ann.Click("BtnPlayLevel");
        ann.Solve(5);
        LookAndLeave();

        foreach (var mode in (string[])["BtnVsComputer", "BtnPassPlay"])
        {
            ann.Click(mode);
            ann.Click("btn_Play");
            ann.Until(static () => LocalVsGameStateMain.Instance != null);
            // During play a local match shows a banner against the computer but none in pass and
            // play, although both modes have one at the result.
            LookAt(ann, isUpright && mode == "BtnVsComputer");
            ann.Do(static () => LocalVsGameStateMain.Instance!.Match.EndByTimeOut(1));
            LookAndLeave();
        }

        bo.BeginSearch();
        ann.BeginSearch();
        LookAt(ann, isUpright);
        world.UntilTurn(ann, bo);
        // The online table needs 0.5 or less: of these shapes 0.45 passes, while 0.5625 and 0.68
        // had a banner in the search a moment ago and lose it here.
        LookAt(ann, shape <= 0.5f);
        new TestMatch(world, ann.Table!.Join._id).Decide(ann.Table!.Match.OwnSeat);
        LookAndLeave();

        // Expects a match that is about to end. It waits for the result screen, looks there, and
        // returns to the main screen, where the banner must be gone before the next mode is
        // opened.
        void LookAndLeave()
        {
            ann.Until(() => ann.App.Get<MatchScene>().pScreenController.currScreen == Screens.ScreenGameOver);
            LookAt(ann, isUpright);
            ann.Do(() => ann.App.Get<MatchScene>().LeaveMatch());
            ann.App.Scenes.Load("IntroScene");
            LookAt(ann, false);
        }
    }

    [Theory]
    [InlineData(0.45f)]
    [InlineData(0.5625f)]
    [InlineData(1.78f)]
    public void Chests_wheel_sandbox_and_invitation_have_a_banner_and_goals_and_friends_have_none(float shape)
    {
        using var world = new World();
        var ann = world.Start().With(LoginType.Google, "Annika Rao");
        // The level and the chest are set before StartAgain, so the client comes up with them and
        // Chest1 can be clicked.
        ann.Change(player =>
        {
            player.Level = 2;
            player.Chests = [new Server.HeldChest("c0", 0, 0, 1, false, false, world.Now)];
        });
        ann.App.Settings.Set(Constant.keyNewgoalPopup, 1);
        // Consent is stored before the walk, because a player without it can be met by a consent
        // form on the main screen, which would stand in the way of the clicks.
        LocalConsent.Allow(ann.App.Settings);
        ann.StartAgain();
        ann.App.Resize(shape);
        SwitchOn(ann);
        ann.Wait(2);

        Visit(() => ann.Click("Chest1/Niche"), "Chest-unlock-screen");
        Visit(() => ann.OpenFree("SpinWheel"), "SpinWheel_SelectScreen");
        Visit(() => ann.Click("BtnSB"), "sandbox_mode_select_screen");
        Assert.Single(ann.Reports, static report => report.StartsWith("mode_type") && report.Contains("=sandbox"));
        Visit(() => ann.Click("BtnGoals"), null);
        Visit(() => ann.Click("BtnPVP"), null);
        ann.Click("BtnStore");
        Visit(() => ann.Click("BtnRefer"), "refer&earn_sentscreen");

        // Opens a place, checks it and goes back. A null reportedAs means that the place has no
        // banner in any shape; otherwise a shape under 0.7 must show one and report it under that
        // name.
        void Visit(Action open, string? reportedAs)
        {
            var hasBanner = reportedAs != null && shape < 0.7f;
            var before = ann.Reports.Length;
            open();
            LookAt(ann, hasBanner);
            // Slicing from the earlier length leaves out the reports of former visits. Distinct
            // lets a banner report itself repeatedly with the same text, while two different texts
            // fail Assert.Single.
            var reports = ann.Reports[before..].Where(static report => report.StartsWith("banner_ads")).Distinct();
            if (hasBanner) Assert.Contains(reportedAs!, Assert.Single(reports));
            else Assert.Empty(reports);
            ann.Back();
            LookAt(ann, false);
        }
    }

    /// <summary>
    /// Both shapes have a banner in the search and at the result; they differ at the table, where
    /// 0.45 keeps it and 0.5625 doesn't.
    /// </summary>
    [Theory]
    [InlineData(0.45f)]
    [InlineData(0.5625f)]
    public void Team_up_has_a_banner_in_the_search_at_the_result_and_in_a_tall_window_at_the_table(float shape)
    {
        using var world = new World(out var ann);
        ann.Having(500).App.Resize(shape);
        SwitchOn(ann);
        ann.Wait(2);
        ann.OpenAs(OMPGameType.TeamUp);
        LookAt(ann, false);
        ann.Click("BtnPlay");
        LookAt(ann, true);
        ann.Until(() => ann.Table != null, 60);
        ann.Wait(8);
        LookAt(ann, shape <= 0.5f);
        new TestMatch(world, ann.Table!.Join._id).Decide(ann.Table!.Match.OwnSeat);
        ann.Until(() => ann.Screen == Screens.ScreenGameOver, 30);
        LookAt(ann, true);
        ann.Click("btnMainMenu");
        ann.Until(() => ann.IsInMenu);
        LookAt(ann, false);
    }

    /// <summary>
    /// Both conditions must hold for a banner: six pucks and a tall window. The second row fails on
    /// the shape, the third on the mode.
    /// </summary>
    [Theory]
    [InlineData(0.45f, SandboxMode.Puck6, true)]
    [InlineData(0.5625f, SandboxMode.Puck6, false)]
    [InlineData(0.45f, SandboxMode.Puck9, false)]
    public void Only_the_small_sandbox_has_adverts_and_its_board_never_moves_for_them(float shape, SandboxMode mode, bool hasBanner)
    {
        using var world = new World(out var ann);
        var isSmall = mode == SandboxMode.Puck6;
        ann.App.Resize(shape);
        SwitchOn(ann);
        ann.Wait(2);
        ann.App.Settings.Set(Constant.prefSandboxFtueDone, 1);
        ann.App.Settings.Set(Constant.prefasSBInGameCount, 5);
        ann.App.Settings.Set(Constant.prefasInGameCount, 5);
        ann.Do(() =>
        {
            // The rules are changed in the client's own data before the scene loads, so that the
            // small sandbox shows an interstitial on the way in and another on the way out.
            var rules = GameManager.Instance.dataManager.appJSONData.ads_setting.SBOX;
            rules.pre = 1;
            rules.post = 1;
            GameManager.Instance.sandBoxMode = mode;
            LoadingScreenManager.LoadScene("Sandbox");
        });
        ann.Until(() => ann.App.Find<BoardView>() != null);
        ann.Wait(0.05f);
        // The headroom is checked while the interstitial may still be open, before any banner has
        // been looked for. Room is thus made when the board appears, and the board needn't move
        // later.
        Assert.Equal(hasBanner, ann.App.Headroom > 0);
        if (isSmall) ann.Click("Ad_INTERSTITIAL/btn_Close");
        LookAt(ann, hasBanner);

        ann.Click("btnHelp");
        LookAt(ann, false);
        ann.Back();
        LookAt(ann, hasBanner);
        ann.Back();
        LookAt(ann, false);
        // The exit dialog hides the banner but keeps the headroom, so the board stays put. The
        // rectangle follows the mode and not the shape: it comes at 0.5625 too.
        Assert.Equal((isSmall, hasBanner), (ann.Shown("Ad_RECTANGLE") != null, ann.App.Headroom > 0));
        ann.Click("ok");
        if (isSmall) ann.Click("Ad_INTERSTITIAL/btn_Close");
        ann.See("BtnSB");
        Assert.Single(ann.Reports, static report => report.Contains("_exit"));
    }

    [Theory]
    [InlineData(0.45f, true)]
    [InlineData(0.5625f, false)]
    public void The_first_match_has_a_banner_in_a_tall_window(float shape, bool hasBanner)
    {
        using var world = new World();
        var game = world.Newcomer();
        game.App.Resize(shape);
        game.Click("PlayAsGuestButton");
        game.Click("DoneButton");
        game.SignedIn(LoginType.GuestLogin);
        LocalConsent.Allow(game.App.Settings);
        SwitchOn(game);
        LookAt(game, false);
        game.Click("btnSkip");
        // The property pattern is false for a null instance, so polling can begin before the
        // tutorial exists.
        game.Until(static () => TutorialMatchManager.Instance is { stateMain.Match.CanShoot: true });
        LookAt(game, hasBanner);
        game.Back();
        LookAt(game, false);
        game.Click("cancel");
        LookAt(game, hasBanner);
    }

    /// <summary>
    /// Consent is forgotten at the restart. With one game counted, neither form nor banner may
    /// appear on the pass and play screen; the form waits for the main screen. Denying it doesn't
    /// end adverts, as the banner comes afterwards.
    /// </summary>
    [Fact]
    public void Where_adverts_come_unasked_a_stranger_plays_first_and_is_then_asked_on_the_main_screen()
    {
        using var world = new World(out var ann);
        ann.Restart(static app => LocalConsent.Forget(app.Settings));
        ann.UntilOnline();
        SwitchOn(ann);
        ann.Wait(3);
        ann.Click("BtnPassPlay");
        ann.App.Settings.Set(Constant.prefasInGameCount, 1);
        ann.Wait(3);
        Assert.Equal((null, null), (ann.Shown("ConsentForm"), ann.Shown(Banner)));
        ann.Back();
        ann.Click("BtnDeny");
        ann.Click("BtnPassPlay");
        ann.See(Banner);
    }

    [Theory]
    [InlineData("BtnCash", false)]
    [InlineData("BtnChest", true)]
    public void In_the_store_an_advert_greets_only_on_the_tab_of_chests(string tab, bool greets)
    {
        using var world = new World(out var ann);
        SwitchOn(ann);
        ann.Wait(2);
        ann.OpenAs(ann.Hub.ompGameType, MainMenuUIPanelState.Store);
        ann.Click($"Tabs/{tab}");
        ann.Do(() =>
        {
            // The skip flag is cleared first, then leaving and returning to the app is played by
            // the two events. The same return shows an advert on the chest tab and none on the
            // cash tab.
            AdController.instance.isSkipAppOpenad = false;
            ann.App.Paused.Raise(true);
            ann.App.Paused.Raise(false);
        });
        Assert.Equal(greets, ann.Shown("Ad_APP_OPEN") != null);
    }

    /// <summary>
    /// Waits two seconds for the screen to settle, then demands exactly one banner or none. A
    /// visible rectangle isn't counted, but its place is checked like that of a banner.
    /// </summary>
    static void LookAt(TestGame game, bool hasBanner)
    {
        game.Wait(2);
        var adverts = game.App.Root.All().Where(static node => node is { Visible: true, Name: Banner or "Ad_RECTANGLE" }).ToArray();
        Assert.Equal(hasBanner ? 1 : 0, adverts.Count(static node => node.Name == Banner));
        foreach (var advert in adverts)
        {
            // The lower edge must lie within the window, with one unit allowed for rounding.
            Assert.InRange(BoxOf(advert).Bottom, 0, game.App.WindowHeight + 1);
            // A banner is compared with the whole screen, a rectangle just with what BackgroundBox
            // contains, so nodes outside that box may lie beneath it.
            var free = advert.Name == Banner ? game.App.Root : game.See("BackgroundBox");
            foreach (var node in free.All().Where(MustStayFree))
                Assert.False(BoxOf(advert).IntersectsWith(BoxOf(node)), $"{advert.Name} covers {node.Path}");
        }

        // Buttons inside a ScrollView are exempt, since their place changes with scrolling.
        // Touching edges pass, because IntersectsWith needs a real overlap.
        static bool MustStayFree(Node node) =>
            node is { Visible: true } and (Kit.PushButton or Kit.IconButton or BoardView) && node.FindUp<ScrollView>() == null;

        // Turns a node's size and pivot into two opposite corners on the canvas. With size (100,
        // 40) and pivot (0.5, 0.5) the local corners are (-50, -20) and (50, 20). Standardized
        // swaps edges that come out reversed, without which the overlap test would be wrong.
        SkiaSharp.SKRect BoxOf(Node node) => game.Do(() =>
        {
            var size = new System.Numerics.Vector2(node.Width, node.Height);
            var pivot = node.Place.Pivot;
            var from = node.ToCanvas(-pivot * size);
            var to = node.ToCanvas(size - pivot * size);
            return new SkiaSharp.SKRect(from.X, from.Y, to.X, to.Y).Standardized;
        });
    }

    /// <summary>
    /// Reads the one embedded resource whose name contains adverts-on; Single throws if there is
    /// none or more than one. The version in the text is replaced by the client's present one, so
    /// the merge changes the settings but not conf_ver.
    /// </summary>
    static void SwitchOn(TestGame game) => game.Do(() =>
    {
        using var file = typeof(Server.GameServer).Assembly.GetManifestResourceStream(
            typeof(Server.GameServer).Assembly.GetManifestResourceNames().Single(static name => name.Contains("adverts-on")))!;
        var data = GameManager.Instance.dataManager;
        var version = data.appJSONData.conf_ver;
        data.MergeConfiguration(new StreamReader(file).ReadToEnd().Replace("1-adverts", version));
    });
}
