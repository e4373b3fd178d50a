using Material.Icons;
using SkiaSharp;

namespace Strivane.Kit;

/// <summary>A card that leads somewhere: picture, title, and a line or a bar below it. On a high one they stand below each other.</summary>
public sealed class LinkCard : Button
{
    readonly Image image;
    readonly Icon chevron;
    readonly Label title, caption;
    ProgressBar? bar;

    public LinkCard(string name, Picture picture, string title, string caption = "", SKColor? captionColor = null) : base(name)
    {
        Add(new Surface("Ground") { Radius = 34, EdgeLight = SKColors.White.Fade(0.25f) });
        Add(image = new Image("Picture") { Picture = picture, Place = Place.Left(62, -2, 76, 76) });
        Add(this.title = new Label("Title", title) { Style = Letter.Title, Color = Palette.Ivory, Place = Line(14, 44) });
        Add(this.caption = new Label("Caption", caption)
        {
            Style = Letter.Caption with { Smallest = 0.75f },
            Color = captionColor ?? Palette.Mint,
            Place = Line(-24, 36),
        });
        Add(chevron = new Icon("Chevron", MaterialIconKind.ChevronRight) { Color = Palette.Muted, Place = Place.Right(-38, 0, 44, 44) });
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

    // With a bar it stays as it is.
    protected override void OnResize()
    {
        if (bar != null) return;
        var isHigh = Height > Width;
        image.Place = isHigh ? Place.At(0, 130, 260, 260) : Place.Left(62, -2, 76, 76);
        title.Style = isHigh ? Letter.ScreenTitle.Centered : Letter.Title;
        title.Place = isHigh ? Line(-70, 74, 40, 40) : Line(14, 44);
        caption.Style = (isHigh ? Letter.Subtitle.Centered : Letter.Caption) with { Smallest = 0.75f };
        caption.Place = isHigh ? Line(-140, 48, 40, 40) : Line(-24, 36);
        chevron.Place = isHigh ? Place.TopRight(-58, -58, 64, 64) : Place.Right(-38, 0, 44, 44);
    }

    // From the middle, so that the card may be higher.
    static Place Line(float y, float height, float right = 70, float left = 122) =>
        Place.Fill(left, 0, right, 0) with { Y = y, Height = height, AnchorMin = new(0, 0.5f), AnchorMax = new(1, 0.5f) };
}
