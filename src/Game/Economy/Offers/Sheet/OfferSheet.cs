/*
 * Lays out an offer or a bought pack as one column: stage, tiles for amounts, tiles for items,
 * then a line, a clock and the buttons. Show rebuilds the first three from Goods, while the rest
 * is made once in the constructor and survives. Line and TimeLeft stay hidden until they get a
 * text. After a purchase, Fly sends coins and cash out from the amounts row, and Collect does the
 * same but holds the buttons and calls back when the flights are over.
 */
using Material.Icons;

namespace Strivane.Game;

/// <summary>The one layout of all offers, before and after buying: a stage, amounts, items, a line, and the buttons.</summary>
public sealed class OfferSheet : Popup
{
    public const float Wide = 824;

    const float Gap = 20, FlightTime = 1;

    readonly Column goods;
    readonly Label line;
    readonly Figure clock;
    readonly ButtonRow buttons;
    Node? stage;

    public OfferSheet(string title, params PushButton[] actions) : base("Panel", title, ribbonHeight: 128)
    {
        Body.Gap = 28;
        Body.Add(goods = new Column("Goods") { Gap = Gap, Place = Place.TopWide(0, 0) });
        Body.Add(line = new Label("TxtLine")
        {
            Style = Letter.Value.Centered.Wrapped,
            Color = Palette.Muted,
            Grows = true,
            Active = false,
            Place = Place.TopWide(0, 0),
        });
        Body.Add(clock = new Figure("TextTime", MaterialIconKind.ClockOutline, Letter.Toast, Palette.Ivory)
        {
            Active = false,
            Place = Place.At(0, 0, 0, 44),
        });
        Body.Add(buttons = new ButtonRow(actions) { Even = false, Place = Place.TopWide(0, 136) });
    }

    /// <summary>
    /// Setting "" hides the label as well, so an unused line shows nothing.
    /// </summary>
    public string Line
    {
        get => line.Text;
        set
        {
            line.Text = value;
            line.Active = value != "";
        }
    }
    public string TimeLeft
    {
        get => clock.Text;
        set
        {
            clock.Text = value;
            clock.Active = value != "";
        }
    }

    /// <summary>The picture on the stage.</summary>
    public Node? Hero => stage?.Find("ImgIcon") ?? stage?.FindDown<ItemPicture>();

    /// <param name="ownStage">Takes the place of the goods' picture.</param>
    public void Show(Goods shown, Node? ownStage = null)
    {
        // The old stage is a child of this column and is destroyed with the rows. A caller that
        // brings its own stage therefore has to pass a new one for each call.
        goods.DestroyChildren();
        stage = goods.Add(ownStage ?? Stage(shown));
        AddTiles("Top", 200, [.. shown.Amounts.Select(AmountTile)]);
        AddTiles("Bottom", 244, [.. shown.Items.Select(ItemTile)]);
    }

    /// <summary>Lets what the profile holds already fly from here into the purse.</summary>
    public void Fly(int coins, int cash)
    {
        // The "Top" row is there only if the goods had amounts; otherwise the flight starts from
        // the middle of the sheet.
        if (coins > 0 || cash > 0) CoinAnimator.Instance.FlyReward((goods.Find("Top") ?? this).CanvasMiddle, coins, cash);
    }

    /// <summary>The same, and waits a second for each currency. Meanwhile the buttons rest, and a second call does nothing.</summary>
    public void Collect(StoreData grant, Action done)
    {
        // A resting button means that a collection is under way. This relies on nothing else
        // switching these buttons off, as one disabled button is enough to make Collect return
        // without calling done.
        if (!buttons.Children.OfType<Button>().All(static button => button.Interactable)) return;
        Rest(true);
        Fly(grant.earnedCoins, grant.earnedCash);
        // Math.Sign counts each currency once, whatever its size: 500 coins and no cash wait 1
        // second, 500 coins and 20 cash wait 2, and an empty grant waits 0.
        After(FlightTime * (Math.Sign(grant.earnedCoins) + Math.Sign(grant.earnedCash)), () =>
        {
            // The buttons work again before done runs, so done may close the sheet or start
            // another collection.
            Rest(false);
            done();
        });
    }

