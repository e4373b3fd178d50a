/*
 * Checks how keys, clicks and the pointer find the button that they act on. Put places buttons
 * that write their name into the shared list of clicks, Press and Click send input and then step
 * the stage, and the tests compare that list and the framed node with what they expect. Time
 * matters throughout: a button that has only just appeared doesn't answer yet, so the waits
 * between the calls are part of what is tested and can't be shortened at will.
 */
using System.Numerics;

namespace Strivane.Stage.Tests;

/// <summary>Mouse and keyboard on a bare stage.</summary>
public sealed class KeysTests : IDisposable
{
    sealed class Main(string name) : Button(name)
    {
        /// <summary>
        /// Enter presses such a button even when it isn't framed.
        /// </summary>
        public override bool IsMain => true;
    }

    readonly List<string> clicked = [];
    readonly TestStage stage = new();

    App App => stage.App;
    Node? Framed => App.Input.Steps.Framed;

    public void Dispose() => stage.Dispose();

    T Put<T>(T button, float x, float y, float width = 200, float height = 100) where T : Button
    {
        // The position is the middle of the button, counted from the upper left corner, with y
        // growing downwards. It is negated because Place counts upwards.
        button.Place = Place.TopLeft(x, -y, width, height);
        button.Clicked.Add(button, () => clicked.Add(button.Name));
        return App.Do(() => App.Root.Add(button));
    }

    void Press(params Key[] keys)
    {
        foreach (var key in keys) stage.Press(key);
        stage.Step(2);
    }

    /// <summary>
    /// The number of clicks is the one that the system reports: 1 for a single press, 2 for the
    /// second press of a double click.
    /// </summary>
    void Click(Vector2 at, int clicks)
    {
        App.Input.Press(0, at, clicks);
        App.Input.Release(0, at);
        stage.Step(2);
    }

    [Fact]
    public void Tab_reads_and_arrows_go_to_what_lies_that_way()
    {
        // A rail on the left of two columns, under a header.
        Put(new Button("back"), 110, 60);
        Put(new Button("coins"), 900, 60);
        Put(new Button("tab 1"), 110, 300, height: 200);
        Put(new Button("tab 2"), 110, 500, height: 200);
        Put(new Button("one"), 500, 250);
        Put(new Button("two"), 800, 250);
        Put(new Button("three"), 500, 450);
        Put(new Button("four"), 800, 450);
        Put(new Button("off") { Interactable = false }, 800, 600);
        Put(new Button("behind"), 500, 800);
        App.Do(() => App.Root.Add(new Node("popup") { Touchable = true, Place = Place.TopLeft(500, -800, 300, 200) }));
        stage.Step();

        var read = new List<string>();
        do
        {
            Press(Key.Tab);
            // Goes on until the first name comes round again. The count is needed because the
            // first entry would otherwise be compared with itself.
            read.Add(Framed!.Name);
        }
        while (read.Count < 2 || read[^1] != read[0]);
        // Neither the button that is switched off nor the one under the popup is in the round.
        Assert.Equal(["back", "coins", "tab 1", "tab 2", "one", "two", "three", "four", "back"], read);

        // The round ended at the back button. Down leads to the first tab and right to button one,
        // then the next four keys pass two, four and three on their way to the second tab.
        Press(Key.Down, Key.Right);
        Assert.Equal("one", Framed!.Name);
        Press(Key.Right, Key.Down, Key.Left, Key.Left);
        Assert.Equal("tab 2", Framed!.Name);
        stage.Wait(0.5f);
        Press(Key.Space);
        Assert.Equal(["tab 2"], clicked);

        stage.Tap("one");
        Assert.Null(Framed);
        // The tap took the frame away but left its place behind, so Tab goes on after the button
        // that was tapped.
        Press(Key.Tab);
        Assert.Equal("two", Framed!.Name);
    }

