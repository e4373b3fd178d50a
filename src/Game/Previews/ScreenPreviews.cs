using Material.Icons;

namespace Strivane.Game;

/// <summary>Whole screens made of nothing but the kit: they show how one is composed.</summary>
static class ScreenPreviews
{
    static readonly Tab[] Tabs =
    [
        new("BtnEquipment", "Equipment", (Picture)"glyph-striker"),
        new("BtnFriends", "Friends", MaterialIconKind.AccountMultiple),
        new("BtnHome", "Home", MaterialIconKind.Home),
        new("BtnMore", "More", MaterialIconKind.Apps),
        new("BtnStore", "Store", MaterialIconKind.Store),
    ];

    [Preview("kit-cards")]
    static Node Cards()
    {
        var screen = new Node("Equipment");
        screen.Add(new Background());
        var column = screen.Add(new Node("Column") { Place = Place.Column() });
        var header = column.Add(new Header("Equipment", back: false));
        header.AddRight(new CurrencyPill("Coins", "coin", 12450, 262));
        header.AddRight(new CurrencyPill("Cash", "cash", 86, 218));
        var pages = column.Add(new SegmentedSwitch("Pages", "Strikers", "Pucks", "Boards", "Frames") { Place = Place.Box(40, 164, 1000, 88) });
        pages[2].Add(new Badge("1", height: 36) { Place = Place.TopRight(-60, -22, 36, 36) });

        var stage = column.Add(new ItemStage("Stage", "striker-marigold", "Marigold") { Place = Place.Box(40, 284, 1000, 376) });
        stage.ShowState("In use");
        stage.AddValue("Power", 6);
        stage.AddValue("Aim", 4);
        stage.AddValue("Time", 3);
        stage.AddButton(new PrimaryButton("BtnUpgrade", "Upgrade") { TextSize = 36 }).ShowPrice("coin", "500");

        var cards = column.Add(new Grid("Cards") { Columns = 3, GapX = 24, GapY = 22, CellHeight = 322, Place = Place.Box(40, 686, 1000, 0) });
        cards.Add(new ItemCard("Card1", "striker-marigold", "Marigold")).ShowInUse("In use");
        cards.Add(new ItemCard("Card2", "striker-star", "Star")).ShowOwned("Use");
        cards.Add(new ItemCard("Card3", "striker-peacock", "Peacock")).ShowOwned("Use");
        cards.Add(new ItemCard("Card4", "striker-lotus", "Lotus")).ShowPrice("coin", "2,500");
        cards.Add(new ItemCard("Card5", "striker-night", "Night")).ShowPrice("coin", "4,000");
        cards.Add(new ItemCard("Card6", "striker-jade", "Jade")).ShowPrice("cash", "40");
        cards.Add(new ItemCard("Card7", "striker-ebony", "Ebony")).ShowLocked("Level 15");
        cards.Add(new ItemCard("Card8", "striker-fan", "Fan")).ShowLocked("Level 18");
        cards.Add(new ItemCard("Card9", "striker-wave", "River")).ShowLocked("Level 20");

        screen.Add(new TabBar("Footer", 0, Tabs));
        return screen;
    }

    [Preview("kit-quit")]
    static Node Quit()
    {
        var screen = new Node("Quit");
        screen.Add(new Background());
        screen.Add(new Dim());
        var popup = screen.Add(new Popup("Popup", "Leave the match?", Popup.Question));
        var entry = popup.Body.Add(new Well("Entry", 0.62f) { Place = Place.TopWide(0, 184) });
        var amount = entry.Add(new Row("Amount") { Gap = 20, Place = Place.At(0, 0, 0, 96) });
        amount.Add(new Image("Coin") { Picture = "coin", Place = Place.At(0, 0, 96, 96) });
        amount.Add(new Label("Text", "500") { Style = Letter.Amount, Color = Palette.Coins, SnugTo = 400, Place = Place.At(0, 0, 0, 96) });
        popup.Say("Your entry goes to Kabir.", "You are one puck ahead.");
        popup.Body.Add(new ButtonRow(new QuietButton("BtnLeave", "Leave"), new PrimaryButton("BtnStay", "Stay")));
        return screen;
    }
}
