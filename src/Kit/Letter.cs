/*
 * Keeps the text styles in one place, each made once from a size and a weight, some with their own
 * spacing. The extension members at the end derive variants from them by copying, so a shared
 * style never changes, and they can be chained, as in Letter.Body.Centered.Wrapped.
 */
namespace Strivane.Kit;

/// <summary>The sizes and weights in which the game writes.</summary>
public static class Letter
{
    public static readonly TextStyle Score = new(96, 900) { Spacing = -2 };
    public static readonly TextStyle Banner = new(104, 900) { Spacing = -2 };
    public static readonly TextStyle Amount = new(80, 900);
    public static readonly TextStyle ScreenTitle = new(56, 900) { Spacing = -1 };
    public static readonly TextStyle PopupTitle = new(54, 900) { Spacing = -0.5f };
    public static readonly TextStyle ItemTitle = new(52, 900) { Spacing = -0.5f };
    public static readonly TextStyle BannerTitle = new(46, 900);
    public static readonly TextStyle AccountName = new(40, 800);
    public static readonly TextStyle Rank = new(38, 800);
    public static readonly TextStyle Title = new(34, 800);
    public static readonly TextStyle CardTitle = new(32, 800);
    public static readonly TextStyle SmallTitle = new(29, 800);
    public static readonly TextStyle Body = new(36, 500);
    public static readonly TextStyle SmallBody = new(30, 500);
    public static readonly TextStyle Row = new(35, 700);
    public static readonly TextStyle Speech = new(33, 700);
    public static readonly TextStyle Tip = new(34, 500);
    public static readonly TextStyle TipTitle = new(30, 800);
    public static readonly TextStyle Toast = new(31, 700);
    public static readonly TextStyle Caption = new(28, 500);
    public static readonly TextStyle Tapped = new(28, 700);
    public static readonly TextStyle PlayerName = new(36, 800);
    public static readonly TextStyle Stat = new(29, 500);
    public static readonly TextStyle Input = new(34, 700);
    public static readonly TextStyle Reason = new(27, 500);
    public static readonly TextStyle Note = new(24, 700);
    public static readonly TextStyle Condition = new(29, 700);
    public static readonly TextStyle Value = new(31, 500);
    /// <summary>
    /// Has the same numbers as Tip but is a value of its own, so either can change alone.
    /// </summary>
    public static readonly TextStyle Subtitle = new(34, 500);
    public static readonly TextStyle Segment = new(31, 700);
    /// <summary>
    /// Only heavier than Segment. SegmentedSwitch measures its texts in this style, so that a
    /// segment has room for its text once chosen; a wider Segment would break that.
    /// </summary>
    public static readonly TextStyle SegmentChosen = new(31, 800);
    public static readonly TextStyle Badge = new(26, 800);
    public static readonly TextStyle Level = new(23, 800);
    public static readonly TextStyle Tab = new(27, 700);
    /// <summary>
    /// Also the style of the in-use text on an ItemCard, which changes along with it.
    /// </summary>
    public static readonly TextStyle TabChosen = new(30, 800);

    extension(TextStyle style)
    {
        // Replaces the alignment, so of Centered and Right the last in a chain holds.
        public TextStyle Centered => style with { Align = Align.Center };
        public TextStyle Right => style with { Align = Align.Right };
        public TextStyle Wrapped => style with { Wrap = true };
        // Changes the size alone: Letter.Score.At(48) still has weight 900 and spacing -2.
        public TextStyle At(float size) => style with { Size = size };
    }
}
