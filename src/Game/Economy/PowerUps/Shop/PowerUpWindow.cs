using System.Numerics;
using static Strivane.Game.PowerUpType;

namespace Strivane.Game;

/// <summary>The shop of power-ups, in the equipment and in a match: what the player has, and a row of packs for each kind.</summary>
public sealed class PowerUpWindow : Node
{
    const float StockHeight = 208, WideStock = 220, KindWidth = 250, DoubleClick = 0.5f;

    /// <summary>How much larger a single kind is shown, which has the page to itself: in a row on a wide page, else two by two.</summary>
    const float SingleZoom = 1.4f, SingleColumnZoom = 1.68f;

    static readonly PowerUpType[] all = [LASER_LINE, ASSISTANCE, GOD_FINGER, POWDER], onOneDevice = [ASSISTANCE, GOD_FINGER, POWDER];

    /// <summary>What is sold where.</summary>
    static readonly Dictionary<SceneState, PowerUpType[]> sold = new()
    {
        [SceneState.MAINMENU] = all,
        [SceneState.COMPUTER] = onOneDevice,
        [SceneState.SANDBOX] = onOneDevice,
        [SceneState.OMP] = [LASER_LINE],
        [SceneState.CHALLENGE] = [LASER_LINE],
    };

    public readonly NotEnoughCurrency notEnoughCurrency;

    readonly SceneState scene;
    readonly RewardVideo video;
    readonly ScrollView rectContent;
    readonly EmptyNote closed;
    readonly Dictionary<PowerUpType, Badge> counts = [];
    int shownVersion;

    /// <summary>It sells what is of use in a scene, and fills its parent.</summary>
    /// <param name="scene">Where it stands.</param>
    /// <param name="top">What it leaves free above, in the column.</param>
    /// <param name="bottom">And below.</param>
    /// <param name="wideTop">What it leaves free above on a wide page, where the stock stands upright beside the packs.</param>
    public PowerUpWindow(SceneState scene, float top, float bottom = 0, float wideTop = Page.Head) : base("WindowPowerUp")
    {
        this.scene = scene;
        Page = Add(new Page(tabs: scene == SceneState.MAINMENU));
        Stock = new Surface("PowerUpCount", Palette.Festive)
        {
            Radius = 44,
            EdgeLight = Palette.BrassEdge,
            Place = Place.Box(40, top, 1000, StockHeight),
        };
        Page.Put(Stock, Place.LeftHigh(Page.Margin + WideStock / 2, WideStock) with
        {
            Y = (Page.Margin - wideTop) / 2,
            Height = -wideTop - Page.Margin,
        });
        foreach (var type in all) counts[type] = AddCount(Stock, PowerUpKind.Of(type));
        LayStock(isUpright: false);
        Page.Turned.Add(this, () => LayStock(Page.Fills));
        var beside = Place.Fill(Page.Margin + WideStock, wideTop - 8, 0, 0);
        var packs = new Column("Content") { Least = 740, Most = 2, Widest = 1280, FillsLastRow = true };
        Page.Put(rectContent = new ScrollView("VerticalScrollView", content: packs)
        {
            Fades = true,
            Place = Place.Fill(0, top + StockHeight + 14, 0, bottom),
        }, beside);
        if (SellsOne) Page.Turned.Add(this, () => EnlargeSingle(top + StockHeight, bottom));
        Page.Add(closed = new EmptyNote("Closed", "goal-power-up", ""));
        Add(notEnoughCurrency = new NotEnoughCurrency());
        Add(video = new RewardVideo());
    }

    /// <summary>In a match it also bears the head of the screen.</summary>
    public Page Page { get; }

    /// <summary>What the player has.</summary>
    public Surface Stock { get; }

    public static PowerUpWindow? Instance => App.Current.Find<PowerUpWindow>();

    bool SellsOne => sold.GetValueOrDefault(scene) is [_];

    float SectionTall => SellsOne && !Page.Fills ? PowerUpParent.TwoRows : PowerUpParent.Tall;

    static PowerUpManager Manager => PowerUpManager.instance;

