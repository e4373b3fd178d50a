using Material.Icons;

namespace Strivane.Kit;

/// <summary>The large tile of the main mode: a picture over its whole width, with text and the screen's main button on the left.</summary>
public sealed class HeroTile : Button
{
    public HeroTile(string name, Picture picture, string title, string subtitle, string prize, string play) : base(name)
    {
        Add(new Box("Ground") { Fill = Palette.Plum, Radius = 44, Shadow = Palette.High });
        Add(new Image("Picture") { Picture = picture, Fit = Fit.Cover, Radius = 44 });
        Add(new Box("Light") { Radius = 44, EdgeLight = Palette.WarmLight });
        Add(new Label("Title", title) { Style = Letter.Score, Color = Palette.Ivory, Place = Place.Box(44, 34, 560, 100) });
        Add(new Label("Subtitle", subtitle) { Style = Letter.Subtitle, Color = Palette.OnWood, Place = Place.Box(48, 138, 500, 44) });
        Add(new Image("Coin") { Picture = "coin", Place = Place.Box(46, 206, 48, 48) });
        Add(new Label("Prize", prize) { Style = Letter.Title, Color = Palette.Prize, Place = Place.Box(106, 208, 400, 44) });
        Add(Play = new PrimaryButton("BtnPlay", play) { Sign = MaterialIconKind.Play, TextSize = 50, Place = Place.Box(44, 310, 300, 120) });
    }

    public PrimaryButton Play { get; }
}
