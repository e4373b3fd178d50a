using Material.Icons;

namespace Strivane.Kit;

/// <summary>A short message on a pill as wide as its text; a long one takes several lines.</summary>
public class Toast : Box
{
    const float BeforeText = 90, AfterText = 40, MostText = 780, OneLine = 92, Leeway = 1.15f;

    readonly Label label;

    public Toast(string name, string text = "", Sign? sign = null) : base(name)
    {
        Fill = Palette.Ivory;
        Radius = 46;
        Shadow = Palette.Middle;
        Place = Place.Top(0, -86, BeforeText + AfterText, OneLine);
        Add(new Disc("Disc", sign ?? MaterialIconKind.Check, 52, 34, Palette.Teal)
        {
            Color = SkiaSharp.SKColors.White,
            Place = Place.Left(46, 0, 52, 52),
        });
        Add(label = new Label("Text") { Style = Letter.Toast, Color = Palette.OnIvory, Place = Place.Fill(BeforeText, 0, AfterText, 0) });
        Text = text;
    }

    public string Text
    {
        get => label.Text;
        set
        {
            label.Text = value;
            var width = label.NaturalWidth + 1;
            label.Wrap = width > MostText;
            // Lines of about the same length look best.
            if (label.Wrap) width = Math.Min(MostText, width / MathF.Ceiling(width / MostText) * Leeway);
            var text = new TextBlock(label.Text, label.Style, width);
            Lines = text.Lines;
            Width = BeforeText + width + AfterText;
            Height = OneLine + text.Height - label.Size;
        }
    }

    protected int Lines { get; private set; }
}
