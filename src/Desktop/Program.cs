using System.Runtime.InteropServices;
using Strivane.Game;

namespace Strivane.Desktop;

/// <summary>Does what the command line asks for. Status 2 means that it wasn't understood, 1 that it couldn't be done.</summary>
static partial class Program
{
    /// <summary>Says why the program ends, in one line.</summary>
    public static int Fail(string why, int status = 1)
    {
        Terminal.Say(Console.Error, why);
        return status;
    }

    static int Main(string[] args)
    {
        var status = Do(args);
        if (status != 0 && OperatingSystem.IsWindows()) LetRead();
        return status;
    }

    static int Do(string[] args)
    {
        CommandLine asked;
        try { asked = CommandLine.Read(args); }
        catch (ArgumentException e) { return Fail(e.Message, 2); }
        if (asked.WantsHelp) return Help();
        if (Libraries.LackingFor(asked) is { } lacking) return Fail(lacking);
        try
        {
            return asked switch
            {
                { Gallery: { } folder } => DrawGallery(folder, asked),
                { Server: true } => LoneServer.Run(asked),
                _ => WindowedGame.Run(asked),
            };
        }
        catch (Exception fault) when (Libraries.LackingBy(fault) is { } library) { return Fail(library); }
    }

    /// <summary>Who clicks on the program gets a terminal from Windows, which closes with it: the last word would be lost.</summary>
    static void LetRead()
    {
        if (!Environment.UserInteractive || Console.IsInputRedirected || GetConsoleProcessList(new uint[1], 1) != 1) return;
        Console.Error.WriteLine("Enter closes this window.");
        Console.ReadLine();
    }

    [LibraryImport("kernel32")]
    private static partial uint GetConsoleProcessList(uint[] list, uint room);

    static int Help()
    {
        Terminal.Say(Console.Out, CommandLine.Help);
        return 0;
    }

    static int DrawGallery(string folder, CommandLine asked)
    {
        try
        {
            var unknown = Gallery.Draw(folder, asked.Previews, asked.Size, asked.Language ?? LanguageType.EN);
            return unknown == null ? 0 : Fail($"Unknown preview {unknown}; without names all are drawn", 2);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            return Fail($"No pictures can be written to {folder}: {e.Message}");
        }
    }
}