    void Rest(bool rests)
    {
        foreach (var button in buttons.Children.OfType<Button>()) button.Interactable = !rests;
    }

    /// <summary>
    /// The default stage, with a seal in the corner if there is a deal. The sign picks the word and
    /// is dropped from the number: 50 reads "50%" with "_more", -50 reads "50%" with "_off", and 0
    /// has no seal.
    /// </summary>
    static Surface Stage(Goods shown)
    {
        var stage = new Surface("Stage", Palette.Festive)
        {
            Radius = 40,
            EdgeLight = Palette.BrassEdge,
            Shadow = Palette.Low,
            Place = Place.TopWide(0, 400),
        };
        stage.Add(new Box("Glow") { Fill = Palette.LampLight, Place = Place.At(0, 0, 700, 400) });
        stage.Add(new Image("ImgIcon") { Picture = shown.Picture, Place = Place.At(0, 0, 440, 360) });
        if (shown.Deal == 0) return stage;
        var seal = new DiscountSeal($"{Math.Abs(shown.Deal)}%", shown.Deal > 0 ? "_more" : "_off");
        stage.Add(seal).Place = Place.TopRight(-118, -114, 190, 190);
        return stage;
    }

    /// <summary>
    /// Puts the tiles side by side in a single row, with as many columns as tiles. With no tiles it
    /// adds no row at all, so the column leaves no gap, and Fly finds no "Top".
    /// </summary>
    void AddTiles(string name, float height, Node[] tiles)
    {
        if (tiles.Length == 0) return;
        var row = goods.Add(new Grid(name)
        {
            Columns = tiles.Length,
            GapX = Gap,
            CellHeight = height,
            Place = Place.At(0, 0, Wide, height),
        });
        foreach (var tile in tiles) row.Add(tile);
    }

    static Node AmountTile(Share share)
    {
        var tile = new Well(share.Name, 0.62f) { Radius = 36 };
        var row = tile.Add(new Row("Row") { Gap = 20, Place = Place.At(0, 0, 0, 200) });
        row.Add(new Image("Picture") { Picture = share.Picture, Place = Place.At(0, 0, 116, 116) });
        // Made before its column, because the column's width comes from the width of this text. It
        // is kept between 110 and 620: a text 300 wide gives 300, one of 60 gives 110, and one of
        // 900 gives 620.
        var value = new Label("TxtValue", share.Text)
        {
            Style = Letter.ItemTitle,
            Color = share.Color,
            SnugTo = 620,
            Place = Place.At(0, 0, 0, 62),
        };
        var lines = row.Add(new Column("Lines") { Across = 0, Place = Place.At(0, 0, Math.Clamp(value.NaturalWidth, 110, 620), 0) });
        lines.Add(value);
        // Inserted at 0 so that the struck regular amount stands above the new one. Share leaves
        // Regular empty when there is no gain in percent.
        if (share.Regular != "") lines.Insert(0, new StruckLabel("TxtRemoved", share.Regular, 29));
        lines.Add(new Label("TxtCaption", share.Caption)
        {
            Style = Letter.Caption,
            Color = Palette.Muted,
            SnugTo = 400,
            Place = Place.At(0, 0, 0, 36),
        });
        if (share.More > 0) tile.Add(new Badge($"+{share.More}%", height: 48) { Name = "ImgDiscount", X = -64, Y = -4 });
        return tile;
    }

    static Node ItemTile(Share share)
    {
        var tile = new Well(share.Name, 0.62f) { Radius = 36 };
        tile.Add(new Label("TxtName", share.Text)
        {
            Style = Letter.CardTitle.Centered,
            Color = Palette.Ivory,
            Place = Place.TopWide(-168, 42, 6),
        });
        tile.Add(new Label("TxtCaption", share.Caption)
        {
            Style = Letter.Reason.Centered,
            Color = Palette.Muted,
            Place = Place.TopWide(-206, 34, 12),
        });
        tile.Add(new Image("Picture") { Picture = share.Picture, Place = Place.Top(0, -80, 150, 120) });
        return tile;
    }
}
