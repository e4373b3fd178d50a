using Material.Icons;

namespace Strivane.Game.Modes.Offline;

/// <summary>Sets up a match against the computer: the game, the computer's level, and the player's colour.</summary>
public sealed partial class GameTypeSelection : MenuPanel
{
    static readonly (string Name, string Words)[] levels =
    [
        ("_Easy", "_Easy says"),
        ("_Medium", "_Medium says"),
        ("_Hard", "_Hard says"),
        ("_Master", "_Master says"),
    ];

    readonly SpeechBubble words;
    readonly AnswerCard btnBalckAndWhite, btnfreestyle, btnwhite, btnblack;
    readonly AnswerCard[] btnAI;
    readonly Label lastTitle, txtFree;

    public GameTypeSelection()
    {
        var column = Add(new Spread(tabs: true) { Widest = 2000 });
        column.Put(new Header("_Vs computer", purse: true));
        var head = column.Put(new Node("Head") { Place = Place.Box(0, 0, 1080, 540) }, Page.Half(right: false), share: 0);
        head.Add(new Box("Light") { Fill = Palette.TealGlow, Place = Place.Box(-120, 10, 840, 660) });
        var computer = head.Add(new Image("Computer") { Picture = "mode-computer" });
        head.Add(words = new SpeechBubble(levels[1].Words, Tail.Left, 0.486f));
        column.Turned.Add(this, () =>
        {
            Stand(computer, column.Fills);
            foreach (var points in btnfreestyle!.All().OfType<Badge>()) points.Zoom = column.Fills ? 1.2f : 1;
        });
        Stand(computer, isWide: false);

        var game = Group(column, "GameType", "_Game", 578, 352, wide: 248, 2);
        var games = new ToggleGroup();
        btnBalckAndWhite = Answer(game, games, "BtnBlackWhite", Place.Box(40, 56, 488, 296)).Say("_Black and white", " ");
        btnfreestyle = Answer(game, games, "BtnFreeStyle", Place.Box(552, 56, 488, 296)).Say("_Free style", "_Every puck gives points");
        AddPuck(btnBalckAndWhite, "puck-white", 130, 50, 108);
        AddPuck(btnBalckAndWhite, "puck-black", 250, 50, 108);
        AddPuck(btnfreestyle, "puck-black", 80, 56, 96, "10");
        AddPuck(btnfreestyle, "puck-white", 196, 56, 96, "20");
        AddPuck(btnfreestyle, "puck-queen", 312, 56, 96, "50");
        var btnInfo = game.Add(new IconButton("BtnInfo", MaterialIconKind.HelpCircleOutline) { Place = Place.Box(956, -56, 84, 84) });

        var layout = Group(column, "AIType", "_Level", 990, 236, wide: -50);
        var chosen = new ToggleGroup();
        btnAI = [.. levels.Select((level, i) => Answer(layout, chosen, $"btn{i + 1}", Place.Box(40 + 255 * i, 56, 235, 180)))];
        for (var i = 0; i < btnAI.Length; i++)
        {
            btnAI[i].Say(levels[i].Name);
            btnAI[i].Content.Add(new Stars("Stars", i + 1, 4, 42, 42) { Place = Place.Top(0, -57, 168, 42) });
        }

        var color = Group(column, "SelectColor", "_Your colour", 1286, 192, wide: -276);
        lastTitle = color.FindDown<GroupTitle>()!;
        var colors = new ToggleGroup();
        btnwhite = Color(color, colors, "btn_White", 40, "puck-white", "_White, begins");
        btnblack = Color(color, colors, "btn_Black", 552, "puck-black", "_Black");
        txtFree = color.Add(new Well("btn_freeStyle") { Radius = 36, Place = Place.Box(40, 56, 1000, 136) })
            .Add(new Label("Text") { Style = Letter.Title.Centered, Color = Palette.Ivory });

        var btnPlay = new PrimaryButton("btn_Play", "_Play") { Breathes = true, Sign = MaterialIconKind.Play, TextSize = 52 };
        btnPlay.Place = Place.Box(40, 1566, 1000, 128);
        column.Put(btnPlay, Page.Cell(1, 2).Amid(-462, 118), grows: true);
        column.Put(new Node("Bottom") { Place = Place.Box(0, 1920, 1080, 0) }, 0);

        btnInfo.Clicked.Add(this, OnClickTypeInfo);
        btnPlay.Clicked.Add(this, OnClickPlay);
        btnBalckAndWhite.Clicked.Add(this, onClickBW);
        btnfreestyle.Clicked.Add(this, onClickFreestyle);
        btnwhite.Clicked.Add(this, onclickWhite);
        btnblack.Clicked.Add(this, onclickBlack);
        for (var i = 0; i < btnAI.Length; i++)
        {
            var level = i + 1;
            btnAI[i].Clicked.Add(this, () => OnClickAIType(level));
        }
    }

    protected override void OnShow()
    {
        LoadAITypeView();
        // Another match may have changed the hub's colour since this panel was last shown.
        if (btnblack.On) onclickBlack();
        else onclickWhite();
        if (App.Settings.GetInt(Constant.prefasGameTypeCOM) == 1) onClickFreestyle();
        else onClickBW();
        Navigator.DisplayEntryAnimation(AnimationType.LEFTENTRY);
    }

