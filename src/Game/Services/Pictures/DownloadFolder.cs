namespace Strivane.Game;

/// <summary>Writes what was downloaded. A folder of it has a bound, and the oldest files make room for new ones.</summary>
static class DownloadFolder
{
    public const long MostBytes = 64 << 20;
    const int MostFiles = 2000;

    /// <summary>Throws what the file system throws.</summary>
    public static void Write(string path, byte[] bytes)
    {
        var folder = Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllBytes(path, bytes);
        var files = folder.GetFiles();
        var left = files.Sum(static file => file.Length);
        var count = files.Length;
        foreach (var oldest in files.OrderBy(static file => file.LastWriteTimeUtc))
        {
            if (left <= MostBytes && count <= MostFiles) return;
            left -= oldest.Length;
            count--;
            oldest.Delete();
        }
    }
}
