using Strivane.Stage;

namespace Strivane.Desktop;

/// <summary>
/// Where the log goes: all of it into log.txt, which becomes log.old.txt when it is full;
/// warnings and errors to the terminal too.
/// </summary>
/// <param name="folder">Null keeps no file.</param>
/// <param name="verbose">The terminal gets every line.</param>
public sealed class Journal(string? folder, TextWriter terminal, bool verbose) : IDisposable
{
    /// <summary>Bytes after which a file is full.</summary>
    public const int Largest = 1 << 20;

    const int LongestLine = 16_000;

    readonly Lock speaking = new();
    StreamWriter? file;
    bool isOver = folder == null;

    /// <summary>To be called by one thread at a time, as <see cref="Log"/> does.</summary>
    public void Write(string line)
    {
        var plain = Plain(line);
        if (verbose || Log.IsTrouble(line))
            lock (speaking) Terminal.Say(terminal, plain);
        if (isOver) return;
        try { Keep(plain); }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException) { } // the settings tell that nothing can be saved
    }

    /// <summary>From now on the file alone gets the log; no word is still under way to the terminal.</summary>
    public void LeaveTerminal()
    {
        lock (speaking) terminal = TextWriter.Null;
    }

    public void Dispose()
    {
        isOver = true;
        try { file?.Dispose(); }
        catch (IOException) { } // what a full disk refused is tried once more here
    }

    // A line may quote a stranger, who must not steer the terminal.
    static string Plain(string line)
    {
        var text = Marks.Remove(line);
        var letters = text.ToCharArray(0, Math.Min(text.Length, LongestLine));
        for (var i = 0; i < letters.Length; i++)
            if (char.IsControl(letters[i]) && letters[i] is not ('\n' or '\r' or '\t')) letters[i] = '?';
        return new(letters);
    }

    void Keep(string line)
    {
        var path = Path.Combine(folder!, "log.txt");
        file ??= new StreamWriter(path, append: true) { AutoFlush = true };
        // A server that waits for its turn writes into the same file.
        file.BaseStream.Seek(0, SeekOrigin.End);
        file.WriteLine($"{DateTime.UtcNow:yyyy-MM-dd HH:mm:ss.fff}Z {line}");
        if (file.BaseStream.Position < Largest) return;
        file.Dispose();
        file = null;
        File.Move(path, Path.Combine(folder!, "log.old.txt"), overwrite: true);
    }
}
