using Material.Icons;
using SkiaSharp;

namespace Strivane.Kit;

/// <summary>A wide card that leads somewhere: picture, title, and a line or a bar below it.</summary>
public sealed class LinkCard : Button
{
    readonly Label caption;
    ProgressBar? bar;

    public LinkCard(string name, Picture picture, string title, string caption = "", SKColor? captionColor = null) : base(name)
    {
        Add(new Surface("Ground") { Radius = 34, EdgeLight = SKColors.White.Fade(0.25f) });
        Add(new Image("Picture") { Picture = picture, Place = Place.Left(62, -2, 76, 76) });
        Add(new Label("Title", title) { Style = Letter.Title, Color = Palette.Ivory, Place = Line(14, 44) });
        Add(this.caption = new Label("Caption", caption)
        {
            Style = Letter.Caption with { Smallest = 0.75f },
            Color = captionColor ?? Palette.Mint,
            Place = Line(-24, 36),
        });
        Add(new Icon("Chevron", MaterialIconKind.ChevronRight) { Color = Palette.Muted, Place = Place.Right(-38, 0, 44, 44) });
    }

    public string Caption { get => caption.Text; set => caption.Text = value; }

    /// <summary>A bar in the caption's line, with the count beside it.</summary>
    public void ShowProgress(float share, string count)
    {
        caption.Place = Place.Right(-115, -24, 90, 36);
        caption.Style = Letter.Tapped;
        caption.Color = Palette.Muted;
        caption.Text = count;
        (bar ??= Add(new ProgressBar { Place = Line(-24, 20, right: 176) })).Share = share;
    }

    // From the middle, so that the card may be higher.
    static Place Line(float y, float height, float right = 70) =>
        Place.Fill(122, 0, right, 0) with { Y = y, Height = height, AnchorMin = new(0, 0.5f), AnchorMax = new(1, 0.5f) };
}
