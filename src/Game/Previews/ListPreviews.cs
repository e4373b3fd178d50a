/*
 * Builds sample screens from the game's controls, with fixed names and texts in place of live
 * data. Gallery finds each marked method by reflection and calls it without arguments, so such a
 * method has to stay static, take no parameters and return the root node of its screen. Each one
 * starts from a new node with a background and adds its controls in order; nothing is shared
 * between the screens but the Friends table, which is only read.
 */
using Material.Icons;

namespace Strivane.Game;

/// <summary>Lists, answers, and what lies over a screen.</summary>
static class ListPreviews
{
    /// <summary>
    /// The order counts: Fill picks ring and button by position, so the three who are online come
    /// first and the one in a match fourth.
    /// </summary>
    static readonly (string Name, int Avatar, string About)[] Friends =
    [
        ("Leela", 3, "Online"), ("Yuna", 12, "Online"), ("Dev", 4, "Online"),
        ("Tomas", 13, "In a match"), ("Harpreet", 5, "2 hours ago"), ("Sami", 6, "Yesterday"),
        ("Ellie", 7, "3 days ago"), ("Nia", 8, "5 days ago"), ("Luca", 9, "Last week"), ("Amina", 10, "Last week"),
    ];

    [Preview("kit-friends")]
    static Node People()
    {
        var screen = new Node("Friends");
        screen.Add(new Background());
        var column = screen.Add(new Node("Column") { Place = Place.Column() });
        column.Add(new Header("Friends"));
        column.Add(new InputField("Search", "Search by name", MaterialIconKind.Magnify) { Place = Place.Box(40, 172, 1000, 96) });
        // The list makes its rows with the factory and has Fill write an item into them; Items has
        // to match the length of Friends, which Fill indexes without a check. The top edge at 288
        // leaves 20 below the search field, which ends at 172 + 96 = 268.
        column.Add(new ListView<PersonRow>("List", () => new PersonRow("Person", "Challenge"), Fill)
        {
            CellHeight = 132,
            Padding = 12,
            Fades = true,
            Items = Friends.Length,
            Place = Place.Fill(40, 288, 40, 252),
        });
        column.Add(new PrimaryButton("BtnInvite", "Invite a friend")
        {
            Sign = MaterialIconKind.AccountPlus,
            Place = Place.Bottom(0, 154, 1000, 148),
        });
        return screen;

        static void Fill(PersonRow row, int item)
        {
            var (name, avatar, about) = Friends[item];
            row.Avatar.Picture = $"avatar-{avatar}";
            // Items 0 to 2 get a teal ring, item 3 an amber one, the rest none. The declared
            // nullable type is what lets the last arm give null.
            SkiaSharp.SKColor? ring = item switch
            {
                < 3 => Palette.TealLine,
                3 => Palette.AmberLine,
                _ => null,
            };
            // The same limit as for the teal ring: Dev, item 2, is free, while Tomas, item 3, is
            // not.
            row.Show(name, about, ring, free: item < 3);
        }
    }

    /// <summary>
    /// The counterpart of the friends list when there is nobody to show; the invite button is
    /// handed to the note instead of being added to the screen.
    /// </summary>
    [Preview("kit-empty")]
    static Node Nobody()
    {
        var screen = new Node("Friends");
        screen.Add(new Background());
        screen.Add(new EmptyNote("Empty", "empty-friends", "Nobody here yet", new PrimaryButton("BtnInvite", "Invite a friend")));
        return screen;
    }

    /// <summary>
    /// The boxes of the sections are given from the top of the screen, those of the cards from the
    /// top of their section. In both groups the cards end where the section does: 62 + 296 = 358
    /// and 62 + 180 = 242, so a taller card needs a taller section.
    /// </summary>
    [Preview("kit-setup")]
    static Node Answers()
    {
        var screen = new Node("Setup");
        screen.Add(new Background());
        var column = screen.Add(new Spread());
        column.Put(new Header("Vs computer") { Place = Place.Box(0, 44, 1080, 84) }, share: 0);
        var opponent = column.Put(new Node("Opponent") { Place = Place.Box(0, 186, 1080, 312) }, share: 0);
        opponent.Add(new Image("Picture") { Picture = "mode-computer", Place = Place.Box(60, 0, 468, 312) });
        opponent.Add(new SpeechBubble("I have practised.\nA little.", Tail.Left, 0.4f) { Place = Place.Box(548, 76, 460, 132) });

        var game = column.Put(new Node("Game") { Place = Place.Box(0, 572, 1080, 358) }, share: 2);
        game.Add(new GroupTitle("Game", 34));
        // The two kinds of game share this group and the levels below have their own, so that
        // choosing a level leaves the kind of game alone.
        var kinds = new ToggleGroup();
        var classic = game.Add(new AnswerCard("Classic", kinds)
        {
            On = true,
            Place = Place.Box(40, 62, 488, 296),
        }.Say("Black and white", "Your nine and the queen"));
        // Two pucks of 108 with their left edges 120 apart take up 228, which leaves 130 on either
        // side of a card 488 wide; the single queen is centred in the same way at 190.
        classic.Content.Add(new Image("White") { Picture = "puck-white", Place = Place.Box(130, 50, 108, 108) });
        classic.Content.Add(new Image("Black") { Picture = "puck-black", Place = Place.Box(250, 50, 108, 108) });
        var free = new AnswerCard("Free", kinds) { Place = Place.Box(552, 62, 488, 296) };
        game.Add(free.Say("Free style", "Every puck gives points"));
        free.Content.Add(new Image("Queen") { Picture = "puck-queen", Place = Place.Box(190, 50, 108, 108) });

        var level = column.Put(new Node("Level") { Place = Place.Box(0, 984, 1080, 242) });
        level.Add(new GroupTitle("Level", 34));
        var levels = new ToggleGroup();
        string[] names = ["Easy", "Medium", "Hard", "Master"];
        // Cards of 235 at steps of 255 stand at 40, 295, 550 and 805; the last ends at 1040 and
        // keeps the margin of 40, so a fifth name would not fit. The second, Medium, starts
        // chosen.
        for (var i = 0; i < names.Length; i++)
        {
            var card = level.Add(new AnswerCard(names[i], levels)
            {
                On = i == 1,
                Place = Place.Box(40 + 255 * i, 62, 235, 180),
            }.Say(names[i]));
            // The number of stars follows the position, from one of four for Easy to four of four
            // for Master, so the names have to stay in rising order.
            card.Content.Add(new Stars("Stars", i + 1, 4, 42, 42) { Place = Place.Top(0, -57, 168, 42) });
        }
        column.Put(new PrimaryButton("BtnPlay", "Play") { Sign = MaterialIconKind.Play, Place = Place.Box(40, 1692, 1000, 148) });
        return screen;
    }

