namespace Strivane.Stage;

/// <summary>The game's log: one line for each event, kept for tests and written where the program wants it.</summary>
public sealed class Log
{
    const int Kept = 1000;
    const string WarningWord = "Warning: ", ErrorWord = "Error: ";
    readonly Queue<string> lines = new();

    public bool On { get; set; } = true;

    /// <summary>Where the lines go; nowhere in tests.</summary>
    public Action<string>? Written { get; set; }

    /// <summary>The last lines.</summary>
    public IReadOnlyCollection<string> Lines { get { lock (lines) return lines.ToArray(); } }

    public void Info(string line) => Write(line);
    public void Warn(string line) => Write(WarningWord + line);
    public void Error(string line) => Write(ErrorWord + line);

    /// <summary>Whether a written line is a warning or an error.</summary>
    public static bool IsTrouble(string line) => line.StartsWith(WarningWord) || line.StartsWith(ErrorWord);

    void Write(string line)
    {
        if (!On) return;
        lock (lines)
        {
            lines.Enqueue(line);
            if (lines.Count > Kept) lines.Dequeue();
            Written?.Invoke(line);
        }
    }
}
