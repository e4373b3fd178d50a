using SkiaSharp;

namespace Strivane.Kit;

/// <summary>A small round mark on the corner of something: what is new there, or how many.</summary>
public sealed class Badge : Node
{
    readonly bool counts;
    readonly Label label;

    /// <param name="text">A number or a short word.</param>
    /// <param name="counts">Ivory, for how many there are; else ruby, for what is new.</param>
    /// <param name="height">The height; the width follows from the text.</param>
    public Badge(string text, bool counts = false, float height = 44) : base("Badge")
    {
        this.counts = counts;
        Place = Place.TopRight(0, 0, height, height);
        Add(label = new Label("Text", text)
        {
            Style = Letter.Badge.Centered.At(0.6f * height),
            Color = counts ? Palette.OnIvory : SKColors.White,
        });
        Arrange();
    }

    /// <summary>A hidden mark for news, on the upper right corner of a tile or near that of an icon.</summary>
    public static Badge News(float x = -6, float y = -4, string text = "!", string name = "Badge") =>
        new(text, height: 40) { Name = name, Active = false, X = x, Y = y };

    public string Text
    {
        get => label.Text;
        set
        {
            var shown = label.Text;
            label.Text = value;
            if (label.Text != shown) Arrange();
        }
    }

    protected override SKRect Reach => Palette.Low.Around(base.Reach);

    protected override void OnArrange() => Width = Math.Max(Height, label.NaturalWidth + 0.57f * Height);

    protected override void Draw(Painter painter)
    {
        var box = new SKRect(0, 0, Width, Height);
        painter.Shadow(box, Height / 2, Palette.Low);
        painter.Box(box, Height / 2, counts ? Palette.QuietLip : Palette.Ivory);
        painter.Box(SKRect.Inflate(box, -4, -4), Height / 2 - 4, counts ? Palette.Ivory : Palette.Ruby);
    }
}
