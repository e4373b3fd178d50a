using System.Runtime.InteropServices;
using Strivane.Stage;

namespace Strivane.Desktop;

/// <summary>
/// What the program says to whoever has started it. That may go into a file, as a desktop does with its session's errors; and if the
/// disk there is full, nothing else may fail for it.
/// </summary>
static partial class Terminal
{
    /// <summary>Whoever clicks on the program gets a terminal from Windows. It is the program's alone, and closes with it.</summary>
    public static bool IsOwn => OperatingSystem.IsWindows() && GetConsoleProcessList(new uint[1], 1) == 1;

    public static void Say(TextWriter to, string line)
    {
        try { to.WriteLine(line); }
        catch (IOException) { }
    }

    /// <summary>
    /// A game that is seen needs no such terminal behind it. One from which it was started keeps its words, and so does a file or another
    /// program to which they go.
    /// </summary>
    public static void LeaveOwn(Journal journal)
    {
        if (!IsOwn) return;
        const int input = -10, output = -11, error = -12;
        List<int> left = [];
        if (!Console.IsInputRedirected) left.Add(input);
        if (!Console.IsOutputRedirected)
        {
            left.Add(output);
            Console.SetOut(TextWriter.Null);
        }
        if (!Console.IsErrorRedirected)
        {
            left.Add(error);
            Console.SetError(TextWriter.Null);
            journal.LeaveTerminal();
            Window.Hush();
        }
        FreeConsole();
        // The next files that open get the numbers of these handles, and a late word would be written into such a file.
        foreach (var handle in left) SetStdHandle(handle, 0);
    }

    [LibraryImport("kernel32")]
    private static partial uint GetConsoleProcessList(uint[] list, uint room);

    [LibraryImport("kernel32")]
    private static partial int FreeConsole();

    [LibraryImport("kernel32")]
    private static partial int SetStdHandle(int which, nint handle);
}
