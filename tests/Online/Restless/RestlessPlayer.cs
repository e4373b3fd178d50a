/*
 * Drives one game as a person at its screen would. With every step of the world, Move either lets
 * the Hand act or resumes the gesture in progress, an iterator whose numbers say how many steps to
 * pause. Once a gesture has run out, Choose looks at what is shown and picks the next one, which
 * Move starts in the same step. Each player draws from a Random of his own, while habits, room
 * code, link and faults are shared with the others through the Evening.
 */
using System.Numerics;
using System.Text.RegularExpressions;

namespace Strivane.Game.Tests;

/// <summary>Sits at one game and never keeps still. He knows only what is on the screen, and likes best what he has tapped least.</summary>
sealed partial class RestlessPlayer
{
    /// <summary>
    /// TextFor types one of these into every fourth field or so. Look then forgives a raw label
    /// that contains one of more than four characters, such as "{0} {".
    /// </summary>
    static readonly string[] oddTexts =
    [
        "", " ", "a", "Good game", "12345678", "-1", "1e99", "<b>bold</i>", "{0} {", "_Play", "'; DROP TABLE --", "\"\\",
        "مرحبا 12", "नमस्ते", "😀👍🏽",
        "line\nbreak", new('W', 300),
    ];

    /// <summary>Nobody lets a friend wait, whatever he is doing.</summary>
    static readonly HashSet<string> invitations = ["BtnRequestAccepted", "PlayButton", "BtnChallengeAccept", "BtnLeave"];

    readonly Evening evening;
    readonly Random random;
    readonly Gestures gestures;
    readonly LanguageType language;
    Hand hand;
    readonly Queue<string> lately = [];
    /// <summary>
    /// Null between two gestures. The steps run lazily, so a gesture sees the screen as it is when
    /// Move resumes it.
    /// </summary>
    IEnumerator<int>? gesture;
    /// <summary>
    /// Key and place of the last pick, kept until the next one so that Habits.Arrive learns where
    /// that control has led.
    /// </summary>
    string? lastControl;
    string lastPlace = "";
    /// <summary>
    /// Steps of the world, not seconds, until the gesture is resumed.
    /// </summary>
    int pause;
    double backAt;

    /// <summary>
    /// The fields that Prepare reads, random and language among them, are set before Enter is given
    /// it; gestures and hand need the Game that Enter returns. The order of the draws decides what
    /// a seed replays.
    /// </summary>
    public RestlessPlayer(Evening evening, Role role, int seed)
    {
        this.evening = evening;
        Role = role;
        random = new(seed);
        // Half of the players get English outright; the others draw from all languages, English
        // included.
        language = random.Next(2) == 0 ? LanguageType.EN : random.GetItems(Enum.GetValues<LanguageType>(), 1)[0];
        Game = role.Enter(evening.World, Prepare);
        Game.FrameRate = role.FrameRate;
        gestures = new(Game, random);
        hand = NewHand();
    }

    public Role Role { get; }
    public TestGame Game { get; }
    /// <summary>
    /// In seconds of the world, set by Restart; 0 until the first one.
    /// </summary>
    public double StartedAt { get; private set; }
    public Mood Mood { get; set; }

    /// <summary>The ends of the paths of the controls that he is after, as when friends have agreed to meet.</summary>
    public string[] Wishes { get; set; } = [];

    public bool IsAtPlay => Game is { Running: true, Minimised: false };

    /// <summary>The main screen is open, and nothing lies over it.</summary>
    public bool IsHome => IsAtPlay && Game.IsInMenu && Place == nameof(MainMenuUIPanelState.MainMenuScreen)
        && !Game.App.Get<LoadUnloadOnlineModePannel>().inTransition
        && Game.Shown("btn_Settings") is { } settings && Game.TouchedAt(Game.Middle(settings)) == settings;

    /// <summary>The scene or the panel, and the popup over it.</summary>
    public string Place
    {
        // In the menu this is the state of the panel, elsewhere the active scene. An active popup
        // is appended after a plus sign, so IsHome and IsWaitingForOthers, which compare with a
        // bare panel name, are false while one is open.
        get
        {
            var app = Game.App;
            var below = Game.IsInMenu ? $"{app.Get<LoadUnloadOnlineModePannel>()._OnlineCurrState}" : app.Scenes.Active;
            var popup = app.Get<PopupPriority>().Children.FirstOrDefault(node => node is PriorityPanel { Active: true });
            return popup == null ? below : $"{below}+{popup.Name}";
        }
    }

