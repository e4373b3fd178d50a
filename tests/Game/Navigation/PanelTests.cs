using Strivane.Stage;
using State = Strivane.Game.MainMenuUIPanelState;

namespace Strivane.Game.Tests;

public class PanelTests
{
    static TestStage Menu(params State[] panels)
    {
        var stage = new TestStage(app =>
        {
            GameServices.Start(app);
            app.Scenes.Register("IntroScene", () => new MenuScene(panels.ToDictionary(panel => panel, _ => (Func<Node>)(() => new Node()))));
            app.Scenes.Load("IntroScene");
        });
        stage.Step(2);
        return stage;
    }

    static LoadUnloadOnlineModePannel Navigator => LoadUnloadOnlineModePannel.GetInstance()!;

    static State Shown => Assert.Single(IntroSceneCanvas.GetInstance()!.dictUIPanels, static panel => panel.Value.Active).Key;

    [Fact]
    public void A_panel_gives_way_to_the_next_one()
    {
        using var stage = Menu(State.MainMenuScreen, State.Store, State.GameTypePannel);
        stage.App.Do(() =>
        {
            Assert.Equal(State.MainMenuScreen, Shown);
            Navigator.OnlineTransitionToState(State.Store, true, argFlash: false);
            Navigator.OnlineTransitionToState(State.GameTypePannel, true, argFlash: true); // refused
            stage.Wait(0.25f);
            Assert.Equal((State.MainMenuScreen, true), (Shown, Navigator.inTransition));
            stage.Wait(0.1f);
            Assert.Equal((State.Store, false), (Shown, Navigator.inTransition));
        });
    }
}
