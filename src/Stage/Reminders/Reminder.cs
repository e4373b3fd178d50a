using SkiaSharp;

namespace Strivane.Stage;

/// <summary>A notification of the desktop, and the local time from which it is to be shown.</summary>
public sealed record Reminder(string Title, string Text, DateTime At)
{
    /// <summary>The path of a picture file.</summary>
    public string Icon { get; init; } = "";

    public SKColor? Color { get; init; }

    /// <summary>The group under which the desktop may file it.</summary>
    public string Channel { get; init; } = "";

    /// <summary>Called in the game's next frame after a click on it.</summary>
    public Action? Clicked { get; init; }
}
