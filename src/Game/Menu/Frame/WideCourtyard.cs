namespace Strivane.Game;

/// <summary>What a wide window shows beside the menu's column: lanterns, the game's name, and a board.</summary>
public sealed class WideCourtyard() : Node("WideCourtyard")
{
    const float FromRatio = 1.7f;

    Node? sides;

    protected override void OnResize()
    {
        var wide = Height > 0 && Width >= FromRatio * Height;
        if (wide) sides ??= Add(Sides());
        sides?.Active = wide;
    }

    static Node Sides()
    {
        var sides = new Node("Sides") { Place = Place.Column() };
        sides.Add(new Box("LeftLight") { Fill = Palette.LampLight, Alpha = 0.55f, Place = Place.At(-1123, 540, 1520, 1400) });
        sides.Add(new Box("RightLight") { Fill = Palette.LampLight, Alpha = 0.55f, Place = Place.At(1143, 460, 1520, 1520) });
        sides.Add(new Lanterns((-913, 262, 330), (-543, 82, 220), (-253, 192, 270), (1363, 112, 240), (1683, 332, 400), (2013, 172, 290)));
        sides.Add(new Image("Logo") { Picture = "logo", Place = Place.At(-1123, -118, 860, 223) });
        sides.Add(new Image("Board") { Picture = "board-tilted", Place = Place.At(1113, -127, 1000, 694) });
        return sides;
    }
}
