using SkiaSharp;

namespace Strivane.Stage;

/// <summary>A rounded surface, with what makes it look raised or sunk.</summary>
public class Box(string name = "") : Node(name)
{
    public Fill? Fill { get; set => Change(ref field, value); }
    public float Radius { get; set => Change(ref field, value); }

    /// <summary>The colour of a border inside the edge, <see cref="BorderWidth"/> wide.</summary>
    public Fill? Border { get; set => Change(ref field, value); }
    public float BorderWidth { get; set => Change(ref field, value); } = 2;

    /// <summary>Light on the upper edge: 3 wide, fading to nothing at half height.</summary>
    public SKColor? EdgeLight { get; set => Change(ref field, value); }
    public Shadow? Shadow { get; set => Change(ref field, value); }

    protected override SKRect Reach => Shadow?.Around(base.Reach) ?? base.Reach;

    protected override void Draw(Painter painter)
    {
        var box = new SKRect(0, 0, Width, Height);
        if (Shadow is not null) painter.Shadow(box, Radius, Shadow, hidden: Fill is { Opaque: true });
        if (Fill is not null) painter.Box(box, Radius, Fill);
        if (Border is not null) painter.Frame(box, Radius, BorderWidth, Border);
        if (EdgeLight is { } light) painter.Frame(box, Radius, 3, Fill.EdgeLight(light));
    }
}