    void onClickBW() => Choose(GameType.blackAndWhite);
    void onClickFreestyle() => Choose(GameType.freeStyle);

    void Choose(string gameType)
    {
        var isFree = gameType == GameType.freeStyle;
        Hub.gameType = gameType;
        App.Settings.Set(Constant.prefasGameTypeCOM, isFree ? 1 : 0);
        (isFree ? btnfreestyle : btnBalckAndWhite).On = true;
        btnwhite.Active = !isFree;
        btnblack.Active = !isFree;
        txtFree.Parent!.Active = isFree;
        lastTitle.Text = isFree ? "_The goal" : "_Your colour";
    }

    void onclickWhite() => Choose(btnwhite, Constant.strHead);
    void onclickBlack() => Choose(btnblack, Constant.strTail);

    void Choose(AnswerCard color, string toss)
    {
        color.On = true;
        Hub.String_Toss = toss;
        Tell();
    }

    void OnClickAIType(int level)
    {
        GameProperties.ComputerLevel = level;
        LoadAITypeView();
    }

    /// <summary>Shows the stored level. One that can't be chosen here leaves the number of pucks as it is.</summary>
    void LoadAITypeView()
    {
        var level = GameProperties.ComputerLevel;
        for (var i = 0; i < btnAI.Length; i++) btnAI[i].On = i + 1 == level;
        if (level < 1 || level > btnAI.Length) return;
        Hub.puckCountOfVSComputer = level == 1 ? 6 : 9;
        words.Text = levels[level - 1].Words;
        Tell();
    }

    /// <summary>Writes what the answers mean for the match: how many pucks there are, how many points win, and who begins.</summary>
    void Tell()
    {
        // The older match has nine pucks at every level, and draws who begins in free style.
        var isOlder = Hub._CodeBase == CodeBase.Legacy;
        var isShort = Hub.puckCountOfVSComputer == 6 && !isOlder;
        btnBalckAndWhite.Content.Find<Label>("Line")!.Text = isShort ? "_Your six and the queen" : "_Your nine and the queen";
        txtFree.SetTerm(GoalOfFreeStyle(isOlder), isShort ? "120" : "170");
    }

    static string GoalOfFreeStyle(bool isOlder)
    {
        if (isOlder) return "_{0} points win, and chance picks who begins";
        return Hub.String_Toss == Constant.strHead ? "_{0} points win, and you begin" : "_{0} points win, and the computer begins";
    }

    static void OnClickPlay() => Canvas.OnClickPlay();

    static void OnClickTypeInfo() => Canvas.panelTypeInfo.Active = true;

    protected override void OnBackKey() => Canvas.LeaveSetup(State);

    // The computer speaks beside itself, or in a wide window over its head.
    void Stand(Node computer, bool isWide)
    {
        computer.Place = isWide ? Place.At(0, -80, 860, 573) : Place.Box(60, 186, 468, 312);
        words.Place = isWide ? Place.At(0, 330, 560, 160) : Place.Box(548, 262, 460, 132);
        words.Tail = isWide ? Tail.Down : Tail.Left;
        words.TailAt = isWide ? 0.5f : 0.486f;
    }

    static Node Group(Spread column, string name, string title, float top, float height, float wide, float share = 1)
    {
        var place = AroundMargins(Page.Cell(1, 2).Amid(wide, 0.92f * height));
        var group = column.Put(new Node(name) { Place = Place.Box(0, top, 1080, height) }, place, grows: true, share);
        group.Add(new GroupTitle(title, 28));
        return group;
    }

    static AnswerCard Answer(Node question, ToggleGroup group, string name, Place place) =>
        question.Add(new AnswerCard(name, group) { Place = place });

    static AnswerCard Color(Node question, ToggleGroup group, string name, float left, string puck, string text)
    {
        var card = Answer(question, group, name, Place.Box(left, 56, 488, 136));
        AddPuck(card, puck, 44, 22, 88);
        card.Content.Add(new Label("Text", text) { Style = Letter.Title, Color = Palette.Ivory, Place = Place.Fill(156, 0, 24, 0) });
        return card;
    }

    static void AddPuck(AnswerCard card, string picture, float left, float top, float size, string points = "")
    {
        var puck = card.Content.Add(new PuckPicture(picture) { Place = Place.Box(left, top, size, size) });
        if (points.Length > 0) puck.Add(new Badge(points, counts: true, height: 38) { Place = Place.TopLeft(84, -88, 38, 38) });
    }

    // The place for a group that is drawn as wide as the column, so that what lies within its margins fills the given one.
    static Place AroundMargins(Place place)
    {
        const float wider = App.ColumnWidth / (App.ColumnWidth - 2 * Page.Margin);
        var middle = (place.AnchorMin.X + place.AnchorMax.X) / 2;
        var half = wider * (place.AnchorMax.X - place.AnchorMin.X) / 2;
        return place with
        {
            Width = wider * place.Width,
            AnchorMin = place.AnchorMin with { X = middle - half },
            AnchorMax = place.AnchorMax with { X = middle + half },
        };
    }
}
