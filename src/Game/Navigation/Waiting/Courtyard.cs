namespace Strivane.Game;

/// <summary>The courtyard at night, with the game's name, its lanterns and the board: where the game starts and waits.</summary>
public sealed class Courtyard : Node
{
    public Courtyard() : base("Courtyard")
    {
        Add(new Background());
        Add(Lights);
        Lights.Add(new Box("Glow") { Fill = Palette.LampLight, Place = Place.At(0, -110, 1520, 1240) });
        Hang("Lantern1", 150, 252, 330);
        Hang("Lantern2", 936, 122, 420);
        Hang("Lantern3", 742, 46, 190);
        Lights.Add(new Image("Logo") { Picture = "logo", Place = Place.At(0, 370, 920, 239) });
        Lights.Add(new Image("Board") { Picture = "board-tilted", Place = Place.At(0, -225, 1080, 750) });
    }

    /// <summary>The lanterns, and what they light: all but the ground.</summary>
    public Node Lights { get; } = new("Lights") { Place = Place.Column() };

    // A lantern on its cord, which comes from above the window.
    void Hang(string name, float x, float length, float width)
    {
        Lights.Add(new Box($"{name}Cord") { Fill = Palette.Cord, Place = Place.TopLeft(x, -length / 2, width / 60, length) });
        Lights.Add(new Image(name) { Picture = "mode-vip", Place = Place.TopLeft(x, 2 - length - width / 3, width, width * 2 / 3) });
    }
}
