namespace Strivane.Desktop;

/// <summary>
/// What the program says to whoever has started it. That may go into a file, as a desktop does with its session's errors; and if the
/// disk there is full, nothing else may fail for it.
/// </summary>
static class Terminal
{
    public static void Say(TextWriter to, string line)
    {
        try { to.WriteLine(line); }
        catch (IOException) { }
    }
}
