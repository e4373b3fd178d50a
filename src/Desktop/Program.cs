using Strivane.Game;

namespace Strivane.Desktop;

/// <summary>Does what the command line asks for. Status 2 means that it wasn't understood, 1 that it couldn't be done.</summary>
static class Program
{
    /// <summary>Says why the program ends.</summary>
    public static int Fail(string why, int status = 1)
    {
        Terminal.Say(Console.Error, why);
        return status;
    }

    static int Main(string[] args)
    {
        var status = Do(args);
        if (status != 0) LetRead();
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

    /// <summary>A terminal of the program's own closes with it, and the last word would be lost.</summary>
    static void LetRead()
    {
        if (!Terminal.IsOwn || !Environment.UserInteractive || Console.IsInputRedirected) return;
        Console.Error.WriteLine("Enter closes this window.");
        Console.ReadLine();
    }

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
