using System.Globalization;
using SkiaSharp;

namespace Strivane.Stage;

/// <summary>
/// Where the player has left his window. It stands in a small file of its own, since the settings are still being read when the
/// window opens.
/// </summary>
/// <param name="Bounds">What it takes up as a plain window, without its frame.</param>
public sealed record WindowPlace(SKRectI Bounds, bool IsMaximised = false, bool IsFullScreen = false)
{
    const string File = "window.txt";

    /// <summary>So much of its upper edge must be on a screen for the mouse to take hold of it.</summary>
    const int Grip = 80;

    /// <summary>Width divided by height.</summary>
    public float Ratio => Bounds.Width / (float)Bounds.Height;

    /// <summary>Null at the first start, and when the file can't be understood.</summary>
    public static WindowPlace? Read(string folder)
    {
        try
        {
            var words = System.IO.File.ReadAllText(Path.Combine(folder, File)).Split();
            var sides = words.Take(4).Select(static word => int.Parse(word, CultureInfo.InvariantCulture)).ToArray();
            var bounds = SKRectI.Create(sides[0], sides[1], sides[2], sides[3]);
            return bounds.Width <= 0 || bounds.Height <= 0 ? null : new(bounds, words.Contains("maximised"), words.Contains("full"));
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException or FormatException or OverflowException
            or IndexOutOfRangeException)
        {
            return null;
        }
    }

    /// <summary>What can't be written is forgotten, as the settings are.</summary>
    public void Write(string folder)
    {
        var text = string.Create(CultureInfo.InvariantCulture, $"{Bounds.Left} {Bounds.Top} {Bounds.Width} {Bounds.Height}");
        if (IsMaximised) text += " maximised";
        if (IsFullScreen) text += " full";
        try { System.IO.File.WriteAllText(Path.Combine(folder, File), text); }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException) { }
    }

    /// <summary>Whether one of these screens has room for it.</summary>
    public bool FitsOn(IReadOnlyList<SKRectI> screens) =>
        screens.Any(screen => screen.Width >= Bounds.Width && screen.Height >= Bounds.Height);

    /// <summary>Whether it can be dragged by its upper edge.</summary>
    public bool IsInReachOn(IReadOnlyList<SKRectI> screens) => screens.Any(screen =>
        Bounds.Top >= screen.Top && Bounds.Top < screen.Bottom
        && Math.Min(Bounds.Right, screen.Right) - Math.Max(Bounds.Left, screen.Left) >= Grip);
}
