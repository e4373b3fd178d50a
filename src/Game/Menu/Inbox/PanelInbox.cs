/*
 * Shows one window at a time inside a popup frame. OnWindow makes each switch: it hides the
 * windows, looks the tab up in lists, records the result in shown and lays out tiles and frame
 * from that. Opening the panel starts with the news, a tile leads to its list, and going back from
 * a list returns to the news before the panel can close. Badge changes and turns of the frame run
 * ShowTiles again.
 */
using Material.Icons;
using Tap = Strivane.Game.FirebaseManager.InboxTapType;

namespace Strivane.Game.Inbox;

/// <summary>The inbox: the news, and behind three tiles the videos, the community and the other games, all in one frame.</summary>
public sealed partial class PanelInbox : PriorityPanel
{
    /// <summary>The width of what stands in the frame.</summary>
    internal const float Inside = 824;

    const float TileGap = 24, TilesBeside = 376, AboveWindows = 124, High = 1424, HighAlone = 1140;

    /// <summary>Covers it while a claim is under way.</summary>
    public readonly SpinnerOverlay loadingWindow = new("Loading");

    readonly Popup frame = new("ImgBackground", "_Inbox", ribbonHeight: 128) { Fits = false, Height = High };
    readonly Node rootNews = new("RootNews");
    readonly WindowNews windowNews = new();
    readonly Button btnBack, btnCross;
    readonly Dictionary<InboxTab, Page> lists = [];
    InboxWindow? shown; // null: the news
    /// <summary>
    /// More than one tile is active, so they need a row or column of their own.
    /// </summary>
    bool hasTiles;

    public PanelInbox()
    {
        var inside = Add(frame).Add(new Node("Windows") { Place = Place.Fill(Popup.Padding, AboveWindows, Popup.Padding, Popup.Padding) });
        // Add returns the node that was added, so windowNews becomes a child of rootNews and
        // disappears with it, as the tiles do. The list windows are added to inside and stay
        // independent of it.
        inside.Add(rootNews).Add(windowNews);
        AddList(InboxTab.VIDEOS, inside.Add(new WindowVideo()), "BtnVideo", "_Videos",
            MaterialIconKind.PlayBox, InboxBadgeType.Video, Tap.Videos);
        AddList(InboxTab.COMMUNITY, inside.Add(new WindowCommunity()), "BtnCommunity", "_Community",
            MaterialIconKind.Forum, InboxBadgeType.Coummity, Tap.Community);
        AddList(InboxTab.MOREGAME, inside.Add(new WindowMoreGame()), "BtnMoreGame", "_More games",
            MaterialIconKind.GamepadVariant, InboxBadgeType.MoreGame, Tap.OtherGames);
        frame.Turned.Add(this, ShowTiles);
        btnBack = frame.AddBack();
        btnCross = frame.Close!;
        btnCross.Name = "BtnCross";
        btnBack.Clicked.Add(this, OnClickBack);
        btnCross.Clicked.Add(this, OnClickBack);
        Add(loadingWindow);
    }

    /// <summary>A list's window, and what belongs to its tile.</summary>
    sealed record Page(InboxWindow Window, string Title, Tile Tile, Node Badge, InboxBadgeType Unread, Tap Report);

    public static PanelInbox? Instance => PopupPriority.Instance?.GetPopUpOfType(PriorityPanelState.PanelInbox) as PanelInbox;

    public void OnWindow(InboxTab tab)
    {
        if (App.Input.Count > 1) return;
        Needs.Internet();
        HideWindows();
        // The news has no entry in lists, so null stands for the news in the rest of this method.
        var list = lists.GetValueOrDefault(tab);
        if (list != null) GameManager.Instance.firebaseManager.FireInboxTap(list.Report);
        frame.Title = list?.Title ?? "_Inbox";
        rootNews.Active = list == null;
        shown = list?.Window;
        // Must follow the change of shown, from which the frame's wide width and height are worked
        // out.
        ShowTiles();
        btnCross.Active = list == null;
        btnBack.Active = list != null;
        var window = list?.Window ?? windowNews;
        window.Active = true;
        window.Alpha = 0;
        window.FadeTo(1, 0.2f);
    }

    public void SetBadge()
    {
        foreach (var list in lists.Values) list.Badge.Active = InboxManager.Instance.CheckInboxBadge(list.Unread);
        ShowTiles();
    }

    protected internal override void OnClickBack()
    {
        if (App.Input.Count > 1) return;
        // The spinner gets the step back first, so a claim under way is not left by closing the
        // panel.
        if (loadingWindow.Active) loadingWindow.OnClickBack();
        else if (rootNews.Active) Close(PopupAnimationType.Flash);
        else OnWindow(InboxTab.NEWS);
    }

    protected override void OnShow()
    {
        OnWindow(InboxTab.NEWS);
        InboxManager.Instance.OnBadgeFlagUpdate.AddWhileShown(this, SetBadge);
        SetBadge();
    }

    // A list is as high as what it holds, once that has come.
    protected override void OnFrame(float time) => FitFrame();

    protected override void OnHide()
    {
        HideWindows();
        if (App.Find<GameManager>() != null) ItroGameController.GetInstance()?.uiMainMenuHeader.SetCoinText(0);
    }

