/*
 * Opens the main scene and checks what it shows first, how its pages turn, when its tips run, and
 * how the rules and the scroll arrows behave. `Open` starts the services, lets a test change the
 * hub and only then loads the scene, since the first panel depends on those values. `Current`
 * reads the state of the online panel, by which most of the navigation is judged. Two tests do
 * without the scene and put a single control on a bare stage.
 */
using System.Numerics;
using Panel = Strivane.Game.MainMenuUIPanelState;

namespace Strivane.Game.Tests;

/// <summary>The main screen, its pages and tips, and the rules.</summary>
public class MainScreenTests
{
    static TestStage Open(Action<GameManager>? prepare = null)
    {
        var stage = new TestStage(app =>
        {
            GameServices.Start(app);
            // Passes for a game that is already under way, so that the menu comes up without the
            // question to sign in. `prepare` runs afterwards and can take it back, as the sign-in
            // test does.
            GameManager.Instance.isGameRunning = true;
            prepare?.Invoke(GameManager.Instance);
            app.Scenes.Load("IntroScene");
        });
        stage.Wait(0.4f);
        return stage;
    }

    static Panel Current(TestStage stage) => stage.App.Get<LoadUnloadOnlineModePannel>()._OnlineCurrState;

    [Fact]
    public void Every_popup_and_every_kind_of_banner_has_its_view()
    {
        using var stage = Open();
        stage.App.Do(() =>
        {
            Assert.All(Enum.GetValues<PriorityPanelState>(), static popup => Assert.NotNull(PopupPriority.Instance!.GetPopUpOfType(popup)));
            // `GetValues` sorts by number and the range leaves out the lowest kind. A new kind
            // without a view fails here.
            foreach (var kind in Enum.GetValues<NotificationType>()[1..])
                Assert.NotNull(HeaderNotificationManager.GetNotificationPrefabs(kind));
        });
    }

    /// <summary>
    /// Without a login the question comes at any count, here 2. A guest gets it at 10, which five
    /// divides, but not at 11, and a Google login does not get it even at 10.
    /// </summary>
    [Theory]
    [InlineData(LoginType.None, 2, Panel.SelectLoginScreen)]
    [InlineData(LoginType.GuestLogin, 10, Panel.SelectLoginScreen)]
    [InlineData(LoginType.GuestLogin, 11, Panel.MainMenuScreen)]
    [InlineData(LoginType.Google, 10, Panel.MainMenuScreen)]
    public void A_guest_is_asked_to_sign_in_at_every_fifth_start(LoginType login, int starts, Panel first)
    {
        using var stage = Open(hub =>
        {
            hub.isGameRunning = false;
            hub.dataManager.PlayerProfileData.loginType = login;
            hub.App.Settings.Set(Constant.gameCount, starts);
        });
        Assert.Equal(first, Current(stage));
    }

    [Fact]
    public void The_dark_behind_the_question_to_leave_goes_with_a_slide_too()
    {
        using var stage = Open();
        stage.Back();
        stage.Wait(1);
        Assert.NotNull(stage.Shown("BlackBg"));
        // The question is left by a slide to another panel and not by its own way back, and the
        // dark has to go all the same.
        stage.App.Do(() => TestMenu.Navigator.OnlineTransitionToState(Panel.InfoPanel, AnimationType.LEFTENTRY));
        stage.Wait(1);
        Assert.Null(stage.Shown("BlackBg"));
    }

    [Fact]
    public void A_short_drag_turns_a_page_a_shorter_one_does_not_and_the_page_is_kept()
    {
        using var stage = Open();
        var at = new Vector2(600, 1500);
        var seen = new List<string>();
        // From page 0 a drag to the right has nowhere to go, and 25 to the left is too short. 40
        // to the left turns to page 1, and 900 still turns a single page, to 2.
        foreach (var drag in (float[])[40, -25, -40, -900])
        {
            stage.Drag(at, at + new Vector2(drag, 0));
            Look();
        }
        for (var i = 0; i < 2; i++)
        {
            stage.Click("BtnRight");
            Look();
        }
        // Loading the scene again builds a new menu, which has to come up on page 4 and not on
        // page 0.
        stage.App.Do(() => stage.App.Scenes.Load("IntroScene"));
        Look();
        Assert.Equal(["0>", "0>", "<1>", "<2>", "<3>", "<4", "<4"], seen);
        stage.Tap(at);
        Assert.Equal(Panel.GameTypePannel, Current(stage));

        void Look()
        {
            stage.Wait(0.5f);
            // An arrow is written only if it is visible: "0>" is the first page, "<4" the last.
            var left = stage.Shown("BtnLeft") == null ? "" : "<";
            var right = stage.Shown("BtnRight") == null ? "" : ">";
            seen.Add($"{left}{stage.App.Get<CreateMainMenu>().Page}{right}");
        }
    }

