/*
 * Follows the Usher through what it shows for pointer and keyboard: the light on a control, the
 * name of a sign and the bar beside a long list. Open builds a small screen with the Usher added
 * last, above the controls it serves. The tests feed the raw input and then step or wait, because
 * lights and names need frames to appear. The first test also watches the renderer, since a
 * resting pointer must cause no painting.
 */
using System.Numerics;
using Material.Icons;

namespace Strivane.Game.Tests;

/// <summary>What the game shows to mouse and keyboard on every screen.</summary>
public class UsherTests
{
    static TestStage Open(out PushButton button)
    {
        var shown = new QuietButton("Button", "Shop") { Place = Place.At(0, 0, 300, 120) };
        button = shown;
        return new TestStage(app =>
        {
            app.Root.Add(new Box { Fill = Palette.Panel });
            app.Root.Add(shown);
            app.Root.Add(new Usher());
        });
    }

    [Fact]
    public void What_answers_lights_up_and_a_pointer_at_rest_costs_no_frame()
    {
        using var stage = Open(out var button);
        using var renderer = new Renderer(stage.App, 540, 960);
        // Draw returns what it had to paint anew, so an empty result means that the frame cost
        // nothing.
        bool IsPainted()
        {
            stage.Step();
            return renderer.Draw().Count > 0;
        }

        // The first frames paint the screen itself; only when nothing is left to paint can later
        // painting be put down to the pointer.
        while (IsPainted()) { }
        stage.App.Input.Point(stage.Middle(button));
        stage.Step();
        Assert.True(IsPainted());
        // The light gets time to finish, and the extra Draw takes what is still outstanding, so
        // the sixty frames after it must be empty.
        stage.Wait(2);
        renderer.Draw();
        for (var frame = 0; frame < 60; frame++) Assert.False(IsPainted());

        // A finger takes the light away.
        stage.Tap(button);
        stage.Wait(0.5f);
        renderer.Draw();
        // The light is already gone after the tap, so the pointer's leaving changes nothing on the
        // screen.
        stage.App.Input.Point(null);
        stage.Step();
        Assert.False(IsPainted());
    }

    [Fact]
    public void A_sign_is_named_once_the_pointer_rests_and_the_next_one_at_once()
    {
        using var stage = Open(out var button);
        var row = new Row("Row") { Gap = 40, Place = Place.At(0, 400, 0, 96) };
        // Position 1 is right above the background, which keeps the Usher on top of the new row.
        stage.App.Do(() => stage.App.Root.Insert(1, row));
        IconButton Put(MaterialIconKind sign) =>
            stage.App.Do(() => row.Add(new IconButton($"{sign}", sign) { Place = Place.At(0, 0, 96, 96) }));
        var help = Put(MaterialIconKind.HelpCircleOutline);
        var back = Put(MaterialIconKind.ArrowLeft);
        help.Purpose = "What is this?";
        string? Named() => stage.Shown("NameTag/Bubble")?.FindDown<Label>()!.Text;

        stage.App.Input.Point(stage.Middle(help));
        // After 0.4 seconds there is no name yet, after 0.6 there is. The next sign needs just two
        // frames, because a name is already showing.
        stage.Wait(0.4f);
        Assert.Null(Named());
        stage.Wait(0.2f);
        Assert.Equal("What is this?", Named());
        stage.App.Input.Point(stage.Middle(back));
        stage.Step(2);
        // This sign was given no Purpose, so its name comes from the icon.
        Assert.Equal("_Back", Named());

        // What says itself what it is needs no name, and a click has done with it.
        stage.App.Input.Point(stage.Middle(button));
        stage.Wait(1);
        Assert.Null(Named());
        stage.App.Input.Point(stage.Middle(back));
        stage.Wait(1);
        Assert.Equal("_Back", Named());
        stage.App.Input.Press(0, stage.Middle(back), clicks: 1);
        stage.App.Input.Release(0, stage.Middle(back));
        stage.Wait(1);
        Assert.Null(Named());

        // The keyboard's choice is named too.
        stage.App.Input.Press(Key.Tab, shift: true);
        // Shift+Tab goes back from the clicked arrow to the sign before it, whose own Purpose is
        // shown.
        stage.Wait(1);
        Assert.Equal("What is this?", Named());

        // In another window the name goes, and comes again where its control stands now.
        stage.App.Do(() => stage.App.Resize(2));
        stage.Step(2);
        Assert.Null(Named());
        stage.Wait(1);
        // The name must stand over the sign's place in the resized window, not where it was
        // before.
        Assert.Equal(stage.Middle(help).X, stage.Middle(stage.See("NameTag/Bubble")).X, 1f);
    }

    [Fact]
    public void A_long_list_has_a_bar_while_the_pointer_is_over_it()
    {
        using var stage = Gallery.Previews.Single(static preview => preview.Name == "profile-country").Play();
        var list = stage.See("ScrollCountryList").FindDown<ScrollView>()!;
        Assert.Null(stage.Shown("ScrollBar"));
        stage.App.Input.Point(stage.Middle(list));
        stage.Step(2);
        var bar = stage.See("ScrollBar");

        // A click on its lower end leads to the end of the list, and its thumb can be dragged from there.
        var foot = stage.Middle(bar) - new Vector2(0, list.Height / 2 - 20);
        // The foot lies 20 above the bar's lower end, as Y grows upwards. A press there jumps to
        // the furthest offset.
        stage.App.Input.Point(foot);
        stage.App.Input.Press(0, foot, clicks: 1);
        stage.Step(2);
        Assert.Equal(list.Furthest, list.Offset, 1f);
        // The thumb is pulled up by the list's full height, more than its way is long, and the
        // offset stops at 0.
        stage.App.Input.Move(0, foot + new Vector2(0, list.Height));
        stage.App.Input.Release(0, foot + new Vector2(0, list.Height));
        stage.Step(2);
        Assert.Equal(0, list.Offset);
        // The wheel works over the bar as it does over the list; one notch down moves it by 120.
        stage.App.Input.Wheel(stage.Middle(bar), -1);
        stage.Wait(1);
        Assert.Equal(120, list.Offset, 1f);
        // None of these presses may count as a tap beside the list, which would have closed it.
        Assert.NotNull(stage.Shown("ScrollCountryList"));
    }
}
