namespace Strivane.Game;

/// <summary>Two faint rings around what a connection's popup waits for.</summary>
sealed class Halo : Node
{
    public Halo() : base("Halo") => Place = Place.TopWide(0, 340);

    protected override void Draw(Painter painter)
    {
        painter.Ring(new(Width / 2, Height / 2), 148, 3, Palette.TealLine.Fade(0.22f));
        painter.Ring(new(Width / 2, Height / 2), 167, 2, Palette.TealLine.Fade(0.11f));
    }
}