    public IEnumerable<string> Lately => lately;

    bool IsWaitingForOthers => Mood != Mood.Leaving && Place == nameof(MainMenuUIPanelState.SearchingPlayerPannel)
        && Game.Shown("BtnStart") is not Button { Interactable: true };

    /// <summary>
    /// The gesture was made for controls of the run that ends, so it is dropped, and a new hand is
    /// drawn.
    /// </summary>
    public void Restart()
    {
        gesture = null;
        hand = NewHand();
        StartedAt = evening.World.Seconds;
        Game.Restart(Prepare);
    }

    /// <summary>
    /// Clicks the tile directly, without a finger. At least one tile must be active: with none,
    /// random.Next(0) gives 0 and the index throws.
    /// </summary>
    public string ClickTile()
    {
        var tiles = Game.App.Get<MainMenuButtons>().AllActive().Where(node => node is HeroTile or ModeTile).Cast<Button>().ToArray();
        var tile = tiles[random.Next(tiles.Length)];
        Note(tile.Name);
        Game.Do(tile.Click);
        return tile.Name;
    }

    /// <summary>Minimises his window for so many seconds.</summary>
    public void LookAway(double seconds)
    {
        backAt = evening.World.Seconds + seconds;
        Game.Minimised = true;
    }

    public void Note(string what)
    {
        lately.Enqueue(what);
        if (lately.Count > 8) lately.Dequeue();
        evening.Tell($"{Role.Name}: {what}");
    }

    /// <summary>Called with every step of the world.</summary>
    public void Move()
    {
        // This has to come before the next check, since a minimised game isn't at play and Move
        // would return there without ever opening the window again. Leaving and Resting cut the
        // time short.
        if (Game.Minimised && (evening.World.Seconds >= backAt || Mood is Mood.Leaving or Mood.Resting)) Game.Minimised = false;
        if (!IsAtPlay) return;
        if (Game.App.Quitting && !Role.Stays) Restart();
        // The hand begins only between gestures and only for who is Playing, but once busy it gets
        // every step until it is done, whatever the mood.
        if (hand.IsBusy || (gesture == null && Mood == Mood.Playing)) hand.Move();
        // A pause of 3 lets two steps pass and acts on the third; 0 and 1 both act on the next.
        // Resting lets a begun gesture finish and starts no new one.
        if (hand.IsBusy || --pause > 0 || (gesture == null && Mood == Mood.Resting)) return;
        gesture ??= Choose().GetEnumerator();
        if (gesture.MoveNext()) pause = gesture.Current;
        else
        {
            gesture = null;
            pause = random.Next(4) == 0 ? random.Next(8) : random.Next(20, 70);
        }
    }

    Hand NewHand() => new(evening.World, Game, random.Next()) { Level = Carrom.AiLevel.Hard };

    /// <summary>
    /// Given to both Enter and Restart, so it has to set up all that a fresh run of the app needs.
    /// The draw about consent falls anew each time it runs.
    /// </summary>
    void Prepare(App app)
    {
        if (random.Next(4) == 0) LocalConsent.Forget(app.Settings);
        if (evening.IsSpoilt) app.Lines.ReadingTime = TimeSpan.FromMilliseconds(8); // as in a window
        if (Role.IsOlder) app.Get<GameManager>()._CodeBase = CodeBase.Legacy;
        if (language != LanguageType.EN) LocalizationManager.Instance.SetLanguage(language);
        app.Scenes.Changed.Add(app.Root, evening.See);
        app.Get<PopupPriority>().onGetCurrentPopup.Add(app.Root, (popup, _) => evening.See($"{popup}"));
        // A copied text without a link leaves the evening's link as it was. Pasting gives the room
        // code that Look last read on any player's screen, which is how one finds another's room.
        app.Input.WriteClipboard = text => evening.Link = Link().Match(text) is { Success: true } link ? link.Value : evening.Link;
        app.Input.ReadClipboard = () => evening.RoomCode;
        app.Log.Written = line => evening.Tell($"    {Role.Name} logs {line}");
    }

