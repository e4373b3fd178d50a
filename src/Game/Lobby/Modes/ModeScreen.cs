using State = Strivane.Game.MainMenuUIPanelState;

namespace Strivane.Game;

/// <summary>A choice among online modes: their tiles from the top, and one line below them.</summary>
public abstract class ModeScreen : LobbyScreen
{
    const float Top = 172, Gap = 28, Tall = 474, TallestLounge = 720, FootHeight = 108;

    protected readonly HeroTile oneVsOneBtn = ModeChoice.OneVsOne();
    protected readonly VipChoice vipButton = new();
    protected readonly Header header;

    readonly Node column, tiles;
    Node? foot;

    protected ModeScreen(State state, string title) : base(state)
    {
        Add(column = new Node("ImgBackground") { Place = Place.Column() });
        var closeBtn = column.Add(header = new Header(title, purse: PanelRules.WithHeader.Contains(state))).Back!;
        closeBtn.Name = "btn_Back";
        closeBtn.Clicked.Add(this, OnCloseButtonClick);
        column.Add(tiles = new Node("ModeSelectionPanel") { Place = Place.Fill(40, Top, 40, TabBar.Room + FootHeight + 2 * Gap + 22) });
    }

    public void OnCloseButtonClick() => SlideTo(State.MainMenuScreen);

    protected void PutTiles(Node foot, params Node[] choices)
    {
        foreach (var choice in choices) tiles.Add(choice);
        this.foot = column.Add(foot);
        Arrange();
    }

    protected override void OnShow()
    {
        base.OnShow();
        Arrange();
    }

    protected override void OnBackKey() => OnCloseButtonClick();

    protected override void OnResize() => Arrange();

    protected override void OnArrange()
    {
        var shown = tiles.Children.Where(static tile => tile.Active).ToArray();
        var step = Math.Min(Tall + Gap, (tiles.Height + Gap) / Math.Max(1, shown.Length));
        foreach (var (i, tile) in shown.Index())
        {
            // The lounge comes last, and takes the room that is left.
            var height = tile == vipButton ? Math.Min(TallestLounge, tiles.Height - i * step) : step - Gap;
            tile.Place = Place.Box(0, i * step, 1000, height);
            foot?.Place = Place.Box(40, Top + i * step + height + Gap, 1000, FootHeight);
        }
    }
}
