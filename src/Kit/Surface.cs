namespace Strivane.Kit;

/// <summary>A raised panel: what cards, tiles, rows and groups stand on.</summary>
public class Surface : Box
{
    public Surface(string name = "", Fill? fill = null) : base(name)
    {
        Fill = fill ?? Palette.Panel;
        Radius = 36;
        Shadow = Palette.Middle;
        EdgeLight = Palette.PanelLight;
    }
}