    [Fact]
    public void An_arrow_leads_straight_ahead_and_up_and_down_stay_in_their_column()
    {
        // A rail whose chosen tab stands out, and beside it a page that begins with a small button.
        Put(new Button("friends"), 110, 500, height: 200);
        Put(new Button("home"), 133, 710, height: 200);
        Put(new Button("store"), 110, 920, height: 200);
        Put(new Button("back"), 300, 60, 80);
        Put(new Button("name"), 700, 300, 500);
        Put(new Button("play"), 400, 1080, 200);
        Put(new Button("more"), 900, 1030, 200);
        Put(new Button("far"), 980, 560, 100, 200);
        stage.Step();
        // What overlaps in height wins over what is nearer. The friends tab spans 400 to 600 and
        // the far button 460 to 660, so right leads there, past the nearer name at 250 to 350. The
        // store tab spans 820 to 1020 and meets the more button, which begins at 980, but not the
        // play button, which begins at 1030.
        foreach (var (from, way, to) in new[]
        {
            ("friends", Key.Right, "far"), ("home", Key.Right, "far"), ("store", Key.Right, "more"),
            ("play", Key.Up, "name"), ("back", Key.Down, "name"), ("name", Key.Down, "far"), ("play", Key.Left, "store"),
        })
        {
            stage.Tap(from);
            Press(way);
            // The start and the key are on both sides only so that a failure tells which row it
            // was.
            Assert.Equal((from, way, to), (from, way, Framed!.Name));
        }
    }

    [Fact]
    public void What_runs_on_under_a_bar_lies_behind_its_buttons_and_not_beside_them()
    {
        Put(new Button("one"), 250, 1000, 300, 400);
        Put(new Button("two"), 600, 1000, 300, 400);
        // Added after the two tall buttons and before the two small ones, so it lies between them.
        // It covers 1050 to 1250, and with that the lower end of the tall ones, which run to 1200.
        App.Do(() => App.Root.Add(new Node("bar") { Touchable = true, Place = Place.TopLeft(540, -1150, 1080, 200) }));
        Put(new Button("collect"), 150, 1150);
        Put(new Button("play"), 800, 1150, 300);
        stage.Step();
        // By its bounds alone, button two would be the next one to the right of collect, since it
        // begins at 450 and play only at 650. But at that height it is under the bar.
        foreach (var (from, way, to) in new[]
        {
            ("collect", Key.Right, "play"), ("play", Key.Left, "collect"), ("one", Key.Right, "two"), ("two", Key.Left, "one"),
            ("two", Key.Down, "play"),
        })
        {
            stage.Tap(from);
            Press(way);
            Assert.Equal((from, way, to), (from, way, Framed!.Name));
        }
    }

    [Fact]
    public void Enter_presses_the_main_button_unless_it_spends_or_has_just_appeared()
    {
        var main = Put(new Main("main"), 500, 500);
        Press(Key.Enter);
        Assert.Empty(clicked);
        stage.Wait(0.5f);
        Press(Key.Space);
        Assert.Empty(clicked);
        Press(Key.Enter);
        // A key held down repeats itself, and that mustn't count as another press.
        App.Input.Press(Key.Enter, repeated: true);
        stage.Step(3);
        Assert.Equal(["main"], clicked);

        // What a press has uncovered isn't pressed by the second one, whether it is framed or not.
        App.Do(() => main.Active = false);
        var next = Put(new Main("next"), 500, 500);
        Press(Key.Enter, Key.Tab, Key.Enter);
        Assert.Equal(["main"], clicked);
        stage.Wait(0.5f);
        Press(Key.Enter);
        Assert.Equal(["main", "next"], clicked);

        next.Spends = true;
        // A tap on an empty spot takes the frame away, so that Enter has only the main button to
        // go to. As that one now spends, it has to be framed first.
        stage.Tap(new Vector2(50, 50));
        stage.Wait(0.5f);
        Press(Key.Enter);
        Assert.Equal(2, clicked.Count);
        Press(Key.Tab, Key.Enter);
        Assert.Equal(["main", "next", "next"], clicked);
    }

    [Fact]
    public void Who_hammers_Enter_presses_nothing_new_until_he_pauses_or_has_chosen_it()
    {
        // The pauses of 0.25 are too short to count as a rest, so each press puts off the moment
        // from which a new button answers.
        void Hammer(int times)
        {
            for (; times > 0; times--)
            {
                Press(Key.Enter);
                stage.Wait(0.25f);
            }
        }

        var ground = Put(new Main("ground"), 500, 500);
        stage.Wait(0.5f);
        Hammer(3);
        // Fast presses on a button that was already there all count. Only what appears in the
        // meantime is protected.
        Assert.Equal(3, clicked.Count);
        App.Do(() => ground.Active = false);
        Hammer(3);
        Put(new Main("collect"), 500, 500);
        Put(new Button("other"), 500, 800);
        // The new button has been there for more than a second by the end, so it isn't its age
        // that counts but the time since the last press.
        Hammer(5);
        Assert.Equal(3, clicked.Count);
        stage.Wait(0.2f);
        Press(Key.Enter);
        Assert.Equal("collect", clicked[^1]);

        App.Do(() => App.Find("collect")!.Active = false);
        Hammer(2);
        // Tab is a choice, so Enter works at once, without the pause that was needed above.
        Press(Key.Tab, Key.Enter);
        Assert.Equal("other", clicked[^1]);
    }

