/*
 * Checks how TextBlock measures, shrinks, wraps and draws text, and that Label keeps its width up
 * to date. Layout is judged by Width, Height, Lines, Scale and Fits, mostly against the width of
 * the same text measured without a box. Where order or colour matters, Ink draws the block into a
 * bitmap and returns the bounds of the pixels that count, so these tests depend on the fonts only
 * through wide tolerances.
 */
using SkiaSharp;

namespace Strivane.Stage.Tests;

public class TextBlockTests
{
    static readonly TextStyle Plain = new(40), Wrapped = Plain with { Wrap = true };

    [Fact]
    public void A_label_measures_anew_when_its_text_its_style_or_the_language_changes()
    {
        using var stage = new TestStage();
        var label = stage.App.Root.Add(new Label());
        // Each step changes one thing that the width depends on, and the label must then agree
        // with a block made from scratch. The order matters: Marks comes on after the words with
        // tags are in place, so the same text has to be measured differently.
        Action[] changes =
        [
            () => label.Text = "_Play", () => label.Size = 60, () => stage.App.Words = key => key == "_Play" ? "<b>Spielen</b>\nlos" : null,
            () => label.Marks = true, () => label.Text = "",
        ];
        foreach (var change in changes)
        {
            change();
            Assert.Equal(new TextBlock(label.Text, label.Style).Width, label.NaturalWidth);
        }
    }

    [Fact]
    public void A_wide_text_shrinks_then_ends_in_an_ellipsis()
    {
        var natural = new TextBlock("Play with friends", Plain).Width;
        // One unit more than the natural width keeps rounding from shrinking the text.
        var whole = new TextBlock("Play with friends", Plain, natural + 1, 50);
        var shrunk = new TextBlock("Play with friends", Plain, natural * 0.9f, 50);
        // At 0.6 of its width the text would need a scale below the limit of 0.8, so it stays at
        // 0.8, is cut and no longer counts as fitting.
        var cut = new TextBlock("Play with friends", Plain, natural * 0.6f, 50);

        Assert.Equal((1f, true), (whole.Scale, whole.Fits));
        Assert.True(shrunk is { Fits: true, Scale: > 0.85f and < 0.91f });
        Assert.Equal((0.8f, false), (cut.Scale, cut.Fits));
        Assert.All([shrunk.Width / (natural * 0.9f), cut.Width / (natural * 0.6f)], part => Assert.InRange(part, 0.8f, 1.001f));
    }

    /// <summary>
    /// A break of \r\n counts once and an empty line counts as a line, which makes four in the
    /// second case. A long word broken inside doesn't fit, whereas Chinese characters may part
    /// anywhere. Even a box of 1 by 1 gets one line.
    /// </summary>
    [Theory]
    [InlineData("You lose your entry of 500 coins.", 300, 200, 3, true)]
    [InlineData("one\ntwo\r\n\nfour", 300, 400, 4, true)]
    [InlineData("one\ntwo\nthree", 300, 50, 1, false)]
    [InlineData("Donaudampfschifffahrtsgesellschaftskapitän", 300, 200, 3, false)]
    [InlineData("漢字漢字漢字漢字漢字漢字", 210, 200, 3, true)]
    [InlineData("", 300, 50, 0, true)]
    [InlineData(" ", 300, 50, 1, true)]
    [InlineData("far too little room", 1, 1, 1, false)]
    public void Lines_break_at_words_and_within_the_box(string text, float width, float height, int lines, bool fits)
    {
        var block = new TextBlock(text, Wrapped, width, height);
        Assert.Equal((lines, fits), (block.Lines, block.Fits));
        // The 1 by 1 box is exempt, because its one line can't lie within it.
        if (width > 40) Assert.True(block.Width <= width && block.Height <= height);
    }

    [Fact]
    public void A_text_without_end_is_set_in_no_time()
    {
        var text = new string('a', 100_000);        // took minutes when each line looked at all that follows it
        Assert.False(new TextBlock(text, Plain, 300, 50).Fits);
        Assert.Equal(2, new TextBlock(text, Wrapped, 300, 100).Lines);
    }

