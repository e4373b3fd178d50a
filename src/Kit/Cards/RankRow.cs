/*
 * Builds the nodes of a row once and leaves them without content until Show fills them. Show may
 * be called again for another entry: it sets each text, picture and colour that depends on its
 * arguments, so nothing of the entry before remains.
 */
using SkiaSharp;

namespace Strivane.Kit;

/// <summary>A place in a ranking: rank, picture, name, and what was reached. The player's own row stands out.</summary>
public sealed class RankRow : Button
{
    readonly Surface ground;
    readonly Label rank, title, value;
    readonly Image currency;

    public RankRow(string name = "") : base(name)
    {
        Place = Place.TopWide(0, 108);
        Add(ground = new Surface("Ground") { Radius = 32, Shadow = Palette.Low });
        Add(rank = new Label("Rank") { Style = Letter.Rank.Centered, Place = Place.Left(52, 0, 88, 60) });
        Add(Avatar = new Avatar { Place = Place.Left(140, 0, 80, 80) });
        // The name ends 250 from the right, clear of the currency, which begins at 174 + 22 = 196.
        Add(title = new Label("Name") { Verbatim = true, Style = Letter.Title, Color = Palette.Ivory, Place = Place.Fill(204, 0, 250, 0) });
        Add(currency = new Image("Currency") { Place = Place.Right(-174, 0, 44, 44) });
        Add(value = new Label("Value") { Style = Letter.Title.Right, Color = Palette.Coins, Place = Place.Right(-94, 0, 116, 60) });
    }

    public Avatar Avatar { get; }

    public void Show(int rank, Picture picture, string player, string value, Picture? currency = null, bool own = false)
    {
        this.rank.Text = $"{rank}";
        title.Text = player;
        this.value.Text = value;
        this.rank.Color = own ? Palette.Ivory : Palette.Muted;
        // Set even when null, so that a row used again drops the currency it had.
        this.currency.Picture = currency;
        Avatar.Picture = picture;
        Avatar.Ring = own ? Palette.Ivory : Palette.WellLine;
        ground.Fill = own ? Palette.PanelChosen : Palette.Panel;
        ground.EdgeLight = own ? SKColors.White.Fade(0.45f) : Palette.PanelLight;
    }
}