    [Fact]
    public void The_frame_waits_below_a_popup_and_writing_ends_before_a_button_is_pressed()
    {
        Put(new Main("play"), 500, 300);
        Put(new Button("undo") { Shortcut = Key.Z }, 500, 700);
        var field = App.Do(() => App.Root.Add(new TextField("field") { Place = Place.TopLeft(500, -500, 400, 100) }));
        stage.Wait(0.5f);
        Press(Key.Tab, Key.Tab);
        Assert.Equal(("field", field), (Framed?.Name, App.Input.Focus));
        stage.Type("Mira");
        // The first Enter only ends the writing. The main button gets the second one.
        Press(Key.Enter);
        Assert.Null(App.Input.Focus);
        Assert.Empty(clicked);
        Press(Key.Enter);
        App.Input.Press(Key.Z, control: true);
        stage.Wait(0.5f);
        Assert.Equal(["play", "undo"], clicked);

        Press(Key.Tab);
        Assert.Equal("undo", Framed!.Name);
        // Without a place of its own the veil covers the whole stage, so the frame has to leave
        // the button below. It isn't lost, though, and comes back once the popup is destroyed.
        var popup = App.Do(() => App.Root.Add(new Button("veil")));
        var ok = App.Do(() => popup.Add(new Button("ok") { Place = Place.At(0, 0, 200, 100) }));
        stage.Step(2);
        Assert.Null(Framed);
        Press(Key.Down);
        Assert.Equal(ok, Framed);
        App.Do(popup.Destroy);
        stage.Step(2);
        Assert.Equal("undo", Framed!.Name);
    }

    [Fact]
    public void The_back_key_brings_the_frame_back_from_a_field_that_has_the_cursor_and_from_what_both_screens_show()
    {
        var menu = App.Do(() => App.Root.Add(new Node("menu")));
        var tile = App.Do(() => menu.Add(new Button("tile") { Place = Place.TopLeft(500, -500, 200, 100) }));
        // Sits on the root and not in the menu, so it is there on both screens.
        Put(new Button("purse"), 500, 100);
        stage.Step();
        Press(Key.Tab, Key.Tab);
        Assert.Equal(tile, Framed);

        var page = App.Do(() => App.Root.Add(new Node("page")));
        var field = App.Do(() => page.Add(new TextField("field") { Place = Place.TopLeft(500, -900, 400, 100) }));
        var below = App.Do(() => page.Add(new Button("below") { Place = Place.TopLeft(500, -1100, 200, 100) }));
        menu.Active = false;
        App.Do(() => App.Input.Focus = field);
        App.Input.ReadClipboard = () => "Mira";
        stage.Step(2);
        App.Input.Press(Key.Insert, shift: true);
        stage.Step();
        Assert.Equal("Mira", field.Text);
        Press(Key.Down);
        Assert.Equal((below, null), (Framed, App.Input.Focus));
        // The first press leads from the lower button to the field, the second from there to the
        // purse.
        Press(Key.Up, Key.Up);
        Assert.Equal("purse", Framed!.Name);

        App.Back.Add(page, () =>
        {
            page.Destroy();
            menu.Active = true;
        });
        Press(Key.Back);
        // The purse is framed and still visible, but going back brings the frame to where it was
        // when the menu was left.
        Assert.Equal(tile, Framed);
    }

