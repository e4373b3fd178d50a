namespace Strivane.Kit;

/// <summary>A sunk surface: behind amounts, counts and whatever can be filled.</summary>
public class Well : Box
{
    public Well(string name = "", float opacity = 0.72f) : base(name)
    {
        Fill = Palette.Well.Fade(opacity);
        Radius = 40;
        Border = Palette.WellLine.Fade(0.45f);
    }
}