    /// <summary>
    /// The order of the lines is the order of precedence. An empty result is a gesture without
    /// steps, which Move turns into a plain pause.
    /// </summary>
    IEnumerable<int> Choose()
    {
        var shown = Game.App.Root.AllActive().ToArray();
        Look(shown);
        var board = Game.IsInMenu ? null : shown.OfType<BoardView>().FirstOrDefault();
        if (Mood == Mood.Leaving && random.Next(4) == 0) return Noted("back", gestures.Back());
        if (Mood != Mood.Leaving && random.Next(3) == 0 && Array.Find(shown, IsInvitation) is { } invitation) return Use(invitation);
        if (IsWaitingForOthers && random.Next(100) == 0) LookAway(random.Next(60));
        // Who is Playing keeps waiting in 59 of 60 draws, others in 5 of 6.
        if (IsWaitingForOthers && random.Next(Mood == Mood.Playing ? 60 : 6) > 0) return [];
        var eagerness = Mood switch { Mood.Playing => 97, Mood.Restless => 60, _ => 40 };
        if (board != null && IsFree(board) && random.Next(100) < eagerness) return Play(board);
        if (random.Next(Mood == Mood.Restless ? 5 : 30) == 0) return Fidget();
        return Pick(shown) is { } control ? Use(control) : Fidget();
    }

    void Look(Node[] shown)
    {
        if (Game.App.Find<IntroSceneCanvas>() is { } menu)
            foreach (var (state, _) in menu.dictUIPanels.Where(panel => panel.Value.Visible)) evening.See($"{state}");
        // Keeps only the digits, so "12 34" becomes "1234".
        if (Array.Find(shown, node => node.Name == "TextRoomCode") is Label code)
            evening.RoomCode = string.Concat(code.Text.Where(char.IsAsciiDigit));
        // A spoilt evening reports no raw labels. Short odd texts are not forgiven, because "a" is
        // found in almost any label and would silence the check.
        foreach (var label in evening.IsSpoilt ? [] : shown.OfType<Label>().Where(Tidiness.IsRaw))
            if (!oddTexts.Any(odd => odd.Length > 4 && label.Text.Contains(odd)))
                evening.Report(FaultKind.Untidy, $"{label.Path} says \"{label.Text}\"");
        // Drawing takes long, and has faults of its own.
        if (random.Next(150) == 0) Game.Draw(width: 240);
    }

    /// <summary>No screen lies over the board.</summary>
    bool IsFree(BoardView board) =>
        Game.TouchedAt(Game.Middle(board)) is not { } touched || touched.FindUp<BoardView>() != null || touched is LessonDial;

    /// <summary>
    /// While he is Playing at a table, the first arm takes every draw and yields nothing, because
    /// Move leaves the table to the hand. A draw of 1 or 2 without a visible slider falls through
    /// to a pull.
    /// </summary>
    IEnumerable<int> Play(BoardView board) => random.Next(10) switch
    {
        _ when Mood == Mood.Playing && Game.Table != null => [],
        0 => Noted("turns", gestures.Circle(Game.Middle(board))),
        1 or 2 when board.Placement.SliderAt(Edge.Bottom) is { Visible: true } slider => Use(slider),
        _ => Noted("pulls", gestures.Pull(board)),
    };

    /// <summary>
    /// The last arm holds one finger down while a gesture from Choose runs. That may come here
    /// again, but going deeper takes another draw of 11.
    /// </summary>
    IEnumerable<int> Fidget() => random.Next(12) switch
    {
        < 4 => Noted("back", gestures.Back()),
        4 or 5 => Noted("taps anywhere", gestures.Tap(gestures.Anywhere)),
        6 or 7 => Noted("drags anywhere", gestures.Drag(gestures.Anywhere, gestures.Anywhere)),
        8 => Noted("wheel", gestures.Wheel()),
        9 => Noted("key", gestures.AnyKey()),
        10 => Noted("resizes", gestures.Resize()),
        _ => Noted("second finger", gestures.Hold(gestures.Anywhere, Choose())),
    };

    /// <summary>Draws one of the controls that a finger can get at, or can scroll to.</summary>
    Node? Pick(Node[] shown)
    {
        // Controls with the same key count as one, so a long list of equal rows weighs no more
        // than a single button; which row stands for them is drawn.
        var controls = shown
            .Where(node => node is { Touchable: true } and not (ScrollView or StrikerPowerHandler or Button { Interactable: false }))
            .Where(node => IsInReach(node) || ListOf(node) != null)
            .GroupBy(Habits.KeyOf)
            .Select(alike => (alike.Key, Node: alike.ElementAt(random.Next(alike.Count())), Appeal: evening.Habits.AppealOf(alike.Key)))
            .ToArray();
        if (controls.Length == 0) return null;
        var place = Place;
        evening.Habits.Arrive(lastControl, lastPlace, place, controls.Max(control => control.Appeal));
        var wished = Array.FindAll(controls, control => Mood != Mood.Leaving && IsWished(control.Node));
        // Who is Leaving, or is Playing in the menu with none of his wishes in sight, turns to the
        // controls that lead out of a screen.
        if (Mood == Mood.Leaving || (wished.Length == 0 && Wishes.Length > 0 && Mood == Mood.Playing && Game.IsInMenu))
            wished = Array.FindAll(controls, control => WayOut().IsMatch(control.Node.Name));
        // In four of five draws a wished control wins. Otherwise the largest log(u) / appeal²
        // does, which picks each control with a chance in proportion to its squared appeal: 3
        // against 1 wins 9 times in 10.
        var chosen = wished.Length > 0 && random.Next(5) > 0
            ? wished[random.Next(wished.Length)]
            : controls.MaxBy(control => Math.Log(random.NextDouble()) / (control.Appeal * control.Appeal));
        evening.Habits.Use(chosen.Key);
        lastControl = chosen.Key;
        lastPlace = place;
        return chosen.Node;
    }

