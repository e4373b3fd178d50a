/*
 * Checks how the game's waiting screens come and go: the cover over a change of scenes, the
 * purchase overlay, the video loader and the loader that counts. Each test gets a fresh stage from
 * Start, with two empty scenes registered and the services running, and then works inside App.Do,
 * where Wait moves the time on between the checks. The services must be started first, since the
 * tests reach the screens through their static instances.
 */
namespace Strivane.Game.Tests;

public class WaitingTests
{
    static TestStage Start()
    {
        var stage = new TestStage(app =>
        {
            GameServices.Start(app);
            foreach (var name in (string[])["IntroScene", "OnlineModeScene"]) app.Scenes.Register(name, () => new Node());
            app.Scenes.Load("OnlineModeScene");
        });
        stage.Step(2);
        return stage;
    }

    [Theory]
    [InlineData(1)]
    [InlineData(0)]
    public void The_loading_screen_covers_the_change_of_scenes_if_it_is_wanted(int wanted)
    {
        using var stage = Start();
        stage.App.Do(() =>
        {
            // With 1 both the screen and the flag must be on straight after LoadScene, with 0
            // neither; in both cases the scene is reached and both end up off.
            GameManager.Instance.dataManager.appJSONData.settings.isCustomLoadingEnable = wanted;
            var screen = stage.Find("LoadingScreenManager/loadingScreen");
            LoadingScreenManager.LoadScene("IntroScene");
            Assert.Equal((wanted == 1, wanted == 1), (screen.Active, GameManager.Instance.isLoadingEnable));
            stage.Until(() => stage.App.Scenes.Active == "IntroScene", 0.5f);
            stage.Wait(0.4f);
            Assert.Equal((false, false), (screen.Active, GameManager.Instance.isLoadingEnable));
        });
    }

    [Fact]
    public void A_purchase_that_never_answers_is_given_up()
    {
        using var stage = Start();
        stage.App.Do(() =>
        {
            var overlay = PopupPriority.Instance!._IapLoadingScreen;
            var toast = GameManager.Instance.toastMsg;
            overlay.LoadingOn(argIsIap: true);
            stage.Wait(20);
            // The next check comes 49.8 after the first call but 29.8 after this one, and the
            // overlay must still be open; it has to be gone at 30.2, so the limit runs from the
            // latest call.
            overlay.LoadingOn(argIsIap: true); // begins anew
            stage.Back();
            // Going back is refused with a message while the overlay is up; the failure message
            // later takes its place in the same toast.
            Assert.Equal("You can't go back here!", toast.Text);
            stage.Wait(29.8f);
            Assert.True(overlay.IsScreenOpen());
            stage.Wait(0.4f);
            Assert.Equal((false, "In-app purchase failed!"), (overlay.IsScreenOpen(), toast.Text));
        });
    }

    [Fact]
    public void A_video_that_never_comes_can_be_closed()
    {
        using var stage = Start();
        stage.App.Do(() =>
        {
            var close = stage.Find("LoadingHandler/LoadingUI/CloseBtn");
            LoadingHandler.Instance.ShowLoading("AdFlow");
            stage.Wait(6);
            LoadingHandler.Instance.ShowLoading("AdFlow");
            stage.Wait(9);
            // By now 15 have passed since the first call but only 9 since the second; the button
            // must be there to tap at 10.1 after the second.
            Assert.False(close.Visible);
            stage.Wait(1.1f);
            stage.Tap(close);
            Assert.False(LoadingHandler.Instance.IsScreenOpen());
        });
    }

    [Fact]
    public void The_loader_counts_to_a_hundred_and_then_offers_to_try_again()
    {
        using var stage = Start();
        stage.App.Do(() =>
        {
            var retried = 0;
            var shown = new List<string>();
            GameUIHandler.instance.ShowLoading(5, () => retried++);
            // One reading is taken before each wait of 1, so a length of 5 gives steps of 20%. The
            // loop ends as soon as the retry is offered, which is why 100% is not among the
            // readings.
            for (; !GameUIHandler.instance.IsRetryOn(); stage.Wait(1))
                shown.Add(stage.TextOf("GameUIHandler/LoadingUIHandler/LoadingPanel/ImgCenter/TextPercentage"));
            Assert.Equal(["0%", "20%", "40%", "60%", "80%"], shown);
            stage.Tap("GameUIHandler/LoadingUIHandler/LoadingPanel/BtnRetry");
            stage.Back();
            Assert.Equal((1, false), (retried, GameUIHandler.instance.IsShowingLoader()));

            GameUIHandler.instance.HideSimpleLoaderWait(1); // nothing is shown: it hides nothing later either
            GameUIHandler.instance.ShowSimpleLoading("test", LoadingColor.Dark, hideRectBanner: true);
            // This outlasts the delay of 1 asked for above, so a hide left pending from that call
            // would show here as a closed loader.
            stage.Wait(1.5f);
            Assert.True(GameUIHandler.instance.IsShowingLoader());
            GameUIHandler.instance.HideSimpleLoaderWait(1);
            stage.Wait(1.1f);
            Assert.False(GameUIHandler.instance.IsShowingLoader());
        });
    }
}
