namespace Strivane.Game;

/// <summary>The controller of the main menu: it holds the canvas and what frames its panels.</summary>
public sealed class ItroGameController : Node
{
    public readonly UIMainMenuHeader uiMainMenuHeader;
    public readonly Node uiMainMenuFooter;

    public ItroGameController(IReadOnlyDictionary<MainMenuUIPanelState, Func<Node>> panels) : base("GameController")
    {
        Add(new EscHandeler());
        Add(new LoadUnloadOnlineModePannel());
        Add(new PopupManager());
        var canvas = Add(new IntroSceneCanvas(panels));
        uiMainMenuHeader = canvas.AddAbove(new UIMainMenuHeader());
        uiMainMenuFooter = canvas.AddAbove(new Node("UIMainMenuFooter") { Active = false });
    }

    public static ItroGameController? GetInstance() => App.Current.Find<ItroGameController>();
}
