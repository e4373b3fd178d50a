namespace Strivane.Stage;

/// <summary>
/// The font for a script that Roboto lacks and the game's languages need. A package for Linux brings all of them along; elsewhere the
/// system may have it.
/// </summary>
/// <param name="Script">As the font calls it.</param>
/// <param name="Language">Which of the game's languages is written in it.</param>
/// <param name="Start">Where its letters begin.</param>
/// <param name="End">Where the next script's do.</param>
public sealed record NotoFont(string Script, string Language, int Start, int End)
{
    /// <summary>Beside the program, where it comes along.</summary>
    public const string Folder = "fonts";

    public static IReadOnlyList<NotoFont> All { get; } =
    [
        new("Arabic", "Arabic", 0x600, 0x700),
        new("Devanagari", "Hindi", 0x900, 0x980),
        new("Bengali", "Bengali", 0x980, 0xa00),
        new("Gujarati", "Gujarati", 0xa80, 0xb00),
        new("Tamil", "Tamil", 0xb80, 0xc00),
        new("Telugu", "Telugu", 0xc00, 0xc80),
        new("Kannada", "Kannada", 0xc80, 0xd00),
        new("Malayalam", "Malayalam", 0xd00, 0xd80),
    ];

    public string Family => $"Noto Sans {Script}";

    /// <summary>The regular one, and the bold one.</summary>
    public IReadOnlyList<string> Files => [$"NotoSans{Script}-Regular.ttf", $"NotoSans{Script}-Bold.ttf"];
}