    [Preview("kit-popover")]
    static Node MenuOfAMatch()
    {
        var screen = new Node("Match");
        screen.Add(new Background());
        var control = screen.Add(new IconButton("BtnSettings", MaterialIconKind.Cog) { Place = Place.TopRight(-88, -124, 96, 96) });
        // The popover is given the button it belongs to, so that button has to be built first.
        var popover = screen.Add(new Popover("Menu", control));
        popover.Rows.Add(new SwitchRow("Music", MaterialIconKind.MusicNote, "Music", true) { Height = 108 });
        popover.Rows.Add(new SwitchRow("Sounds", MaterialIconKind.VolumeHigh, "Sounds", true) { Height = 108 });
        popover.Rows.Add(new SwitchRow("Vibration", MaterialIconKind.Vibrate, "Vibration", false) { Height = 108 });
        // An empty row 20 high sets the button for leaving apart from the switches.
        popover.Rows.Add(new Node("Gap") { Place = Place.TopWide(0, 20) });
        popover.Rows.Add(new QuietButton("BtnLeave", "Leave match")
        {
            Sign = MaterialIconKind.Logout,
            TextSize = 34,
            Place = Place.TopWide(0, 96, 36),
        });
        return screen;
    }

    [Preview("kit-tray")]
    static Node Chat()
    {
        var screen = new Node("Match");
        screen.Add(new Background());
        var news = screen.Add(new Notification("News", "avatar-3", "Leela challenges you", "1 vs 1"));
        news.Buttons.Add(new IconButton("BtnAccept", MaterialIconKind.Check, Palette.Secondary) { Place = Place.At(0, 0, 96, 96) });
        var tray = screen.Add(new Tray("Chat", 594, veil: false));
        // Three columns in 1000 with two gaps of 16 make cells of about 322. Six lines fill two
        // rows, which end at 44 + 84 + 14 + 84 = 226, above the drop-down at 270; a seventh line
        // would start a third row that reaches to 324 and runs into it.
        var lines = tray.Content.Add(new Grid("Lines")
        {
            Columns = 3,
            GapX = 16,
            GapY = 14,
            CellHeight = 84,
            Place = Place.Box(40, 44, 1000, 0),
        });
        // Each line is the name of its button as well as its text.
        foreach (var line in new[] { "Good luck!", "Nice shot!", "Well played!", "Thank you!", "Oops…", "One more?" })
            lines.Add(new QuietButton(line, line) { TextSize = 31 });
        tray.Content.Add(new DropDown("Language", "English", "Deutsch") { Place = Place.Box(40, 270, 488, 96) });
        return screen;
    }

    [Preview("kit-lobby")]
    static Node Lobby()
    {
        var screen = new Node("Lobby");
        screen.Add(new Background());
        screen.Add(new Node("Column") { Place = Place.Column() }).Add(new Header("1 vs 1"));
        // Added to the screen itself and not to the column, which holds just the header here. A
        // card 720 wide leaves 360 of the carousel's 1080.
        var carousel = screen.Add(new Carousel("Tables") { Place = Place.At(0, 0, 1080, 1400) });
        foreach (var (name, picture) in new[] { ("Garden court", "lobby-1"), ("Lantern court", "lobby-2"), ("Night terrace", "lobby-3") })
        {
            var card = carousel.AddCard(new Surface(name)
            {
                Radius = 56,
                EdgeLight = Palette.BrightLight,
                Place = Place.Left(0, 0, 720, 1300),
            });
            card.Add(new Image("Picture") { Picture = picture, Fit = Fit.Cover, Place = Place.Top(0, -292, 640, 420) });
            card.Add(new Label("Title", name)
            {
                Style = Letter.ItemTitle.Centered,
                Color = Palette.Ivory,
                Place = Place.TopWide(-600, 70, 40),
            });
            card.Add(new PrimaryButton("BtnPlay", "Play") { Sign = MaterialIconKind.Play, Place = Place.Bottom(0, 112, 624, 128) });
        }
        carousel.Page = 1;
        return screen;
    }
}
