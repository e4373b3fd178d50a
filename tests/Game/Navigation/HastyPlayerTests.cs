/*
 * Drives the navigation with random input and checks that it stays usable. The first test fills
 * the menu with Wild panels and WildPopup popups, whose buttons and show hooks start further
 * transitions, and lets Rests check now and then that everything settles. The second walks through
 * the real game by tapping visible buttons and fails if it stays too long in one place. The random
 * generators have fixed seeds, so a failing walk can be repeated; an added or removed random call
 * changes the whole walk after it.
 */
using static Strivane.Game.Tests.TestMenu;
using Panel = Strivane.Game.MainMenuUIPanelState;
using State = Strivane.Game.PriorityPanelState;

namespace Strivane.Game.Tests;

/// <summary>Taps and presses Escape at random, in the middle of every movement.</summary>
public class HastyPlayerTests
{
    static readonly Panel[] panels =
    [
        Panel.MainMenuScreen, Panel.Store, Panel.GameTypePannel,
        Panel.StatsPanel, Panel.SearchingPlayerPannel, Panel.PanelPVP,
    ];

    static readonly State[] popups =
        [State.RateUs, State.SpinWheel, State.PanelWeekendOffer, State.DailyReward_V2, State.PanelAccountDeleted];

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    [InlineData(4)]
    public void Nothing_gets_stuck_or_doubled(int seed)
    {
        // One generator serves the input, the panels and the popups, so the seed alone determines
        // the run.
        var random = new Random(seed);
        using var stage = Open(panels, () => new Wild(random), popups, () => new WildPopup(random));
        stage.App.Do(() =>
        {
            // One time in eight, a popup change asks for another popup from inside the
            // notification, which tests that the queue can be entered again while it is at work.
            Popups.onGetCurrentPopup.Add(Navigator, (_, _) => { if (random.Next(8) == 0) Wild.Ask(random); });
            for (var step = 1; step <= 3000; step++)
            {
                // A quarter of the steps press the back key, a quarter (1/3 of the remaining 3/4)
                // press the pointer, and half release it. Press and release have unrelated
                // positions, and a release may come without a press.
                if (random.Next(4) == 0) stage.App.Input.Press(Key.Back);
                else if (random.Next(3) == 0) stage.App.Input.Press(0, new(random.Next(1080), random.Next(1920)));
                else stage.App.Input.Release(0, new(random.Next(1080), random.Next(1920)));
                stage.Step(random.Next(1, 12));
                // The input blocker must be active exactly while a popup is open: left on, it
                // would block the menu, and left off, taps would go through.
                Assert.Equal(OpenPopup != null, stage.Find("PopupPriority/ForInputIssue").Active);
                _ = OpenPanel;
                // The check for rest runs 30 times in the 3000 steps. It is kept rare because it
                // closes the popups and lets movements finish, which ends the disorder the test
                // wants.
                if (step % 100 == 0) Rests(stage);
            }
        });
    }

    /// <summary>Through the real menu and its matches: there is always a way on.</summary>
    [Fact]
    public void The_real_game_never_comes_to_a_dead_end()
    {
        var random = new Random(1);
        using var stage = new TestStage(
            static app =>
            {
                GameServices.StartPastSignIn(app);
                app.Scenes.Load("IntroScene");
            },
            parts: new AppParts { Random = new Random(1) });
        stage.Step(2);
        stage.App.Do(() =>
        {
            var place = "";
            // The step at which the place last changed; the distance from it tells how long the
            // walk has been stuck.
            var since = 0;
            var seen = new HashSet<string>();
            HashSet<string> wanted = ["MainMenuScreen", "GameTypePannel", "EnterNamePannel", "InfoPanel", "SettingsPanel", "GameScene"];
            // Any new button changes the walk, so it goes on until it has been everywhere.
            // Chance alone can keep it in a match for some hundred taps, so a long stay is walked to its end.
            for (var step = 0; step < (seen.IsSupersetOf(wanted) ? 2000 : 20000) || step - since >= 500; step++)
            {
                var shown = stage.App.Root.All().OfType<Button>().Where(static button => button.Visible);
                var buttons = shown.Where(static button => button.Parent is not TuningButton).ToArray();
                // With no button to tap, the back key is the only way on. Otherwise it is pressed
                // one time in eight.
                if (buttons.Length == 0 || random.Next(8) == 0) stage.Back();
                else stage.Tap(buttons[random.Next(buttons.Length)]);
                stage.Step(random.Next(20));
                var now = stage.App.Scenes.Active;
                // The place is the scene name followed by the name of the active panel, if there
                // is a menu. SingleOrDefault throws when two panels are active, so this line also
                // checks that there is at most one.
                if (IntroSceneCanvas.GetInstance() is { } menu)
                    now += menu.dictUIPanels.SingleOrDefault(static panel => panel.Value.Active).Value?.Name;
                // A match's screens hear the back key once, and nobody from before does.
                Assert.InRange(stage.App.Get<BackKey>().Screens.Count, 0, 1);
                if (now != place)
                {
                    place = now;
                    since = step;
                }
                Assert.True(step - since < 2000, $"Nothing leads away from {place}");
                // Without the scene name, "IntroSceneInfoPanel" becomes "InfoPanel" and can match
                // the wanted names, while "GameScene" stays as it is.
                seen.Add(place.Replace("IntroScene", ""));
            }
            Assert.Superset(wanted, seen);
        });
    }

