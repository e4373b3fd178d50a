using System.Numerics;

namespace Strivane.Stage.Tests;

public class ControlsTests
{
    static readonly Vector2 Middle = new(540, 960);

    [Fact]
    public void A_button_counts_taps_of_one_finger_alone()
    {
        var told = new List<string>();
        var button = new Button("b") { Place = Place.At(0, 0, 200, 40) };
        using var stage = new TestStage(app =>
        {
            app.Root.Add(button);
            app.ButtonClicked.Add(button, clicked => told.Add($"sound {clicked.Name}"));
            button.Clicked.Add(button, () => told.Add("first"));
            button.Clicked.Add(button, () => told.Add("second"));
        });
        stage.Tap(Middle + new Vector2(0, 41));     // the target is larger than the button
        Assert.Equal(["sound b", "first", "second"], told);

        told.Clear();
        stage.Tap(Middle + new Vector2(0, 43));
        stage.Drag(Middle, Middle + new Vector2(300, 0));
        stage.App.Input.Press(0, Middle);
        stage.App.Input.Press(1, Middle);
        stage.Step();
        stage.App.Input.Release(0, Middle);
        stage.App.Input.Release(1, Middle);
        stage.Step(3);
        stage.App.Do(() => button.Scale = 0);
        stage.Tap(Middle);
        stage.App.Do(() =>
        {
            button.Scale = 1;
            button.Interactable = false;
        });
        stage.Tap(button);
        Assert.Empty(told);

        stage.App.Do(() => button.Interactable = true);
        for (var i = 0; i < 3; i++)      // after a long frame they all arrive together
        {
            stage.App.Input.Press(0, Middle);
            stage.App.Input.Release(0, Middle);
        }
        stage.Step(4);
        Assert.Equal(3, told.Count(line => line == "first"));
    }

    [Fact]
    public void One_toggle_of_a_group_is_on()
    {
        var group = new ToggleGroup();
        Toggle[] toggles =
        [
            new("a") { Place = Place.At(0, 0, 100, 100), Group = group },
            new("b") { Place = Place.At(200, 0, 100, 100), Group = group },
        ];
        var told = new List<string>();
        using var stage = new TestStage(app =>
        {
            foreach (var toggle in toggles)
            {
                app.Root.Add(toggle);
                toggle.Changed.Add(toggle, on => told.Add($"{toggle.Name} {on}"));
            }
        });
        stage.Tap("a");
        stage.Tap("a");
        stage.Tap("b");
        Assert.Equal(["a True", "a False", "b True"], told);
        Assert.Same(toggles[1], group.Chosen);
    }

    [Fact]
    public void A_slider_follows_the_finger_between_its_ends()
    {
        var slider = new Slider("s") { Place = Place.At(0, 0, 440, 40), Inset = 20, Most = 10, Whole = true };
        var told = new List<float>();
        using var stage = new TestStage(app =>
        {
            app.Root.Add(slider);
            slider.Released.Add(slider, told.Add);
        });
        stage.Drag(Middle, Middle + new Vector2(83, 0));
        stage.Drag(Middle, Middle + new Vector2(900, 0));
        Assert.Equal([7, 10], told);
        Assert.Equal(420, slider.KnobX);

        stage.App.Input.Press(0, Middle);
        stage.Step();
        slider.Interactable = false;
        stage.App.Input.Move(0, Middle + new Vector2(200, 0));
        stage.Step();
        Assert.Equal(5, slider.Value);
    }

    [Fact]
    public void A_list_is_dragged_thrown_and_makes_only_what_is_seen()
    {
        var made = 0;
        var tapped = -1;
        var list = new ListView<Button>("list", () => { made++; return new Button(); }, (cell, item) =>
        {
            cell.Name = $"item {item}";
            cell.Clicked.Clear();
            cell.Clicked.Add(cell, () => tapped = item);
        })
        { Place = Place.At(0, 0, 600, 500), CellHeight = 84, Gap = 16, Items = 1000 };
        using var stage = new TestStage(app => app.Root.Add(list));
        stage.Step();
        stage.Tap("list/Content/item 2");
        Assert.Equal(2, tapped);

        tapped = -1;
        stage.Drag(Middle, Middle + new Vector2(0, 300));
        var letGo = list.Offset;
        Assert.InRange(letGo, 280, 300);
        stage.Wait(3);
        Assert.True(list.Offset > letGo + 100);
        Assert.Equal(-1, tapped);

        stage.App.Do(() => list.Offset = list.OffsetOf(999));
        stage.Drag(Middle, Middle + new Vector2(0, 200));
        Assert.True(list.Offset > list.Furthest);
        stage.Wait(2);
        Assert.Equal(list.Furthest, list.Offset);
        Assert.NotNull(list.CellOf(999));
        Assert.InRange(made, 6, 8);

        stage.App.Do(() => list.Offset = 0);
        var third = stage.Middle(list.CellOf(2)!);
        stage.App.Input.Press(0, third);
        stage.Step();
        stage.App.Do(list.Refill);      // news arrive while the finger is down
        stage.Step();
        stage.App.Input.Release(0, third);
        stage.Step();
        Assert.Equal(2, tapped);

        stage.App.Do(() => { list.ScrollTo(2000, 1); list.ScrollTo(100, 0.1f); });
        stage.Wait(2);
        Assert.Equal(100, list.Offset);
        stage.App.Do(() => { list.ScrollTo(2000, 1); list.Show(list.Content); });
        stage.Wait(2);
        Assert.Equal(0, list.Offset);

        stage.App.Do(() => list.Offset = list.OffsetOf(301));
        stage.App.Do(() => list.Width = 2000);      // now it has two columns
        stage.Step();
        Assert.Equal(list.OffsetOf(301), list.Offset);
    }

