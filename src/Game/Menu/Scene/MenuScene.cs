namespace Strivane.Game;

/// <summary>The main menu. Its panels stand below "GameController/Canvas/Online", and one of them is shown.</summary>
public sealed class MenuScene : Node
{
    public MenuScene() : this(MenuPanels.Makers) { }

    public MenuScene(IReadOnlyDictionary<MainMenuUIPanelState, Func<MenuPanel>> panels) : base("IntroScene")
    {
        Add(new ItroGameController(panels));
        Add(new GachaSystem());
        Add(new OfflineFTUEHandler());
#if DEBUG
        Add(new DebugButton("AdTEST", Material.Icons.MaterialIconKind.Advertisements, AdTESTClick));

        void AdTESTClick() => Add(new AdTESTPopup());
#endif
    }
}