    /// <summary>
    /// The last text holds halves of surrogate pairs, a control character and a noncharacter, which
    /// must neither throw nor stop the rest from being drawn.
    /// </summary>
    [Theory]
    [InlineData("مرحبا بك في لعبة الكيرم 123 نقطة!")]
    [InlineData("नमस्ते दुनिया, क्षत्रिय")]
    [InlineData("Player سلمى won 3:2 against שלום (today)")]
    [InlineData("😀 👨‍👩‍👧 \ud83d broken \udc00\u0001\uffff 𓀀")]
    public void Any_script_is_drawn_inside_its_box(string text)
    {
        foreach (var width in new[] { 2000f, 180f, 5f })
        {
            var block = new TextBlock(text, Wrapped, width, 300);
            var ink = Ink(block, 2000, 300);
            // A width of 5 is narrower than a letter, so ink may stick out by up to 40, the size
            // of the font. The bitmap stays 2000 wide to let such an overflow be seen.
            Assert.True(ink.Width > 0 && ink.Right <= width + 40, $"{ink}");
        }
    }

    [Fact]
    public void Words_of_both_directions_stand_in_the_order_of_reading()
    {
        // The word that is marked red must lie where a reader of the text's main direction looks for it.
        Assert.True(RedPart("<color=red>אבג</color> דהו") is var first && first.Left > 0.5f);
        // Within an English line the two Hebrew words run from right to left, so the first of them
        // stands to the right of the second, but still before "two".
        Assert.True(RedPart("one <color=red>אבג</color> דהו two") is var inner && inner.Left > 0.45f && inner.Right < 0.8f);
        // Digits read from left to right even in Hebrew text. The change of colour must not split
        // the number: if its parts were ordered separately, 12 would stand to the right of 3.
        Assert.True(RedPart("אבג <color=red>12</color>3") is var number && number.Right < 0.3f && number.Left < 0.05f);

        static (float Left, float Right) RedPart(string text)
        {
            var block = new TextBlock(text, Plain with { Marks = true });
            var red = Ink(block, (int)block.Width + 1, 60, static pixel => pixel.Red > 100 && pixel.Green < 100);
            return (red.Left / block.Width, red.Right / block.Width);
        }
    }

    [Fact]
    public void Marks_colour_and_embolden()
    {
        var marked = new TextBlock("a <b>bold <color=#00ff00>green</b></color> <x> 1 < 2", Plain with { Marks = true });
        // Known marks take no room, while the unknown <x> and the single < are drawn as text. The
        // tolerance of 8 is for the bold letters.
        Assert.Equal(new TextBlock("a bold green <x> 1 < 2", Plain).Width, marked.Width, 8f);
        Assert.False(Ink(marked, 600, 60, static pixel => pixel.Green > 200 && pixel.Red < 50).IsEmpty);
        // Without Marks the tags are drawn as they stand; a mere "a" would be far narrower than a
        // fifth of the longer text.
        Assert.True(new TextBlock("<b>a</b>", Plain).Width > marked.Width / 5);
    }

    static SKRectI Ink(TextBlock block, int width, int height, Func<SKColor, bool>? counts = null)
    {
        using var pixels = new SKBitmap(new SKImageInfo(width, height));
        using var canvas = new SKCanvas(pixels);
        using var paint = new SKPaint { Color = SKColors.White, IsAntialias = true };
        block.Draw(canvas, 0, 0, paint);
        // Empty means that nothing was found yet. The first pixel replaces it, since a union would
        // stretch the bounds to the corner at 0, 0. Right and bottom are exclusive, so a pixel at
        // (3, 5) gives (3, 5, 4, 6).
        var ink = SKRectI.Empty;
        for (var y = 0; y < height; y++)
            for (var x = 0; x < width; x++)
                if (pixels.GetPixel(x, y) is { Alpha: > 128 } pixel && counts?.Invoke(pixel) != false)
                    ink = ink.IsEmpty ? new(x, y, x + 1, y + 1) : SKRectI.Union(ink, new(x, y, x + 1, y + 1));
        return ink;
    }
}
