/*
 * Walks through InGameUIHandler's screens and checks that the flag given to GoNext decides whether
 * GoBack returns to the screen before. Exactly one screen may be active at each check.
 */
using static Strivane.Game.ScreenLoadType;
using static Strivane.Game.Screens;

namespace Strivane.Game.Tests;

public class InGameUIHandlerTests
{
    [Fact]
    public void Back_leads_where_the_way_there_said()
    {
        using var stage = new TestStage(app =>
        {
            GameServices.Start(app);
            var screens = new InGameUIHandler();
            Screens[] all = [ScreenGameRunning, ScreenQuit, ScreenPowerupInfo];
            foreach (var name in all) screens.Add(new Node(name.ToString()) { Active = false });
            app.Root.Add(screens);
        });
        stage.App.Do(() =>
        {
            var screens = InGameUIHandler.instance!;
            string Shown() => Assert.Single(screens.Children, screen => screen.Active).Name;

            screens.GoNext(ScreenGameRunning, HIDE_PREV_UPDATE_FLAG_PREV);
            screens.GoNext(ScreenQuit, HIDE_PREV_UPDATE_FLAG_PREV);
            screens.GoNext(ScreenQuit, HIDE_PREV_RESET_FLAG_PREV); // already there: changes nothing
            screens.GoBack();
            Assert.Equal("ScreenGameRunning", Shown());
            // The first screen had none before it, so going back from it must stay there and not
            // leave the board empty.
            screens.GoBack();
            Assert.Equal("ScreenGameRunning", Shown());

            screens.GoNext(ScreenPowerupInfo, HIDE_PREV_RESET_FLAG_PREV);
            // The reset flag has dropped the way back, so this changes nothing.
            screens.GoBack();
            Assert.Equal("ScreenPowerupInfo", Shown());
        });
    }
}
