/*
 * Checks how menu panels replace each other through the navigator: refused and missing targets,
 * slides, the queue of waiting panels and the ways back. TestMenu opens a stage with just the
 * listed panels, and each test then asks the navigator for transitions and compares the open panel
 * with the state it reports. A transition with argFlash true can be checked at once; without it
 * the exchange takes time, so the tests wait. Two small panels at the end serve the tests on
 * sliding and on leading back.
 */
using static Strivane.Game.Tests.TestMenu;
using State = Strivane.Game.MainMenuUIPanelState;

namespace Strivane.Game.Tests;

public class PanelTests
{
    static readonly State[] all = Enum.GetValues<State>();

    [Fact]
    public void A_panel_gives_way_to_the_next_one()
    {
        using var stage = Open([State.MainMenuScreen, State.Store, State.GameTypePannel, State.StatsPanel]);
        stage.App.Do(() =>
        {
            var heard = new List<State>();
            Navigator.MainMenuStateChangeEvent.Add(Navigator, heard.Add);
            // Both events write to one list, which is why Store stands in it twice for a single
            // transition.
            Navigator.AllMainMenuStateChangeEvent.Add(Navigator, heard.Add);

            Navigator.OnlineTransitionToState(State.Store, isblackBgOn: true, argFlash: false);
            Navigator.OnlineTransitionToState(State.GameTypePannel, isblackBgOn: true, argFlash: true); // refused
            stage.Wait(0.1f);
            // Halfway through, the old panel is still the open one; the new one takes over by 0.2
            // s. The second request came within that time and is dropped, not queued.
            Assert.Equal(State.MainMenuScreen, OpenPanel);
            stage.Wait(0.1f);
            Assert.Equal((State.Store, false), (OpenPanel, Navigator.inTransition));

            Navigator.OnlineTransitionToState(State.PanelPVP, isblackBgOn: true, argFlash: true); // not there
            // A target without a panel must leave the recorded state untouched too, or it would no
            // longer agree with what is on screen.
            Assert.Equal((State.Store, State.Store), (OpenPanel, Navigator._OnlineCurrState));
            Navigator.OnlineTransitionToState(State.GameTypePannel, isblackBgOn: true, argFlash: true);
            // GameTypePannel appears once although it was requested twice, and the missing
            // PanelPVP does not appear.
            Assert.Equal([State.Store, State.Store, State.MainMenuScreen, State.GameTypePannel], heard);

            Navigator.OnlineTransitionToState(State.StatsPanel, isblackBgOn: true, argFlash: true);
            Navigator.OnlineTransitionToState(State.MainMenuScreen, isblackBgOn: true, argFlash: false); // leaves at once
            var main = stage.Find("GameController/Canvas/Online/MainMenuScreen");
            // The main screen had been animated away earlier, so its scale and opacity must have
            // been restored by the time it opens again.
            Assert.Equal((State.MainMenuScreen, 1, 1), (OpenPanel, main.Scale, main.Alpha));
        });
    }

    [Fact]
    public void A_panel_that_slides_in_is_told_when_it_stands()
    {
        using var stage = Open([State.MainMenuScreen, State.Store], static () => new Sliding());
        stage.App.Do(() =>
        {
            var exchanged = 0;
            Navigator.stateChanged.Add(Navigator, () => exchanged++);
            Navigator.OnlineTransitionToState(State.Store, AnimationType.LEFTENTRY);
            stage.Until(() => OpenPanel == State.Store);
            var panel = (Sliding)IntroSceneCanvas.GetInstance()!.dictUIPanels[State.Store];
            // The panel is already open but still sliding, so its callback has not run. The third
            // stateChanged comes only when it stands.
            Assert.Equal((0, false, 2), (panel.Stood, Navigator.IsAnimOver, exchanged));
            stage.Wait(0.3f);
            Assert.Equal((1, true, 3), (panel.Stood, Navigator.IsAnimOver, exchanged));
            Assert.Equal((0f, 1f), (panel.X, panel.Alpha));
        });
    }

