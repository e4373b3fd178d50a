/*
 * Lays out the tiles of a mode choice with one line at the foot. A subclass hands both to PutTiles
 * in its constructor; after that, showing, resizing or a turn of the page asks for a new
 * arrangement. OnArrange then places the active tiles only, side by side if the page fills the
 * window and one below the other if not, so a hidden tile leaves no hole.
 */
using State = Strivane.Game.MainMenuUIPanelState;

namespace Strivane.Game;

/// <summary>A choice among online modes: their tiles, one below the other or side by side, and one line at the foot.</summary>
public abstract class ModeScreen : LobbyScreen
{
    const float Top = 172, Gap = 28, Tall = 474, TallestLounge = 720, FootHeight = 108;

    protected readonly HeroTile oneVsOneBtn = ModeChoice.OneVsOne();
    protected readonly VipChoice vipButton = new();
    protected readonly Header header;

    readonly Page page;
    readonly Node tiles;
    Node? foot;

    protected ModeScreen(State state, string title)
    {
        Add(page = new Page(tabs: PanelRules.WithFooter.Contains(state), "ImgBackground") { Widest = 2200 });
        page.Put(header = new Header(title, purse: PanelRules.WithHeader.Contains(state))).Back!.Name = "btn_Back";
        tiles = page.Put(new Node("ModeSelectionPanel") { Place = Place.Fill(40, Top, 40, TabBar.Room + FootHeight + 2 * Gap + 22) },
            Page.Cell(0, 1, bottom: Page.Margin + FootHeight + Page.Gap));
        page.Turned.Add(this, Arrange);
    }

    public void OnCloseButtonClick() => SlideTo(State.MainMenuScreen);

    protected void PutTiles(Node foot, params Node[] choices)
    {
        foreach (var choice in choices) tiles.Add(choice);
        this.foot = page.Put(foot, Place.BottomWide(Page.Margin + FootHeight / 2, FootHeight, Page.Margin));
        Arrange();
    }

    protected override void OnShow()
    {
        base.OnShow();
        // Asked for again on each show, since a subclass may have switched a tile on or off just
        // before calling this method.
        Arrange();
    }

    protected override void OnBackKey() => OnCloseButtonClick();

    protected override void OnResize() => Arrange();

    protected override void OnArrange()
    {
        var shown = tiles.Children.Where(static tile => tile.Active).ToArray();
        if (page.Fills) ArrangeAcross(shown);
        else ArrangeDown(shown);
    }

    void ArrangeAcross(Node[] shown)
    {
        // A step is a tile and its gap. The extra gap in the sum makes up for the one missing
        // after the last tile: two tiles of (width - gap) / 2 and one gap fill the width exactly.
        // Max keeps an empty row from dividing by zero.
        var step = (tiles.Width + Page.Gap) / Math.Max(1, shown.Length);
        foreach (var (i, tile) in shown.Index()) tile.Place = Place.Box(i * step, 0, step - Page.Gap, tiles.Height);
    }

    void ArrangeDown(Node[] shown)
    {
        // With three tiles in a height of 1600, 1628 / 3 is above the cap, so the step is 502 and
        // a tile 474 high. A lounge in third place starts at 1004 and gets the remaining 596.
        var step = Math.Min(Tall + Gap, (tiles.Height + Gap) / Math.Max(1, shown.Length));
        foreach (var (i, tile) in shown.Index())
        {
            // The lounge comes last, and takes the room that is left.
            var height = tile == vipButton ? Math.Min(TallestLounge, tiles.Height - i * step) : step - Gap;
            tile.Place = Place.Box(0, i * step, 1000, height);
            // Moved with each tile, so it ends up below the last one. If no tile is shown, it
            // stays where it was.
            foot?.Place = Place.Box(40, Top + i * step + height + Gap, 1000, FootHeight);
        }
    }
}
