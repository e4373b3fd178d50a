/*
 * Checks when popups open, in which order, and who receives the back key while one is shown.
 * Popups are requested with a priority through Popups.AddPriorityState; a request may open at
 * once, wait behind an open popup, or be held back by what the player is doing. The tests close
 * the open popup or remove the hindrance, let stage time pass and look at which popup is open
 * next. Lower numbers come first.
 */
using static Strivane.Game.Tests.TestMenu;
using How = Strivane.Game.PopupAnimationType;
using Panel = Strivane.Game.MainMenuUIPanelState;
using State = Strivane.Game.PriorityPanelState;

namespace Strivane.Game.Tests;

public class PopupTests
{
    static readonly Panel[] panels = [Panel.MainMenuScreen, Panel.Store];

    [Fact]
    public void Of_ten_popups_the_first_opens_at_once_and_the_others_follow_by_priority()
    {
        (State Popup, int Priority)[] asked =
        [
            (State.PanelInbox, 7), (State.NewGoals, 100), (State.RateUs, 8), (State.GachaFTUE, 101), (State.DailyReward_V2, 2),
            (State.PanelOfflineReward, 3), (State.WhatsNewPanel, 7), (State.PanelModeLock, 100), (State.PanelUpdate, 1),
            (State.PanelAccountDeleted, 1000),
        ];
        using var stage = Open(panels, popups: asked.Select(static it => it.Popup));
        stage.App.Do(() =>
        {
            var opened = new List<State>();
            // The event also tells of popups that leave, so only entries are recorded.
            Popups.onGetCurrentPopup.Add(Popups, (state, entry) => { if (entry) opened.Add(state); });
            foreach (var (popup, priority) in asked) Popups.AddPriorityState(priority, popup, (How)(priority % 4));
            Assert.Equal([State.PanelInbox], opened);

            for (var closed = 0; OpenPopup is { } open; closed++)
            {
                open.Close((How)(closed % 4));
                // The popup is already closing, and this call must not close the next one or skip
                // it.
                open.Close(); // a second tap
                stage.Wait(0.4f);
            }
            // PanelInbox keeps its first place because it was open before the others were
            // requested. OrderBy is stable, so NewGoals and PanelModeLock, both with 100, are
            // expected in the order they were asked for.
            Assert.Equal([State.PanelInbox, .. asked.Skip(1).OrderBy(static it => it.Priority).Select(static it => it.Popup)], opened);
        });
    }

    /// <summary>What holds a popup back, and that it opens once that is over.</summary>
    [Theory]
    [InlineData(State.PanelWeekendOffer, How.Default, "Store")]
    [InlineData(State.PanelUpdate, How.Flash, "Store")]
    [InlineData(State.PanelStrikerOffer, How.Default, "resuming")]
    [InlineData(State.RateUs, How.Default, "match")]
    [InlineData(State.SpinWheel, How.TopEntry, "daily reward")]
    [InlineData(State.RateUs, How.Flash, "Store", false)]
    [InlineData(State.RateUs, How.Flash, "match", false)]
    [InlineData(State.BankruptPanel, How.Default, "match", false)]
    [InlineData(State.PanelAccountDeleted, How.Default, "match", false)]
    public void Popups_wait_while_they_would_disturb(State popup, How how, string busyWith, bool waits = true)
    {
        // The match case starts in another scene, so no menu has to be left first.
        var scene = busyWith == "match" ? "OnlineModeScene" : "IntroScene";
        using var stage = Open(panels, popups: [popup, State.DailyReward_V2, State.NewGoals], scene: scene);
        stage.App.Do(() =>
        {
            if (busyWith == "Store") Navigator.OnlineTransitionToState(Panel.Store, isblackBgOn: true, argFlash: true);
            if (busyWith == "resuming") GameManager.Instance.isInResumeFlow = true;
            if (busyWith == "daily reward")
            {
                Popups.AddPriorityState(2, State.DailyReward_V2);
                // The daily reward is already closed when the wheel is requested, and the wheel
                // must still wait for a while.
                OpenPopup!.Close(How.Flash);
            }
            Popups.AddPriorityState(5, popup, how);
            // The rows show that the way of opening does not decide alone: with Flash, RateUs
            // opens over Store, but PanelUpdate waits.
            Assert.Equal(waits, OpenPopup == null);
            if (!waits) return;

            if (busyWith != "match")
            {
                // This request has the lower priority, 9 against 5, yet it opens, so a popup held
                // back does not block the queue. The match case is left out.
                Popups.AddPriorityState(9, State.NewGoals, How.Flash); // a later one needn't wait with it
                Assert.Equal(State.NewGoals, OpenPopup?.State);
                OpenPopup!.Close(How.Flash);
            }
            // From here the hindrance is taken away, and the popup must open without being
            // requested again.
            if (busyWith == "Store") Navigator.OnlineTransitionToState(Panel.MainMenuScreen, isblackBgOn: true, argFlash: true);
            if (busyWith == "match") stage.App.Scenes.Load("IntroScene");
            GameManager.Instance.isInResumeFlow = false;
            stage.Wait(1.1f);
            Assert.Equal(popup, OpenPopup?.State);
        });
    }

    [Fact]
    public void The_back_key_has_one_receiver()
    {
        var screen = 0;
        using var stage = Open(panels, () => new Screen(() => screen++), popups: [State.RateUs, State.GachaFTUE]);
        stage.App.Do(() =>
        {
            Popups.AddPriorityState(1, State.RateUs, How.Flash);
            stage.Back();
            // The popup takes the key and begins to close, so the panel underneath hears nothing.
            Assert.Equal((0, true), (screen, OpenPopup!.Closing));
            stage.Wait(0.4f);
            Assert.Null(OpenPopup);
            stage.Back();
            Assert.Equal(1, screen);

            var button = stage.App.Root.Add(new PrimaryButton("Button"));
            var choices = stage.App.Root.Add(new Popover("Choices", button));
            stage.Back();
            stage.Wait(0.2f);
            // An open popover comes before the panel as well: it is gone, and the count is still
            // 1.
            Assert.Equal((1, false), (screen, choices.Alive));

            Popups.AddPriorityState(1, State.GachaFTUE);
            stage.Back();
            // GachaFTUE refuses to close, but it still uses up the key and answers with a toast
            // instead of passing it on.
            Assert.Equal((1, State.GachaFTUE), (screen, OpenPopup!.State));
            Assert.Equal("You can't go back here!", GameManager.Instance.toastMsg.Text);
        });
    }

    sealed class Screen(Action hear) : MenuPanel
    {
        protected override void OnBackKey() => hear();
    }
}
