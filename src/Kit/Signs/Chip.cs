namespace Strivane.Kit;

/// <summary>A short state on a small pill: "In use", "New level".</summary>
public sealed class Chip : Box
{
    readonly Label label;

    public Chip(string name, string text, Sign sign) : base(name)
    {
        Fill = Palette.DarkTeal;
        Radius = 23;
        Place = Place.At(0, 0, 0, 46);
        Add(new Icon("Icon", sign) { Color = Palette.Mint, Place = Place.Left(30, 0, 28, 28) });
        Add(label = new Label("Text", text) { Style = Letter.Tab, Color = Palette.Mint, Place = Place.Fill(52, 0, 0, 0) });
        Width = label.NaturalWidth + 68;
    }
}
