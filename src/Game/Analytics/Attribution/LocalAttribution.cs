namespace Strivane.Game;

/// <summary>Attribution on a desktop: each event is a line of JSON in a file of the data folder, and goes nowhere else.</summary>
public sealed class LocalAttribution() : Node("Attribution"), IAttribution
{
    // Each visit to the menu adds a line: a full file is put aside, in place of the one before.
    const int Largest = 1 << 20;

    public string InstallId => Device.Kept("AttributionInstallId");
    public string FilePath => System.IO.Path.Combine(App.Folder, "attribution.jsonl");

    public void SendEvent(string name, OrderedDictionary<string, string> values)
    {
        try
        {
            Directory.CreateDirectory(App.Folder);
            if (new FileInfo(FilePath) is { Exists: true, Length: > Largest }) File.Move(FilePath, FilePath + ".old", overwrite: true);
            File.AppendAllLines(FilePath, [Json.Write(new { name, values })]);
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            App.Log.Info($"The event {name} was not kept: {fault.Message}");
        }
    }
}
