/*
 * Tries out the building blocks of the screens by tapping, dragging and going back as a player
 * would: rows, segments, popups, drop-downs, trays and priced buttons. Controls are made before
 * the stage and added in its start callback, so the test can read their state directly. Waits
 * between the gestures let opening and closing finish before the next step looks at the result.
 */
using System.Numerics;
using Material.Icons;

namespace Strivane.Game.Tests;

public class KitTests
{
    [Fact]
    public void Rows_and_segments_answer_where_they_are_tapped()
    {
        var row = new SwitchRow("Music", MaterialIconKind.MusicNote, "Music", true) { Place = Place.At(0, 200, 1000, 116) };
        var pages = new SegmentedSwitch("Pages", "One", "Two", "Three") { Place = Place.At(0, 0, 900, 88) };
        var told = new List<int>();
        using var stage = new TestStage(app =>
        {
            app.Root.Add(row);
            app.Root.Add(pages);
            pages.Chosen.Add(pages, told.Add);
        });
        // The row answers over its whole width, not just on its switch: the first tap turns it
        // off, the second on again.
        stage.Tap("Music");
        Assert.False(row.Switch.On);
        stage.Tap("Music/Switch");
        Assert.True(row.Switch.On);
        stage.Tap("Pages/Segment3");
        // A tap on the segment already chosen tells nothing. Segments are reported from 0, so the
        // third one gives 2, once.
        stage.Tap("Pages/Segment3");
        Assert.Equal([2], told);
    }

    [Fact]
    public void Only_a_tap_beside_a_popup_closes_it()
    {
        using var stage = Gallery.Previews.Single(preview => preview.Name == "free-rewards").Play();
        // Cards and title belong to the popup, the title even on its ribbon, so these taps must
        // leave it open. The point near the screen's corner lies beside it.
        stage.Tap(stage.See("DialogBox/Body/Cards"));
        stage.Tap(stage.See("DialogBox/Ribbon/Title"));
        stage.Wait(1);
        Assert.NotNull(stage.Shown("FreeRewardsWindow"));
        stage.Tap(new Vector2(20, 20));
        stage.Wait(1);
        Assert.Null(stage.Shown("FreeRewardsWindow"));
    }

    [Fact]
    public void What_opens_over_a_screen_closes_again()
    {
        var choice = new DropDown("Language", "English", "Deutsch") { Place = Place.At(0, 300, 488, 96) };
        using var stage = new TestStage(app =>
        {
            GameServices.Start(app);
            app.Root.Add(choice);
        });
        stage.Tap("Language");
        stage.Wait(0.5f);
        stage.Tap("Choices/Panel/Rows/Deutsch");
        stage.Wait(0.5f);
        Assert.Equal(1, choice.Selected);
        Assert.Null(stage.App.Find("Choices"));

        stage.Tap("Language");
        stage.Wait(0.5f);
        stage.Back();
        stage.Wait(0.5f);
        Assert.Null(stage.App.Find("Choices"));

        stage.Tap("Language");
        stage.Wait(0.5f);
        var panel = stage.Find("Choices/Panel");
        var rows = stage.Find("Choices/Panel/Rows");
        var height = panel.Height;
        // A row that arrives while the list is open makes the panel higher by its own 92.
        stage.App.Do(() => rows.Add(new Node("late") { Place = Place.TopWide(0, 92) }));
        Assert.Equal(height + 92, panel.Height);
        // A drop-down that is switched off takes its open list along, which would otherwise stay
        // without an owner.
        stage.App.Do(() => choice.Active = false);
        stage.Wait(0.5f);
        Assert.Null(stage.App.Find("Choices"));

        stage.App.Do(() => stage.App.Root.Add(new Tray("Chat", 600)));
        stage.Step(3);
        // Switched off and on again while it is still opening, the tray must nevertheless arrive
        // at its place.
        stage.App.Do(() => stage.Find("Chat").Active = false);
        stage.App.Do(() => stage.Find("Chat").Active = true);
        stage.Wait(0.5f);
        // Y grows upwards, so this pulls the sheet down by 50, too little to close it: it returns
        // to 300, half its height of 600. The later pull of 200 closes it.
        stage.Drag(new Vector2(540, 500), new Vector2(540, 450));
        stage.Wait(0.5f);
        Assert.Equal(300, stage.Find("Chat/Sheet").Y);
        stage.Drag(new Vector2(540, 500), new Vector2(540, 300));
        stage.Wait(0.5f);
        Assert.Null(stage.App.Find("Chat"));
    }

    [Fact]
    public void A_price_is_replaced()
    {
        var buy = new PrimaryButton("Buy", "Buy") { Place = Place.At(0, 0, 400, 120) };
        using var stage = new TestStage(app =>
        {
            app.Root.Add(buy);
            buy.ShowPrice("coin", "500");
            buy.ShowPrice("cash", "40");
        });
        // The second price takes the place of the first; two labels would mean that it was just
        // added.
        Assert.Equal(["40"], buy.All().OfType<Label>().Where(label => label.Name == "Price").Select(label => label.Text));
    }
}
