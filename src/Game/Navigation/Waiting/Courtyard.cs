namespace Strivane.Game;

/// <summary>The courtyard at night, with the game's name, its lanterns and the board: where the game starts and waits.</summary>
public sealed class Courtyard : Node
{
    public Courtyard() : base("Courtyard")
    {
        Add(new Background());
        Add(Lights);
        Lights.Put(new Box("Glow") { Fill = Palette.LampLight, Place = Place.At(0, -110, 1520, 1240) }, Place.At(0, 0, 1700, 1300));
        Lights.Put(new Lanterns(), Place.Fill());
        Lights.Put(new Image("Logo") { Picture = "logo", Place = Place.At(0, 370, 920, 239) }, Place.At(0, 436, 720, 187));
        Lights.Put(new Image("Board") { Picture = "board-tilted", Place = Place.At(0, -225, 1080, 750) }, Place.At(0, 44, 848, 589));
    }

    /// <summary>The lanterns, and what they light: all but the ground.</summary>
    public Page Lights { get; } = new(name: "Lights");
}
