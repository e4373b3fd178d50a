using SkiaSharp;

namespace Strivane.Stage;

/// <summary>The shape of the ground on which a control stands, from its upper left corner, y down.</summary>
public readonly record struct Contour(SKRect Box, float Radius)
{
    const float Plain = 32, Most = 0.6f;

    /// <summary>The box that fills most of a control; without one, the box that the control fills.</summary>
    internal static Contour Of(Node node)
    {
        var whole = new SKRect(0, 0, node.Width, node.Height);
        foreach (var child in node.Children)
            if (child is Box { Active: true } box && box.Width >= Most * node.Width && box.Height >= Most * node.Height)
                return new(node.BoundsOf(box), box.Radius);
        var below = node.Parent as Box;
        var fills = below != null && below.Width == node.Width && below.Height == node.Height;
        return new(whole, fills ? below!.Radius : Plain);
    }
}
