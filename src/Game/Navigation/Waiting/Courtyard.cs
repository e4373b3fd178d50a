namespace Strivane.Game;

/// <summary>The courtyard at night, with the game's name, its lanterns and the board: where the game starts and waits.</summary>
public sealed class Courtyard : Node
{
    public Courtyard() : base("Courtyard")
    {
        Add(new Background());
        Add(Lights);
        Lights.Add(new Box("Glow") { Fill = Palette.LampLight, Place = Place.At(0, -110, 1520, 1240) });
        Lights.Add(new Lanterns());
        Lights.Add(new Image("Logo") { Picture = "logo", Place = Place.At(0, 370, 920, 239) });
        Lights.Add(new Image("Board") { Picture = "board-tilted", Place = Place.At(0, -225, 1080, 750) });
    }

    /// <summary>The lanterns, and what they light: all but the ground.</summary>
    public Node Lights { get; } = new("Lights") { Place = Place.Column() };
}
