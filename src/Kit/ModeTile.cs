/*
 * Builds a button from a ground, a picture and a label, and fits the last two to the button's
 * width after a resize, while a press scales the tile as a whole.
 */
namespace Strivane.Kit;

/// <summary>A way into the game: its picture above its name.</summary>
public sealed class ModeTile : Button
{
    readonly Surface ground;
    readonly Image picture;
    readonly Label label;

    public ModeTile(string name, string text, Picture? picture = null, Fill? fill = null) : base(name)
    {
        // Only a missing fill gets PanelLight; Palette.Tile passed by the caller gets TileLight.
        Add(ground = new Surface("Ground", fill ?? Palette.Tile) { EdgeLight = fill == null ? Palette.PanelLight : fill == Palette.TilePlum ? Palette.BrassEdge : Palette.TileLight });
        Add(this.picture = new Image("Picture") { Picture = picture });
        Add(label = new Label("Text", text) { Color = Palette.Ivory });
    }

    public string Text { get => label.Text; set => label.Text = value; }

    protected override void OnResize() => Arrange();

    protected override void OnArrange()
    {
        var large = Width > 280;
        var width = large ? Width - 59 : Width - 49;
        // The picture is 3:2 and placed by its middle: at Width 300 it is 241 by about 161, its
        // top edge 18 below the tile's.
        picture.Place = Place.Top(0, -(large ? 18 : 20) - width / 3, width, width * 2 / 3);
        label.Style = (large ? Letter.Title : Letter.SmallTitle).Centered;
        // Reads label.Size, so the style has to be set first.
        label.Place = Place.BottomWide(1.205f * label.Size, 50, 10);
    }

    protected override void OnStateChanged() => ScaleTo(Down ? 0.97f : 1, Down ? 0.08f : 0.16f, Down ? Ease.Linear : Ease.OutBack);
}
