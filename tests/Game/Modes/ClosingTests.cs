/*
 * Sends the window's close request through App.Close and reads App.Quitting to tell whether the
 * program really ends. Begin loads a scene past sign-in and sets GameManager first, so the scene
 * starts with the wanted code base, type and mode. The tests set matches, where the first close
 * only asks, against scenes where a single close is enough.
 */
namespace Strivane.Game.Tests;

/// <summary>What the window's own cross does in each scene.</summary>
public class ClosingTests
{
    static TestStage Begin(string scene, CodeBase code)
    {
        var stage = new TestStage(app =>
        {
            GameServices.StartPastSignIn(app);
            GameManager.Instance._CodeBase = code;
            GameManager.Instance.gameType = GameType.freeStyle;
            GameManager.Instance.gameMode = scene == "GameScene" ? GameMode.VsCom : GameMode.Local;
            app.Scenes.Load(scene);
        });
        stage.Wait(2);
        return stage;
    }

    /// <summary>
    /// The first close is cancelled to show that the question can come again; the next opens it
    /// anew, and one more while "ok" is shown counts as the answer. The loss is booked only in the
    /// match against the computer, under either code base.
    /// </summary>
    [Theory]
    [InlineData("GameScene", CodeBase.Refactored, 1)]
    [InlineData("LocalModeScene", CodeBase.Refactored, 0)]
    [InlineData("GameScene", CodeBase.Legacy, 1)]
    public void A_match_on_one_device_asks_first_and_a_second_click_is_the_answer(string scene, CodeBase code, int losses)
    {
        using var stage = Begin(scene, code);
        stage.App.Close();
        stage.Click("cancel");
        stage.Wait(1);
        Assert.Null(stage.Shown("cancel"));

        stage.App.Close();
        stage.See("ok");
        stage.Wait(1);
        Assert.False(stage.App.Quitting);
        stage.App.Close();
        Assert.True(stage.App.Quitting);
        Assert.Equal(losses, stage.App.Do(() => GameManager.Instance.dataManager.PlayerProfileData.offlineCOMFSL));
    }

    /// <summary>
    /// A cancelled close must leave no trace: the later "ok" answers the question opened by Back,
    /// so it leads to IntroScene and Quitting stays false.
    /// </summary>
    [Fact]
    public void Who_stays_and_leaves_later_by_the_games_own_button_comes_to_the_menu()
    {
        using var stage = Begin("GameScene", CodeBase.Refactored);
        stage.App.Close();
        stage.Click("cancel");
        stage.Wait(1);
        stage.Back();
        stage.Click("ok");
        stage.Until(() => stage.App.Scenes.Active == "IntroScene");
        Assert.False(stage.App.Quitting);
    }

    [Theory]
    [InlineData("IntroScene")]
    [InlineData("Tutorial")]
    [InlineData("TutorialMatch")]
    [InlineData("ChallengerSeries")]
    [InlineData("Sandbox")]
    public void Menu_lessons_and_practice_close_at_once(string scene)
    {
        using var stage = Begin(scene, CodeBase.Refactored);
        stage.App.Close();
        Assert.True(stage.App.Quitting);
    }
}