    /// <summary>
    /// A tile is there only if its list holds something. Those that are share the row below the news, or in a wide window the
    /// column beside it; one alone stands beside the news' button.
    /// </summary>
    void ShowTiles()
    {
        // Before the news has come the comparison is with null, so a tile stays visible until the
        // server names its list as empty.
        foreach (var (tab, list) in lists) list.Tile.Active = InboxManager.Instance.newsList?.d.E.Contains(tab) != true;
        Tile[] tiles = [.. lists.Values.Select(static list => list.Tile).Where(static tile => tile.Active)];
        hasTiles = tiles.Length > 1;
        // For zero or one tile the negative gap cancels the one added below, leaving 824 plus
        // padding. With more tiles the content is 824 + 24 + 376 = 1224 wide, and with a list open
        // 824 + 24 + 824 = 1672.
        var beside = hasTiles ? TilesBeside : -TileGap;
        frame.WideWidth = Inside + TileGap + (shown == null ? beside : Inside) + 2 * Popup.Padding;
        var isBeside = frame.IsWide;
        windowNews.Place = isBeside ? Place.LeftHigh(Inside / 2, Inside) : Place.Fill();
        windowNews.RoomBesideButton = tiles.Length == 1 ? TilesBeside + TileGap : 0;
        FitFrame();
        if (tiles is [var single])
        {
            // The tile starts at 824 - 376 = 448 and is 376 wide. The button keeps 400 free at its
            // right, so it is 424 wide and ends 24 before the tile.
            single.Place = WindowNews.Foot(Inside - TilesBeside, 0);
            return;
        }
        foreach (var list in lists.Values) list.Badge.Scale = isBeside ? 1.15f : 1;
        // One gap is added before dividing because each step includes the gap after its tile.
        // Three tiles in the row give (824 + 24) / 3, about 282.7 a step and 258.7 a tile, so the
        // last ends exactly at 824. The divisor is at least 1 even with no tile.
        var step = ((isBeside ? HighAlone - AboveWindows - Popup.Padding : Inside) + TileGap) / Math.Max(1, tiles.Length);
        foreach (var (i, tile) in tiles.Index())
        {
            tile.Place = isBeside
                ? Place.Box(Inside + TileGap, i * step, TilesBeside, step - TileGap)
                : Place.Box(i * step, 1048, step - TileGap, 204);
        }
    }

    void FitFrame()
    {
        var hasMore = hasTiles || shown != null;
        // The full height is needed only when a row of tiles or an open list has to fit and the
        // frame is not wide. A list may make the frame lower than this, but never higher; its rows
        // then scroll.
        var most = hasMore && !frame.IsWide ? High : HighAlone;
        frame.Height = shown == null ? most : Math.Min(most, AboveWindows + shown.Tall + Popup.Padding);
    }

    void HideWindows()
    {
        windowNews.Active = false;
        foreach (var list in lists.Values) list.Window.Active = false;
    }

    void AddList(InboxTab tab, InboxWindow window, string name, string title, Sign sign, InboxBadgeType unread, Tap report)
    {
        var tile = rootNews.Add(new Tile(name, title, sign));
        tile.Clicked.Add(this, () => OnWindow(tab));
        lists[tab] = new(window, title, tile, tile.Add(Kit.Badge.News(-44, -4, "_New")), unread, report);
    }

    /// <summary>The way to one of the lists.</summary>
    sealed class Tile : Button
    {
        readonly Icon icon;
        readonly Label text;

        public Tile(string name, string title, Sign sign) : base(name)
        {
            Add(new Surface("Ground", Palette.PanelChosen) { Shadow = Palette.Low, EdgeLight = Palette.TileLight });
            Add(icon = new Icon("Icon", sign) { Color = Palette.Ivory });
            Add(text = new Label("Text", title) { Style = Letter.CardTitle.Centered, Color = Palette.Ivory });
        }

        protected override void OnResize() => Arrange();

        protected override void OnArrange()
        {
            // The single tile beside the news button is 136 high and gets the line; a tile in the
            // row below the news is 204 high and gets its icon above the text.
            const float low = 150;
            if (Height < low)
            {
                ArrangeLine();
                return;
            }
            text.Style = Letter.CardTitle.Centered;
            text.Place = Place.Fill(12, 0, 12, 0).Amid(-56, 44);
            icon.Place = Place.At(0, 26, 88, 88);
        }

        // As on a button: both in the middle together.
        void ArrangeLine()
        {
            const float size = 56, gap = 18, edge = 28;
            text.Style = Letter.AccountName.Centered;
            // Long text is cut to what the icon, gap and edges leave: 376 - 56 - 18 - 56 = 246 in
            // the single tile. The offsets centre the pair: for a text 200 wide its middle is at
            // 37 and the icon's at -109, with 18 between them.
            var width = Math.Min(text.NaturalWidth + 2, Width - size - gap - 2 * edge);
            text.Place = Place.At((size + gap) / 2, 0, width, size);
            icon.Place = Place.At(-(width + gap) / 2, 0, size, size);
        }

        protected override void OnShow() => Arrange();

        protected override void OnStateChanged() => ScaleTo(Down ? 0.96f : 1, 0.08f);
    }
}
