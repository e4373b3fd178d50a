namespace Strivane.Kit;

/// <summary>A festive panel, 1000 by 376, with a wooden stand in lamp light on its left: the ground for a chosen item.</summary>
public sealed class ItemStage : Node
{
    public ItemStage(string name) : base(name)
    {
        Add(new Surface("Ground", Palette.Festive) { Radius = 44, EdgeLight = null });
        Add(new Image("Podium") { Picture = "podium" });
        Add(new Box("Light") { Radius = 44, EdgeLight = Palette.BrassLight.Fade(0.6f) });
    }
}
