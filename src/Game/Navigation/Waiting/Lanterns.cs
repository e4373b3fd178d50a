namespace Strivane.Game;

/// <summary>The lanterns of the courtyard, on cords that come from above the window.</summary>
public sealed class Lanterns : Node
{
    public Lanterns() : base("Lanterns")
    {
        Place = Place.Column();
        Hang("Lantern1", 150, 252, 330);
        Hang("Lantern2", 936, 122, 420);
        Hang("Lantern3", 742, 46, 190);
    }

    void Hang(string name, float x, float length, float width)
    {
        Add(new Box($"{name}Cord") { Fill = Palette.Cord, Place = Place.TopLeft(x, -length / 2, width / 60, length) });
        Add(new Image(name) { Picture = "mode-vip", Place = Place.TopLeft(x, 2 - length - width / 3, width, width * 2 / 3) });
    }
}
