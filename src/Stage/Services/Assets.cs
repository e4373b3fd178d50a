namespace Strivane.Stage;

/// <summary>The files that come with the game, by their path below its assets folder. They are only read.</summary>
public sealed class Assets(string folder)
{
    public static Assets BesideProgram { get; } = new(Path.Combine(AppContext.BaseDirectory, "assets"));

    public string Folder { get; } = folder;

    public bool Has(string path) => File.Exists(Full(path));
    public string Text(string path) => File.ReadAllText(Full(path));
    public byte[] Bytes(string path) => File.ReadAllBytes(Full(path));

    /// <summary>The files of one folder, as paths that the other calls take.</summary>
    public IEnumerable<string> In(string path) => Directory.Exists(Full(path))
        ? Directory.EnumerateFiles(Full(path)).Order(StringComparer.Ordinal).Select(file => $"{path}/{Path.GetFileName(file)}")
        : [];

    string Full(string path) => Path.Combine(Folder, path);
}
