using System.Runtime.InteropServices;
using System.Text;
using Strivane.Stage;

namespace Strivane.Desktop;

/// <summary>
/// What the program needs beside itself, and of a Linux. Where some of it lacks, .NET would abort, or say it in its own words.
/// </summary>
static class Libraries
{
    /// <summary>One of these files will do.</summary>
    sealed record Library(string Package, params string[] Files);

    static readonly Library[] forServer = [new("libssl3", "libssl.so.3", "libssl.so.1.1")];
    static readonly Library[] forDrawing = [new("libfontconfig1", "libfontconfig.so.1")];
    static readonly Library[] forX11 = [new("libx11-6", "libX11.so.6"), new("libxext6", "libXext.so.6")];

    /// <summary>Says in one line what lacks for that; null if nothing does.</summary>
    public static string? LackingFor(CommandLine asked)
    {
        if (!Directory.Exists(Assets.BesideProgram.Folder))
            return "The program can't play without the files that came with it. Unpack the whole archive, and start it in that folder.";
        if (!OperatingSystem.IsLinux()) return null;
        Library[] needed = asked switch
        {
            { Server: true } => forServer,
            { Gallery: null } when Window.IsForX11 => [.. forX11, .. forDrawing, .. forServer],
            _ => [.. forDrawing, .. forServer],
        };
        // The system's own list is read much sooner than a library, which the first frame would wait for.
        const string list = "/etc/ld.so.cache";
        var listed = File.Exists(list) ? File.ReadAllBytes(list) : [];
        var lacking = Array.FindAll(needed, library => !library.Files.Any(IsThere));
        if (lacking.Length == 0) return null;
        var files = string.Join(", ", lacking.Select(static library => library.Files[0]));
        var packages = string.Join(' ', lacking.Select(static library => library.Package));
        return $"This system lacks {files}. On Debian or Ubuntu, run this first: sudo apt-get install {packages}";

        bool IsThere(string file) =>
            listed.AsSpan().IndexOf(Encoding.ASCII.GetBytes($"{file}\0")) >= 0 || NativeLibrary.TryLoad(file, out _);
    }

    /// <summary>Says in one line which library couldn't be loaded after all; null for any other fault.</summary>
    public static string? LackingBy(Exception fault)
    {
        while (fault.InnerException is { } cause) fault = cause;
        if (fault is not DllNotFoundException) return null;
        // On Linux, advice for developers comes first, and then a line for each try: the first one names what really lacks.
        var said = fault.Message.Split('\n', StringSplitOptions.RemoveEmptyEntries);
        return $"A library can't be loaded: {said.ElementAtOrDefault(1) ?? said[0]}";
    }
}
