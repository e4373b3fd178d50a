using SkiaSharp;

namespace Strivane.Kit;

/// <summary>The frame round the control that the keyboard has chosen. Dark edges let it show on every ground.</summary>
sealed class ChoiceFrame() : Mark("ChoiceFrame")
{
    const float Away = 5, Wide = 5, Edge = 3;

    protected override float Margin => Away + Wide + 1;
    protected override bool Overlaps => true;

    protected override void Draw(Painter painter)
    {
        Line(painter, Away + Wide, Wide + Edge, Palette.Night);
        Line(painter, Away + Wide - Edge / 2, Wide - Edge / 2, Palette.Ivory);
    }

    void Line(Painter painter, float outside, float width, SKColor color)
    {
        var (box, radius) = Contour;
        painter.Frame(SKRect.Inflate(box, outside, outside), radius + outside, width, color);
    }
}
