using System.Runtime.InteropServices;
using Strivane.Stage;

namespace Strivane.Desktop;

/// <summary>What the program asks of a Linux. A bare one may lack some of it; then .NET would abort, or say it in its own words.</summary>
static class Libraries
{
    static readonly (string[] Files, string Package)[] always =
    [
        (["libfontconfig.so.1"], "libfontconfig1"),
        (["libssl.so.3", "libssl.so.1.1"], "libssl3"),
    ];

    static readonly (string[] Files, string Package)[] underX11 = [(["libX11.so.6"], "libx11-6"), (["libXext.so.6"], "libxext6")];

    /// <summary>Says in one line what lacks; null if nothing does.</summary>
    /// <param name="forWindow">Whether one is to open.</param>
    public static string? Lacking(bool forWindow)
    {
        if (!OperatingSystem.IsLinux()) return null;
        var needed = forWindow && Window.IsForX11 ? [.. underX11, .. always] : always;
        var lacking = Array.FindAll(needed, static library => !Array.Exists(library.Files, Loads));
        if (lacking.Length == 0) return null;
        var files = string.Join(", ", lacking.Select(static library => library.Files[0]));
        var packages = string.Join(' ', lacking.Select(static library => library.Package));
        return $"This system lacks {files}. On Debian or Ubuntu, run this first: sudo apt-get install {packages}";
    }

    static bool Loads(string file) => NativeLibrary.TryLoad(file, out _);
}
