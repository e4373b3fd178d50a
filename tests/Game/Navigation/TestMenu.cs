namespace Strivane.Game.Tests;

/// <summary>A main menu with panels and popups of the test's own.</summary>
static class TestMenu
{
    public static TestStage Open(
        IEnumerable<MainMenuUIPanelState> panels, Func<MenuPanel>? panel = null,
        IEnumerable<PriorityPanelState>? popups = null, Func<PriorityPanel>? popup = null, string scene = "IntroScene")
    {
        var stage = new TestStage(app =>
        {
            GameServices.Start(app);
            GameManager.Instance.isGameRunning = true; // past the sign-in screen
            app.Get<PopupPriority>().Destroy();
            app.Root.Add(new PopupPriority((popups ?? []).ToDictionary(state => state, _ => popup ?? (static () => new PlainPopup()))));
            var makePanel = panel ?? (static () => new PlainPanel());
            app.Scenes.Register("IntroScene", () => new MenuScene(panels.ToDictionary(state => state, _ => makePanel)));
            app.Scenes.Register("OnlineModeScene", () => new Node());
            app.Scenes.Load(scene);
        });
        stage.Step(2);
        return stage;
    }

    public static LoadUnloadOnlineModePannel Navigator => LoadUnloadOnlineModePannel.GetInstance()!;

    public static PopupPriority Popups => PopupPriority.Instance!;

    /// <summary>The one panel that is shown.</summary>
    public static MainMenuUIPanelState OpenPanel =>
        Assert.Single(IntroSceneCanvas.GetInstance()!.dictUIPanels, static panel => panel.Value.Active).Key;

    /// <summary>The popup that is open, if any; there is never a second one.</summary>
    public static PriorityPanel? OpenPopup => Popups.Children.OfType<PriorityPanel>().SingleOrDefault(static popup => popup.Active);

    public sealed class PlainPanel : MenuPanel;

    sealed class PlainPopup : PriorityPanel;
}
