/*
 * Sets a mark and a label side by side in a row; the label stays empty until Text is set. The coin
 * and sign constructors choose a mark and its size and hand them to the general one, which adds
 * mark, then label. The coin one may then put a caption before both.
 */
using SkiaSharp;

namespace Strivane.Kit;

/// <summary>A number or a word after its picture or sign, centred together: a fee, a prize, how many play.</summary>
public sealed class Figure : Row
{
    readonly Label label;

    /// <summary>Coins, with what they are for before them.</summary>
    public Figure(string name, TextStyle style, string caption = "", SKColor? captionColor = null)
        : this(name, new Image("Coin") { Picture = "coin" }, style.Size + (style.Size > 80 ? -8 : 8), style, Palette.Coins)
    {
        if (caption.Length == 0) return;
        IsSentence = true;
        var words = Letter.Body.At(0.86f * style.Size);
        var place = Place.At(0, 0, 0, 2 * words.Size);
        // Index 0, because the chained constructor has already added the coin and the label.
        Insert(0, new Label("Caption", caption) { Style = words, Color = captionColor ?? Palette.Muted, SnugTo = 500, Place = place });
    }

    public Figure(string name, Sign sign, TextStyle style, SKColor color)
        : this(name, new Icon("Icon", sign) { Color = Palette.TealLine }, style.Size + 6, style, color) { }

    public Figure(string name, Node mark, float markSize, TextStyle style, SKColor color) : base(name)
    {
        // The gap grows with the text only above size 60, where 0.2 of it passes 12.
        Gap = Math.Max(12, 0.2f * style.Size);
        Add(mark).Place = Place.At(0, 0, markSize, markSize);
        Add(label = new Label("Text") { Style = style, Color = color, SnugTo = 760, Place = Place.At(0, 0, 0, 1.2f * style.Size) });
    }

    public SKColor Color { get => label.Color; set => label.Color = value; }
    public string Text { get => label.Text; set => label.Text = value; }
}
