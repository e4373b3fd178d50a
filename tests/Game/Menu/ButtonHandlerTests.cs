/*
 * Tests `ButtonHandler` in the places where it serves: under an older match with its window for
 * leaving, at a video with a reward, and in the menu. `OlderMatch` supplies the nodes that
 * `ILegacyMatch` asks for and adds the handler as its own child, so the scale of `GameQuitWindow`
 * tells whether the window is open. What `OnClickQuitYes` leads to depends on the place: out of a
 * match it goes to the menu, out of the menu it ends the game.
 */
using Strivane.Carrom;

namespace Strivane.Game.Tests;

public class ButtonHandlerTests
{
    [Fact]
    public void The_back_key_opens_and_closes_an_older_matchs_window_and_leaving_counts_as_lost()
    {
        var match = new OlderMatch();
        using var stage = new TestStage(app =>
        {
            GameServices.Start(app);
            GameManager.Instance.gameMode = GameMode.VsCom;
            GameManager.Instance.gameType = GameType.freeStyle;
            // The scene hands out the instance made above, which lets the test read the window of
            // the very match that is running.
            app.Scenes.Register("GameScene", () => match);
            app.Scenes.Load("GameScene");
        });
        stage.Step(2);
        var seen = new List<float>();
        // The back key opens, closes and opens again, then the button for "no" closes, and a last
        // back key leaves the window open for the "yes" that follows.
        foreach (var byButton in (bool[])[false, false, false, true, false])
        {
            if (byButton) stage.App.Do(() => ButtonHandler.Instance!.OnClickQuitNo());
            else stage.Back();
            stage.Wait(0.4f);
            seen.Add(match.GameQuitWindow.Scale);
        }
        Assert.Equal([1, 0, 1, 0, 1], seen);
        stage.App.Do(() => ButtonHandler.Instance!.OnClickQuitYes());
        stage.Until(static () => GameUtility.GetActiveScene() == SceneState.MAINMENU);
        // A match against the computer in free style, left at level "Easy", adds one to this
        // counter. Another mode, type or level set above may count elsewhere.
        Assert.Equal(1, stage.App.Do(static () => GameManager.Instance.dataManager.PlayerProfileData.offlineCOMFSL));
    }

    [Fact]
    public void A_video_that_does_not_come_is_looked_for_again_and_rewards_once()
    {
        using var stage = new TestStage(static app =>
        {
            GameServices.Start(app);
            LocalConsent.Allow(app.Settings);
            GameManager.Instance.isAppJSONDataFetched = true;
            app.Get<HouseAds>().Mood = AdNetworkMood.Fails;
            app.Scenes.Load("IntroScene");
        });
        stage.Wait(1);
        var buttons = stage.App.Get<ButtonHandler>();
        var rewards = 0;
        buttons.Rewarded.Add(buttons, () => rewards++);
        stage.App.Do(buttons.ShowReplayVideoAd);
        stage.Wait(20);
        // After twenty seconds the search must still be going on. The offer to retry has to come
        // later, and the next call depends on it.
        Assert.Null(stage.Shown("SpinRetry"));
        stage.See("SpinRetry");
        stage.App.Get<HouseAds>().Mood = AdNetworkMood.Serves;
        // The network serves again, but a video has to be asked for before the retry can find one.
        stage.App.Do(static () => AdController.instance.RequestVideo(null));
        stage.Click("btn_SpineReplayloaderRetry");
        stage.Until(() => rewards > 0, 60);
        // A second reward would have time to turn up here, and so would a loading screen that
        // stays open.
        stage.Wait(30);
        Assert.Equal((1, false), (rewards, stage.App.Get<LoadingHandler>().IsScreenOpen()));
    }

    [Fact]
    public void The_menus_buttons_open_a_page_save_a_picture_and_end_the_game()
    {
        using var stage = MenuTests.Open();
        var buttons = stage.App.Get<ButtonHandler>();
        var picture = "";
        stage.App.Do(buttons.OnClickFacebook);
        // The method gives a routine that needs `Run` to carry it forward. The path arrives
        // through the callback, so the picture can be read only after the wait.
        stage.App.Do(() => buttons.Run(buttons.saveScreenshotToSDCard(path => picture = path)));
        stage.Wait(1.1f);
        Assert.Equal([Constant.urlFacebookStrivane], stage.App.Links.Opened);
        // A PNG file starts with one byte that is not text, followed by the letters PNG, hence the
        // offset of 1.
        Assert.Equal("PNG"u8, File.ReadAllBytes(picture).AsSpan(1, 3));
        stage.App.Do(buttons.OnClickQuitYes);
        stage.Until(() => stage.App.Quitting, 0.2f);
    }

    sealed class OlderMatch : Node, ILegacyMatch
    {
        public OlderMatch()
        {
            // Property initializers run before the body of a constructor, so the window and the
            // patch already exist when they are added here and when the handler receives `this`.
            foreach (var part in (Node[])[new EscHandeler(), GameQuitWindow, ScenePatch, new ButtonHandler(this)]) Add(part);
        }

        public Node GameQuitWindow { get; } = new() { Scale = 0 };
        public Node ScenePatch { get; } = new() { Scale = 0 };
        public Node GameMsgAnimation { get; } = new();
        public Node BtnSoundOn { get; } = new();
        public Node BtnSoundOff { get; } = new();
        public Node? panelLifeHelp => null;
        public Node? panelChatEmoji => null;
        public bool IsGameOver => false;
        public string? ComputerLevel => "Easy";
        public (string Mode, string Lobby) Room => ("", "");
    }
}
