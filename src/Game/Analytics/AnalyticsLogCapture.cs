namespace Strivane.Game;

/// <summary>The lines of everything reported in this run, sent or not. They are written to a file when the game is quit.</summary>
public static class AnalyticsLogCapture
{
    public static List<string> logs => App.Current.Get<FirebaseManager>().CapturedLines;

    public static void Add(string log) => logs.Add(log);

    public static void StoreToDisk()
    {
        Directory.CreateDirectory(App.Current.Folder);
        File.WriteAllLines(Path.Combine(App.Current.Folder, "AnalyticsLogs.txt"), logs);
    }
}
