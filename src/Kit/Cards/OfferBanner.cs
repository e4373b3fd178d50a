/*
 * Builds a strip of fixed size once, in the constructor. Only the button is handed out afterwards,
 * so a caller listens for the tap on Action.
 */
namespace Strivane.Kit;

/// <summary>A festive strip for what is on just now: picture, two lines, and a button.</summary>
public sealed class OfferBanner : Surface
{
    public OfferBanner(string name, Picture picture, string title, string text, string action) : base(name, Palette.Festive)
    {
        Radius = 44;
        EdgeLight = Palette.BrassEdge;
        Place = Place.At(0, 0, 1000, 176);
        Add(new Image("Picture") { Picture = picture, Place = Place.Left(141, 2, 262, 175) });
        // The insets clear both neighbours: the picture ends at 141 + 131 = 272, and the button
        // begins 136 + 100 = 236 from the right.
        Add(new Label("Title", title) { Style = Letter.BannerTitle, Color = Palette.Ivory, Place = Place.Fill(276, 34, 250, 82) });
        Add(new Label("Text", text) { Style = Letter.SmallBody, Color = Palette.OnFestive, Place = Place.Fill(276, 94, 250, 40) });
        Add(Action = new PrimaryButton("BtnAction", action) { TextSize = 38, Place = Place.Right(-136, 0, 200, 92) });
    }

    public PrimaryButton Action { get; }
}
