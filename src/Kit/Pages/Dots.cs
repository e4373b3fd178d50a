/*
 * Draws a centred row of dots, one for each page, with the present page's dot stretched to a bar.
 */
using SkiaSharp;

namespace Strivane.Kit;

/// <summary>Which of several pages is in the middle.</summary>
public sealed class Dots(string name = "Dots") : Node(name)
{
    const float Dot = 16, Step = 34, Long = 36;

    public int Pages { get; set => Change(ref field, value); }
    public int Page { get; set => Change(ref field, value); }

    protected override void Draw(Painter painter)
    {
        // The row is one bar and Pages - 1 steps long: 104 for three pages. No pages draw nothing.
        var x = (Width - (Pages - 1) * Step - Long) / 2;
        for (var i = 0; i < Pages; i++)
        {
            var width = i == Page ? Long : Dot;
            painter.Box(SKRect.Create(x, (Height - Dot) / 2, width, Dot), Dot / 2, i == Page ? Palette.Ivory : Palette.WellLine);
            // The gap stays 18 after a dot and after the bar.
            x += width + Step - Dot;
        }
    }
}
