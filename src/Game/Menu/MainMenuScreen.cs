namespace Strivane.Game;

/// <summary>The first panel of the main menu: the ways into the game.</summary>
public sealed class MainMenuScreen : Node
{
    public MainMenuScreen()
    {
        Add(new Lanterns());
        var column = Add(new Spread());
        column.Put(new Node("Top") { Place = Place.Box(0, 0, 1080, 0) });
        column.Put(new Image("Logo") { Picture = "logo", Place = Place.Box(80, 470, 920, 239) });
        // A board lies ready, as far as the window shows it.
        column.Put(new BoardView(Engine.Load(new MatchSettings())) { TakesTouches = false, Rotation = 45, Place = Place.Box(430, 1050, 1100, 1100) });

        var modes = column.Put(new Grid("Modes") { Columns = 4, GapX = 20, CellHeight = 212, Place = Place.Box(40, 974, 1000, 212) }, 0);
        modes.Add(new ModeTile("BtnVsComputer", "_Vs computer", "mode-computer")).Clicked.Add(this, static () => IntroSceneCanvas.GetInstance()?.OnClickVsComputer());
        modes.Add(new ModeTile("BtnPassPlay", "_Pass and play", "mode-pass")).Clicked.Add(this, static () => IntroSceneCanvas.GetInstance()?.OnClickLocalMode());
        column.Put(new Node("Bottom") { Place = Place.Box(0, 1920, 1080, 0) });
    }
}
