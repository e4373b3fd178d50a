/*
 * Covers the masking of listed words in a chat line and two ways in which a form makes room for
 * the on-screen keyboard. `InputFieldHandler` moves a container by the keyboard's height, while
 * `KeyBoardScript` works inside a `KeyboardParent` and also passes the focus on. Both keyboard
 * tests tap a real field on a stage and then read the form's Y, where 0 is its place of rest.
 */
namespace Strivane.Game.Tests;

/// <summary>What typed lines go through, and what makes room for a keyboard on the screen.</summary>
public sealed class TypingTests
{
    /// <summary>
    /// A match ignores case, may lie inside a word and becomes three stars whatever its length. The
    /// line "a.b axb" loses both parts, while "axb" alone stays as it is, since the listed word
    /// does not occur in it.
    /// </summary>
    [Theory]
    [InlineData("Class ASSIGNMENT", "Cl*** ***IGNMENT", "ass")]
    [InlineData("oh :( no", "oh *** no", ":(")]
    [InlineData("a.b axb", "*** ***", "a.b")]
    [InlineData("axb", "axb", "a.b")]
    [InlineData("darn it", "***", "darn it", "darn")]
    public void Listed_words_are_masked(string typed, string sent, params string[] words) =>
        Assert.Equal(sent, ScreenGroupChat.ReplaceAbusiveWords(typed, new() { list = [.. words] }));

    [Theory]
    [InlineData(true, 830)]
    [InlineData(false, 0)]
    public void A_field_moves_its_container_above_the_keyboard_if_there_is_one(bool hasKeyboard, float height)
    {
        var form = new Node("Form");
        // The lift is the keyboard's height plus this margin: 800 + 30 = 830. Without a keyboard
        // the form stays at 0.
        var field = form.Add(new InputFieldHandler("Field", form) { moveObjectHeight = 30 });
        using var stage = new TestStage(app => app.Root.Add(form));
        if (hasKeyboard) stage.App.Do(() => stage.App.Root.Add(new SoftKeyboard { Size = 800 }));
        stage.Tap(field);
        stage.Wait(0.6f);
        Assert.Equal(height, form.Y);
        stage.App.Do(field.Enable);
        Assert.Equal(0, form.Y);
    }

    [Fact]
    public void A_low_field_lifts_its_form_and_a_closing_keyboard_leads_to_the_next_field()
    {
        var form = new KeyboardParent("Form");
        var keyboard = new SoftKeyboard();
        var low = form.Add(new TextField { Place = Place.At(0, -560, 400, 96) });
        var high = form.Add(new TextField { Place = Place.At(0, 100, 400, 96) });
        // The inner `Add` runs first and returns the script of the high field, which the low
        // field's script takes as the one to go to next.
        low.Add(new KeyBoardScript(high.Add(new KeyBoardScript())));
        using var stage = new TestStage(app => Array.ForEach([keyboard, form], (Node node) => app.Root.Add(node)));
        stage.Tap(low);
        Assert.Equal(960 - 400 / 2, form.Y);
        // The keyboard has to be open at 800 before 0 can count as closing. The steps after each
        // change give the scripts time to notice it.
        foreach (var size in (int[])[800, 0])
        {
            keyboard.Size = size;
            stage.Step(3);
        }
        Assert.Equal((0, true), (form.Y, high.HasFocus));
    }
}
