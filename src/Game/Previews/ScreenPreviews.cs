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

    [Preview("kit-menu")]
    static Node Menu()
    {
        var screen = new Node("Menu");
        screen.Add(new Background());
        var column = screen.Add(new Spread());

        var head = column.Put(new Node("Head") { Place = Place.Box(0, 0, 1080, 164) });
        var player = head.Add(new PlayerPlate("BtnProfile", "Mira", 12, 0.64f));
        (player.Avatar.Picture, player.Avatar.Frame) = ("avatar-1", "frame-brass");
        head.Add(new CurrencyPill("Coins", "coin", 12450) { Place = Place.Box(486, 70, 240, 64) });
        head.Add(new CurrencyPill("Cash", "cash", 86) { Place = Place.Box(756, 70, 178, 64) });
        head.Add(new IconButton("BtnSettings", MaterialIconKind.Cog) { Place = Place.Box(956, 60, 84, 84) });

        column.Put(new HeroTile("BtnOneVsOne", "mode-1v1", "1 vs 1", "Classic match", "Win 1,000", "Play") { Place = Place.Box(40, 188, 1000, 474) });

        var large = column.Put(new Grid("Large") { Columns = 3, GapX = 24, CellHeight = 264, Place = Place.Box(40, 686, 1000, 264) });
        large.Add(new ModeTile("BtnTwoVsTwo", "2 vs 2", "mode-2v2", Palette.TileBlue));
        large.Add(new ModeTile("BtnVip", "VIP lounge", "mode-vip", Palette.TilePlum));
        var friends = large.Add(new ModeTile("BtnFriends", "Play with friends", null, Palette.TileTeal));
        friends.Add(new Avatar("Second", "avatar-2") { Ring = Palette.Ivory, Place = Place.Top(46, -98, 124, 124) });
        friends.Add(new Avatar("First", "avatar-4") { Ring = Palette.Ivory, RingWidth = 4, Place = Place.Top(-42, -110, 136, 136) });

        var small = column.Put(new Grid("Small") { Columns = 4, GapX = 20, CellHeight = 212, Place = Place.Box(40, 974, 1000, 212) });
        small.Add(new ModeTile("BtnComputer", "Vs computer", "mode-computer"));
        small.Add(new ModeTile("BtnPass", "Pass and play", "mode-pass"));
        small.Add(new ModeTile("BtnTrick", "Trick shots", "mode-trick"));
        small.Add(new ModeTile("BtnSandbox", "Sandbox", "mode-sandbox"));

        var links = column.Put(new Grid("Links") { Columns = 2, GapX = 24, CellHeight = 108, Place = Place.Box(40, 1210, 1000, 108) });
        links.Add(new LinkCard("BtnRewards", "gift", "Free rewards", "2 ready")).Add(new Badge("2") { Place = Place.TopRight(-6, -4, 44, 44) });
        links.Add(new LinkCard("BtnGoals", "goal", "Goals")).ShowProgress(0.6f, "3 / 5");

        var chests = column.Put(new Row("Chests") { Gap = 9, Place = Place.Box(34.5f, 1342, 0, 320) });
        chests.Add(new ChestSlot("Chest1")).ShowReady("chest-gold", "Open");
        chests.Add(new ChestSlot("Chest2")).ShowOpening("chest-silver", "2 h 14 m");
        chests.Add(new ChestSlot("Chest3")).ShowLocked("chest-bronze", "4 h");
        chests.Add(new ChestSlot("Chest4")).ShowEmpty("Win a match");

        screen.Add(new TabBar("Footer", 2, Tabs));
        return screen;
    }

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

    [Preview("kit-settings")]
    static Node Settings()
    {
        var screen = new Node("Settings");
        screen.Add(new Background());
        var column = screen.Add(new Node("Column") { Place = Place.Column() });
        column.Add(new Header("Settings"));

        var account = column.Add(new Surface("Account", Palette.PanelChosen) { Radius = 44, EdgeLight = Palette.BrightLight, Place = Place.Box(40, 168, 1000, 176) });
        account.Add(new Avatar("Avatar", "avatar-1") { Frame = "frame-brass", Place = Place.Left(104, 0, 132, 132) });
        account.Add(new Label("Name", "Mira") { Style = Letter.AccountName, Color = Palette.Ivory, Place = Place.Box(196, 42, 480, 48) });
        account.Add(new Label("State", "Guest, only on this device") { Style = Letter.SmallBody, Color = Palette.OnPlate, Place = Place.Box(196, 92, 480, 44) });
        account.Add(new PrimaryButton("BtnSignIn", "Sign in") { TextSize = 38, Place = Place.Right(-164, 0, 256, 96) });

        column.Add(new GroupTitle("Sound and play", 428));
        column.Add(new RowPanel("Play",
            new SwitchRow("Music", MaterialIconKind.MusicNote, "Music", true),
            new SwitchRow("Sounds", MaterialIconKind.VolumeHigh, "Sounds", true),
            new SwitchRow("Vibration", MaterialIconKind.Vibrate, "Vibration", false),
            new SwitchRow("Chat", MaterialIconKind.Message, "Chat", true),
            new SettingRow("Language", MaterialIconKind.Earth, "Language", "English"))
        { Place = Place.Box(40, 456, 1000, 0) });

        column.Add(new GroupTitle("Help", 1124));
        column.Add(new RowPanel("Help",
            new SettingRow("Rules", MaterialIconKind.BookOpenVariant, "Rules"),
            new SettingRow("Tutorial", MaterialIconKind.School, "Tutorial"),
            new SettingRow("Support", MaterialIconKind.Email, "Write to support"),
            new SettingRow("Privacy", MaterialIconKind.Shield, "Privacy"))
        { Place = Place.Box(40, 1152, 1000, 0) });

        column.Add(new TextButton("BtnDelete", "Delete account") { Place = Place.Box(44, 1645, 400, 84) });
        column.Add(new Label("Version", "Version 1.0") { Style = Letter.Caption.Right, Color = Palette.Hint, Place = Place.Box(636, 1665, 400, 44) });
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
