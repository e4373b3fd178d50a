using Material.Icons;

namespace Strivane.Game;

/// <summary>The pages of the main screen, with their dots and arrows in the lower right corner.</summary>
public sealed class MainMenuScroll : Node
{
    public readonly CreateMainMenu createMainMenu;

    readonly Node pager;
    readonly IconButton btnLeft, btnRight;
    readonly Dots dots;

    public MainMenuScroll() : base("MainMenuScroll")
    {
        Add(createMainMenu = new CreateMainMenu());
        // One click too many on an arrow that has gone must not start the match below it.
        Add(pager = new Box("ScrollViewButtons") { Fill = Palette.Well.Fade(0.92f), Radius = 28, Touchable = true });
        pager.Add(dots = new Dots());
        pager.Add(btnLeft = new IconButton("BtnLeft", MaterialIconKind.ChevronLeft) { Place = Place.Left(38, 0, 64, 64) });
        pager.Add(btnRight = new IconButton("BtnRight", MaterialIconKind.ChevronRight) { Place = Place.Right(-38, 0, 64, 64) });
        btnLeft.Clicked.Add(this, OnLeftClicked);
        btnRight.Clicked.Add(this, OnRightClicked);
        createMainMenu.Turned.Add(this, PageCountCallback);
    }

    public void Load(IEnumerable<Node> tiles)
    {
        createMainMenu.LoadObjects(tiles);
        dots.Pages = createMainMenu.VisibilityTileCount();
        var width = 34 * dots.Pages + 180;
        pager.Active = dots.Pages > 1;
        pager.Place = Place.BottomRight(-20 - width / 2, 58, width, 76);
        PageCountCallback(createMainMenu.Page);
    }

    void OnLeftClicked() => createMainMenu.SimulateSwipe(rightButton: true);
    void OnRightClicked() => createMainMenu.SimulateSwipe(rightButton: false);

    void PageCountCallback(int pageNo)
    {
        dots.Page = pageNo;
        btnLeft.Active = pageNo > 0;
        btnRight.Active = pageNo < dots.Pages - 1;
    }
}
