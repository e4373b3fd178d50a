using SkiaSharp;

namespace Strivane.Stage;

/// <summary>What a node draws with, in its own units: from its upper left corner, y down.</summary>
public sealed class Painter(SKCanvas canvas)
{
    public SKCanvas Canvas { get; } = canvas;
}