    [Fact]
    public void Pages_snap()
    {
        var pages = new PagedView("pages", 720, 32) { Place = Place.At(0, 0, 1080, 800) };
        for (var i = 0; i < 4; i++) pages.AddPage(new Node($"page {i}"));
        var turned = new List<int>();
        using var stage = new TestStage(app =>
        {
            app.Root.Add(pages);
            pages.Turned.Add(pages, turned.Add);
        });
        stage.Step();
        Assert.Equal(540, stage.Middle(stage.Find("pages/Content/page 0")).X, 1f);
        stage.Drag(Middle, Middle - new Vector2(200, 0), 4);        // a flick
        stage.Wait(1);
        stage.Drag(Middle, Middle - new Vector2(100, 0), 60);       // not far enough
        stage.Wait(1);
        Assert.Equal([1], turned);
        Assert.Equal(540, stage.Middle(stage.Find("pages/Content/page 1")).X, 1f);

        for (var i = 0; i < 30; i++) stage.App.Input.Wheel(Middle, -0.125f);     // one swipe on a touchpad
        stage.Wait(1);
        Assert.Equal([1, 2], turned);
        for (var i = 0; i < 2; i++) stage.App.Input.Wheel(Middle, 1);            // two notches of a wheel
        stage.Wait(1);
        Assert.Equal([1, 2, 1, 0], turned);

        stage.App.Do(() =>
        {
            pages.PageWidth = 500;
            pages.Page = 3;
            pages.Abreast = 2;
        });
        stage.Step();
        Assert.Equal((2, 3), (pages.Page, pages.Stops));        // the last two stand side by side
        Assert.Equal(540, (stage.Middle(pages.Content.Children[2]).X + stage.Middle(pages.Content.Children[3]).X) / 2, 1f);
    }

    [Fact]
    public void Containers_fit_what_they_hold()
    {
        var column = new Column { Place = Place.Top(0, -100, 400, 0), Gap = 10, Padding = 20 };
        var row = column.Add(new Row { Gap = 5, Place = Place.At(0, 0, 0, 50) });
        var small = row.Add(new Node { Place = Place.At(0, 0, 30, 50) });
        row.Add(new Node { Place = Place.At(0, 0, 60, 20) });
        var grid = column.Add(new Grid { Place = Place.TopWide(0, 0), Columns = 3, GapX = 20, GapY = 10, CellHeight = 40 });
        for (var i = 0; i < 4; i++) grid.Add(new Node());
        using var stage = new TestStage(app => app.Root.Add(column));
        Assert.Equal((95f, 90f, 120f), (row.Width, grid.Height, grid.Children[0].Width));
        Assert.Equal((190f, -195f), (column.Height, column.Y));     // its upper edge stays at -100
        stage.App.Do(() => small.Active = false);
        Assert.Equal(60, row.Width);
        Assert.Equal(540, stage.Middle(row).X);
    }

    [Fact]
    public void A_text_field_is_written_and_edited()
    {
        var field = new TextField("name")
        {
            Place = Place.At(0, 0, 400, 96),
            Limit = 8,
            Check = (_, _, letter) => letter switch
            {
                ' ' => '_',
                _ when char.IsLetterOrDigit(letter) => letter,
                _ => '\0',
            },
        };
        using var stage = new TestStage(app => app.Root.Add(field));
        var clipboard = "x!y";
        stage.App.Input.ReadClipboard = () => clipboard;
        stage.App.Input.WriteClipboard = text => clipboard = text;
        stage.Type("nobody hears this");
        stage.Tap("name");
        stage.Type("Mi ra?\n");
        Assert.Equal("Mi_ra", field.Text);

        void Key(Key key, bool shift = false, bool control = false)
        {
            stage.App.Input.Press(key, shift, control);
            stage.Step();
        }
        Key(Strivane.Stage.Key.Left);
        Key(Strivane.Stage.Key.Left, shift: true);
        Key(Strivane.Stage.Key.V, control: true);
        Assert.Equal("Mi_xya", field.Text);
        Key(Strivane.Stage.Key.A, control: true);
        Key(Strivane.Stage.Key.X, control: true);
        Assert.Equal(("", "Mi_xya"), (field.Text, clipboard));
        stage.Type("123456789");
        Key(Strivane.Stage.Key.Backspace);
        Assert.Equal("1234567", field.Text);
        Key(Strivane.Stage.Key.Enter);
        Assert.False(field.HasFocus);

        stage.Wait(1);
        stage.Tap("name");
        Assert.Equal("", field.Selected);
        stage.Tap("name");
        Assert.Equal("1234567", field.Selected);
        stage.App.Do(() => field.Active = false);
        stage.Step();
        stage.App.Do(() => field.Active = true);
        Assert.False(field.HasFocus);

        stage.Tap("name");
        stage.App.Do(() => field.Interactable = false);
        stage.Type("8");
        Assert.Equal("1234567", field.Text);
    }