    /// <summary>Once all has come to rest, the panel stands in its place and answers.</summary>
    static void Rests(TestStage stage)
    {
        // A pointer still held down from the random steps would disturb the taps below.
        stage.App.Input.Release(0, default);
        stage.Wait(1);
        // Closing one popup can let the next waiting one open, so this repeats until none is left.
        while (OpenPopup is { } popup)
        {
            stage.Tap(popup.Find("Close")!);
            stage.Wait(1);
        }
        var panel = IntroSceneCanvas.GetInstance()!.dictUIPanels[OpenPanel];
        stage.Until(() =>
        {
            // The panel is looked up anew at each check, since a Wild panel may move on to another
            // one as soon as it is shown.
            panel = IntroSceneCanvas.GetInstance()!.dictUIPanels[Navigator._OnlineCurrState];
            return !Navigator.inTransition && panel.Alpha == 1;
        }, 5);
        Assert.Equal((true, 0, 0, 1), (panel.Visible, panel.X, panel.Y, panel.Scale));
        var counter = panel.Find<Counter>("Counter")!;
        var before = counter.Taps;
        stage.Tap(counter);
        // Exactly one more tap shows that the panel can be reached and that its button is not
        // wired twice.
        Assert.Equal(before + 1, counter.Taps);
    }

    /// <summary>A panel full of buttons that lead anywhere.</summary>
    sealed class Wild : MenuPanel
    {
        readonly Random random;

        public Wild(Random random)
        {
            this.random = random;
            // Eight buttons of 240 cover the height of 1920, so a tap anywhere hits something.
            // Numbers 2 and 5 ask for a popup; the other six change the panel.
            for (var i = 0; i < 8; i++)
            {
                var button = Add(new Button { Place = Place.Box(0, i * 240, 1080, 240) });
                if (i % 3 == 2) button.Clicked.Add(this, () => Ask(random));
                else button.Clicked.Add(this, () => Go(random));
            }
            Add(new Counter { Place = Place.TopLeft(50, -50, 90, 90) });
        }

        protected override void OnShow()
        {
            // Half of the showings slide in, and a quarter of those go elsewhere as soon as the
            // slide ends. The line after it may leave even while the slide is starting.
            if (random.Next(2) == 0)
                Navigator.DisplayEntryAnimation((AnimationType)random.Next(3), random.Next(4) == 0 ? () => Go(random) : null);
            if (random.Next(8) == 0) Go(random);
        }

        protected override void OnBackKey() => Go(random);

        public static void Go(Random random)
        {
            // The target may be the panel that is already open, so a transition to itself is tried
            // as well.
            var to = panels[random.Next(panels.Length)];
            if (random.Next(2) == 0) Navigator.OnlineTransitionToState(to, (AnimationType)random.Next(3));
            else Navigator.OnlineTransitionToState(to, isblackBgOn: true, argFlash: random.Next(2) == 0);
        }

        /// <summary>
        /// Priorities from 0 to 8 and only five popups make equal priorities and repeated requests
        /// for the same popup common.
        /// </summary>
        public static void Ask(Random random) =>
            Popups.AddPriorityState(random.Next(9), popups[random.Next(popups.Length)], (PopupAnimationType)random.Next(4));
    }

    sealed class WildPopup : PriorityPanel
    {
        readonly Random random;

        public WildPopup(Random random)
        {
            this.random = random;
            Add(new Button { Place = Place.Box(0, 0, 1080, 600) }).Clicked.Add(this, () => Wild.Go(random));
            Add(new Button { Place = Place.Box(0, 600, 1080, 200) }).Clicked.Add(this, () => Wild.Ask(random));
            var close = Add(new Button("Close") { Place = Place.Box(0, 800, 1080, 400) });
            close.Clicked.Add(this, () => Close((PopupAnimationType)random.Next(4)));
        }

        protected override void OnShow()
        {
            if (random.Next(4) == 0) Wild.Ask(random);
            // Closing from inside the show hook tests a popup that ends before its entry animation
            // has run.
            if (random.Next(8) == 0) Close((PopupAnimationType)random.Next(4));
        }
    }

    sealed class Counter() : Button("Counter")
    {
        public int Taps { get; private set; }
        protected override void OnClick() => Taps++;
    }
}
