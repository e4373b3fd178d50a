/*
 * Stacks a picture above a name in a tile whose size picks one of three layouts. A new size and a
 * new Lock both lead to Arrange, so that places are worked out in OnArrange alone. While Lock has
 * a text, a padlock node lies over the dimmed picture.
 */
using Material.Icons;
using SkiaSharp;

namespace Strivane.Kit;

/// <summary>A way into the game: its picture above its name. A very large one also has room for a line about it.</summary>
public sealed class ModeTile : Button
{
    readonly Label label, line;
    Node? padlock;

    public ModeTile(string name, string text, Picture? picture = null, Fill? fill = null, string line = "") : base(name)
    {
        Add(new Surface("Ground", fill ?? Palette.Tile) { EdgeLight = LightOn(fill) });
        Add(Picture = new Image("Picture") { Picture = picture });
        Add(label = new Label("Text", text) { Color = Palette.Ivory });
        Add(this.line = new Label("Line", line)
        {
            Style = Letter.SmallBody.Centered,
            Color = Palette.Muted,
            Place = Place.BottomWide(50, 40, 16),
        });
    }

    public Image Picture { get; }

    public string Text { get => label.Text; set => label.Text = value; }

    /// <summary>What it takes to play here; empty while the mode is open.</summary>
    public string Lock
    {
        // The condition is kept only in the padlock's label; no padlock means an empty lock.
        get => padlock?.FindDown<Label>()!.Text ?? "";
        set
        {
            if (value == Lock) return;
            // The old padlock goes first, so that a changed condition never leaves two of them.
            padlock?.Destroy();
            padlock = value.Length == 0 ? null : Add(Padlock(value));
            Picture.Alpha = padlock == null ? 1 : 0.38f;
            // A new padlock has no place of its own yet; arranging gives it the picture's band.
            Arrange();
        }
    }

    protected override void OnResize() => Arrange();

    protected override void OnArrange()
    {
        var large = Width > 280;
        var huge = Width > 400 && Height > 340;
        // A huge tile is also large, so its case has to be tested first.
        var (above, below, style) = (huge, large) switch
        {
            (true, _) => (30, 140, Letter.BannerTitle),
            (_, true) => (18, 74, Letter.Title),
            _ => (20, 68, Letter.SmallTitle),
        };
        var room = Height - above - below;
        // The picture keeps 3:2 within both limits: a tile of 450 by 400 is huge and has 400 - 30
        // - 140 = 230 of room, so the width is min(391, 345) = 345 and the height 230.
        var width = Math.Min(Width - (large ? 59 : 49), room * 1.5f);
        Picture.Place = Place.Top(0, -above - room / 2, width, width * 2 / 3);
        // This reads the picture's Y, so it must follow the line that places the picture.
        padlock?.Place = Place.TopWide(Picture.Y, room);
        padlock?.FindDown<Label>()!.Width = Math.Min(280, Width - 44);
        // The style comes before the place, which is worked out from the label's size.
        label.Style = style.Centered;
        label.Place = Place.BottomWide(huge ? 104 : 1.205f * label.Size, 56, 10);
        line.Active = huge;
    }

    protected override void OnStateChanged() => ScaleTo(Down ? 0.97f : 1, Down ? 0.08f : 0.16f, Down ? Ease.Linear : Ease.OutBack);

    static SKColor LightOn(Fill? fill)
    {
        if (fill == null) return Palette.PanelLight;
        return fill == Palette.TilePlum ? Palette.BrassEdge : Palette.TileLight;
    }

    static Node Padlock(string condition)
    {
        var padlock = new Node("Lock");
        padlock.Add(new Disc("Disc", MaterialIconKind.Lock, 76, 42, Palette.Night.Fade(0.88f)) { Y = 18 });
        padlock.Add(new Label("Text", condition)
        {
            Style = Letter.Condition.Centered with { Smallest = 0.7f },
            Color = Palette.Ivory,
            Place = Place.At(0, -48, 280, 40),
        });
        return padlock;
    }
}
