namespace Strivane.Game;

/// <summary>
/// The lines of everything reported in this run, sent or not. They are written to a file when the game is quit, or when they are
/// many.
/// </summary>
public static class AnalyticsLogCapture
{
    internal const int Held = 500;

    /// <summary>Those that aren't in the file yet.</summary>
    public static List<string> logs => Reports.CapturedLines;

    static FirebaseManager Reports => App.Current.Get<FirebaseManager>();

    public static void Add(string log)
    {
        if (logs.Count >= Held) StoreToDisk();
        logs.Add(log);
    }

    public static void StoreToDisk()
    {
        try
        {
            var path = Path.Combine(Directory.CreateDirectory(App.Current.Folder).FullName, "AnalyticsLogs.txt");
            if (Reports.HasStoredLines) File.AppendAllLines(path, logs);
            else File.WriteAllLines(path, logs);
            Reports.HasStoredLines = true;
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            App.Current.Log.Info($"The reports weren't kept: {fault.Message}"); // the settings have told that nothing is saved
        }
        logs.Clear();
    }
}
