using SkiaSharp;

namespace Strivane.Stage;

/// <summary>A rounded box: a panel, a button's face, a track, a hairline.</summary>
public class Box(string name = "") : Node(name)
{
    BoxStyle style = new();

    public BoxStyle Style { get => style; set => Change(ref style, value); }

    public Fill? Fill { get => style.Fill; set => Style = style with { Fill = value }; }
    public float Radius { get => style.Radius; set => Style = style with { Radius = value }; }
    public Fill? Border { get => style.Border; set => Style = style with { Border = value }; }
    public float BorderWidth { get => style.BorderWidth; set => Style = style with { BorderWidth = value }; }
    public SKColor? EdgeLight { get => style.EdgeLight; set => Style = style with { EdgeLight = value }; }
    public Shadow? Shadow { get => style.Shadow; set => Style = style with { Shadow = value }; }

    protected override SKRect Reach => style.Around(base.Reach);

    protected override void Draw(Painter painter) => painter.Box(new(0, 0, Width, Height), style);
}