    /// <summary>Brings the packs of a kind into sight.</summary>
    public void ShowPowerUp(PowerUpType type)
    {
        var section = rectContent.Content.Children.OfType<PowerUpParent>().FirstOrDefault(section => section.powerUpType == type);
        rectContent.Offset = section == null ? 0 : -section.Y - PowerUpParent.Tall / 2;
    }

    public void ShowNotEnoughCurrency(PackCurrency argCurrencyType, int argMissingCount)
    {
        notEnoughCurrency.currencyType = argCurrencyType;
        notEnoughCurrency.missingCount = argMissingCount;
        notEnoughCurrency.Reopen();
    }

    public void SetPowerUpCount()
    {
        foreach (var (type, badge) in counts)
        {
            var before = badge.Text;
            var now = $"{PowerUpKind.Of(type).Owned}";
            badge.Text = now;
            if (before != "" && before != now) badge.ScaleTo(1.6f, 1, 0.35f, Ease.OutBack);
        }
    }

    /// <summary>The window waits for the video's end, not the cell: a newer catalogue may replace that meanwhile.</summary>
    internal void WatchVideo(Action onWatched) => video.Watch(onWatched);

    /// <summary>A near server answers between the two clicks of a double one: the second must not buy again.</summary>
    internal void Rest()
    {
        rectContent.TakesTouches = false;
        After(DoubleClick, () => rectContent.TakesTouches = true);
    }

    protected override void OnShow()
    {
        LoadSections();
        rectContent.Offset = 0;
        foreach (var badge in counts.Values) badge.Text = "";
        SetPowerUpCount();
        notEnoughCurrency.Active = false;
        Manager.OnPowerupsValueChanged.AddWhileShown(this, SetPowerUpCount);
        Manager.getPowerupsJson.Fetched.AddWhileShown(this, LoadSections);
        if (shownVersion == 0) Manager.getPowerupsJson.GetJson();
    }

    // The packs of a single kind stand in the middle of what the stock leaves free.
    void EnlargeSingle(float above, float below)
    {
        const float besideStock = Page.Margin + WideStock;
        rectContent.Zoom = Page.Fills ? SingleZoom : SingleColumnZoom;
        rectContent.Place = Page.Fills
            ? Place.At(besideStock / 2, -Page.Margin, (Page.Width - besideStock) / SingleZoom, SectionTall)
            : Place.At(0, (below - above) / 2, Page.Width / SingleColumnZoom, SectionTall);
        foreach (var section in rectContent.Content.Children) section.Height = SectionTall;
    }

    // Once for each catalogue: the server sells only at the prices of its newest.
    void LoadSections()
    {
        var catalogue = Manager.Catalogue;
        closed.Active = catalogue.version == 0;
        closed.Text = ThirdParty.Instance.IsInternetAvailable() ? Constant.strConnectingtoserver : "_The shop needs the internet";
        if (shownVersion == catalogue.version) return;
        shownVersion = catalogue.version;
        rectContent.Content.DestroyChildren();
        var book = PowerUpBook.Read();
        foreach (var type in sold.GetValueOrDefault(scene, []))
            if (catalogue.SoldOf(type).Count > 0)
                rectContent.Content.Add(new PowerUpParent(type, catalogue, book.About(type), scene, SellsOne)).Height = SectionTall;
    }

    void LayStock(bool isUpright)
    {
        foreach (var (at, type) in all.Index())
        {
            var share = (at + 0.5f) / all.Length;
            var anchor = isUpright ? new Vector2(0.5f, 1 - share) : new Vector2(share, 0.5f);
            Stock.Find($"Stock_{type}")!.Place = new(0, 0, KindWidth, StockHeight, anchor, anchor, new(0.5f));
        }
    }

    static Badge AddCount(Node stock, PowerUpKind kind)
    {
        var cell = stock.Add(new Node($"Stock_{kind.Type}"));
        cell.Add(new Image("Picture") { Picture = kind.Picture, Place = Place.Box(59, 18, 132, 132) });
        cell.Add(new Label("Name", kind.Name)
        {
            Style = Letter.Condition.Centered,
            Color = Palette.Ivory,
            Place = Place.Box(0, 152, 250, 40),
        });
        return cell.Add(new Badge("", counts: true, 48) { Name = "TxtCount", X = -59, Y = -116 });
    }
}
