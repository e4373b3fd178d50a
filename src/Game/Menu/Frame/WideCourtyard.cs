namespace Strivane.Game;

/// <summary>Two pools of lamp light, in which the pages of a wide window stand.</summary>
public sealed class WideCourtyard() : Node("WideCourtyard")
{
    Node? lights;

    protected override void OnResize()
    {
        var isWide = WideCanvas.Growth(Width, Height) > 1;
        if (isWide) lights ??= Add(Lights());
        lights?.Active = isWide;
    }

    static Node Lights()
    {
        var lights = new Node("Lights");
        lights.Add(new Box("LeftLight") { Fill = Palette.LampLight, Alpha = 0.55f, Place = Place.Left(600, 540, 1520, 1400) });
        lights.Add(new Box("RightLight") { Fill = Palette.LampLight, Alpha = 0.55f, Place = Place.Right(-560, 460, 1520, 1520) });
        return lights;
    }
}
