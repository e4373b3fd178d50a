using SkiaSharp;

namespace Strivane.Stage;

/// <summary>A text in a box: it shrinks to fit, then ends in an ellipsis.</summary>
public class Label(string name = "", string text = "") : Node(name)
{
    /// <summary>No screen has room for more letters, and one from outside could keep it busy for seconds.</summary>
    const int Longest = 2000;

    TextBlock? block;
    string? measured; // the text whose natural width is known, in the present style

    /// <summary>What the label shows: given the key of a term, its words in the player's language.</summary>
    public string Text
    {
        get => Verbatim ? text : App.Words?.Invoke(text) ?? text;
        set
        {
            var shown = value.Length > Longest ? value[..Longest] : value;
            if (text == shown) return;
            text = shown;
            Reset();
        }
    }

    /// <summary>For what players have written, such as their names: it is never taken for a key.</summary>
    public bool Verbatim { get; init; }

    public TextStyle Style
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            measured = null;
            Reset();
        }
    } = new(34);

    public float Size { get => Style.Size; set => Style = Style with { Size = value }; }
    public int Weight { get => Style.Weight; set => Style = Style with { Weight = value }; }
    public Align Align { get => Style.Align; set => Style = Style with { Align = value }; }
    public VerticalAlign Vertical { get => Style.Vertical; set => Style = Style with { Vertical = value }; }
    public float Spacing { get => Style.Spacing; set => Style = Style with { Spacing = value }; }
    public bool Wrap { get => Style.Wrap; set => Style = Style with { Wrap = value }; }

    /// <summary>Obeys &lt;color=…&gt; and &lt;b&gt; in the text. Leave it off for what players have written.</summary>
    public bool Marks { get => Style.Marks; set => Style = Style with { Marks = value }; }

    public SKColor Color { get; set => Change(ref field, value); } = SKColors.White;

    /// <summary>Set, the label is only as wide as its text, up to this width.</summary>
    public float? SnugTo
    {
        get;
        set
        {
            field = value;
            Arrange();
        }
    }

    /// <summary>The label is as high as its text, wrapped at its width.</summary>
    public bool Grows
    {
        get;
        set
        {
            field = value;
            Arrange();
        }
    }

    /// <summary>The text as it is set now: its measures, its lines, and whether it fits.</summary>
    public TextBlock Block => block ??= new(Text, Style with { Smallest = Style.Smallest * App.Leeway, Align = SidedAlign }, Width, Height);

    /// <summary>How wide the text would be in a box without bounds.</summary>
    public float NaturalWidth
    {
        get
        {
            if (Text is var shown && shown != measured)
            {
                field = TextBlock.NaturalWidth(shown, Style);
                measured = shown;
            }
            return field;
        }
    }

    /// <summary>How high the text would be at the label's width, if the height had no bounds.</summary>
    public float NaturalHeight => new TextBlock(Text, Style, Width).Height;

    Align SidedAlign => IsMirrored ? Align.Right - (int)Align : Align;

    protected override SKRect Reach => SKRect.Inflate(base.Reach, Size / 4, Size / 4);

    protected override void OnResize() => Reset();

    protected override void OnArrange()
    {
        if (SnugTo is { } most) this.Grow(Math.Min(most, NaturalWidth + 1), Height);
        if (Grows) this.Grow(Width, NaturalHeight);
    }

    protected override void Draw(Painter painter) => painter.Text(Block, 0, 0, Color);

    internal void Reset()
    {
        block = null;
        if (SnugTo != null || Grows) Arrange();
        Redraw();
    }
}
