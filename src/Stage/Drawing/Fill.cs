using System.Collections.Concurrent;
using SkiaSharp;

namespace Strivane.Stage;

/// <summary>
/// What a surface is painted with: one colour, or a gradient that spans it whatever its size. Never changes; share it.
/// Plain fills of one colour are equal, so that boxes made anew find the bitmaps of those before them.
/// </summary>
public sealed class Fill : IEquatable<Fill>
{
    static readonly SKPoint Top = new(0.5f, 0), Bottom = new(0.5f, 1), UpperLeft = new(0, 0);

    /// <summary>The gradient over the square from (0, 0) to (1, 1); null for a plain colour.</summary>
    internal SKShader? Shader { get; }

    /// <summary>The plain colour, or the gradient's first.</summary>
    public SKColor Color { get; }

    public bool Opaque { get; }

    /// <summary>Light or shade that ends within its box.</summary>
    internal bool FadesOut { get; private init; }

    /// <summary>The gradient as a picture, for boxes of every size.</summary>
    internal Picture Picture => LazyInitializer.EnsureInitialized(ref picture, () => Painter.Soft(this));
    Picture? picture;

    Fill(SKPoint from, SKPoint to, SKColor[] colors, float[]? stops = null)
    {
        Color = colors[0];
        Opaque = Array.TrueForAll(colors, static color => color.Alpha == 255);
        if (colors.Length > 1) Shader = SKShader.CreateLinearGradient(from, to, colors, stops, SKShaderTileMode.Clamp);
    }

    Fill((float At, SKColor Color)[] stops, Func<SKColor[], float[], SKShader> gradient)
    {
        Color = stops[0].Color;
        Opaque = Array.TrueForAll(stops, static stop => stop.Color.Alpha == 255);
        Shader = gradient(Array.ConvertAll(stops, static stop => stop.Color), Array.ConvertAll(stops, static stop => stop.At));
    }

    public bool Equals(Fill? other) =>
        ReferenceEquals(this, other) || (other is not null && Shader is null && other.Shader is null && Color == other.Color);

    public override bool Equals(object? other) => Equals(other as Fill);
    public override int GetHashCode() => Shader?.GetHashCode() ?? Color.GetHashCode();

    /// <summary>From top to bottom, evenly spaced.</summary>
    public static Fill Down(params SKColor[] colors) => new(Top, Bottom, colors);

    /// <summary>From top to bottom, each colour at its own height from 0 to 1.</summary>
    public static Fill Down(params (float At, SKColor Color)[] stops) =>
        new(Top, Bottom, Array.ConvertAll(stops, static stop => stop.Color), Array.ConvertAll(stops, static stop => stop.At));

    public static Fill Across(params SKColor[] colors) => new(UpperLeft, new(1, 0), colors);

    /// <summary>From left to right, each colour at its own place from 0 to 1.</summary>
    public static Fill Across(params (float At, SKColor Color)[] stops) =>
        new(UpperLeft, new(1, 0), Array.ConvertAll(stops, static stop => stop.Color), Array.ConvertAll(stops, static stop => stop.At));

    /// <summary>From the upper left corner to the lower edge, so far along it.</summary>
    public static Fill Slanted(float along, params (float At, SKColor Color)[] stops) =>
        new(stops, (colors, at) => SKShader.CreateLinearGradient(UpperLeft, new(along, 1), colors, at, SKShaderTileMode.Clamp));

    /// <summary>From the middle outwards; 1 lies at the middle of the edges.</summary>
    public static Fill Glow(params (float At, SKColor Color)[] stops) =>
        new(stops, (colors, at) => SKShader.CreateRadialGradient(new(0.5f, 0.5f), 0.5f, colors, at, SKShaderTileMode.Clamp))
        {
            FadesOut = stops[^1].Color.Alpha == 0,
        };

    /// <summary>For borders: light from above that ends at half height.</summary>
    public static Fill EdgeLight(SKColor color) => EdgeLights.GetOrAdd(color, static color => Down((0, color), (0.5f, color.WithAlpha(0))));
    static readonly ConcurrentDictionary<SKColor, Fill> EdgeLights = new();

    public static implicit operator Fill(SKColor color) => new(Top, Bottom, [color]);
}
