using SkiaSharp;

namespace Strivane.Stage;

/// <summary>How a rounded box looks: its surface, and what makes it look raised or sunk.</summary>
public readonly record struct BoxStyle()
{
    public Fill? Fill { get; init; }
    public float Radius { get; init; }

    /// <summary>The colour of a border inside the edge, <see cref="BorderWidth"/> wide.</summary>
    public Fill? Border { get; init; }
    public float BorderWidth { get; init; } = 2;

    /// <summary>Light on the upper edge: 3 wide, fading to nothing at half height.</summary>
    public SKColor? EdgeLight { get; init; }
    public Shadow? Shadow { get; init; }

    /// <summary>Whether drawing it is as fast as copying it from a bitmap.</summary>
    internal bool Plain => Shadow is null && EdgeLight is null && Fill?.Shader is null && Border?.Shader is null;

    /// <summary>Whether there is nothing but a gradient without an edge.</summary>
    internal bool Soft => Fill is { FadesOut: true } && Shadow is null && EdgeLight is null && Border is null;

    /// <summary>What the box covers with its shadow, in whole units around it.</summary>
    internal SKRect Around(SKRect box)
    {
        if (Shadow is null) return box;
        var all = Shadow.Around(box);
        return new(box.Left - MathF.Ceiling(box.Left - all.Left), box.Top - MathF.Ceiling(box.Top - all.Top),
            box.Right + MathF.Ceiling(all.Right - box.Right), box.Bottom + MathF.Ceiling(all.Bottom - box.Bottom));
    }
}