    [Fact]
    public void A_text_that_is_mostly_written_anew_is_selected_until_the_mouse_selects_a_part()
    {
        var field = new TextField("name") { Place = Place.At(0, 0, 400, 96), Text = "Guest7462", IsWrittenAnew = true };
        using var stage = new TestStage(app => app.Root.Add(field));
        void Drag(Vector2 from, Vector2 by)
        {
            stage.App.Input.Press(0, from);
            stage.Step();
            stage.App.Input.Move(0, from + by);
            stage.App.Input.Release(0, from + by);
            stage.Step(2);
        }
        var end = Middle + new Vector2(190, 0);
        Drag(end, new(-4, 0));          // a click by a hand that slips
        Assert.Equal("Guest7462", field.Selected);
        stage.App.Do(() => stage.App.Input.Focus = null);
        stage.Wait(1);
        Drag(end, new(-900, 0));
        Assert.Equal("Guest7462", field.Selected);
        stage.App.Do(() => stage.App.Input.Focus = null);
        stage.Wait(1);
        Drag(Middle - new Vector2(130, 0), new(900, 0));
        Assert.InRange(field.Selected.Length, 1, 8);
        Assert.EndsWith(field.Selected, field.Text);
    }

    [Fact]
    public void A_swipe_on_a_touchpad_moves_what_runs_that_way()
    {
        var row = new ScrollView("row", sideways: true) { Place = Place.Top(0, 0, 1080, 300) };
        var list = new ScrollView("list") { Place = Place.At(0, 0, 1080, 800) };
        using var stage = new TestStage(app =>
        {
            app.Root.Add(list).Content.Add(row);
            list.Content.Add(new Node { Place = Place.At(0, 0, 100, 2000) });
            row.Content.Add(new Node { Place = Place.At(0, 0, 3000, 300) });
        });
        stage.Step();
        stage.App.Input.Wheel(stage.Middle(row), -1, isSideways: true);
        stage.Wait(1);
        Assert.Equal((120f, 0f), (row.Offset, list.Offset));
        stage.App.Input.Wheel(stage.Middle(row), -1);
        stage.Wait(1);
        Assert.Equal((120f, 120f), (row.Offset, list.Offset));
    }

    [Fact]
    public void A_text_from_right_to_left_is_edited_where_it_is_touched()
    {
        var field = new TextField("name") { Place = Place.At(0, 0, 200, 96) };
        using var stage = new TestStage(app => app.Root.Add(field));
        stage.Tap("name");
        stage.Type("سلام سلام سلام سلام لا");     // longer than the field, and its last two letters are one sign
        stage.Press(Key.Left);
        stage.Press(Key.Left);
        stage.App.Do(() => field.Text = "שלום ");
        stage.Tap(Middle - new Vector2(98, 0));
        stage.Type("א");
        Assert.Equal("שלום א", field.Text);
    }

    [Fact]
    public void Tab_goes_round_the_fields_in_reach_and_a_limit_counts_letters_as_they_are_read()
    {
        TextField Field(float y) => new() { Place = Place.At(0, y, 400, 96), Limit = 8 };
        TextField first = Field(300), covered = Field(100), hidden = Field(-100), last = Field(-300);
        using var stage = new TestStage(app =>
        {
            foreach (var field in (TextField[])[first, covered, hidden, last]) app.Root.Add(field);
            app.Root.Add(new Node { Touchable = true, Place = covered.Place });
            hidden.Active = false;
        });
        foreach (var text in (string[])["written over", "प्रियंका चोपड़ा", "1234567👍🏽कि"])
        {
            stage.Press(Key.Tab);
            stage.Type(text);
        }
        Assert.Equal(("1234567👍🏽", "प्रियंका चोपड़ा"), (first.Text, last.Text));

        stage.App.Input.Press(Key.Tab, shift: true);
        stage.Type("a" + new string('\u0301', 5000));
        Assert.InRange(last.Text.Length, 2, 128);
    }
}