    [Fact]
    public void Keys_scroll_a_list_along_and_a_letter_finds_its_first_item()
    {
        string[] names = ["Albania", "Algeria", "Brazil", "Chile", "Denmark", "Egypt", "Fiji", "Ghana", "Haiti", "India", "Japan", "Kenya"];
        // The cells get their names only when they are shown, so NameOf is what lets a letter find
        // an item that has no cell at the moment.
        var list = new ListView<Button>("list", static () => new(), (cell, item) => cell.Name = names[item])
        {
            NameOf = item => names[item],
            CellHeight = 100,
            Gap = 0,
            Place = Place.At(0, 0, 400, 450),
        };
        App.Do(() => App.Root.Add(list));
        list.Items = names.Length;
        var below = Put(new Button("below"), 540, 1500);
        stage.Step();
        Press(Key.Down);
        var passed = new List<string> { Framed!.Name };
        // The limit of 20 ends the loop if the frame gets stuck, as 13 stops are expected.
        while (Framed != below && passed.Count < 20)
        {
            Press(Key.Down);
            passed.Add(Framed!.Name);
        }
        Assert.Equal([.. names, "below"], passed);
        Assert.Equal(list.Furthest, list.Offset, 1f);

        App.Input.Type("b");
        stage.Step();
        Assert.Equal("Brazil", Framed!.Name);
        // After a pause the next letter begins a new search. Without it, the letters would be
        // added to the b.
        stage.Wait(1);
        App.Input.Type("a");
        App.Input.Type("l");
        App.Input.Type("g");
        stage.Step();
        // The first two letters fit Albania as well, and only the g decides.
        Assert.Equal("Algeria", Framed!.Name);
        stage.Wait(1);
        App.Input.Type("и", latin: "b");        // the keyboard writes other letters than the list
        App.Input.Type("к", latin: "r");
        stage.Step();
        Assert.Equal("Brazil", Framed!.Name);
        Press(Key.End);
        stage.Wait(0.5f);
        Assert.Equal(list.Furthest, list.Offset, 1f);
        Press(Key.PageUp);
        stage.Wait(0.5f);
        // One page up moves by at least 300 of the 450 that are visible, but doesn't reach the
        // beginning.
        Assert.InRange(list.Offset, 1, list.Furthest - 300);
    }

    [Fact]
    public void A_click_that_was_not_meant_goes_to_nothing()
    {
        var first = Put(new Button("first"), 500, 500);
        var buy = Put(new Button("buy") { Spends = true }, 500, 800);
        stage.Step();
        var at = stage.Middle(first);
        // Comes on top of the handler from Put, so the click is still noted before or after the
        // button disappears and uncovers the one below.
        first.Clicked.Add(first, () => first.Active = false);
        Put(new Button("below"), 500, 500).Index = 0;
        Click(at, 1);
        // The second half of a double click was meant for the button that is gone, so the one
        // below doesn't get it. A new single click does reach it.
        Click(at, 2);
        Assert.Equal(["first"], clicked);
        Click(at, 1);
        Assert.Equal(["first", "below"], clicked);

        Click(stage.Middle(buy), 1);
        // Here the button is still there, but as it spends, a double click may press it only once.
        Click(stage.Middle(buy), 2);
        Assert.Equal(["first", "below", "buy"], clicked);

        // What has come under the resting pointer is seen only after a moment.
        App.Input.Point(at);
        stage.Wait(0.5f);
        App.Do(() => first.Active = true);
        stage.Wait(0.05f);
        Click(at, 1);
        Assert.Equal(3, clicked.Count);
        stage.Wait(0.2f);
        Click(at, 1);
        Assert.Equal("first", clicked[^1]);

        // A hand that slips a little still rests, and a price takes longer to read.
        var dear = stage.Middle(buy);
        App.Do(() => buy.Active = false);
        App.Input.Point(dear);
        stage.Wait(0.5f);
        App.Do(() => buy.Active = true);
        stage.Wait(0.3f);
        App.Input.Point(dear + new Vector2(3, 0));
        // By now 0.3 has passed, more than was enough for the button before, but this one spends
        // and needs up to 0.5. The slip of 3 units doesn't start the time anew, or the last click
        // would fail as well.
        Click(dear + new Vector2(3, 0), 1);
        Assert.Equal(4, clicked.Count);
        stage.Wait(0.2f);
        Click(dear, 1);
        Assert.Equal("buy", clicked[^1]);
    }

    [Fact]
    public void The_pointer_shows_what_answers_and_a_finger_takes_it_away()
    {
        var button = Put(new Button("button"), 500, 500);
        var veil = new Button("veil") { Active = false };
        App.Do(() => App.Root.Add(veil));
        App.Input.Point(stage.Middle(button));
        stage.Step(2);
        Assert.Equal((button, Cursor.Hand), (App.Input.Pointer.Node, App.Input.Pointer.Cursor));
        App.Do(() => veil.Active = true);
        stage.Step();
        // The veil covers the button, so the hand must go within a single step, although the
        // pointer itself hasn't moved.
        Assert.Equal((null, Cursor.Arrow), (App.Input.Pointer.Node, App.Input.Pointer.Cursor));
        App.Do(() => veil.Active = false);
        stage.Step();
        Assert.Equal(button, App.Input.Pointer.Node);
        stage.Tap(button);
        Assert.Null(App.Input.Pointer.Node);
    }
}
