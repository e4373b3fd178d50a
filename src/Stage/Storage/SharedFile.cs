namespace Strivane.Stage;

/// <summary>Reads files that another game may be using: on Windows, a reader would else keep it from replacing them.</summary>
static class SharedFile
{
    public static byte[] Read(string path)
    {
        using var file = new FileStream(path, FileMode.Open, FileAccess.Read, FileShare.ReadWrite | FileShare.Delete);
        var bytes = new byte[file.Length];
        file.ReadExactly(bytes);
        return bytes;
    }
}