    [Fact]
    public void A_still_menu_draws_nothing_whatever_its_tip()
    {
        using var stage = MenuTests.Open();
        var tips = stage.App.Do(() => GameManager.Instance.dataManager.appJSONData.tips);
        // Leaves the longest tip alone in the list, the one most likely to need scrolling and so
        // to cause drawing.
        tips.tip = [tips.tip.MaxBy(static tip => tip.Length)!];
        stage.Click("BtnVsComputer");
        stage.Click("BtnHome");
        stage.Wait(3);
        using var renderer = new Renderer(stage.App, 270, 480);
        // The query is lazy: the 600 steps and drawings happen in `ToArray` below, and it yields
        // the numbers of the frames in which something was drawn.
        var drawn = Enumerable.Range(0, 600).Where(_ =>
        {
            stage.Step();
            return renderer.Draw().Count > 0;
        });
        Assert.Equal([0, 1], drawn.ToArray()); // the first picture, and its sharper copy
    }

    /// <summary>
    /// A tip of 35 letters rests and one of 36 runs. The game type is the lounge's in all cases,
    /// yet its own tip "v" appears only while searching, and `isShow` 0 hides it although
    /// `isShowVip` is 1.
    /// </summary>
    [Theory]
    [InlineData(35, false, 1, "t", false)]
    [InlineData(36, false, 1, "t", true)]
    [InlineData(20, true, 1, "v", false)]
    [InlineData(20, true, 0, "", false)]
    public void A_long_tip_runs_and_only_the_search_has_tips_for_the_lounge(
        int length, bool searching, int isShow, string letter, bool runs)
    {
        using var stage = new TestStage(app =>
        {
            GameServices.Start(app);
            GameManager.Instance.ompGameType = OMPGameType.VipLobby;
            GameManager.Instance.dataManager.appJSONData.tips =
                new() { isShow = isShow, isShowVip = 1, scrollSpeed = 5, tip = [new('t', length)], tipVip = [new('v', length)] };
            app.Root.Add(new TipsTextScroller { IsSearchingScreen = searching });
        });
        stage.Wait(1);
        Assert.Equal(letter, stage.Shown("message")?.FindDown<Label>()!.Text[..1] ?? "");
        // A running tip has moved about 100 to the left after a second, and the tolerance of 5
        // allows for the length of the frames.
        Assert.Equal(runs ? -100 : 0, stage.Find("Tips/tipsBG/Mask/message").X, 5f);
    }

    [Fact]
    public void The_rules_keep_their_tab_and_the_back_key_leaves_the_teams_page_first()
    {
        using var stage = Open();
        OpenRules();
        stage.Click("Segment3");
        Assert.True(stage.Says("Puck availability : 13 per 02 hr\n(All 13 pucks come back every 02 hr)"));
        stage.Click("Segment2");
        stage.App.Do(() => ((ScrollView)stage.See("ScrollViewFreeStyle")).Offset = 9999);
        stage.Click("BtnMoreDetails");
        Assert.True(stage.Says("Points for two"));
        // The first step back closes the page for teams and stays in the rules. It takes a second
        // one to reach the menu.
        stage.Back();
        Assert.Equal((false, Panel.InfoPanel), (stage.Says("Points for two"), Current(stage)));
        stage.Back();
        Assert.Equal(Panel.MainMenuScreen, Current(stage));
        OpenRules();
        // The tab chosen before is open again without a tap, but its list starts from the top.
        Assert.Equal(0, ((ScrollView)stage.See("ScrollViewFreeStyle")).Offset);

        void OpenRules()
        {
            stage.Wait(1);
            stage.App.Do(() => IntroSceneCanvas.GetInstance()!.OnClickRules());
            stage.Wait(1);
        }
    }

    [Fact]
    public void An_arrow_scrolls_while_it_is_held_and_rests_at_its_end()
    {
        var row = new ScrollView("Row", sideways: true) { Place = Place.At(0, 300, 400, 100) };
        var arrow = new ScrollButton("Arrow", row, ScrollButtonDirection.RIGHT) { Place = Place.At(0, 0, 84, 84) };
        // `Add` returns the row, so its parent is the root, and the arrow becomes the row's
        // neighbour instead of part of its content.
        using var stage = new TestStage(app => app.Root.Add(row).Parent!.Add(arrow));
        stage.Step();
        // An empty row has nothing to scroll to, so the arrow is off until the content is wider
        // than the row.
        Assert.False(arrow.Interactable);
        stage.App.Do(() => row.Content.Add(new Node { Place = Place.At(0, 0, 2000, 100) }));
        stage.Step();
        stage.Tap(arrow);
        stage.Wait(1);
        Assert.Equal(320, row.Offset, 1f);
        // The finger is not lifted again. The row runs to its end at 2000 - 400 = 1600, where the
        // arrow switches itself off under the finger.
        stage.App.Input.Press(0, stage.Middle(arrow));
        stage.Wait(3);
        Assert.Equal((1600, false), (MathF.Round(row.Offset), arrow.Interactable));
    }
}