    /// <summary>
    /// The first test demands the whole name: the wish "Play" doesn't fit a control named
    /// "BtnPlay", though its path ends that way.
    /// </summary>
    bool IsWished(Node control) => Wishes.Any(wish => wish.EndsWith(control.Name) && control.Path.EndsWith(wish));

    bool IsInvitation(Node node) => invitations.Contains(node.Name) && IsInReach(node);

    /// <summary>
    /// Only the middle counts: a control whose middle is covered is out of reach, even if its edge
    /// is free.
    /// </summary>
    bool IsInReach(Node node) => Game.TouchedAt(Game.Middle(node)) == node;

    /// <summary>
    /// Searches from the innermost list outwards for one that can itself be touched at its middle,
    /// and returns null if there is none.
    /// </summary>
    ScrollView? ListOf(Node node)
    {
        for (var list = node.FindUp<ScrollView>(); list != null; list = list.Parent?.FindUp<ScrollView>())
            if (Game.TouchedAt(Game.Middle(list))?.FindUp<ScrollView>() == list) return list;
        return null;
    }

    IEnumerable<int> Use(Node control)
    {
        // Five drags at most, each measured afresh. A control 2000 units off gives a way of 2000,
        // cut to 900 per axis, so it takes several. The 20 steps give the list time to move before
        // reach is tested again.
        for (var drags = 0; drags < 5 && control.Visible && !IsInReach(control) && ListOf(control) is { } list; drags++)
        {
            var middle = Game.Middle(list);
            var way = Vector2.Clamp(middle - Game.Middle(control), new(-900), new(900));
            foreach (var steps in gestures.Drag(middle, middle + way, rest: 8)) yield return steps;
            yield return 20;
        }
        if (!control.Visible) yield break;
        Note(string.Join('/', control.Path.Split('/').TakeLast(4)));
        evening.Tempt(this);
        // Measured only now, since scrolling has moved the control. One still out of reach after
        // five drags is tried at its middle all the same.
        var at = Game.Middle(control);
        var use = control switch
        {
            TextField field => gestures.Write(field, TextFor(field)),
            Button when random.Next(15) == 0 => gestures.Tap(at).Append(random.Next(1, 12)).Concat(gestures.Tap(at)),
            Button => gestures.Tap(at),
            _ => random.Next(3) == 0 ? gestures.Tap(at) : gestures.Drag(at, gestures.Anywhere),
        };
        foreach (var steps in use) yield return steps;
    }

    string TextFor(TextField field)
    {
        if (random.Next(4) == 0) return oddTexts[random.Next(oddTexts.Length)];
        if (field.Path.Contains("Word")) return "marigold";
        if (field.Path.Contains("Provider")) return Role.Cast[random.Next(Role.Cast.Length)].Name;
        return field.Path.Contains("Code") ? evening.RoomCode : Role.Name;
    }

    /// <summary>
    /// Notes the gesture as it is chosen, before its first step; Use notes its control only after
    /// the scrolling.
    /// </summary>
    IEnumerable<int> Noted(string what, IEnumerable<int> steps)
    {
        Note(what);
        return steps;
    }

    [GeneratedRegex(@"\w+://\S+")]
    private static partial Regex Link();

    /// <summary>
    /// The word must end the name, but for a closing "btn" or "button": "BtnHome" and "CloseButton"
    /// fit, "BtnBackground" doesn't.
    /// </summary>
    [GeneratedRegex("(ok|okay|close|exit|leave|menu|home|skip|guest|done|later|back)(btn|button)?$", RegexOptions.IgnoreCase)]
    private static partial Regex WayOut();
}