    [Fact]
    public void Queued_panels_open_at_each_return_to_the_main_screen()
    {
        using var stage = Open([State.MainMenuScreen, State.Store, State.Goals, State.QueenChestInfo]);
        stage.App.Do(() =>
        {
            var queue = stage.App.Get<PopupManager>();
            // Store, entered first, opens first. Of the two left waiting, the one with 3 comes
            // before the one with 2. The final round finds the queue empty and stays on the main
            // screen.
            queue.EnterDisplayQueue(State.Store, 1);
            queue.EnterDisplayQueue(State.Goals, 2);
            queue.EnterDisplayQueue(State.QueenChestInfo, 3);
            foreach (var state in (State[])[State.Store, State.QueenChestInfo, State.Goals, State.MainMenuScreen])
            {
                stage.Wait(0.4f);
                Assert.Equal(state, OpenPanel);
                Navigator.OnlineTransitionToState(State.MainMenuScreen, isblackBgOn: true, argFlash: true);
            }
        });
    }

    [Theory]
    [InlineData(State.Store, State.PanelNotEnoughCoin, State.MainMenuScreen)]
    [InlineData(State.NewLobby, State.PanelNotEnoughCoin, State.NewLobby)]
    [InlineData(State.GameTypePannel, State.PanelPVP, State.GameTypePannel)]
    [InlineData(State.Store, State.PanelPVP, State.SelectLoginScreen)] // only passed through
    [InlineData(State.GameTypePannel, State.Store, State.GameTypePannel)]
    [InlineData(State.NewLobby, State.OnlineSelectModePanel, State.MainMenuScreen)]
    [InlineData(State.Goals, State.OnlineSelectModePanel, State.MainMenuScreen)] // a guest's way back stays
    public void Back_buttons_know_where_the_player_came_from(State from, State to, State back)
    {
        using var stage = Open(all);
        stage.App.Do(() =>
        {
            Navigator.OnlineTransitionToState(from, isblackBgOn: true, argFlash: true);
            Navigator.OnlineTransitionToState(to, isblackBgOn: true, argFlash: true);
            // Each kind of target keeps its way back in a field of its own, so the target decides
            // which field is read. PanelNotEnoughCoin, for example, leads back to NewLobby when
            // opened from there, but to the main screen when opened from Store.
            Assert.Equal(back, to switch
            {
                State.PanelNotEnoughCoin => Navigator.nocoincashEcsPanel,
                State.Store => Navigator.storeEcsPanel,
                State.PanelPVP => Navigator.pvpEcsPanel,
                _ => Navigator.onlineModeSelectionEcsPanel,
            });
        });
    }

    /// <summary>As the guide says: a class on a page with a header, and its line in the list.</summary>
    [Fact]
    public void A_new_panel_leads_back_by_its_arrow_and_by_the_back_key()
    {
        using var stage = Open([State.MainMenuScreen, State.SettingsPanel, State.InfoPanel], static () => new New());
        stage.App.Do(() =>
        {
            // The second press comes while the panel is leaving.
            foreach (var leave in (Action[])[() => stage.Click("BtnBack"), () => { stage.Back(); stage.Back(); }])
            {
                // Opening SettingsPanel first gives InfoPanel a screen to return to other than the
                // main one.
                Navigator.OnlineTransitionToState(State.SettingsPanel, isblackBgOn: false, argFlash: true);
                Navigator.OnlineTransitionToState(State.InfoPanel, isblackBgOn: false, argFlash: true);
                stage.Step();
                leave();
                stage.Wait(1);
                // Both panels are of the same class, so a second press heard by SettingsPanel
                // would have led on from it.
                Assert.Equal(State.SettingsPanel, OpenPanel);
            }
        });
    }

    sealed class New : MenuPanel
    {
        /// <summary>
        /// The header alone supplies the back arrow and its behaviour; the panel adds no handler.
        /// </summary>
        public New() => Add(new Page()).Put(new Header("New"));
    }

    sealed class Sliding : MenuPanel
    {
        public int Stood { get; private set; }

        /// <summary>
        /// The slide has to be requested from the show hook, and the callback counts how often the
        /// panel was told that it stands.
        /// </summary>
        protected override void OnShow() => Navigator.DisplayEntryAnimation(AnimationType.LEFTENTRY, () => Stood++);
    }
}
